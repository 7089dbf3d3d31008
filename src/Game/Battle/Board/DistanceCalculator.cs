namespace ZP.Game.Battle.Logic.BoardMap;

public interface IDistanceCalculator
{
    float GetDistance(MapNodeCoordinate startCoordinate, MapNodeCoordinate endCoordinate);
    float GetDistance(MapNode? startNode, MapNode? endNode);
    void SetNodeCost(IMap map, MapNode node);
}

/// Distances are squared.
public class BaseDistanceCalculator : IDistanceCalculator
{
    /// A link costs the distance to its node: 1 to a neighbour, and the highest float where there is none.
    public virtual void SetNodeCost(IMap map, MapNode node) =>
        node.linkedNodeCosts = [.. map.GetLinkedNodes(node.nodeIndex)!.Select(linked => GetDistance(linked, node))];

    public virtual float GetDistance(MapNodeCoordinate startCoordinate, MapNodeCoordinate endCoordinate) =>
        MapNodeCoordinate.SqtDistance(startCoordinate, endCoordinate);

    public virtual float GetDistance(MapNode? startNode, MapNode? endNode) =>
        startNode == null || endNode == null ? float.MaxValue : GetDistance(startNode.coordinate, endNode.coordinate);
}
