using ZP.Game.Common;
using static TutorialData.ActionType;

namespace Game.Tests;

/// Somebody follows the hand through a few steps of the first night.
public sealed class LessonPanelTests : IDisposable
{
    readonly MenuStage stage;
    readonly UITutorialCursor hand;
    readonly PopupManager popups;

    public LessonPanelTests()
    {
        stage = new(bench =>
        {
            bench.Night.mode = CampaignBasicData.Mode.TUTORIAL;
            var player = TQRootV2.Instance.player;
            TutorialData[] rows =
            [
                Row(1, INTO_BED, "", 40), Row(2, BUILD_TOWER_ID, $"{BenchRows.Turret}", 0), Row(3, BUILD_TOWER_ID, $"{BenchRows.BetterTurret}", 0), Row(4, VICTORY, "", 0)
            ];
            player.tutorials.Set(player, rows.Select(row => new TQPlayerTutorialEntity(row)));
            bench.App.Prefabs.Load("app-cameras").Clone();
        });
        stage.Bench.App.Prefabs.Load("lessons").Clone();
        stage.Bench.App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>().Initialization();
        (hand, popups) = (TQTutorialManager.Instance.cursor, PopupManager.Instance);
    }

    static TutorialData Row(int no, TutorialData.ActionType action, string value, int gold) =>
        new() { id = no, no = no, category = TutorialData.Category.CAMPAIGN, actionType = action, actionValue = value, gold = gold, isFinal = action == VICTORY, locTitle = $"STEP_{no}" };

    BattleUITutorialViewV2 Panel => stage.Root.tutorialLayer!.view;

    string Tip => TQTutorialManager.Instance.tip is { Object.Active: true } tip ? tip.txtLabel.Value : "";

    public void Dispose() => stage.Dispose();

    void Wait(float seconds)
    {
        for (float at = 0; at < seconds; at += BattleBench.Frame) stage.Bench.App.Frame(BattleBench.Frame);
    }

    /// Presses what lies under the fingertip, once the hand is there.
    void Follow()
    {
        Wait(1);
        Assert.True(hand.Object.ActiveInTree);
        stage.Bench.App.Pointer.Click(hand.Object);
        Wait(0.2f);
    }

    [Fact]
    public void TheHandLeadsFromStepToStep()
    {
        Wait(0.1f);
        Assert.Equal(("STEP_1", "COM96"), (Panel.txtMessage.Value, Panel.btnNextLabel.Value)); // the stage begins in bed
        stage.Open<BuildUI>();
        Wait(0.5f);
        Assert.False(hand.Object.ActiveInTree); // the menu lies over the button, with prices in its place
        stage.Menus.Select(null);
        long gold = stage.Side.playerGold;
        Follow();
        Wait(1);
        Assert.Equal(("STEP_2", "COM97"), (Panel.txtMessage.Value, Panel.btnNextLabel.Value));
        Assert.True(stage.Side.playerGold >= gold + 40);
        Assert.Equal("COM104", Tip);

        Panel.OnClick();
        Assert.Equal("STEP_2", stage.Said);
        stage.Open<BuildUI>();
        Wait(0.5f);
        Assert.Equal("", Tip);
    }

    /// To the pay of each lesson, to the board, into the menu, through what is explained, and to the next pay.
    [Fact]
    public void KeysAloneFollowTheLessons()
    {
        var (focus, row) = (stage.Bench.App.Focus, TowerDataManager.Instance.FindObject(BenchRows.Turret));
        (row.menuGroup, row.maxbuildcount) = (TOWER_MENU_GROUP.BASIC, 5);
        Wait(0.1f);
        stage.Bench.App.Keys.Tap(Key.Tab);
        string way = "";
        for (int i = 0; i < 6; i++)
        {
            Wait(3);
            way += focus.At switch
            {
                { } at when at == Panel.btnNextBg.Object => "pay ",
                { } at when at.Own<BoardKeys>() != null => "board ",
                { } at when at.Own<UIBattleCostButton>() != null => "price ",
                { } at when at.FindAbove<PopupBatlePlayerGuide>() != null => "guide ",
                var at => $"{at?.Path} "
            };
            stage.Bench.App.Keys.Tap(Key.Enter);
        }
        Assert.Equal("pay board price guide pay board ", way);
    }

    /// But not for somebody who has left.
    [Theory]
    [InlineData(25, true)]
    [InlineData(60, false)]
    public void TheNightWaitsUntilANewLessonIsRead(float reading, bool waits)
    {
        Wait(0.1f);
        Follow();
        Wait(1);
        Assert.Equal(("STEP_2", BattleProcess.Pause), (Panel.txtMessage.Value, stage.Battle.battleProcess));
        float before = stage.Battle.GetFloatPassedTime();
        Wait(reading);
        Assert.Equal(waits, stage.Battle.GetFloatPassedTime() == before);
        stage.Bench.App.Keys.Tap(Key.Tab);
        Wait(1);
        Assert.NotEqual(BattleProcess.Pause, stage.Battle.battleProcess);
        Assert.True(stage.Battle.GetFloatPassedTime() > before);
        Assert.True(hand.Object.ActiveInTree);
    }

