namespace ZP.Game.Battle.Logic;

/// Lays exported tiles out again, with a tile of one's choice for each type.
public sealed class TileMap2DImporter : Component
{
    public TileDictionary tileDictionary = [];
    public TileMap defaultTileMap;

    /// Gets what blocks the way as well.
    public TileMap colliderTileMap;

    /// As the exporter wrote it.
    public string mapJson = "";

    BoardMapData mapData = new();

    public TileMap GetTilemap() => defaultTileMap;

    public BoardMapData GetMapData() => mapData;

    public void TileMapImport()
    {
        defaultTileMap.Clear();
        mapData = Json.Read<BoardMapData>(mapJson) ?? new();
        foreach (var data in mapData.tileDatas)
        {
            var tile = tileDictionary[data.tileType];
            defaultTileMap[data.x, data.y] = tile;
            if (CustomTileTypeConverter.IsColliderBlock(data.tileType)) colliderTileMap[data.x, data.y] = tile;
        }
    }
}
