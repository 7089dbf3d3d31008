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

    public static readonly (string, Action)[] Measures = [("a path over a 50 x 50 board", Path), ("a whole night of battle", Night), ("a crowded battle", Crowd)];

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
    static void Crowd()
    {
        using var simulation = new Simulation();
        List<BattleObject> crowd = [];
        List<double> frames = [];
        BulletData? shot = null;
        long last = 0;
        simulation.Fight(10, 1, "good", battle =>
        {
            if (crowd.Count == 0)
            {
                if (battle.GetPassedTime() < 30) return;
                Fill(battle, crowd);
            }
            foreach (var one in crowd) one.SetNowHP(one.MaxHP);
            if (battle.MainPlayer!.mainPlayerObject is { } sleeper) sleeper.SetNowHP(sleeper.MaxHP);
            double taken = Stopwatch.GetElapsedTime(last).TotalMilliseconds;
            foreach (var bullet in battle.bulletManager.battleObjects.Values)
            {
                shot ??= bullet.Data;
                break;
            }
            if (shot is { } again)
            {
                if (last != 0) frames.Add(taken);
                while (battle.bulletManager.battleObjects.Count < Bullets) battle.MakeBulletObject(again);
            }
            last = Stopwatch.GetTimestamp();
            if (frames.Count >= 600) battle.SetProcess(BattleProcess.Defeat);
        });
        frames.Sort();
        Bench.Row($"a frame of rules with {Towers} towers, {Monsters} monsters, {Bullets} shots", $"{frames[frames.Count / 2]:0.00} ms, 99 of 100 under {frames[frames.Count * 99 / 100]:0.00} ms", "under 2 ms");
    }

    static void Fill(Battle battle, List<BattleObject> crowd)
    {
        var free = battle.battleMap!.MapNodes.OfType<GameMapNode>().Where(node => !node.HasTileOwner && node.MovableNode(E_NODE_STATE.MOVEABLE_GROUND, false)).ToList();
        var spawn = battle.Enemy!.unitManager.battleObjects.Values.First();
        foreach (var node in free.Take(Towers)) crowd.Add(battle.MakeTowerObject(battle.MainPlayerID, 1200, node.coordinate, false));
        for (int i = 0; i < Monsters; i++) crowd.Add(battle.MakeUnitObject(battle.enemyPlayerID, 2002, spawn.Location));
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
