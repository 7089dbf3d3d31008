using ZP.Game.Common;

namespace Game.Tests;

public sealed class BattlePopupTests : IDisposable
{
    /// Writes down what is asked of it.
    sealed class QuietBattle : Battle
    {
        public string Happened = "";

        public QuietBattle() => CampaignData = new CampaignData { id = 7, stageNo = 7, playTimeSec = 100 };

        public override void SetProcess(BattleProcess process) => Happened += (battleProcess = process) == BattleProcess.Pause ? "pause " : "resume ";
        public override void SaveBattleResult(PopupBattleResultParam.ResultType resultType) => Happened += $"save {resultType} ";
        public override void ExitBattle() => Happened += "exit ";
    }

    readonly Screen screen = new();
    readonly PopupManager popups;
    readonly QuietBattle battle;

    public BattlePopupTests()
    {
        popups = screen.App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>();
        popups.Initialization();
        battle = new SceneObject("battle").Add<QuietBattle>();
    }

    public void Dispose() => screen.Dispose();

    PopupBattlePause Pause()
    {
        var popup = popups.OpenPopup<PopupBattlePause>();
        popup.Show(battle, PopupBattleResultParam.ResultType.FAIL);
        return popup;
    }

    [Fact]
    public void ABattleStandsStillUntilThePlayerGoesOn()
    {
        var popup = Pause();
        popups.CloseLastPopup(); // a touch beside it
        Assert.Equal("pause ", battle.Happened);
        popup.OnExit();
        ((PopupConfirm)popups.popupItems[^1]).OnCancel();
        Assert.Equal(("pause ", popup), (battle.Happened, popups.popupItems[^1]));
        popup.OnResume();
        popup.OnClose();
        Assert.Equal(("pause resume ", 0), (battle.Happened, popups.popupItems.Count));
        Pause();
        popups.CloseLastPopupForce();
        Assert.Equal("pause resume pause resume ", battle.Happened);
    }

    [Fact]
    public void WhoLeavesABattleLosesIt()
    {
        Pause().OnExit();
        ((PopupConfirm)popups.popupItems[^1]).OnConfirm();
        Assert.Equal(("pause save FAIL exit resume ", 0), (battle.Happened, popups.popupItems.Count));
    }

    [Fact]
    public void NobodyLeavesByPressingEnterAgainAndAgain()
    {
        Pause().OnExit();
        for (int i = 0; i < 4; i++)
        {
            screen.App.Keys.Tap(Key.Enter);
            screen.Wait(0.4);
        }
        Assert.Equal(("pause resume ", 0), (battle.Happened, popups.popupItems.Count));
    }

    [Fact]
    public void AMonsterTellsItsSkillsButTheHiddenOnes()
    {
        BenchRows.Fill(EnemyActiveSkillDataManager.Instance, [new() { id = 1, locSkillName = "SLAM", locSkillExp = "HURTS" }, new() { id = 2, locSkillName = "N/A", locSkillExp = "HIDDEN" }]);
        BenchRows.Fill(CharacterDataManager.Instance, [new() { id = 1, locName = "LATCH", activeSkillIds = [1, 2] }, new() { id = 2, locName = "RAT" }]);
        var popup = popups.OpenPopup<PopupBossInformation>();
        popup.Show(1);
        Assert.Equal(("LATCH", "", "<size=140%>{H12}SLAM{/H}</size>\nHURTS"), (popup.txtBossName.Value, popup.txtBossIntro.Value, popup.txtBossSkills.Value));
        popup.Show(2);
        Assert.Equal("ENEMY_SKILL_NONE", popup.txtBossSkills.Value);
    }

    [Theory]
    [InlineData(true, "next")]
    [InlineData(false, "next")]
    [InlineData(false, "leave")]
    public void AfterANightThePlayerChoosesOnce(bool hasWon, string way)
    {
        string chosen = "";
        BenchRows.Fill(CampaignDataManager.Instance, [new() { id = 12, stageNo = 8 }]);
        var popup = popups.OpenPopup<PopupNightOver>();
        popup.Show(new PopupBattleResultParamCampaign(hasWon ? PopupBattleResultParam.ResultType.WIN_TIMEOUT : PopupBattleResultParam.ResultType.FAIL, 1000, 0, 0, 12,
            hasWon ? CampaignResult.Victory : CampaignResult.Defeat, "", 187, new() { bossKillCount = 9 }), () => chosen += "next", () => chosen += "leave");
        screen.Wait(1.4);
        Assert.Equal(("8", "03:07", "9", hasWon ? "OVER_NEXT" : "OVER_AGAIN"),
            (popup.txtStage.Value, popup.txtTime.Value, popup.txtKills.Value, popup.btnNext.Find<Text>()!.Value));
        Assert.All(popup.won, one => Assert.Equal(hasWon, one.Active));
        Assert.All(popup.lost, one => Assert.Equal(!hasWon, one.Active));
        if (way == "next") popup.OnNext();
        else popups.CloseLastPopupForce();
        Assert.Equal((way, 0), (chosen, popups.popupItems.Count));
    }

