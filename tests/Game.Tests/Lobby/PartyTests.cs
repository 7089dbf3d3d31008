using Morvale.TQ;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Lobby;

/// The table where patients meet before a night.
public sealed class PartyTests : LobbyStage
{
    readonly UILayerReady layer;
    int refused;

    public PartyTests()
    {
        Stages.Offer(App, "ward");
        layer = Open<UILayerReady>("layer-ready");
        layer.onStartFailed += () => refused++;
    }

    void Begin(int night) => layer.Init(new(1, CampaignDataManager.Instance.FindObject(night)));

    void Answer(bool isSuccess = true) => server.Answer = asked => server.Send(asked.Path, new ResponseCampaignStart
    {
        header = Header(isSuccess),
        body = new() { seed = 77, token = "night", stamina = new() { currentStamina = 25 }, availableCampaignPaidActions = [new() { id = 1005, availableCount = 2 }] }
    });

    [Fact]
    public void AlliesSitDownAndTheNightBegins()
    {
        Answer();
        Begin(5);
        Assert.True(layer.OnBackKey());
        Assert.Equal("COM156", Said);
        hub.Screen.Wait(5);
        Until(() => App.Scene?.Name == "TQCampaignScene");
        var start = CampaignLoadManager.Instance!;
        Assert.Equal((5, 77, "night", 2, 25L), (start.CampaignNumber, start.CampaignSeed, start.CampaignToken, start.SupplyBoxADCount, TQRootV2.Instance.player.stamina.stamina));
        Assert.Equal((1000, 3, false), (start.playerData[0].characterId, start.playerData[0].level, start.playerData[0].owner!.isBot));
        var allies = start.playerData[1..];
        Assert.All(allies, ally => Assert.Equal((true, 2), (ally.owner!.isBot, ally.level)));
        Assert.Equal([1001, 1001, 1002, 1002, 1003, 1003], allies.Select(ally => ally.characterId).Order()); // all before anybody comes again
    }

    [Theory]
    [InlineData(1, 6)]
    [InlineData(4, 3)]
    [InlineData(5, 2)]
    public void TheFirstNightsWaitLonger(int night, double seconds)
    {
        server.Answer = static _ => null;
        layer.AI_PICK_PROB = 0;
        Begin(night);
        layer.StartBattle();
        hub.Screen.Wait(seconds - 1.1);
        Assert.Equal(6, layer.Object.All<UIPlayerCharacterItem>(inactiveToo: true).Count(card => card.data!.owner == null));
        hub.Screen.Wait(0.2);
        Assert.DoesNotContain(layer.Object.All<UIPlayerCharacterItem>(inactiveToo: true), card => card.data!.owner == null);
    }

    [Fact]
    public void WhoIsRefusedCanChooseAgain()
    {
        Answer(isSuccess: false);
        Begin(6); // alone
        hub.Screen.Wait(3);
        Until(() => refused == 1);
        Answer();
        Begin(6);
        hub.Screen.Wait(3);
        Until(() => App.Scene?.Name == "TQCampaignScene");
        Assert.Equal((1, 1), (refused, CampaignLoadManager.Instance!.playerData.Count));
    }
}
