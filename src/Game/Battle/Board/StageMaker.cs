using System.Globalization;

namespace ZP.Game.Battle.Logic;

/// Lays a written map out as the tile maps of a stage: a floor on every cell, walls and water over it, and marks that only the
/// battle reads. Beds and doors carry the number of their ward as group.
public sealed partial class StageMaker
{
    readonly MapText map;
    readonly SceneObject stage;
    readonly int[,] wards;
    readonly MapStyleScriptableObject tiles;

    /// None where nobody looks.
    readonly Atlases? atlases;

    StageMaker(MapText map, SceneObject stage, Atlases? atlases, MapStyleScriptableObject? tiles) =>
        (this.map, this.stage, this.atlases, this.tiles, wards) = (map, stage, atlases, tiles ?? StageTiles.Make(map.Style, atlases), MapAreas.Wards(map));

    /// Puts the tile maps below the stage's object and their reader on it, unless it has them already.
    public static TileMap2DExporter Lay(MapText map, SceneObject stage, Atlases? atlases = null, MapStyleScriptableObject? tiles = null) =>
        new StageMaker(map, stage, atlases, tiles).Lay();

    TileMap2DExporter Lay()
    {
        TileMap floor = Add("Floor", -3), walls = Add("BottomWall", -2), tops = Add("TopWall", -1), marks = Add("Objects");
        floor.Stains = Stains;
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++)
            {
                floor[x, y] = Floor(x, y);
                if (map[x, y] == '~') walls[x, y] = Water(x, y);
                else if (IsWall(x, y)) (walls[x, y], tops[x, y]) = (Wall(x, y), Top(x, y));
                marks[x, y] = Mark(x, y);
            }
        if (atlases != null) AddEaves(tops);
        var routes = map.Routes.Select(Route).ToArray();
        var exporter = stage.Own<TileMap2DExporter>() ?? stage.Add<TileMap2DExporter>();
        exporter.tileMap = floor;
        exporter.blockMaps = [walls, tops];
        exporter.objectMap = marks;
        exporter.rootMaps = routes;
        return exporter;
    }

    /// Below all else that lies on the floor.
    TileMap Add(string name, int order = 0)
    {
        var at = stage.Child(name) ?? new SceneObject(name, stage);
        var tiles = at.Own<TileMap>() ?? at.Add<TileMap>();
        tiles.Order = order;
        return tiles;
    }

    CustomRuleTile? Mark(int x, int y)
    {
        char sign = map[x, y];
        if (map.Objects.TryGetValue(sign, out string? what))
        {
            string[] words = what.Split(' ');
            return words[0] switch
            {
                "orb" => new() { tileType = CustomTileType.FIXED_BUFF_LOCATION, tag = words[1] },
                "orbs" => new() { tileType = CustomTileType.RANDOM_BUFF_LOCATION, tag = words[1] },
                _ => new() { tileType = CustomTileType.OBJECT_LOCATION, tag = words[0] },
            };
        }
        return sign switch
        {
            'B' => new() { tileType = CustomTileType.BED_LOCATION, groupId = wards[x, y] },
            'D' => new() { tileType = CustomTileType.DOOR_LOCATION, groupId = Math.Max(wards[x, y + 1], wards[x, y - 1]) },
            'S' => new() { tileType = CustomTileType.SPAWN_LOCATION },
            'M' => new() { tileType = CustomTileType.MAINPLAYER_START_LOCATION },
            'A' => new() { tileType = CustomTileType.START_LOCATION },
            'x' => new() { tileType = CustomTileType.NONE_CONTROLABLE },
            'h' => new() { tileType = CustomTileType.INVISIBLE_TOWER_NODE },
            _ => null,
        };
    }

    /// A way's places in their order: start, relay points, end.
    TileMap Route(int[] route)
    {
        var marks = Add($"Route {route[0].ToString(CultureInfo.InvariantCulture)}");
        for (int i = 1; i < route.Length; i++)
        {
            var type = i == 1 ? CustomTileType.ENEMY_TARGET_START_LOCATION
                : i == route.Length - 1 ? CustomTileType.ENEMY_TARGET_END_LOCATION : CustomTileType.ENEMY_TARGET_RELLY_LOCATION;
            var (x, y) = Find((char)('0' + route[i]));
            marks[x, y] = new CustomRuleTile { tileType = type, groupId = i - 1 };
        }
        return marks;
    }

    (int X, int Y) Find(char sign)
    {
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++)
                if (map[x, y] == sign) return (x, y);
        throw new ArgumentException($"There is no '{sign}' on the map {map.Name}");
    }
}
