using ZP.Game.Battle.Logic.BoardMap;

namespace ZP.Game.Battle.Logic;

/// What the survey of a room asks the battle.
public interface IRoomSurvey
{
    RectMap Board { get; }

    /// Category bits of a tower that belongs to nobody; none for a side's tower.
    int? GetNeutralCategory(int towerObjectId);
}

public sealed partial class GameMapNode
{
    /// Category bits of towers.
    const int Door = 1, Bed = 4;

    /// Collects the free tiles of the room around this node, the doors at its border and the towers in it. Beds and the towers
    /// of players are passed, not collected.
    public void GetRoomAreaNodes(IRoomSurvey battle, Dictionary<MapNodeCoordinate, GameMapNode> nodes, List<GameMapNode> doorNode, List<GameMapNode> towerNodes) =>
        Fill(battle.Board, nodes, node =>
        {
            if (!node.HasTileOwner) return (true, true);
            int category = battle.GetNeutralCategory(node.tileOwner) ?? 0;
            if (category == Door) doorNode.Add(node);
            bool isTower = (category & ~(Door | Bed)) != 0;
            if (isTower) towerNodes.Add(node);
            return (category == Door || isTower, category != Door);
        });

    /// Collects all tiles of the room around this node, whatever stands on them, without those of the doors.
    public void GetRoomAreaNodes(RectMap rectMap, List<GameMapNode> doorNodes, Dictionary<MapNodeCoordinate, GameMapNode> nodes) =>
        Fill(rectMap, nodes, node => doorNodes.Contains(node) ? (false, false) : (true, true));

    /// Depth first, in the order of the links. The function says whether a node counts, and whether the room goes on behind it.
    void Fill(RectMap map, Dictionary<MapNodeCoordinate, GameMapNode> nodes, Func<GameMapNode, (bool Counts, bool GoesOn)> look)
    {
        var seen = new HashSet<int>();
        var open = new Stack<GameMapNode>([this]);
        while (open.TryPop(out var node))
        {
            if (node.originNodeState == E_NODE_STATE.BLOCK || nodes.ContainsKey(node.coordinate) || !seen.Add(node.nodeIndex)) continue;
            var (counts, goesOn) = look(node);
            if (counts) nodes.Add(node.coordinate, node);
            if (!goesOn) continue;
            for (int i = node.linkedNodes.Length - 1; i >= 0; i--)
                if (map.GetMapNode<GameMapNode>(node.linkedNodes[i]) is { } next) open.Push(next);
        }
    }
}
