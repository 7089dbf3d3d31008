namespace ZP.Game.Battle.Logic.BoardMap;

/// From places on the board to the tile map's cells and the world, and back.
public static class NodeUtils
{
    public static (int x, int y, int z) CoordinateToVector3Int(MapNodeCoordinate mapNodeCoordinate) =>
        (mapNodeCoordinate.x, mapNodeCoordinate.y, mapNodeCoordinate.z);

    public static MapNodeCoordinate Vector3IntToCoordinate((int x, int y, int z) vector3Int) => new(vector3Int.x, vector3Int.y);

    /// The tile under the pointer.
    public static MapNodeCoordinate GetMapCoordFromScreen(WorldCamera camera, TileMap tilemap) =>
        GetCoordinateFromWorldPos(tilemap, new(camera.ToWorld(camera.App.Pointer.Pixel), 0));

    public static Vector3 GetWorldPosFromMapTile(TileMap tileMap, MapNodeCoordinate nodeCoord) => GetWorldPosFromMapTile(tileMap, nodeCoord, false);

    /// The tile's centre. With its y as z, what stands there is drawn behind all that stands lower.
    public static Vector3 GetWorldPosFromMapTile(TileMap tileMap, MapNodeCoordinate nodeCoord, bool overrideZtoY)
    {
        var centre = tileMap.ToWorld(nodeCoord.x, nodeCoord.y);
        return new(centre, overrideZtoY ? centre.Y : 0);
    }

    public static MapNodeCoordinate GetCoordinateFromWorldPos(TileMap tilemap, Vector3 worldPos)
    {
        var (x, y) = tilemap.ToCell(new(worldPos.X, worldPos.Y));
        return new(x, y);
    }
}
