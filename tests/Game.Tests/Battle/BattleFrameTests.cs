/*
 * Runs battles on the bench and checks the clock, events, pausing, the laid-out stage, monster
 * waves and repeatability. The clock starts at minus the preparation time of 2 seconds, so a run
 * of n seconds ends near n - 2. Gift ties events to chance: it draws from the battle's own
 * generator and changes gold, which lets the log tell battles apart by seed and by input. Play
 * makes one such battle and returns its log.
 */
namespace Game.Tests;

/// Clock, events, sides and checksum, before anybody stands on the board.
public class BattleFrameTests
{
    /// Gives its side some gold by chance, and remembers when.
    sealed class Gift(Battle owner, float delay, List<float> times) : TQBattleEvent(owner, 0, owner.MainPlayerID, delay)
    {
        public override void Excute()
        {
            // The time is noted at execution, so the list shows both when and in which order
            // events ran.
            times.Add(battle.GetFloatPassedTime());
            battle.GetPlayer(eventReciever)!.UpdateGold(battle.randomGenerator.GetRandom(1, 1000));
        }
    }

    [Fact]
    public void AnEmptyBattleRuns()
    {
        using var bench = new BattleBench(BattleBench.Empty);
        bench.Start();
        var battle = bench.Battle;
        Assert.Equal((BattleProcess.ReadyProcess, -2f), (battle.battleProcess, battle.GetFloatPassedTime()));
        Assert.Equal([1, 2, 3], battle.Players.Keys);
        // The 100 gold and 10 energy are the start constants of the bench.
        Assert.Equal((2, 3, 110L, 10L), (bench.Enemy, bench.Neutral, battle.MainPlayer!.playerGold + 10, battle.MainPlayer.playerEnergy));

        var times = new List<float>();
        // Added out of order on purpose: they must run by their time, not by their place in the
        // queue.
        foreach (float delay in new[] { 1, 0, 0.5f }) battle.BattleEventManager.AddEvent(new Gift(battle, delay, times));
        bench.Run(1.5);
        // The event without delay runs in the first frame, at -2 + 1/30; the others at -2 + 0.5
        // and -2 + 1.
        Assert.Equal([-2 + 1 / 30f, -1.5f, -1], times, (a, b) => MathF.Abs(a - b) < 0.04f);

        battle.PauseGame();
        bench.Run(1);
        // 1.5 seconds have run since -2, and the paused second adds nothing.
        Assert.Equal(-0.5f, battle.GetFloatPassedTime(), 0.01f);
        battle.ResumeGame();
        bench.Run(1);
        // The clock is now near 0.5. Passing zero does not end ReadyProcess by itself, and no
        // monster has come.
        Assert.Equal((BattleProcess.ReadyProcess, 1), (battle.battleProcess, battle.GetPassedTime()));
        Assert.Equal(PopupBattleResultParam.ResultType.COMPLETE, IBattleAccount.Current.battleResultParam!.resultType);
        battle.Dispose();
        // A repeated Dispose must pass without an exception.
        battle.Dispose();
    }

    [Fact]
    public void AStageIsFurnishedAndThePatientWalks()
    {
        using var bench = new BattleBench();
        bench.Start();
        var battle = bench.Battle;
        Assert.Equal([2, 2, 1, 1], new[] { BenchRows.ClosedDoor, BenchRows.EmptyBed, BenchRows.Spawner, BenchRows.Patient }
            .Select(row => battle.totalObjectList.Values.Count(one => one.templateID == row)));
        var bed = (BedAI)((TowerObject)battle.FindObject(battle.Neutral!.bedTowerNodes[0].tileOwner)!).towerAI!;
        // A ward has 3 by 3 tiles inside, and the tile of its door makes ten.
        Assert.Equal((10, 1), (bed.totalRoomArea.Count, bed.doors.Count));
        Assert.All(battle.Neutral.towerManager.battleObjects.Values, tower => Assert.Equal(TowerState.Build, tower.towerState));

        var patient = battle.MainPlayer!.mainPlayerObject!;
        // The M of the map: second column, third line from the bottom, both counted from 0.
        Assert.Equal((1, 2), (patient.Location.x, patient.Location.y));
        bench.UI.Stick = new(1, 0);
        bench.Run(0.5);
        bench.UI.Stick = default;
        bench.Run(0.5);
        Assert.Equal((3, 2), (patient.Location.x, patient.Location.y));
        Assert.All(battle.Neutral.towerManager.battleObjects.Values, tower => Assert.Equal(TowerState.Complete, tower.towerState));

        bench.UI.Stick = new(-1, 0);
        bench.Run(0.1);
        battle.PauseGame();
        // Taken after the pause began, with the stick still held, so that only a paused walk can
        // keep it unchanged.
        var place = patient.Object.WorldPosition;
        bench.Run(0.5);
        Assert.Equal(place, patient.Object.WorldPosition);
        battle.ResumeGame();
        bench.Run(0.5);
        Assert.NotEqual(place, patient.Object.WorldPosition);
    }

    [Fact]
    public void MonstersEndThePreparation()
    {
        using var bench = new BattleBench();
        // Two waves of two. They share one enemyId, which is why originSpawnUnitDatas below counts
        // 4 in a single entry.
        foreach (float time in new float[] { 0, 30 }) bench.Night.spawnData.Add(new() { enemyId = BenchRows.Monster, spawnCount = 2, spawnTime = time });
        bench.Start();
        var (battle, monsters) = (bench.Battle, bench.Battle.Enemy!.unitManager.battleObjects);
        // The clock stands at -0.1, just before the first wave; the next run takes it to 0.2.
        bench.Run(1.9);
        Assert.Equal((0, BattleProcess.ReadyProcess, 4), (monsters.Count, battle.battleProcess, battle.Enemy!.originSpawnUnitDatas[0].spawnCount));
        bench.Run(0.3);
        Assert.Equal((2, BattleProcess.MainProcess, 200L), (monsters.Count, battle.battleProcess, monsters.Values.First().NowHP));
        // What is left is the wave due at 30 seconds.
        Assert.Single(battle.Enemy!.spawnUnitDatas);
    }

    [Fact]
    public void TheSameSeedGivesTheSameBattle()
    {
        var first = Play(7, idle: 0);
        Assert.Equal(first, Play(7, idle: 3600));
        // Only the last entries are compared. The gifts are over by 0.6 seconds and the log ends
        // at 2, so a difference has to last until the end.
        Assert.NotEqual(first[^1], Play(8, idle: 0)[^1]);
        Assert.NotEqual(first[^1], Play(7, idle: 0, inputs: 2)[^1]);
    }

    /// After so many seconds in the lobby.
    static List<string> Play(int seed, double idle, int inputs = 3)
    {
        using var bench = new BattleBench(BattleBench.Empty);
        // A lobby frame is 1 1/60 seconds long, which is 30 and a half frames of the battle.
        for (double at = 0; at < idle; at += 1) bench.App.Frame(1.0 + 1 / 60.0);
        bench.Start(seed);
        for (int i = 0; i < inputs; i++) bench.Battle.BattleEventManager.AddEvent(new Gift(bench.Battle, i * 0.3f, []));
        bench.Run(2);
        return bench.Battle.Record.Log!;
    }
}
