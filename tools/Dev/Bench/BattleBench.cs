using System.Diagnostics;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Dev;

/// The battle's rules, and whole nights.
static class BattleBench
{
    const int Side = 50;

    /// As many to warm up as to measure.
    const int Nights = 8;

    const int Rounds = 7;

    const int Towers = 200, Monsters = 150, Bullets = 500;

    public static readonly (string, Action)[] Measures =
    [
        ("a path over a 50 x 50 board of rooms, corner to corner|the same without any wall: every tile is met", Path),
        ("a night of battle, with its scripted player", Night),
        ($"a frame of rules with {Towers} towers, {Monsters} monsters, {Bullets} shots", Full),
        ("nights side by side, one on each core", Together),
    ];

    static void Path()
    {
        var wards = Board((x, y) => x % 10 == 0 && y % 10 != 5 || y % 10 == 0 && x % 10 != 5);
        Measure("a path over a 50 x 50 board of rooms, corner to corner", wards, Side + 1, Side * Side - 3 * Side / 2, "under 50 µs, only the result");
        var open = Board((_, _) => false);
        Measure("the same without any wall: every tile is met", open, 0, Side * Side - 1, "only the result");
    }

    /// The fourth has allies, monsters of several kinds and many towers.
    static void Night()
    {
        using var simulation = new Simulation();
        for (int seed = 1; seed <= Nights; seed++) simulation.Fight(4, seed, "good");
        long frames = 0, bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        double seconds = 0;
        for (int seed = 1; seed <= Nights; seed++) seconds += simulation.Fight(4, seed, "good", _ => frames++).Seconds;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Bench.Row("a night of battle, with its scripted player", $"{seconds / watch.Elapsed.TotalSeconds:0} seconds a second, {bytes / frames} bytes a frame",
            "over 500, under 1024 bytes");
    }

    /// Each on a thread and in an application of its own. The best of some rounds; where others use the machine too, only the
    /// processor time tells whether they hold each other up.
    static void Together()
    {
        int cores = Environment.ProcessorCount;
        var all = Fastest(cores);
        var one = Fastest(1); // last, when nothing is compiled any more
        Bench.Row("nights side by side, one on each core", $"{all.Speed / one.Speed:0.0} times as fast as one, each in {all.Cost / one.Cost:0.00} of its time", $"nearly {cores} times, 1");
    }

    /// How often all nights are fought in a second, and the processor's seconds for it.
    static (double Speed, double Cost) Fastest(int threads)
    {
        var (speed, cost) = (0.0, double.MaxValue);
        using var turn = new Barrier(threads + 1);
        var fighters = Enumerable.Range(0, threads).Select(_ => new Thread(Fight)).ToList();
        fighters.ForEach(fighter => fighter.Start());
        turn.SignalAndWait();
        for (int round = 0; round < Rounds; round++)
        {
            var (watch, before) = (Stopwatch.StartNew(), Environment.CpuUsage.TotalTime);
            turn.SignalAndWait();
            turn.SignalAndWait();
            speed = Math.Max(speed, threads / watch.Elapsed.TotalSeconds);
            cost = Math.Min(cost, (Environment.CpuUsage.TotalTime - before).TotalSeconds / threads);
        }
        fighters.ForEach(fighter => fighter.Join());
        return (speed, cost);

        void Fight()
        {
            using var simulation = new Simulation();
            for (int seed = 1; seed <= Nights; seed++) simulation.Fight(4, seed, "good");
            turn.SignalAndWait();
            for (int round = 0; round < Rounds; round++)
            {
                turn.SignalAndWait();
                for (int seed = 1; seed <= Nights; seed++) simulation.Fight(4, seed, "good");
                turn.SignalAndWait();
            }
        }
    }

    /// The last night, filled up after half a minute. Nobody in it dies. Every round is the same, frame by frame: so a frame's
    /// median is free of what else the machine does, and of what is compiled meanwhile.
    static void Full()
    {
        const int measured = 1000;
        using var simulation = new Simulation();
        var all = new List<double>[Rounds];
        for (int i = -2; i < Rounds; i++)
        {
            var frames = Crowded(simulation, measured);
            if (i >= 0) all[i] = frames;
        }
        double[] medians = [.. Enumerable.Range(0, measured).Select(frame => all.Select(round => round[frame]).Order().ElementAt(Rounds / 2)).Order()];
        Bench.Row($"a frame of rules with {Towers} towers, {Monsters} monsters, {Bullets} shots", $"{medians[measured / 2]:0.00} ms, the longest {medians[^1]:0.00} ms", "under 2 ms");
    }

    /// Milliseconds of each frame.
    static List<double> Crowded(Simulation simulation, int count)
    {
        Crowd? crowd = null;
        List<double> frames = [];
        long last = 0;
        simulation.Fight(10, 1, "good", battle =>
        {
            if (battle.GetPassedTime() < 30 || frames.Count == count) return;
            crowd ??= new(battle, Towers, Monsters, Bullets);
            double taken = Stopwatch.GetElapsedTime(last).TotalMilliseconds;
            if (crowd.Keep() && last != 0) frames.Add(taken);
            last = Stopwatch.GetTimestamp();
            if (frames.Count == count) battle.SetProcess(BattleProcess.Defeat);
        });
        return frames;
    }

    static void Measure(string what, RectMap board, int start, int end, string budget)
    {
        var path = board.GetPath(start, end, E_NODE_STATE.MOVEABLE_GROUND)!;
        if (!path.isSuccess) throw new InvalidOperationException("There is no way");
        Bench.Row(what, Bench.Measure(() => board.GetPath(start, end, E_NODE_STATE.MOVEABLE_GROUND)), budget);
    }

    static RectMap Board(Func<int, int, bool> isWall)
    {
        var stage = new CampaignMapData();
        for (int i = 0; i < Side * Side; i++)
            stage.tileDatas.Add(new(isWall(i % Side, i / Side) ? CustomTileType.BLOCK : CustomTileType.GROUND, i % Side, i / Side, 0));
        var board = new RectMap(Side, Side);
        board.MakeMap(stage, [], out _);
        return board;
    }
}
