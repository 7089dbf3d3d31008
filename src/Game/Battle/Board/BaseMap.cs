namespace ZP.Game.Battle.Logic.BoardMap;

public interface IMap
{
    PathFindResult? GetPath(int startNode, int endNode, E_NODE_STATE moveType);
    MapNode? GetMapNode(int nodeIndex);
    List<MapNode?>? GetLinkedNodes(int nodeIndex);
}

/// A board: nodes by index and by place.
public abstract class BaseMap : IMap
{
    protected BoardMapPathFinder? pathFinder;

    /// By node index, which runs from 0 to width x height - 1.
    protected readonly MapNode?[] mapNodes;

    protected readonly Dictionary<MapNodeCoordinate, MapNode> mapNodeDictionary;

    public readonly int mapWidth, mapHeight;

    protected BaseMap(int width, int height)
    {
        (mapWidth, mapHeight) = (width, height);
        mapNodes = new MapNode?[width * height];
        mapNodeDictionary = new(width * height);
        SetPathFinder();
    }

    public IReadOnlyList<MapNode?> MapNodes => mapNodes;

    public BaseDistanceCalculator? Calculator => pathFinder?.Calculator as BaseDistanceCalculator;

    /// None for an index that is not on the board, such as -1.
    public virtual MapNode? GetMapNode(int nodeIndex) => (uint)nodeIndex < (uint)mapNodes.Length ? mapNodes[nodeIndex] : null;

    /// The neighbours in the order of the links, with none for a missing one.
    public virtual List<MapNode?>? GetLinkedNodes(int nodeIndex) => GetMapNode(nodeIndex)?.linkedNodes.Select(GetMapNode).ToList();

    public abstract void Dispose();

    public abstract void SetPathFinder();

    public abstract PathFindResult? GetPath(int startNode, int endNode, E_NODE_STATE moveType);

    public abstract PathFindResult? GetShortPath(int startNode, int endNode, E_NODE_STATE moveType);

    public abstract PathFindResult? GetIgnorePath(int startNode, int endNode, List<int> notIgnoreNodes, E_NODE_STATE moveType);

    public MapNode? GetMapNode(MapNodeCoordinate coordinate) => mapNodeDictionary.GetValueOrDefault(coordinate);

    public T? GetMapNode<T>(int nodeIndex) where T : MapNode => GetMapNode(nodeIndex) as T;

    public T? GetMapNode<T>(MapNodeCoordinate coordinate) where T : MapNode => GetMapNode(coordinate) as T;
}
