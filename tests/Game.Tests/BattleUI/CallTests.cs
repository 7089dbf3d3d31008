using ZP.Game.Common;

namespace Game.Tests;

/// A challenge from the player's bed: its rewards, what was taken, and paying.
public sealed class CallTests : IDisposable
{
    readonly BattleBench bench = new(withScreens: true);
    readonly PopupManager popups;
    readonly MissionBattle battle;
    readonly BattleUIManager root;

    public CallTests()
    {
        BuffDataManager.Instance.FindObject(BenchRows.Stronger).buffTime = 3;
        battle = MissionTests.Start(bench,
            new() { missionType = ChallengeMissionType.BUILD, missionTarget = BenchRows.Turret, missionGoalValue = 1, missionTime = -1 },
            new() { missionType = ChallengeMissionType.RESOURCE, missionTarget = 1, missionGoalValue = 60, missionTime = -1 },
            new() { missionTime = -1, missionGoalValue = 1 });
        bench.UI.Object.Destroy(); // the game's own interface takes over
        popups = bench.App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>();
        popups.Initialization();
        var toasts = bench.App.Prefabs.Load("toasts").Clone().Get<ToastMessageManager>();
        toasts.Initialization();
        root = bench.App.Prefabs.Load("battle-screen").Clone().Get<BattleUIManager>();
        root.Initialization(battle, BattleMode.MISSION);
        root.ChangeBattleUI();
        Run(0.1);
    }

    public void Dispose() => bench.Dispose();

    EtcUIMissionItem Banner => root.EtcUI.MissionUI;

    void Run(double seconds)
    {
        for (double end = bench.App.Clock.Real + seconds; bench.App.Clock.Real < end;) bench.App.Frame(BattleBench.Frame);
        Assert.DoesNotContain(bench.Errors, error => !error.StartsWith("There is no sprite"));
    }

    void Press(SceneObject one)
    {
        bench.App.Pointer.Click(one);
        Run(0.1);
    }

    PopupSelectMissionReward FinishFirst()
    {
        battle.MakeTowerEvent(battle.MainPlayerID, BenchRows.Turret, new(2, 2), false);
        return Assert.IsType<PopupSelectMissionReward>(Assert.Single(popups.popupItems));
    }

    [Fact]
    public void ARewardIsTakenOnceItCanBeSeenAndWorksForItsTime()
    {
        var choice = FinishFirst();
        choice.OnClickClaim(0);
        popups.CloseLastPopupForce();
        Assert.Equal((true, false, BattleProcess.Pause), (choice.isIntro, choice.btnClose.Active, battle.battleProcess));
        Run(0.5);
        Press(Assert.Single(choice.Object.All<UISelectMissionRewardItem>()).button.Object);
        Assert.Empty(popups.popupItems);
        Assert.NotEqual(BattleProcess.Pause, battle.battleProcess);
        Assert.True(root.EtcUI.waveView.Object.Active);
        var taken = Assert.Single(Banner.selectedRewardView.Object.All<UIMissionSelectedRewardViewItem>());
        Run(1);
        Assert.Equal(("#2", "2"), (Banner.txtWave.Value, taken.txtLabel.Value));
        Run(2.5);
        Assert.Empty(Banner.selectedRewardView.Object.All<UIMissionSelectedRewardViewItem>());
    }

    [Fact]
    public void WhoTakesNothingGoesOnWithout()
    {
        var choice = FinishFirst();
        Run(0.5);
        popups.CloseLastPopupForce();
        Assert.Same(choice, Assert.Single(popups.popupItems));
        Press(choice.btnClose);
        Assert.Equal([-1], ((TQServerApiGame.ChallengeRecord)battle.MainPlayer!.campaignRecord).selectedMissionRewardIds);
        Assert.NotEqual(BattleProcess.Pause, battle.battleProcess);
    }

    void SaveUp(long gold)
    {
        var choice = FinishFirst();
        Run(0.5);
        Press(choice.btnClose);
        Run(1);
        battle.MainPlayer!.UpdateGold(gold - battle.MainPlayer.playerGold);
        Run(0.1);
    }

    [Fact]
    public void OnePressPaysWhereThereIsEnough()
    {
        SaveUp(70);
        Press(Banner.payObject);
        Assert.Equal((10, 2), (battle.MainPlayer!.playerGold, battle.battleMissionSystem.nowMissionIndex));
    }

    [Fact]
    public void WhatWasSavedUpIsPaidAtTheBanner()
    {
        SaveUp(50);
        Press(Banner.payObject);
        var desk = Assert.IsType<GeneratorUI>(Assert.Single(root.MainProcessUI.mainUIDictionary.Values, menu => menu.IsShowed));
        Press(desk.btnComplete);
        Assert.Equal((50, 1), (battle.MainPlayer!.playerGold, battle.battleMissionSystem.nowMissionIndex));
        battle.MainPlayer.UpdateGold(20);
        Run(0.1);
        Assert.Equal("70/60", desk.nowMissionProcessText.Value);
        Press(desk.btnComplete);
        Assert.Equal((10, 2, false), (battle.MainPlayer.playerGold, battle.battleMissionSystem.nowMissionIndex, desk.IsShowed));
    }

    [Fact]
    public void NothingIsPaidOnceTheTimeIsOver()
    {
        SaveUp(70);
        Assert.True(Banner.payObject.Active);
        battle.battleMissionSystem.NowMission!.data.missionTime = 1;
        while (battle.battleProcess != BattleProcess.VictoryDirecting) bench.App.Frame(BattleBench.Frame);
        Assert.False(Banner.payObject.Active);
        Banner.OnClickPay(); // he had pressed just before
        Assert.Equal((70, CampaignResult.Defeat), (battle.MainPlayer!.playerGold, battle.isClearInt));
    }

    [Fact]
    public void AGiftOfACardIsMarkedOnceItIsUsed()
    {
        var cards = battle.MainPlayer!.cardSystem!;
        cards.freeTowerList.Add(BenchRows.Turret);
        Banner.DrawSelectedMissionReward(new(), null, new() { freeTowerId = BenchRows.Turret });
        var gift = Assert.Single(Banner.selectedRewardView.Object.All<UIMissionSelectedRewardViewItem>());
        Run(0.1);
        Assert.Equal(("1", false), (gift.txtLabel.Value, gift.iconProgress.Object.Active));
        cards.BuildFreeTower(BenchRows.Turret);
        Run(0.1);
        cards.freeTowerList.Add(BenchRows.Turret);
        Run(0.1);
        Assert.Equal(("", true), (gift.txtLabel.Value, gift.iconProgress.Object.Active));
    }
}
