/*
 * Drives a night on a BattleBench to its end, by death, by dawn, by queued end events or by a
 * crowded goal, and reads what was saved for the lobby. Bench builds a night with one monster and,
 * if asked, a second wave. A test changes the night's settings before bench.Start, then moves the
 * clock in seconds with bench.Run. The outcome shows in two places: battleProcess on the battle,
 * and the result in the shared IBattleAccount.Current, which holds COMPLETE while nothing is
 * decided and is rewritten at the end.
 */
using static PopupBattleResultParam;

namespace Game.Tests;

/// How nights end, and what they leave for the lobby.
public class EndTests
{
    /// <summary>
    /// Read anew at each use, because a save may put another object there. The cast throws if the
    /// saved result is of another kind.
    /// </summary>
    static PopupBattleResultParamCampaign Result => (PopupBattleResultParamCampaign)IBattleAccount.Current.battleResultParam!;

    /// <summary>
    /// A negative secondWave leaves a single wave, so killing its monster wins the night. With 60
    /// or 1000 another monster is still to come, and the night goes on after the first death. Zero
    /// still adds a wave.
    /// </summary>
    static BattleBench Bench(float secondWave = -1)
    {
        var bench = new BattleBench();
        bench.Night.spawnData.Add(new() { enemyId = BenchRows.Monster, spawnCount = 1 });
        if (secondWave >= 0) bench.Night.spawnData.Add(new() { enemyId = BenchRows.Monster, spawnCount = 1, spawnTime = secondWave });
        return bench;
    }

    /// <summary>
    /// At 2.2 seconds the monster is there and nothing is decided. The blow of 1000 leaves nobody
    /// to fight, so three seconds later the victory scene is running, and four more bring the final
    /// state, in which the battle has already let go of its players.
    /// </summary>
    [Fact]
    public void WhoBeatsTheLastMonsterWinsBeforeTime()
    {
        using var bench = Bench();
        bench.Start();
        bench.Run(2.2);
        var battle = bench.Battle;
        Assert.Equal(ResultType.COMPLETE, Result.resultType);
        var monster = battle.Enemy!.GetFirstUnit()!;
        battle.DamageProcess(monster.GetObjectID(), -1, 1, 1000, DamageOption.None);
        bench.Run(3);
        Assert.Equal(BattleProcess.VictoryDirecting, battle.battleProcess);
        bench.Run(4);
        Assert.Equal((BattleProcess.Victory, ResultType.WIN_KILL, CampaignResult.Victory), (battle.battleProcess, Result.resultType, Result.campaignResult));
        Assert.Equal((2, 1), (Result.campaignRecord.victoryType, Result.campaignRecord.bossKillCount));
        Assert.Empty(battle.Players);
    }

    /// <summary>
    /// Goes off when its owner dies and throws there, so the failure falls in the middle of the
    /// death.
    /// </summary>
    sealed class Clawless : UnitSkill
    {
        public Clawless(Battle battle, UnitSkillHolder holder) : base(battle, new(), holder) => activateTiming = UnitState.Die;

        public override SkillUseResult ActivateSkill() => throw new InvalidOperationException("It has no claws");
    }

    /// <summary>
    /// Keeps each sent event as one line: name, region, cause and value. A missing key would throw
    /// here, so the test also demands that these three are sent.
    /// </summary>
    sealed class Service : IAttributionService
    {
        public readonly List<string> Heard = [];
        public bool IsStopped => false;

        public void Start(string devKey, string appId, bool isDebug, Action<string, string> onAnswer) { }
        public void Stop(bool isStopped) { }
        public void SetSharingFilter(params string[] partners) { }
        public void Send(string eventName, IReadOnlyDictionary<string, string> eventValues) =>
            Heard.Add($"{eventName} {eventValues["tq_region"]} {eventValues["tq_ex_cause"]} {eventValues["tq_ex_cause_value"]}");
    }

    /// It dies all the same, and those who look after the game hear why.
    [Fact]
    public void AMonsterWhoseLastSkillFailsIsReported()
    {
        using var bench = Bench(60);
        bench.Start();
        var service = new Service();
        // The service is handed over while the manager is being added, so it is in place before
        // Init is called.
        TQRootV2.Instance.appsFlyerManager = new SceneObject("reports").Add<TQAppsFlyerManager>(manager => manager.service = service);
        TQRootV2.Instance.appsFlyerManager.Init(new() { useAppsFlyer = true });
        bench.Run(2.2);
        var monster = bench.Battle.Enemy!.GetFirstUnit()!;
        var skills = monster.unitAI!.UnitSkillHolder!;
        skills.installedSkills.Insert(0, new Clawless(bench.Battle, skills));
        bench.Battle.DieProcess(monster.GetObjectID());
        for (int i = 0; i < 3; i++) bench.App.Frame(1 / 30.0);
        // HResult depends on the exception's type and not on the instance, so a fresh one gives
        // the number to expect.
        Assert.Equal([$"tq_rpc_fail CAMPAIGN It has no claws {new InvalidOperationException().HResult}"], service.Heard);
        Assert.True(monster.DieProcessDone);
        Assert.Single(bench.Errors);
    }

