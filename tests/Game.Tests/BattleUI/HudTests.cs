using Morvale.SpriteRenderer;
using ZP.Game.Battle.Logic;
using ZP.Game.Common;

namespace Game.Tests;

/// What stands around the board, over a battle of the bench.
public class HudTests
{
    const int Ally = 2;

    /// The HUD of a battle that has just begun to prepare.
    sealed class Stage : IDisposable
    {
        public readonly BattleBench Bench = new(withScreens: true);
        public readonly BattleUITopView Top;
        public readonly EtcUI Hud;

        public Stage(BattleMode mode, Action<BattleBench>? change = null)
        {
            CharacterDataManager.Instance.FindObject(BenchRows.Patient).thumbName = "patient";
            foreach (int id in new[] { BenchRows.Monster, BenchRows.Shooter }) CharacterDataManager.Instance.FindObject(id).portraitGroup = BenchRows.Monster;
            Bench.Night.allyAITypes = [0];
            Bench.Night.mode = CampaignBasicData.Mode.CAMPAIGN;
            Bench.Night.stageNo = 7;
            change?.Invoke(Bench);
            Bench.Start(1, BenchRows.Patient);
            Bench.UI.linkedBattle = Bench.Battle;
            var canvas = new SceneObject("canvas").Add<Canvas>().Object;
            Top = Bench.App.Prefabs.Load("battle-top").Clone(canvas).Get<BattleUITopView>();
            Hud = Bench.App.Prefabs.Load("battle-hud").Clone(canvas).Get<EtcUI>();
            Hud.Initialization(mode);
            Hud.Show();
        }

        public BattleUITopViewMode Bar => Top.currentMode!;
        public string Time => $"{Bar.txtTimerMin.Value}:{Bar.txtTimerSec.Value}";

        public void Frame(double seconds = 1 / 60.0)
        {
            Bench.App.Frame(seconds);
            Hud.OnUpdate((float)seconds);
        }

        public void Dispose() => Bench.Dispose();
    }

    /// Rats never flee: they lie beaten before the door, and nobody would tell the heart.
    [Fact]
    public void TheHeartCalmsDownWhenNothingIsHitAnyMore()
    {
        using var stage = new Stage(BattleMode.CAMPAIGN);
        var heart = stage.Hud.heartBeatSound;
        heart.clip = new("heart", BusKind.Effects, 48000);
        stage.Hud.PlayHeartBeatSound(true);
        for (int i = 0; i < 50; i++) stage.Frame(0.1);
        stage.Hud.PlayHeartBeatSound(true);
        for (int i = 0; i < 50; i++) stage.Frame(0.1);
        Assert.True(heart.IsPlaying);
        for (int i = 0; i < 20; i++) stage.Frame(0.1);
        Assert.False(heart.IsPlaying);
    }

    [Fact]
    public void TheClockWaitsForTheMonstersAndWarnsAtTheEnd()
    {
        using var stage = new Stage(BattleMode.CAMPAIGN);
        var (bar, battle) = (stage.Bar, stage.Bench.Battle);
        Assert.IsType<BattleUITopViewModeCampaign>(bar);
        Assert.Equal(("02:00", bar.txtTimerColorReady), (stage.Time, bar.txtTimerSec.grad));
        while (battle.GetPassedTime() < 3) stage.Frame(0.1);
        stage.Frame(0);
        Assert.Equal(("01:57", bar.txtTimerColorDefault), (stage.Time, bar.txtTimerColon.grad));
        battle.SetPassedTimeToMax();
        stage.Frame(0);
        Assert.Equal(("00:10", Colour.Mix(bar.txtTimerColorDefault, bar.txtTimerColorWarning, battle.currentWarningRatio)), (stage.Time, bar.txtTimerMin.grad));
    }

    /// Coins rise from the own bed every second: who presses there means the bed.
    [Fact]
    public void WhatFliesToItsCounterLetsPressesThrough()
    {
        using var stage = new Stage(BattleMode.CAMPAIGN);
        var coins = stage.Top.Object.All<CoinFlight>(inactiveToo: true).ToList();
        Assert.NotEmpty(coins);
        foreach (var coin in coins)
        {
            var picture = coin.Object.Children[0];
            picture.Box!.Width = 34; // there are no drawings here
            coin.Object.Active = true;
            stage.Bench.App.Pointer.Click(picture);
            stage.Frame();
            Assert.DoesNotContain(picture, stage.Bench.App.Pointer.Under);
        }
    }

