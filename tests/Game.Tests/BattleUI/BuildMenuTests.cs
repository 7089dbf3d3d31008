using ZP.Game.Battle.Logic;

namespace Game.Tests;

public class BuildMenuTests
{
    static TowerData Row(int id) => TowerDataManager.Instance.FindObject(id);

    /// The turret costs 20 and may stand twice, the producer costs 50 and lies behind another tab.
    static MenuStage Begin(Action<BattleBench>? change = null) => new(bench =>
    {
        (Row(BenchRows.Turret).menuGroup, Row(BenchRows.Turret).maxbuildcount) = (TOWER_MENU_GROUP.BASIC, 2);
        (Row(BenchRows.Producer).menuGroup, Row(BenchRows.Producer).maxbuildcount) = (TOWER_MENU_GROUP.DEFENSE, 1);
        change?.Invoke(bench);
    });

    static BuildUITowerItem Only(BuildUI menu) => Assert.Single(menu.list.Object.All<BuildUITowerItem>(), row => row.totalObject.Active);

    /// The pause can be reached from there, and the way out from the pause.
    [Fact]
    public void ABattleCanBeLeftOverTheOpenMenu()
    {
        using var stage = Begin();
        stage.Open<BuildUI>();
        stage.Battle.Dispose();
        stage.Run();
    }

    [Fact]
    public void APressOnThePriceBuildsAndPays()
    {
        using var stage = Begin();
        var menu = stage.Open<BuildUI>();
        var row = Only(menu);
        Assert.Equal((BenchRows.Turret, "20", "0/2", false), (row.data!.id, row.btnBuild.txtGold.Value, row.btnBuild.txtLimit!.Value, row.btnBuild.dimd.Active));
        long gold = stage.Side.playerGold;
        stage.Press(row.btnBuild);
        Assert.Equal(BenchRows.Turret, stage.Side.towerManager.battleObjects[stage.Node(2, 5).tileOwner].templateID);
        Assert.InRange(stage.Side.playerGold, gold - 20, gold - 15); // the bed goes on paying
        Assert.False(menu.IsShowed);
        Assert.Equal("1/2", Only(stage.Open<BuildUI>(3, 5)).btnBuild.txtLimit!.Value);
    }

    [Theory]
    [InlineData(5, 0, 0, "NOT_ENOUGH_MORE")]
    [InlineData(5, 9999, 2, "NOT_ENOUGH_MORE")]
    [InlineData(900, 9999, 0, "NO_PILL_MACHINE")]
    [InlineData(900, 0, 2, "MAX_BUILD_COUNT")]
    public void WhatIsMissingIsSaidWhenItIsPressed(long gold, long pills, int built, string said)
    {
        using var stage = Begin();
        for (int i = 0; i < built; i++) stage.Build(BenchRows.Turret, 1 + i, 4);
        Row(BenchRows.Turret).costEnergy = pills;
        stage.Side.playerGold = gold;
        var menu = stage.Open<BuildUI>();
        var button = Only(menu).btnBuild;
        Assert.True(button.dimd.Active);
        Assert.Equal((gold < 20, pills > 0, built == 2), (button.txtGold.color == button.colorCostValueRequired,
            button.txtEnergy.color == button.colorCostValueRequired, button.txtLimit!.color == button.colorCostLimitRequired));
        stage.Press(button);
        Assert.StartsWith(said, stage.Said);
        Assert.True(menu.IsShowed && !stage.Node(2, 5).HasTileOwner);
    }

    /// The list is empty where nothing can be built, and the next opening begins with the first tab.
    [Fact]
    public void TabsShowTheirGroupAndStandBeforeTheSheet()
    {
        using var stage = Begin();
        var menu = stage.Open<BuildUI>();
        var defence = menu.categoryButtons.Find(tab => tab.id == TOWER_MENU_GROUP.DEFENSE)!;
        stage.Press(defence);
        Assert.Equal(BenchRows.Producer, Only(menu).data!.id);
        Assert.Equal(menu.categoryMenu.Children.Count - 1, defence.Object.Index);
        Assert.Equal(menu.categoryMenu.Children.Count - 2, menu.categoryMenuBackground.Index);
        Assert.Same(defence, Assert.Single(menu.categoryButtons, tab => tab.stateSelected.Active && !tab.stateNormal.Active));

        stage.Press(menu.categoryButtons.Find(tab => tab.id == TOWER_MENU_GROUP.ATTACK)!);
        Assert.Equal(0, menu.list.GetDataCount());
        stage.Menus.HideAll();
        Assert.Equal(BenchRows.Turret, Only(stage.Open<BuildUI>()).data!.id);
        Assert.True(menu.categoryButtons[0].isOn);
    }

    sealed class Room : Component, IBattleRoom
    {
        public int Ordered;
        void IBattleRoom.BuildRPCEventCall(int playerId, int towerId, long costGold, long costEnergy, ZP.Game.Battle.Logic.BoardMap.MapNodeCoordinate at, bool free) => Ordered = towerId;
    }

    /// Alone, a limit of 0 forbids. In a room it is none, and the room builds.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyRoomsBuildWhatMayNotBeBuilt(bool inRoom)
    {
        using var stage = Begin();
        var room = inRoom ? new SceneObject("room").Add<Room>() : null;
        if (room != null) stage.Battle.Join(room);
        var menu = stage.Open<BuildUI>();
        Row(BenchRows.Turret).maxbuildcount = 0;
        menu.list.Refresh();
        var button = Only(menu).btnBuild;
        Assert.Equal((inRoom ? null : "0/0", !inRoom), (button.txtLimit!.Object.Active ? button.txtLimit.Value : null, button.dimd.Active));
        stage.Press(button);
        Assert.Equal((inRoom ? BenchRows.Turret : 0, !inRoom), (room?.Ordered ?? 0, menu.IsShowed));
    }

    /// A card grants it once; a price of nothing stays.
    [Theory]
    [InlineData(20, "20")]
    [InlineData(0, "0")]
    public void WhatIsFreeSaysSo(long price, string after)
    {
        using var stage = Begin(_ => Row(BenchRows.Turret).costGold = price);
        if (price > 0) stage.Side.cardSystem!.freeTowerList.Add(BenchRows.Turret);
        var button = Only(stage.Open<BuildUI>()).btnBuild;
        Assert.True(button.free.Active && !button.gold.Active && !button.energy.Active);
        stage.Press(button);
        Assert.True(stage.Node(2, 5).HasTileOwner);
        Assert.Equal(after, Only(stage.Open<BuildUI>(3, 5)).btnBuild.txtGold.Value);
    }

    [Theory]
    [InlineData(10000, "10000")]
    [InlineData(10001, "10001")]
    [InlineData(99999, "99999")]
    [InlineData(120000, "120K")]
    public void LargePricesAreShortened(long price, string written)
    {
        using var stage = Begin(_ => Row(BenchRows.Turret).costGold = price);
        Assert.Equal(written, Only(stage.Open<BuildUI>()).btnBuild.txtGold.Value);
    }
}
