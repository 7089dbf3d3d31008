using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

/// Paints a stage as its players know it: where they sleep, where the doors are, and where monsters walk to.
public sealed class MinimapMaker : Component
{
    /// The stage, and what gets its small picture.
    public SceneObject mapObject, miniMapObject;

    public Tile? normalTile, blockTile, roomTile, doorTile, shelterTile;

    /// At the end of every route.
    public Tile? mikeTile;

    TileMap Minimap => miniMapObject.Get<TileMap>();

    public void ClearMap()
    {
        var map = Minimap;
        foreach (var (x, y) in map.Bounds.Walk()) map[x, y] = null;
    }

    /// What comes later lies over what came before.
    public void MakeMiniMap()
    {
        var (map, floor) = (Minimap, mapObject.FindMap("Floor")!);
        ClearMap();
        foreach (var (x, y) in floor.Bounds.Walk()) map[x, y] = normalTile;
        if (mapObject.FindMap("BottomWall") is { } walls)
            foreach (var (x, y) in walls.Bounds.Walk())
                if (walls[x, y] is CustomRuleTile { tileType: CustomTileType.BLOCK }) map[x, y] = blockTile;

        var board = new RectMap(floor.Bounds.Width, floor.Bounds.Height);
        var places = new Dictionary<CustomTileType, List<GameMapNode>>();
        board.MakeMap(mapObject.Find<TileMap2DExporter>()!.GetBoardMapDatas(-1), places, out var routes);
        var (beds, doors, rooms) = (places[CustomTileType.BED_LOCATION], places[CustomTileType.DOOR_LOCATION], new Dictionary<MapNodeCoordinate, GameMapNode>());
        foreach (var bed in beds) bed.GetRoomAreaNodes(board, doors, rooms);
        Paint(map, rooms.Values, roomTile);
        Paint(map, doors, doorTile);
        Paint(map, beds, shelterTile);
        Paint(map, routes.Values.Select(static route => route[^1]), mikeTile);
    }

    static void Paint(TileMap map, IEnumerable<GameMapNode> nodes, Tile? tile)
    {
        foreach (var node in nodes) map[node.coordinate.x, node.coordinate.y] = tile;
    }
}