    [Fact]
    public void TheCountersShortenShakeAndLoseWhatIsStolen()
    {
        using var stage = new Stage(BattleMode.CAMPAIGN);
        var (bar, side) = (stage.Bar, stage.Bench.Battle.MainPlayer!);
        foreach (var (gold, text) in new[] { (99999L, "99999"), (120000L, "120K") })
        {
            side.playerGold = gold;
            stage.Hud.DrawProperty();
            Assert.Equal(text, $"{bar.txtGold.Value}");
        }
        stage.Bench.Battle.PauseGame();
        stage.Hud.ShakeGold();
        stage.Frame(0.1);
        stage.Hud.ShakeGold();
        stage.Frame(0.15);
        Assert.NotEqual((default, bar.txtCostColorDefault), (bar.costGold.Position, bar.txtGold.color));
        stage.Frame(0.1);
        Assert.Equal((default, bar.txtCostColorDefault), (bar.costGold.Position, bar.txtGold.color));

        stage.Hud.StealTablet(7);
        var label = Assert.Single(stage.Top.Object.All<BattleUIStealResourceEffect>());
        Assert.Equal("7", label.label.Value);
        for (int i = 0; i < 120; i++) stage.Frame();
        Assert.Empty(stage.Top.Object.All<BattleUIStealResourceEffect>());
        stage.Hud.StealTablet(8);
        Assert.Same(label, Assert.Single(stage.Top.Object.All<BattleUIStealResourceEffect>()));
    }

    [Fact]
    public void TheOwnFaceComesFirstAndTheFallenStayGrey()
    {
        using var stage = new Stage(BattleMode.CAMPAIGN);
        var icons = stage.Hud.playerIconContainer.All<EtcUIPlayerIcon>();
        Assert.Equal([1, Ally], icons.Select(icon => icon.ownedPlayerId));
        Assert.Equal(1.2f, icons[0].Object.Box!.Size.X / icons[1].Object.Box!.Size.X, 0.001f);

        stage.Hud.ShakePortrait(Ally);
        Assert.Equal("patient_c", icons[1].unitIcon.spriteName);
        stage.Hud.DrawAllyPortraitDead(Ally);
        stage.Hud.ShakePortrait(Ally);
        for (int i = 0; i < 70; i++) stage.Frame();
        Assert.Equal(("patient_b", true), (icons[1].unitIcon.spriteName, icons[1].deadLine.Active));
        stage.Hud.DrawAllyPortraitAlive(Ally);
        Assert.Equal(("patient", false), (icons[1].unitIcon.spriteName, icons[1].deadLine.Active));

        // Drawn anew, it uses its icons again.
        stage.Hud.Show();
        Assert.Equal(icons, stage.Hud.playerIconContainer.All<EtcUIPlayerIcon>());
        Assert.True(icons[0].isMe);
    }

    [Fact]
    public void TheNextTaskComesUnderACover()
    {
        using var stage = new Stage(BattleMode.CAMPAIGN);
        var table = ChallengeMissionDataManager.Instance;
        for (var fill = table.Initialization([]); fill.MoveNext();) { }
        for (int wave = 0; wave < 2; wave++)
            table.RegisterObject(new() { id = 1, waveId = wave, missionType = ChallengeMissionType.KILL, missionTarget = -1, missionGoalValue = 2, missionTime = -1, spawnEnemyIds = [] });
        var missions = new BattleMissionSystem(stage.Bench.Battle);
        missions.SetMissionGroupID(1);
        stage.Hud.missionUIContainer.Active = true;
        var banner = stage.Hud.MissionUI;
        banner.Initialization(missions);
        banner.SetFirstMission();
        missions.RecordMission(ChallengeMissionType.KILL, 0, 1);
        Assert.Equal(("#1", "1 / 2", 0.5f), (banner.txtWave.Value, banner.txtProgress.Value, banner.progress.Amount));

        missions.RecordMission(ChallengeMissionType.KILL, 0, 1);
        Assert.Equal(("#1", true), (banner.txtWave.Value, stage.Hud.waveView.Object.Active));
        for (int i = 0; i < 30; i++) stage.Frame();
        Assert.Equal(("#2", "0 / 2"), (banner.txtWave.Value, banner.txtProgress.Value));
        for (int i = 0; i < 30; i++) stage.Frame();
        Assert.Equal(banner.Object.Box!.Size.X, banner.slider.Position.X);
    }

