using Morvale.TQ;
using TQ.DataAsset.RawData;

namespace Game.Tests;

public sealed class BattleSceneTests : IDisposable
{
    sealed class Interface : Component, IBattleUI
    {
        public string Calls = "";
        public void Initialization(Battle battle, BattleMode mode) => Calls += mode;
        public void ShowPreview() => Calls += ", preview";
    }

    readonly HubStage stage = new();
    readonly CampaignLoadManager loader = CampaignLoadManager.Instance!;
    Interface ui = null!;
    Light light = null!;

    public BattleSceneTests()
    {
        Stages.Offer(stage.App, "ward", "challenge");
        stage.FillStages((1, CampaignBasicData.Mode.CAMPAIGN, "ward"), (2, CampaignBasicData.Mode.CHAPTER_INTRO, "ward"), (3, 0, "challenge"));
    }

    public void Dispose() => stage.Dispose();

    T Open<T>() where T : TQBattleScene, new() => stage.Open<T>(scene =>
    {
        ui = scene.Object.Add<Interface>();
        scene.prepareLight = light = scene.Object.Add<Light>();
        if (scene is TQCampaignScene night) night.loadingObject = new("cover", scene.Object) { Active = false };
    });

    [Fact]
    public void ANightWaitsForItsStageAndBeginsWithTheLobbysParty()
    {
        var scene = Open<TQCampaignScene>();
        stage.Screen.Wait(1);
        Assert.Equal((true, 0), (scene.loadingObject!.Active, Stages.Happened.Count));
        var ads = TQRootV2.Instance.adManager = scene.Object.Add<TQ.Ads.TQAdManager>();
        ads.IncreaseRewardedAdViewCount();

        TQPlayer player = new(), bot = new() { isBot = true };
        loader.playerData = [new() { owner = bot, characterId = 7 }, new() { owner = player, characterId = 5, level = 3 }, new() { owner = bot, characterId = 6 }];
        loader.LoadCampaign(1, null);
        stage.App.Frame(0.02);
        Assert.Equal(["created", "5 at 3 with 7 6", "started"], Stages.Happened);
        Assert.Equal((true, ""), (scene.loadingObject.Active, ui.Calls));
        stage.Screen.Wait(0.2);
        Assert.Equal((false, "CAMPAIGN, preview", 0.7f), (scene.loadingObject.Active, ui.Calls, light.Intensity));
        Assert.Same(scene.Object, loader.GetPreLoadObject()!.Parent);
        Assert.Equal(0, ads.rewardedAdViewCount); // what was watched before belongs to no night
    }

    [Fact]
    public void TheLampsGoOutInRealTime()
    {
        loader.LoadCampaign(1, null);
        var scene = Open<TQCampaignScene>();
        scene.SetEndLightIntensity(0.1f);
        stage.Screen.Wait(0.2);
        stage.App.Clock.Scale = 0;
        loader.GetPreLoadObject()!.Get<Battle>().OnAmbientLightOff!();
        stage.App.Frame(15);
        Assert.Equal(0.4f, light.Intensity, 0.001f);
        stage.App.Frame(20);
        Assert.Equal(0.1f, light.Intensity, 0.001f);

        scene.lightOffTime = 0;
        light.Intensity = 0.7f;
        scene.FogOn();
        stage.App.Frame(0.02);
        Assert.Equal(0.1f, light.Intensity, 0.001f);
    }

    [Fact]
    public void AStoryIsDarkFromTheStart()
    {
        loader.LoadCampaign(2, null);
        Open<TQCampaignScene>();
        stage.Screen.Wait(0.2);
        Assert.Equal((0f, null), (light.Intensity, loader.GetPreLoadObject()!.Get<Battle>().OnAmbientLightOff));
    }

    [Fact]
    public void AChallengeIsFoughtAloneWithTheChosenCharacter()
    {
        BenchRows.Fill<CharacterDataManager, CharacterJsonData, CharacterData, int>(CharacterDataManager.Instance, [new() { id = 1002 }]);
        var player = TQRootV2.Instance.player;
        player.characters.Set(player, [new() { characterId = 1002, level = 4 }]);
        loader.LoadMissionCampaign(3, 2, null);
        stage.App.Frame(0.02);
        Open<TQMissionCampaignScene>();
        stage.App.Frame(0.02);
        Assert.Equal(("1002 at 4 alone", "MISSION, preview"), (Stages.Happened[^2], ui.Calls));
        Assert.NotNull(loader.GetPreLoadObject()!.Get<Battle>().OnAmbientLightOff);
    }
}
