using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Dev;

/// Runs to a place as somebody does who sees the monsters: by the shortest way on which he is everywhere before them.
sealed class Runner(Battle battle)
{
    /// Seconds by which he wants to be earlier, and that a monster needs to look round; and tiles from which it strikes.
    const float Lead = 0.35f, LookRound = 0.4f, Reach = 1;

    /// They run after him, not to where he will be: so much later they are there.
    const float Detour = 1.6f;

    /// Tiles a second.
    const float Speed = 3.3f;

    const E_NODE_STATE Ground = E_NODE_STATE.MOVEABLE_GROUND;

    readonly Dictionary<int, float> danger = [];
    readonly Dictionary<int, int> before = [];

    /// The tile to go to now. Where every way is cut off, towards the safest place that he can reach.
    public MapNodeCoordinate Next(MapNodeCoordinate from, MapNodeCoordinate to)
    {
        danger.Clear();
        foreach (var monster in battle.Enemy!.unitManager.battleObjects.Values)
            if (monster.IsAlive() && monster.enemyUnitAI is { } ai) Spread(monster.Location, ai.GetMovStat(), ai.targetObject == null ? LookRound : 0);
        var board = battle.battleMap!;
        var (start, goal) = (board.GetMapNode<GameMapNode>(from)!, board.GetMapNode<GameMapNode>(to)!.nodeIndex);
        before.Clear();
        before.Add(start.nodeIndex, -1);
        var ways = new Queue<(GameMapNode Node, int Steps)>([(start, 0)]);
        var (best, most) = (start.nodeIndex, Margin(start, 0));
        while (ways.TryDequeue(out var at))
        {
            if (at.Node.nodeIndex == goal)
            {
                best = goal;
                break;
            }
            if (Margin(at.Node, at.Steps) is var margin && margin > most) (best, most) = (at.Node.nodeIndex, margin);
            foreach (var next in Around(at.Node))
                if (Margin(next, at.Steps + 1) > Lead && before.TryAdd(next.nodeIndex, at.Node.nodeIndex)) ways.Enqueue((next, at.Steps + 1));
        }
        while (before[best] != start.nodeIndex && before[best] != -1) best = before[best];
        return board.GetMapNode<GameMapNode>(best)!.coordinate;
    }

    float Margin(GameMapNode node, int steps) => danger.GetValueOrDefault(node.nodeIndex, 99) - steps / Speed;

    void Spread(MapNodeCoordinate from, float speed, float delay)
    {
        var start = battle.battleMap!.GetMapNode<GameMapNode>(from)!;
        var seen = new HashSet<int> { start.nodeIndex };
        var ways = new Queue<(GameMapNode Node, int Steps)>([(start, 0)]);
        while (ways.TryDequeue(out var at))
        {
            float time = delay + Math.Max(0, at.Steps - Reach) / speed * Detour;
            if (!danger.TryGetValue(at.Node.nodeIndex, out float known) || time < known) danger[at.Node.nodeIndex] = time;
            foreach (var next in Around(at.Node))
                if (seen.Add(next.nodeIndex)) ways.Enqueue((next, at.Steps + 1));
        }
    }

    IEnumerable<GameMapNode> Around(GameMapNode node)
    {
        foreach (var link in node.linkedNodes)
            if (battle.battleMap!.GetMapNode<GameMapNode>(link) is { } next && next.MovableNode(Ground, ignoreNowNodeState: true)) yield return next;
    }
}
