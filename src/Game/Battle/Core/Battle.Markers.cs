/// Marks on the player's tiles.
public partial class Battle
{
    public void SetPlayerTile(MapNodeCoordinate coordinate)
    {
        if (!globalBuffTiles.ContainsKey(coordinate)) Mark(coordinate, mainPlayerTile);
        else if (GetMyPlayer()!.IsOwnedTile(coordinate)) Mark(coordinate, globalBuffTile);
    }

    public void SetPlayerTiles(Dictionary<MapNodeCoordinate, GameMapNode> roomArea)
    {
        foreach (var node in roomArea.Values)
            if (!node.HasTileOwner) SetPlayerTile(node.coordinate);
    }

    public void RemovePlayerTile(MapNodeCoordinate coordinate) => Mark(coordinate, null);

    public void SetSelectedTile(MapNodeCoordinate coordinate, bool selected)
    {
        if (battleMap?.GetMapNode<GameMapNode>(coordinate) is not { } node) return;
        if (selected) Mark(coordinate, mainPlayerSelectTile);
        else if (node.HasTileOwner) RemovePlayerTile(coordinate);
        else SetPlayerTile(coordinate);
    }

    /// One more tower covers these tiles.
    public void SetGlobalBuffTileSet(List<GameMapNode> nodes)
    {
        foreach (var node in nodes)
        {
            if (!node.HasTileOwner && GetMyPlayer()!.IsOwnedTile(node.coordinate)) Mark(node.coordinate, globalBuffTile);
            if (!globalBuffTiles.TryGetValue(node.coordinate, out var covering)) globalBuffTiles.Add(node.coordinate, covering = []);
            covering.Add(node);
        }
    }

    public void RemoveGlobalBuffTileSet(List<GameMapNode> nodes)
    {
        foreach (var node in nodes)
        {
            if (!globalBuffTiles.TryGetValue(node.coordinate, out var covering)) continue;
            covering.RemoveAt(0);
            if (covering.Count == 0) globalBuffTiles.Remove(node.coordinate);
            if (GetMyPlayer()?.OwnedTiles == null) continue;
            if (!node.HasTileOwner && GetMyPlayer()!.IsOwnedTile(node.coordinate)) SetPlayerTile(node.coordinate);
            else RemovePlayerTile(node.coordinate);
        }
    }

    /// A copy without the tiles on which nobody builds.
    public Dictionary<MapNodeCoordinate, GameMapNode> RemoveBlockedNode(Dictionary<MapNodeCoordinate, GameMapNode> area)
    {
        var free = new Dictionary<MapNodeCoordinate, GameMapNode>();
        foreach (var (coordinate, node) in area)
            if (!blockedTiles.Contains(node)) free.Add(coordinate, node);
        return free;
    }

    void Mark(MapNodeCoordinate coordinate, Tile? mark) => uiTilemap[coordinate.x, coordinate.y] = mark;
}
