namespace ZP.Game.Battle.Logic.BoardMap;

/// Finds ways over one map, one at a time. Every machine finds the same one: of equally good ways, the order of the links and of
/// the open list's slots decides.
public sealed class BoardMapPathFinder(IMap map, IDistanceCalculator calculator)
{
    readonly PathFindList openList = new();
    readonly List<int> way = [];
    MapNode? startNodePointer, nodePointer, endNodePointer;

    public IDistanceCalculator Calculator => calculator;

    public void Dispose() => ClearPath();

    public void ClearPath()
    {
        openList.Clear();
        startNodePointer = nodePointer = endNodePointer = null;
    }

    /// Taken nodes block the way.
    public PathFindResult GetPath<T>(int startNode, int endNode, E_NODE_STATE objectMoveType) where T : MapNode =>
        Find<T>(startNode, endNode, objectMoveType, ignores: false, null);

    /// The way leads through taken nodes.
    public PathFindResult GetShortPath<T>(int startNode, int endNode, E_NODE_STATE objectMoveType) where T : MapNode =>
        Find<T>(startNode, endNode, objectMoveType, ignores: true, null);

    /// The way leads into taken nodes only from the listed ones.
    public PathFindResult GetIgnorePath<T>(int startNode, int endNode, List<int> notIngonreNodes, E_NODE_STATE objectMoveType) where T : MapNode =>
        Find<T>(startNode, endNode, objectMoveType, ignores: false, notIngonreNodes);

    PathFindResult Find<T>(int start, int end, E_NODE_STATE moveType, bool ignores, List<int>? ignoring) where T : MapNode
    {
        ClearPath();
        startNodePointer = nodePointer = map.GetMapNode(start) ?? throw new ArgumentException($"There is no node {start}");
        endNodePointer = map.GetMapNode(end) ?? throw new ArgumentException($"There is no node {end}");
        openList.Add(start, -1, 0, calculator.GetDistance(startNodePointer.coordinate, endNodePointer.coordinate));
        while (!openList.Contains(end))
        {
            int best = openList.GetMinFNodeNo();
            if (best == -1) return Finish(new(start, end), nodePointer!.nodeIndex);
            nodePointer = map.GetMapNode(best)!;
            UpdateNodeList<T>(best, moveType, ignoring?.Contains(best) ?? ignores);
        }
        return Finish(new(start, end) { isSuccess = true }, end);
    }

    /// Opens the neighbours of the pointed node. The end may be one that nobody can stand on, such as a tower.
    void UpdateNodeList<T>(int nodeNo, E_NODE_STATE moveType, bool ignores) where T : MapNode
    {
        float score = openList.Remove(nodeNo);
        var (links, costs) = (nodePointer!.linkedNodes, nodePointer.linkedNodeCosts);
        for (int i = 0; i < links.Length; i++)
        {
            float g = score + costs[i];
            int link = links[i];
            if (openList.Knows(link, g) || map.GetMapNode(link) is not T next) continue;
            if (next != endNodePointer && !next.MovableNode(moveType, ignores)) continue;
            openList.Add(link, nodeNo, g, calculator.GetDistance(next.coordinate, endNodePointer!.coordinate));
        }
    }

    PathFindResult Finish(PathFindResult result, int last)
    {
        openList.GetPathNo(last, way);
        result.pathNodes.Capacity = way.Count;
        foreach (int index in way) result.pathNodes.Add(map.GetMapNode(index)!);
        return result;
    }
}
