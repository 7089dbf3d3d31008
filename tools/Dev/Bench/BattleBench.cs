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

    const int Towers = 200, Monsters = 150, Bullets = 500;

    public static readonly (string, Action)[] Measures = [("a path over a 50 x 50 board", Path), ("a whole night of battle", Night), ("a crowded battle", Full)];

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

    /// The last night, filled up after half a minute. Nobody in it dies.
    static void Full()
    {
        using var simulation = new Simulation();
        Crowd? crowd = null;
        List<double> frames = [];
        long last = 0;
        simulation.Fight(10, 1, "good", battle =>
        {
            if (battle.GetPassedTime() < 30) return;
            crowd ??= new(battle, Towers, Monsters, Bullets);
            double taken = Stopwatch.GetElapsedTime(last).TotalMilliseconds;
            if (crowd.Keep() && last != 0) frames.Add(taken);
            last = Stopwatch.GetTimestamp();
            if (frames.Count >= 600) battle.SetProcess(BattleProcess.Defeat);
        });
        frames.Sort();
        Bench.Row($"a frame of rules with {Towers} towers, {Monsters} monsters, {Bullets} shots", $"{frames[frames.Count / 2]:0.00} ms, 99 of 100 under {frames[frames.Count * 99 / 100]:0.00} ms", "under 2 ms");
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
