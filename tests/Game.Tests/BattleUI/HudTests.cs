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

    [Fact]
    public void TheClockWaitsForTheMonstersAndWarnsAtTheEnd()
    {
        using var stage = new Stage(BattleMode.CAMPAIGN);
        var (bar, battle) = (stage.Bar, stage.Bench.Battle);
        Assert.IsType<BattleUITopViewModeCampaign>(bar);
        Assert.Equal(("02:00", bar.txtTimerColorReady), (stage.Time, bar.txtTimerSec.color));
        while (battle.GetPassedTime() < 3) stage.Frame(0.1);
        stage.Frame(0);
        Assert.Equal(("01:57", bar.txtTimerColorDefault), (stage.Time, bar.txtTimerColon.color));
        battle.SetPassedTimeToMax();
        stage.Frame(0);
        Assert.Equal(("00:10", Colour.Mix(bar.txtTimerColorDefault, bar.txtTimerColorWarning, battle.currentWarningRatio)), (stage.Time, bar.txtTimerMin.color));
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
