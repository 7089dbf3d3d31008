using Morvale.TQ;

namespace Game.Tests;

public sealed class StageLoadTests : IDisposable
{
    readonly HubStage stage = new();
    readonly CampaignLoadManager loader = CampaignLoadManager.Instance!;
    readonly List<string> ready = [];

    public StageLoadTests()
    {
        Stages.Offer(stage.App, "ward", "hall", "challenge");
        stage.FillStages((1, CampaignBasicData.Mode.CAMPAIGN, "ward"), (2, CampaignBasicData.Mode.CAMPAIGN, "hall"), (3, 0, "challenge"), (4, 0, "nowhere"));
    }

    string Children => string.Join(" ", loader.Object.Children.Select(one => one.Name));

    public void Dispose() => stage.Dispose();

    void Ready(SceneObject one) => ready.Add(one.Name);

    [Fact]
    public void TheLastLoadIsTheOneThatStays()
    {
        loader.LoadCampaign(1, Ready);
        loader.LoadCampaign(2, Ready);
        stage.App.Frame(0.02);
        Assert.Equal(("ward hall", "hall", 2), (string.Join(" ", ready), Children, loader.CampaignNumber));
        Assert.False(loader.GetPreLoadObject()!.Active);
        Assert.Equal(["created", "created"], Stages.Happened);
        loader.LoadCampaign(4, Ready);
        stage.App.Frame(0.02);
        Assert.Equal((2, "", null), (ready.Count, Children, loader.GetPreLoadObject()));
    }

    [Fact]
    public void AChallengeLoadsBehindTheCoverAndLetsGoOfIt()
    {
        loader.LoadMissionCampaign(3, 2, Ready);
        Assert.True(TQLoadingLayer.Instance.IsActivating);
        loader.LoadMissionCampaign(3, 2, Ready);
        for (int i = 0; i < 3; i++) stage.App.Frame(0.02);
        Assert.Equal(("challenge", "challenge", 2, false), (string.Join(" ", ready), Children, loader.CampaignLevel, TQLoadingLayer.Instance.IsActivating));
    }

    [Fact]
    public void AfterTheBattleNothingIsLeft()
    {
        loader.Dispose();
        Assert.Equal((-1, 0), (loader.CampaignNumber, Stages.Happened.Count));
        loader.LoadCampaign(1, null);
        loader.Dispose();
        Assert.Equal((-1, "disposed", null), (loader.CampaignNumber, Stages.Happened[^1], loader.GetPreLoadObject()));
    }
}