    [Fact]
    public void TheCameraGoesNearAndComesBack()
    {
        using var bench = Bench();
        bench.Start();
        var eye = new SceneObject("eye");
        var camera = eye.Add<WorldCamera>();
        TQCameraManager.Instance.battleCamera = eye.Add<TQBaseCamera>();
        // The light is noted before the battle runs. It is the measure for the start and for the
        // return.
        var (night, looks) = (camera.Ambient, bench.Battle.Object.Add<EndingLooks>());
        bench.Run(2.2);
        Assert.Equal((1, night), (camera.Zoom, camera.Ambient));
        bench.Battle.DamageProcess(bench.Battle.Enemy!.GetFirstUnit()!.GetObjectID(), -1, 1, 1000, DamageOption.None);
        bench.Run(3);
        Assert.Equal(looks.near, camera.Zoom, 3);
        Assert.True(camera.Ambient.R > night.R);
        // Switching the component off must put zoom and light back at once: no frame runs between
        // this line and the check.
        looks.Enabled = false;
        Assert.Equal((1, night), (camera.Zoom, camera.Ambient));
    }

    /// Where nobody has to go home, dawn is short.
    [Fact]
    public void WhoIsStillThereAtDawnHasWonToo()
    {
        using var bench = Bench();
        bench.Night.playTimeSec = 3;
        bench.Start();
        // The one who was called never comes.
        bench.Battle.BattleEventManager.Dispose();
        // The battle clock starts about two seconds below zero, so a night of 3 seconds ends near
        // 5. At 4.9 nothing is decided, and 0.3 later the battle is already in Victory, without
        // the long scene that a remaining monster would bring.
        bench.Run(4.9);
        Assert.Equal(ResultType.COMPLETE, Result.resultType);
        bench.Run(0.3);
        // The play time is 3, the length of the night, not the 5.2 seconds that ran.
        Assert.Equal((BattleProcess.Victory, ResultType.WIN_KILL, 1, 3), (bench.Battle.battleProcess, Result.resultType, Result.campaignRecord.victoryType, Result.playTime));
    }

    /// <summary>
    /// Until the death the result names the night's mainBossId, here the shooter. The blow carries
    /// the monster's object id, and from that the result takes the character that is blamed in the
    /// end.
    /// </summary>
    [Fact]
    public void WhoDiesHasLostToWhomeverStruckLast()
    {
        using var bench = Bench(secondWave: 1000);
        bench.Night.mainBossId = BenchRows.Shooter;
        bench.Start();
        bench.Run(2.2);
        var (battle, patient, monster) = (bench.Battle, bench.Battle.MainPlayer!.mainPlayerObject!, bench.Battle.Enemy!.GetFirstUnit()!);
        Assert.Equal(BenchRows.Shooter, Result.bossCharacterId);
        battle.DamageProcess(patient.GetObjectID(), monster.GetObjectID(), bench.Enemy, 100, DamageOption.None);
        bench.Run(3.5);
        Assert.Equal((ResultType.FAIL, CampaignResult.Defeat, 0, BenchRows.Monster),
            (Result.resultType, Result.campaignResult, Result.campaignRecord.victoryType, Result.bossCharacterId));
        Assert.Equal(BattleProcess.Defeat, battle.battleProcess);
    }

    /// A monster without a row comes, and one that fails in every frame.
    [Fact]
    public void WhateverFailsTheNightEndsInAResult()
    {
        using var bench = Bench(secondWave: 1);
        bench.Night.spawnData[1].enemyId = 99999;
        bench.Night.playTimeSec = 4;
        bench.Start();
        bench.Run(2.2);
        bench.Battle.Enemy!.unitManager.AddObject(new SceneObject("broken").Add<Broken>());
        for (int i = 0; i < 9 * 30; i++) bench.App.Frame(BattleBench.Frame);
        Assert.True(bench.Battle.IsEndGame);
        Assert.NotEqual(ResultType.COMPLETE, Result.resultType);
        // Broken throws in frame after frame, up to 270 of them, yet four errors are the limit: a
        // failure that repeats must not be reported each time. Fewer than two would mean that a
        // failure was swallowed.
        Assert.InRange(bench.Errors.Count, 2, 4);
    }

    /// <summary>
    /// Both update methods throw, so it fails whichever of them the battle calls.
    /// </summary>
    sealed class Broken : UnitObject
    {
        public Broken() => (objectID, NowHP, MaxHP) = (99, 1, 1);
        public override void OnUpdate(float time) => throw new InvalidOperationException("broken");
        public override void ExtraUpdate(float time) => throw new InvalidOperationException("broken");
    }

