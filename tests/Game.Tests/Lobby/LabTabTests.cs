using System.Text.Json.Nodes;
using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Lobby;

public sealed class LabTabTests : LobbyStage
{
    readonly TQPlayer player;
    readonly UILayerMainContentLab tab;

    /// Two tubes of 30 levels, of which each costs one point, and the second two.
    public LabTabTests()
    {
        CostDataManager.Instance.Fill([.. Enumerable.Range(0, 3).Select(static id => new CostJsonData { costId = id, slot = 1, costType = id == 0 ? 1 : 900, amount = id })]);
        PlayerPassiveStatDataManager.Instance.Fill([.. Enumerable.Range(0, 60).Select(static i => new PlayerPassiveStatJsonData
        {
            statId = i / 30 + 1, level = i % 30 + 1, statType = i / 30 + 1, statValue = i % 30 * 0.025f, nextCostId = i / 30 + 1, orderNo = 2 - i / 30,
            locValueName = $"tube {i / 30 + 1}", locValueUnit = "%"
        })]);
        Player.Set(won: 1);
        player = TQRootV2.Instance.player;
        player.currency.Set(player, new() { passiveStatPoint = 100 });
        player.passiveStats.Set(player, []);
        tab = Open<UILayerMainContentLab>("tab-lab");
        tab.Show();
        hub.Screen.Wait(0.1);
    }

    IEnumerable<string> Sent => server.Requests.Select(asked => $"{asked.Path} {JsonNode.Parse(asked.Plain)!["body"]!.ToJsonString()}");

    /// The first stands last.
    UIPlayerPassiveItem Tube(int statId) => tab.list.Object.All<UIPlayerPassiveItem>().First(row => row.data?.statId == statId);

    /// The levels of the tubes as the server then has them.
    static ResponsePassiveStatsUpgrade Agree(params int[] levels) =>
        new() { header = Header(), body = { passiveStats = [.. levels.Select(static (level, i) => new EntityPassiveStat { statId = i + 1, level = level })] } };

    void Hold(UIPlayerPassiveItem tube, double seconds)
    {
        App.Pointer.Press(Middle(tube.btnUpgrade.Object));
        hub.Screen.Wait(seconds);
        App.Pointer.Release();
        App.Frame(0.01);
    }

    static Vector2 Middle(SceneObject one)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        one.Box!.WorldCorners(corners);
        return (corners[0] + corners[2]) / 2 + new Vector2(360, 640); // the canvas has its origin in its middle
    }

    [Fact]
    public void WhatIsHeldGrowsAndTheServerHearsOfItOnce()
    {
        server.Answer = asked => server.Send(asked.Path, Agree(8, 2));
        Assert.Equal([2, 1], tab.list.GetDatas()!.Select(tube => ((UIPlayerPassiveData)tube).statId));
        Hold(Tube(1), 1);
        int level = Tube(1).data!.level;
        Assert.InRange(level, 7, 9);
        hub.Screen.Click(Tube(2).btnUpgrade.Object);
        Assert.Equal((2, 100 - (level - 1) - 2), (Tube(2).data!.level, player.currency.passiveStatPoint));
        Assert.Equal("+2.5%", tab.statFields[1].txtValue.Value);
        hub.Screen.Wait(0.9);
        Assert.Empty(server.Requests);
        hub.Screen.Wait(0.2);
        Until(() => Tube(1).data!.keepedLevel > 1);
        Assert.Equal([$$"""passivestat/upgrade/targets {"statIds":[2,1],"targetLevels":[2,{{level}}]}"""], Sent);
        Assert.True(tab.btnReset.active);
    }

    [Fact]
    public void ARefusalEmptiesTheTubeAndPaysBack()
    {
        server.Answer = asked => server.Send(asked.Path, new ResponseGame { header = Header(false) });
        Tube(2).OnUpgrade();
        Tube(2).OnUpgrade();
        Assert.Equal((3, 96), (Tube(2).data!.level, player.currency.passiveStatPoint));
        tab.SyncStats(() => Assert.Fail("The server refused."));
        Until(() => Tube(2).data!.level == 1);
        Assert.Equal(100, player.currency.passiveStatPoint);
    }

    [Fact]
    public void ALevelThatComesWhileTheServerThinksIsSentNext()
    {
        server.Answer = asked => server.Send(asked.Path, Agree(server.Requests.Count + 1, 1));
        var tube = Tube(1);
        tube.OnUpgrade();
        tab.SyncStats(null);
        tube.OnUpgrade();
        tab.Hide();
        Until(() => server.Requests.Count == 2 && player.passiveStats.Get(1)!.level == 3);
        Assert.EndsWith("""{"statIds":[1],"targetLevels":[3]}""", Sent.Last());
    }

    [Fact]
    public void StartingOverPaysBackEveryLevelAndDrainsTheTubes()
    {
        player.passiveStats.Set(player, [new() { statId = 1, level = 3 }, new() { statId = 2, level = 3 }]);
        tab.Show();
        server.Answer = asked => server.Send(asked.Path, Agree(1, 1));
        tab.OnResetStats(true);
        var popup = (PopupPayCost)Popups.popupItems[^1];
        Assert.Equal("6", Assert.Single(popup.refundViewContainer.All<UICostView>()).txtAmount.Value);
        popup.OnConfirm(true);
        Until(() => Tube(1).data!.lockedUpgrade);
        hub.Screen.Wait(0.2);
        Assert.Equal((1, 1, false, false), (Tube(1).data!.level, Tube(2).data!.level, Tube(1).data!.lockedUpgrade, tab.btnReset.active));
        tab.OnResetStats(false);
        Assert.Equal("COM141", Said);
    }

    [Fact]
    public void AFullTubeEmptiesFasterThanANearlyEmptyOne()
    {
        var tube = new UIPlayerPassiveData(PlayerPassiveStatDataManager.Instance.FindObject(1, 30));
        List<int> levels = [30];
        while (!tube.UpdateFlush()) levels.Add(tube.level);
        Assert.Equal([30, 25, 21, 18, 15, 13, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1], levels);
    }
}