    /// Some popups stop the night and let it go on, others do neither. However long they are open, it waits for the reader afterwards, and for nothing else.
    [Theory]
    [InlineData("question")]
    [InlineData("guide")]
    [InlineData("Escape")]
    public void WhatOpensOverALessonStopsTheNightOnlyForAWhile(string what)
    {
        stage.Bench.UI.linkedBattle = stage.Battle;
        Wait(0.1f);
        Follow();
        Wait(1);
        float before = stage.Battle.GetFloatPassedTime();
        if (what == "question") popups.OpenConfirm("", "");
        else if (what == "guide") popups.OpenPopup<PopupBatlePlayerGuide>().Show(TowerDataManager.Instance.FindObject(BenchRows.Turret));
        else Assert.True(stage.Root.OnBackKey());
        Assert.Equal(what == "Escape", Assert.Single(popups.popupItems) is PopupBattlePause);
        Wait(60);
        popups.popupItems[^1].OnClose();
        Wait(20);
        Assert.Equal(BattleProcess.Pause, stage.Battle.battleProcess);
        Assert.InRange(stage.Battle.GetFloatPassedTime() - before, 0, 0.2f);
        stage.Bench.App.Keys.Tap(Key.Tab);
        Wait(1);
        Assert.True(stage.Battle.GetFloatPassedTime() > before + 0.5f);
    }

    [Fact]
    public void WhatIsNewIsExplainedOnce()
    {
        var layer = stage.Root.tutorialLayer!;
        layer.ShowGuideTower(TowerDataManager.Instance.FindObject(BenchRows.Generator));
        Assert.Empty(popups.popupItems);
        layer.OnBuildTower(TowerDataManager.Instance.FindObject(BenchRows.Turret));
        var guide = Assert.IsType<PopupBatlePlayerGuide>(Assert.Single(popups.popupItems));
        Assert.Equal(("TOWER_GUIDE_001", "TOWER_GUIDE_006", BattleProcess.Pause), (guide.txtMessage.Value, guide.txtTip.Value, stage.Battle.battleProcess));
        Wait(0.1f);
        Assert.False(hand.Object.ActiveInTree && Panel.btnNextLabel.Value == "COM97");
        guide.OnClose();
        Assert.NotEqual(BattleProcess.Pause, stage.Battle.battleProcess);
        layer.OnBuildTower(TowerDataManager.Instance.FindObject(BenchRows.Turret));
        layer.OnUpgradeTower(TowerDataManager.Instance.FindObject(BenchRows.BetterTurret));
        Assert.Empty(popups.popupItems);
    }

    /// The lessons are over, and gold lies idle while the door breaks.
    [Fact]
    public void TheHandComesBackForACrackedDoor()
    {
        var lessons = TQRootV2.Instance.player.tutorials;
        while (lessons.GetCurrent(TutorialData.Category.CAMPAIGN) is { info.isFinal: false } lesson) lesson.Finish();
        Wait(0.5f);
        Assert.False(hand.Object.ActiveInTree);
        stage.Door.ReduceHP(0, stage.Door.MaxHP / 2);
        Wait(0.5f);
        Assert.Equal("COM111", Tip);
        int level = stage.Door.templateID;
        stage.Open<UpgradeUI>(stage.Door);
        Follow();
        Assert.NotEqual(level, stage.Door.templateID);
    }

    /// Else it would show something else while the night waits, and nothing in the menu that opens there.
    [Fact]
    public void ACrackedDoorComesBeforeANewLesson()
    {
        Wait(0.1f);
        stage.Door.ReduceHP(0, stage.Door.MaxHP / 2);
        Follow();
        Wait(1);
        Assert.Equal(("STEP_2", BattleProcess.Pause, "COM111"), (Panel.txtMessage.Value, stage.Battle.battleProcess, Tip));
    }

    [Fact]
    public void OnlyWhatCanBeSeenIsFound()
    {
        Assert.Null(UITutorialMarker.FindMarker(UITutorialMarker.Type.TOWER_BUILD_TABMENU_BUTTON, (int)TOWER_MENU_GROUP.ATTACK));
        stage.Open<BuildUI>();
        var tab = UITutorialMarker.FindMarker(UITutorialMarker.Type.TOWER_BUILD_TABMENU_BUTTON, (int)TOWER_MENU_GROUP.ATTACK)!;
        Assert.False(tab.valueInstance!.Own<Toggle>()!.On);
        tab.Object.Position.X = 2000;
        Assert.Null(UITutorialMarker.FindMarker(UITutorialMarker.Type.TOWER_BUILD_TABMENU_BUTTON, (int)TOWER_MENU_GROUP.ATTACK));
        Assert.Null(UITutorialMarker.FindMarkers(UITutorialMarker.Type.MAIN_LAB));
    }
}
