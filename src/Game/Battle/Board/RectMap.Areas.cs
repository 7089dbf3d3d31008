using ZP.Game.Battle.Logic.BoardMap;

namespace ZP.Game.Battle.Logic;

/// Areas of the board, as node indexes.
public sealed partial class RectMap
{
    /// The centre, and from radius 2 on all tiles within radius - 1 steps.
    public List<int> GetRadiusTiles(MapNodeCoordinate coordinate, int radius)
    {
        var centre = mapNodeDictionary[coordinate];
        List<int> tiles = [centre.nodeIndex];
        if (radius >= 2) centre.GetRangeLinkedNode(this, radius - 1, tiles);
        return tiles;
    }

    /// So many tiles to each side of the centre, as far as there are any.
    public List<int> GetRectangleTiles(MapNodeCoordinate centerCoord, int xRange, int yRange, bool includeCenter)
    {
        int centre = IndexOf(centerCoord);
        List<int> tiles = [centre];
        for (int i = 1; i <= xRange; i++)
        {
            Add(centerCoord.x + i, centerCoord.y);
            Add(centerCoord.x - i, centerCoord.y);
        }
        for (int column = 0, columns = tiles.Count; column < columns; column++)
        {
            var (x, y) = (mapNodes[tiles[column]]!.coordinate.x, centerCoord.y);
            for (int i = 1; i <= yRange; i++)
            {
                Add(x, y + i);
                Add(x, y - i);
            }
        }
        if (!includeCenter) tiles.Remove(centre);
        return tiles;

        void Add(int x, int y)
        {
            if (GetMapNode(new MapNodeCoordinate(x, y)) is { } node) tiles.Add(node.nodeIndex);
        }
    }

    /// A block with the centre as its lower left corner, row by row, with -1 for what is missing, taken or impassable. The centre
    /// itself always counts. Null without a centre.
    public List<int>? GetRangeTiles(int centerNodeIndex, int xRange, int yRange, E_NODE_STATE e_NODE_STATE, ref bool isBlocking)
    {
        List<int> tiles = [centerNodeIndex];
        if (xRange <= 1 && yRange <= 1) return tiles;
        if (GetMapNode<GameMapNode>(centerNodeIndex) is not { } centre) return null;
        isBlocking = false;
        var row = new GameMapNode?[Math.Max(1, xRange)];
        row[0] = centre;
        for (int i = 1; i < row.Length; i++) isBlocking |= !Add(row[i] = GetDirectionNode(row[i - 1], BridgeDirection.Right));
        for (int y = 2; y <= yRange; y++)
            for (int i = 0; i < row.Length; i++) isBlocking |= !Add(row[i] = GetDirectionNode(row[i], BridgeDirection.Top));
        return tiles;

        bool Add(GameMapNode? node)
        {
            bool isFree = node is { HasTileOwner: false } && node.MovableNode(e_NODE_STATE, false);
            tiles.Add(isFree ? node!.nodeIndex : -1);
            return isFree;
        }
    }
}
