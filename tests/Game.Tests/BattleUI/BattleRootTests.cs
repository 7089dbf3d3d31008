using ZP.Game.Battle.Logic;
using ZP.Game.Common;

namespace Game.Tests;

/// What the battle's interface does by itself, and how it passes on what the player orders.
public class BattleRootTests
{
    static BattleAlertData Alert(int no, int second, string text) =>
        new() { battleMode = BattleMode.CAMPAIGN, no = no, timeSec = second, messageType = ToastMessageType.WARNING, locMessage = text };

    /// Everything that is said in these seconds, in its order.
    static List<string> Listen(MenuStage stage, double seconds, ToastMessageType type)
    {
        var (said, before) = (new List<string>(), new List<SceneObject>());
        for (double at = 0; at < seconds; at += BattleBench.Frame)
        {
            stage.Bench.App.Frame(BattleBench.Frame);
            var now = ToastMessageManager.Instansce.objectTransform.Children.ToList();
            foreach (var one in now.Except(before))
                if (one.Get<ToastMessageItem>() is var item && item.GetMsgType() == type)
                    said.Add(item is BattleToastMessageCountDown count ? count.label.text : one.Find<Text>()!.Value);
            before = now;
        }
        return said;
    }

    [Fact]
    public void SecondsAreCountedToTheStartAndToTheEnd()
    {
        using var stage = new MenuStage(bench => bench.Constants["BATTLE_PREPARATION_TIME"] = "22");
        int darkened = 0;
        stage.Battle.SetAmbientLightEvent(() => darkened++);
        Assert.Equal(Enumerable.Range(1, 20).Reverse().Select(second => $"{second}"), Listen(stage, 24, ToastMessageType.COUNT_DOWN));
        Assert.Equal(1, darkened);
        stage.Battle.SetPassedTimeToMax();
        Assert.Equal(Enumerable.Range(1, 9).Reverse().Select(second => $"{second}"), Listen(stage, 11, ToastMessageType.COUNT_DOWN));
    }

    /// Nobody would read it below what is announced, and a night without a preparation begins all the same.
    [Fact]
    public void WhatIsSaidBeforeTheBattleCanBeSeenIsSaidAfterwards()
    {
        using var stage = new MenuStage(bench =>
        {
            bench.Constants["BATTLE_PREPARATION_TIME"] = "0";
            bench.Night.mode = CampaignBasicData.Mode.CAMPAIGN;
        });
        int darkened = 0;
        var root = stage.Bench.App.Prefabs.Load("battle-screen").Clone().Get<BattleUIManager>();
        stage.Bench.UI.linkedBattle = stage.Battle;
        ((IBattleUI)root).ShowToastMessage(ToastMessageType.RUN_MODE, "RUN");
        root.Initialization(stage.Battle, BattleMode.CAMPAIGN);
        stage.Battle.SetAmbientLightEvent(() => darkened++);
        root.ShowPreview();
        Assert.Empty(Listen(stage, 2.4, ToastMessageType.RUN_MODE));
        Assert.Equal(["RUN"], Listen(stage, 1, ToastMessageType.RUN_MODE));
        Assert.Equal(1, darkened);
    }

    /// Of each type the last one, unless it is old by then. What was said before leaves at once.
    [Theory]
    [InlineData(false, 3, "NEW")]
    [InlineData(true, 3, "NEW")]
    [InlineData(false, 20, "")]
    public void TheBattleIsSilentWhileSomethingLiesOverIt(bool isAd, double seconds, string said)
    {
        using var stage = new MenuStage();
        var popups = stage.Bench.App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>();
        popups.Initialization();
        IBattleUI root = stage.Root;
        root.ShowToastMessage(ToastMessageType.WARNING, "BEFORE");
        Assert.Equal(["BEFORE"], Listen(stage, 0.2, ToastMessageType.WARNING));
        var ad = isAd ? stage.Bench.App.Prefabs.Load("ad-view").Clone() : null;
        if (!isAd) popups.OpenConfirm("", "");
        stage.Run();
        Assert.Equal("", stage.Said);
        root.ShowToastMessage(ToastMessageType.WARNING, "OLD");
        root.ShowToastMessage(ToastMessageType.WARNING, "NEW");
        Assert.Empty(Listen(stage, seconds, ToastMessageType.WARNING));
        ad?.Active = false;
        popups.CloseAllPopup();
        Assert.Equal(said, string.Join(' ', Listen(stage, 1, ToastMessageType.WARNING)));
    }

    /// Counted from the start and from the end, in the order of the table, and each once.
    [Fact]
    public void AlertsComeAtTheirSecond()
    {
        BattleAlertData[] rows = [Alert(1, 3, "LATE"), Alert(2, 1, "EARLY"), Alert(3, 1, "EARLY TOO"), Alert(4, -115, "BEFORE THE END"), Alert(5, 500, "NEVER")];
        using var stage = new MenuStage(_ =>
        {
            for (var fill = BattleAlertDataManager.Instance.Initialization([]); fill.MoveNext();) { }
            foreach (var row in rows) BattleAlertDataManager.Instance.RegisterObject(row);
        });
        Assert.Empty(Listen(stage, 1.5, ToastMessageType.WARNING));
        Assert.Equal(["EARLY", "EARLY TOO", "LATE", "BEFORE THE END"], Listen(stage, 9, ToastMessageType.WARNING));
    }