    [Theory]
    [InlineData(300, "OVER_WON_3")]
    [InlineData(-1, "OVER_RAN_COMMENT")]
    public void WhoeverRanForHisBedDidNotSleepTheNightThrough(int longest, string said)
    {
        BenchRows.Fill(CampaignDataManager.Instance, [new() { id = 11, playTimeSec = longest }]);
        Assert.Equal(said, BattleComment.KeyOf(new PopupBattleResultParamCampaign(PopupBattleResultParam.ResultType.WIN_KILL, 1000, 0, 0, 11, CampaignResult.Victory, "", 28, new())));
    }

    [Theory]
    [InlineData(true, true, 90, "OVER_SHELTER")]
    [InlineData(false, true, 90, "OVER_WEAK_DOOR")]
    [InlineData(false, true, 470, "OVER_ROOM_LOST")]
    [InlineData(false, false, 90, "OVER_ROOM_LOST")]
    [InlineData(false, false, 0, "OVER_LOST_COMMENT")]
    public void ALostSharedNightTellsWhatEndedIt(bool shelter, bool caught, int seconds, string said) => Assert.Equal(said, BattleComment.KeyOf(new PopupBattleResultParamMultiplay(
        PopupBattleResultParam.ResultType.FAIL, 1000, 0, 0, 2, "room", "", seconds, []) { IsShelterLost = shelter, IsCaught = caught }));

    [Theory]
    [InlineData(0, "OVER_NO_BED")]
    [InlineData(3, "OVER_CALL_COMMENT")]
    [InlineData(3, "OVER_WEAK_DOOR", true)]
    public void NobodyIsPraisedForACallWithoutABed(int bed, string said, bool isBroken = false) => Assert.Equal(said, BattleComment.KeyOf(new PopupBattleResultParamMission(
        PopupBattleResultParam.ResultType.COMPLETE, 1000, 0, 0, 3, 1, 0, CampaignResult.Defeat, "", 11, new() { bedLevel = bed, attackLevel = 1, doorLevel = 1, isDoorBroken = isBroken })));

    [Theory]
    [InlineData(0, 0, 1, false, 20, "OVER_NO_BED")]
    [InlineData(0, 0, 1, false, 0, "OVER_LOST_COMMENT")]
    [InlineData(2, 0, 3, true, 50, "OVER_NO_TURRET")]
    [InlineData(2, 1, 3, true, 50, "OVER_WEAK_DOOR")]
    [InlineData(2, 1, 6, true, 50, "OVER_WEAK_BED")]
    [InlineData(7, 3, 6, true, 50, "OVER_GAP")]
    [InlineData(7, 4, 6, true, 50, "OVER_NO_PILLS")]
    [InlineData(7, 4, 6, false, 50, "OVER_GENERATOR", true)]
    [InlineData(2, 0, 1, false, 50, "OVER_LOST_COMMENT")]
    [InlineData(0, 0, 1, false, 20, "OVER_RUN", false, -1)]
    public void ALostNightTellsWhatWasMissing(int bed, int turret, int door, bool isBroken, int seconds, string said, bool isDark = false, int length = 300)
    {
        BenchRows.Fill(CampaignDataManager.Instance, [new() { id = 12, stageNo = 8, playTimeSec = length }]);
        BenchRows.Fill(TowerDataManager.Instance, [new() { id = 5, towerType = TOWER_CATEGORY.ATTACK, level = 5, costEnergy = 10 }]);
        var popup = popups.OpenPopup<PopupNightOver>();
        popup.Show(new PopupBattleResultParamCampaign(PopupBattleResultParam.ResultType.FAIL, 1000, 0, 0, 12, CampaignResult.Defeat, "", seconds,
            new() { bedLevel = bed, attackLevel = turret, doorLevel = door, isDoorBroken = isBroken, isGeneratorLost = isDark }), null, () => { });
        Assert.Equal(said, popup.txtComment.Value);
    }
}