    /// It takes four seconds: the lamps are out, and the camera goes along.
    [Fact]
    public void AtDawnTheMonstersGoHome()
    {
        using var bench = Bench(secondWave: 1000);
        bench.Night.playTimeSec = 3;
        bench.Start();
        bench.Run(5.2);
        var (battle, monster) = (bench.Battle, bench.Battle.Enemy!.GetFirstUnit()!);
        Assert.Equal(BattleProcess.VictoryDirecting, battle.battleProcess);
        // Whoever closes the game now has won all the same.
        Assert.Equal((ResultType.WIN_KILL, CampaignResult.Victory, 1), (Result.resultType, Result.campaignResult, Result.campaignRecord.victoryType));
        var place = monster.Object.WorldPosition;
        bench.Run(2);
        Assert.NotEqual(place, monster.Object.WorldPosition);
        // That makes 5.2 + 2 + 2.2 = 9.4 seconds, past the end of a dawn that began near 5. The
        // result written at its start must come through unchanged.
        bench.Run(2.2);
        Assert.Equal((ResultType.WIN_KILL, 1), (Result.resultType, Result.campaignRecord.victoryType));
    }

    /// Both run in the same frame, in the order in which they were queued.
    [Fact]
    public void TheLaterOfTwoEndsDecides()
    {
        using var bench = Bench(secondWave: 1000);
        bench.Start();
        var battle = bench.Battle;
        // Neither event is given a delay, so one update runs both: victory first, then defeat,
        // which replaces it. The order of these two lines is what the test is about.
        battle.BattleEventManager.AddEvent(new GameVictoryEvent(battle));
        battle.BattleEventManager.AddEvent(new GameDefeatEvent(battle));
        bench.Run(0.1);
        Assert.Equal(BattleProcess.DefeatDirecting, battle.battleProcess);
        // Nobody looks anywhere: the result is saved all the same.
        bench.Run(2.2);
        Assert.Equal(ResultType.FAIL, Result.resultType);
    }

    /// <summary>
    /// A snapshot with COMPLETE must not wipe out an end that is already saved for the same night.
    /// The token tells nights apart: once it is changed, the saved FAIL belongs to another night
    /// and COMPLETE takes its place.
    /// </summary>
    [Fact]
    public void ASnapshotKeepsHowThisNightEndedAndForgetsOtherNights()
    {
        using var bench = Bench();
        bench.Start();
        var battle = bench.Battle;
        battle.SaveBattleResult(ResultType.FAIL);
        battle.SaveBattleResult(ResultType.COMPLETE);
        Assert.Equal(ResultType.FAIL, Result.resultType);
        Result.token = "another";
        battle.SaveBattleResult(ResultType.COMPLETE);
        Assert.Equal(ResultType.COMPLETE, Result.resultType);
    }

    /// Whose disk is full.
    sealed class Unsaved : IBattleAccount
    {
        public string nickname => "";
        public int EmblemId => -1;
        public IEnumerable<SkillCardLevelData> DeckCards => [];
        public float GetPassiveStat(BuffType type) => 0;
        /// <summary>
        /// Reading finds nothing and writing throws, so the end of the night can neither look up an
        /// earlier result nor save a new one.
        /// </summary>
        public PopupBattleResultParam? battleResultParam { get => null; set => throw new IOException(); }
    }

    /// Fails wherever it can.
    sealed class Trouble : BaseBattleHandler
    {
        public override void SetData() { }
        public override void BlockInput() => throw new InvalidOperationException("input");
        public override void ShowPlayerDieEffect() => throw new InvalidOperationException("scratches");
    }

    /// Input, the last scene and the disk: whatever fails, nobody is left in a battle that is over.
    [Theory]
    [InlineData(BattleProcess.DefeatDirecting)]
    [InlineData(BattleProcess.VictoryDirecting)]
    public void ANightIsLeftWhateverFailsAtItsEnd(BattleProcess end)
    {
        using var bench = Bench(secondWave: 1000);
        bench.Start();
        bench.Run(2.2);
        bench.Battle.Object.Add<Trouble>(handler => handler.linkedBattle = bench.Battle);
        bench.Battle.Enemy!.unitManager.AddObject(new SceneObject("broken").Add<Broken>());
        bool left = false;
        // Making the main scene is the sign that the battle was left.
        bench.App.SceneMakers["TQMainScene"] = () => left = true;
        // Swapped in only now, so the start and the first 2.2 seconds run with an account that can
        // be written. From here on a save throws.
        IBattleAccount.Current = new Unsaved();
        bench.Battle.SetProcess(end);
        for (int i = 0; i < 5 * 30; i++) bench.App.Frame(BattleBench.Frame);
        Assert.Empty(bench.Battle.Players);
        Assert.True(left);
    }

    /// <summary>
    /// An arrival counts at once, with no frame in between. The check at the head of the loop shows
    /// that four are still allowed, and the fifth starts the defeat.
    /// </summary>
    [Fact]
    public void FiveMonstersAtTheirGoalAreTooMany()
    {
        using var bench = Bench(secondWave: 1000);
        bench.Start();
        bench.Run(2.2);
        var battle = bench.Battle;
        for (int i = 0; i < 5; i++)
        {
            Assert.Equal(BattleProcess.MainProcess, battle.battleProcess);
            battle.EnemyArriveGoalEvent(battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(6, 2)).GetObjectID());
        }
        Assert.Equal(BattleProcess.DefeatDirecting, battle.battleProcess);
    }
}
