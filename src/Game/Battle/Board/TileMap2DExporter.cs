namespace ZP.Game.Battle.Logic;

/// The looks of a stage: which set of tiles and which decoration.
public enum MapStyle
{
    STYLE_100 = 0,
    STYLE_200 = 1,
    STYLE_300 = 2,
    STYLE_400 = 3,
}

/// What decorates a stage in each style.
[Saved]
public sealed class DecorationLayerDictionary : ZP.Inspector.VisibleDictionary<MapStyle, SceneObject>;

/// Reads from a stage's tile maps what the battle needs to know.
public sealed class TileMap2DExporter : Component
{
    /// The floor: it has a tile on every cell.
    public TileMap tileMap;

    /// What stands on the floor. Of several tiles on a cell, the last map's counts.
    public TileMap[] blockMaps = [];

    /// Marks where something is placed. A stage may have others in its stead.
    public TileMap objectMap;

    public TileMap[] extraObjectMap = [];

    /// One for each route of monsters.
    public TileMap[] rootMaps = [];

    public DecorationLayerDictionary decorationMaps = [];

    /// Below the player's folder.
    public string pathAfterDataPath = "/ZPTest/Resources/MapJson/";

    /// Shows the decoration of this style only.
    public void SetDecorationMap(MapStyle mapStyle)
    {
        foreach (var (style, decoration) in decorationMaps) decoration.Active = style == mapStyle;
    }

    /// Reads the marks of one object map, -1 for the stage's own, and hides all marks.
    public CampaignMapData GetBoardMapDatas(int mapObjectId)
    {
        var stage = new CampaignMapData();
        var objects = mapObjectId == -1 ? objectMap : extraObjectMap[mapObjectId];
        var cells = tileMap.Bounds;
        for (int y = cells.Y; y < cells.Top; y++)
            for (int x = cells.X; x < cells.Right; x++)
            {
                if (tileMap[x, y] is not { } tile) continue;
                foreach (var map in blockMaps) tile = map[x, y] ?? tile;
                var data = new BoardMapTileData(TypeOf(tile) ?? CustomTileType.AIR, x, y, 0);
                stage.tileDatas.Add(data);
                if (objects[x, y] is CustomRuleTile mark) Mark(stage, data, mark);
                for (int route = 0; route < rootMaps.Length; route++)
                    if (rootMaps[route][x, y] is CustomRuleTile point) MarkRoute(stage, route, data, point);
            }
        foreach (var map in extraObjectMap.Concat(rootMaps).Prepend(objectMap)) map.Object.Active = false;
        return stage;
    }

    /// Writes the types of all tiles as JSON, for the importer.
    public void TileMapExport()
    {
        var data = new BoardMapData();
        var cells = tileMap.Bounds;
        for (int y = cells.Y; y < cells.Top; y++)
            for (int x = cells.X; x < cells.Right; x++)
                if (TypeOf(tileMap[x, y]) is { } type) data.tileDatas.Add(new(type, x, y, 0));
        string file = $"{App.Host.Data}{pathAfterDataPath}{tileMap.Object.Name}.json";
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.Delete($"{file}.meta");
        File.WriteAllText(file, Json.Write(data));
        Log.Info("Export Complete");
    }

    static CustomTileType? TypeOf(Tile? tile) => tile switch
    {
        CustomRuleTile rule => rule.tileType,
        CustomAnimatedTile animated => animated.tileType,
        _ => null,
    };

    static void Mark(CampaignMapData stage, BoardMapTileData data, CustomRuleTile mark)
    {
        data.groupId = mark.groupId;
        var places = mark.tileType switch
        {
            CustomTileType.BED_LOCATION => stage.bedLocations,
            CustomTileType.START_LOCATION => stage.startLocations,
            CustomTileType.DOOR_LOCATION => stage.doorLocations,
            CustomTileType.SPAWN_LOCATION => stage.spawnLocations,
            CustomTileType.NONE_CONTROLABLE => stage.blockedLocations,
            CustomTileType.INVISIBLE_TOWER_NODE => stage.invisibleTowerBuildLocations,
            CustomTileType.MAINPLAYER_START_LOCATION => stage.mainPlayerStartLocations,
            _ => null,
        };
        if (places != null)
        {
            places.Add(data);
            return;
        }
        var tags = mark.tileType switch
        {
            CustomTileType.FIXED_BUFF_LOCATION => stage.fixedOrbLocations,
            CustomTileType.RANDOM_BUFF_LOCATION => stage.randomOrbLocations,
            _ => stage.objectLocations,
        };
        if (!tags.TryGetValue(mark.tag, out var tagged)) tags.Add(mark.tag, tagged = []);
        tagged.Add(new(mark.tileType, data.x, data.y, data.z));
    }

    static void MarkRoute(CampaignMapData stage, int number, BoardMapTileData data, CustomRuleTile point)
    {
        if (!stage.enemyRootDatas.TryGetValue(number, out var route)) stage.enemyRootDatas.Add(number, route = new());
        switch (point.tileType)
        {
            case CustomTileType.ENEMY_TARGET_START_LOCATION: route.rootStart = data; break;
            case CustomTileType.ENEMY_TARGET_END_LOCATION: route.rootEnd = data; break;
            case CustomTileType.ENEMY_TARGET_RELLY_LOCATION: route.root.TryAdd(point.groupId, data); break;
        }
    }
}