    sealed class Room : Component, IBattleRoom
    {
        public int BattleID => 1;
        public IReadOnlyList<RoomMember> Members =>
            [new("Ann", BenchRows.Patient, 4, 3) { BattleID = Ally }, new("Ben", BenchRows.Patient, 2, 2) { BattleID = 3 }, new("Me", BenchRows.Patient, 9, -1) { BattleID = 1 }];
    }

    /// The third one has no character any more. Of the two emblems one helps.
    [Fact]
    public void ARoomShowsItsMembersAndWhatTheirEmblemsGive()
    {
        using var stage = new Stage(BattleMode.MULTIPLAY);
        BenchRows.Fill<EmblemDataManager, TQ.DataAsset.RawData.EmblemJsonData, EmblemData, int>(EmblemDataManager.Instance, [new() { id = 2, buffIds = [BenchRows.Stronger] }, new() { id = 3 }]);
        BenchRows.Fill<ItemDataManager, TQ.DataAsset.RawData.ItemJsonData, ItemData, int>(ItemDataManager.Instance, [new() { id = 1, itemType = ITEM_TYPE.EMBLEM, itemTypeValue = 2, iconResource = "two" }]);
        var strip = stage.Top.multiMode.battleEmblemUI;
        Assert.False(strip.emblemListParentObject.Active);
        new SceneObject("room").Add<Room>();
        stage.Hud.Show();
        Assert.Equal([("Me", 9, false), ("Ann", 4, false), ("Ben", 2, true)],
            stage.Hud.playerIconContainer.All<EtcUIPlayerIcon>().Select(icon => (icon.nickName.Value, icon.charLevel, icon.deadLine.Active)));
        strip.DrawEmblems();
        Assert.Equal("two", Assert.Single(strip.Object.All<MVSpriteAtlasImageRenderer>()).spriteName);
    }

    [Theory]
    [InlineData(BattleMode.CAMPAIGN, true)]
    [InlineData(BattleMode.MULTIPLAY, false)]
    public void MonstersAreCountedByTheirSharedFace(BattleMode mode, bool counts)
    {
        using var stage = new Stage(mode, bench => bench.Night.spawnData.AddRange([
            new() { enemyId = BenchRows.Monster, spawnCount = 1, spawnTime = 50 }, new() { enemyId = BenchRows.Shooter, spawnCount = 1, spawnTime = 60 }]));
        var icon = Assert.Single(stage.Hud.bossIconContainer.All<EtcUIBossIcon>());
        Assert.Equal(counts, icon.counterView.Active);
        stage.Hud.DrawEnemyPortraitDead(0, BenchRows.Thief);
        stage.Hud.DrawEnemyPortraitDead(0, BenchRows.Monster);
        Assert.Equal((1, false), (icon.killCount, icon.dieMark.Active));
        stage.Hud.DrawEnemyPortraitDead(0, BenchRows.Shooter);
        Assert.Equal((2, counts), (icon.killCount, icon.dieMark.Active));
    }

    /// The end of a battle takes the key too, and opens nothing.
    [Fact]
    public void TheBackKeyPausesWhileTheBattleRuns()
    {
        using var stage = new Stage(BattleMode.CAMPAIGN);
        var (popups, battle) = (stage.Bench.App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>(), stage.Bench.Battle);
        popups.Initialization();
        Assert.True(stage.Hud.OnBackKey());
        Assert.Equal(BattleProcess.Pause, battle.battleProcess);
        Assert.IsType<PopupBattlePause>(Assert.Single(popups.popupItems)).OnClose();
        battle.SetProcess(BattleProcess.DefeatDirecting);
        Assert.True(stage.Hud.OnBackKey());
        Assert.Empty(popups.popupItems);
    }

    [Theory]
    [InlineData(BattleMode.MULTIPLAY)]
    [InlineData(BattleMode.COLLECT)]
    [InlineData(BattleMode.ENEMY_RUN_DEFENCE)]
    public void NobodyPausesARoom(BattleMode mode)
    {
        using var stage = new Stage(mode);
        Assert.True(stage.Hud.OnBackKey());
        Assert.Equal((ToastMessageType.WARNING, "COM157"), Assert.Single(stage.Bench.UI.Toasts));
    }
}