    /// It comes closer to the share of the last minute that was left when it began, and there it stays.
    [Fact]
    public void TheLastMinuteIsSeen()
    {
        using var stage = new MenuStage(bench => bench.Night.playTimeSec = 62);
        var warning = TQCameraManager.Instance.battleCameraWarning = new SceneObject("warning").Add<ScreenEffect>();
        Listen(stage, 3.5, ToastMessageType.INFO);
        Assert.Equal(0, warning.Weight);
        Listen(stage, 3, ToastMessageType.INFO);
        Assert.Equal(59 / 60f, warning.Weight, 0.001f);
    }

    [Theory]
    [InlineData(true, 0, 100)]
    [InlineData(false, 0, 100)]
    [InlineData(false, 20, 80)]
    public void OnlyACardMakesABuildFree(bool hasCard, long price, long left)
    {
        using var stage = new MenuStage();
        var cards = stage.Side.cardSystem!;
        if (hasCard) cards.freeTowerList.Add(BenchRows.Turret);
        stage.Side.playerGold = 100;
        var node = stage.Node(2, 5);
        stage.Root.BuildEvent(BenchRows.Turret, price, 0, node);
        Assert.Equal(left, stage.Side.playerGold);
        stage.Run();
        var tower = stage.Root.FindTower(node.tileOwner)!;
        Assert.Equal((hasCard, 0), (tower.IsFreeTower, cards.freeTowerList.Count));
        stage.Root.BuildEvent(BenchRows.Pharmacy, 50, 0, node); // somebody was faster
        Assert.Equal((left, tower.GetObjectID()), (stage.Side.playerGold, node.tileOwner));
    }

    /// The menu showed what the tower was a moment ago, or a tower that is gone.
    [Fact]
    public void StaleOrdersChangeNothing()
    {
        using var stage = new MenuStage();
        var (turret, heard) = (stage.Build(BenchRows.Turret), new List<int>());
        var (root, side, id, node) = (stage.Root, stage.Side, turret.GetObjectID(), stage.Node(2, 5));
        stage.Battle.onUpgradeTower = row => heard.Add(row.id);
        stage.Battle.onSellTower = row => heard.Add(-row.id);
        var menu = stage.Open<UpgradeUI>(turret);
        side.playerGold = 1000;
        root.UpgradeEvent(id, BenchRows.BetterTurret, 40, 0, node);
        root.UpgradeEvent(id + 50, BenchRows.Turret, 40, 0, node);
        root.UpgradeFreeEvent(id + 50, node);
        root.RemoveEvent(id + 50, 10, 0, node);
        Assert.Equal((1000, BenchRows.Turret, true, 0), (side.playerGold, turret.templateID, menu.IsShowed, heard.Count));
        root.UpgradeEvent(id, BenchRows.Turret, 40, 0, node);
        root.RemoveEvent(id, 30, 5, node);
        Assert.Equal((990, false), (side.playerGold, menu.IsShowed));
        Assert.Equal([BenchRows.BetterTurret, -BenchRows.BetterTurret], heard);
    }

    [Fact]
    public void TheMenuOfABrokenTowerCloses()
    {
        using var stage = new MenuStage();
        var turret = stage.Build(BenchRows.Turret);
        var menu = stage.Open<UpgradeUI>(turret);
        turret.ReduceHP(0, turret.NowHP);
        stage.Root.UpdateUserProperty();
        Assert.Equal((false, null), (menu.IsShowed, stage.Menus.SelectedNode));
    }

    [Fact]
    public void TheBackKeyClosesAMenuFirst()
    {
        using var stage = new MenuStage();
        var popups = stage.Bench.App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>();
        popups.Initialization();
        stage.Bench.UI.linkedBattle = stage.Battle;
        var menu = stage.Open<BuildUI>();
        Assert.True(stage.Root.OnBackKey());
        Assert.Equal((false, null, 0), (menu.IsShowed, stage.Menus.SelectedNode, popups.popupItems.Count));
        Assert.True(stage.Root.OnBackKey());
        Assert.IsType<PopupBattlePause>(Assert.Single(popups.popupItems));
    }

    /// The stick is for those who are up. Who lies in bed has menus.
    [Fact]
    public void GoingToBedChangesTheScreen()
    {
        using var stage = new MenuStage();
        var root = stage.Root;
        root.ShowScratchParticle();
        Assert.True(root.scratchEffectLayer!.Active);
        root.DisposeUI();
        stage.Run();
        root.Initialization(stage.Battle, BattleMode.CAMPAIGN);
        Assert.False(root.scratchEffectLayer.Active);
        root.Initialization(stage.Battle, BattleMode.MULTIPLAY); // the first one stays
        Assert.Equal((BattleMode.CAMPAIGN, true, false, false), (root.battleMode, root.ReadyProcessUI.Object.Active, root.MainProcessUI.Object.Active, root.EtcUI.Object.Active));
        stage.Bench.App.Keys.HostDown(Key.D);
        stage.Run();
        Assert.Equal(new(1, 0), root.GetJoysticVector());
        stage.Battle.PauseGame();
        Assert.Equal(default, root.GetJoysticVector());
        stage.Battle.ResumeGame();
        root.ChangeBattleUI();
        Assert.Equal((false, true, true), (root.ReadyProcessUI.Object.Active, root.MainProcessUI.Object.Active, root.EtcUI.Object.Active));
    }
}
