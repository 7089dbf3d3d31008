using ZP.Game.Battle.Logic.BoardMap;

namespace ZP.Game.Battle.Logic;

/// What a tile is, or what it marks.
public enum CustomTileType
{
    AIR = 0,
    GROUND = 1,
    WATER = 2,
    BLOCK = 3,

    /// Also: no special place.
    MAX_NORMAL_TILE = 4,
    BED_LOCATION = 5,
    START_LOCATION = 6,
    DOOR_LOCATION = 7,
    SPAWN_LOCATION = 8,
    AI_MOVE_LOCATION = 9,
    OBJECT_LOCATION = 10,
    NONE_CONTROLABLE = 11,
    INVISIBLE_TOWER_NODE = 12,
    MAINPLAYER_START_LOCATION = 13,
    FIXED_BUFF_LOCATION = 14,
    RANDOM_BUFF_LOCATION = 15,
    ENEMY_TARGET_START_LOCATION = 16,
    ENEMY_TARGET_END_LOCATION = 17,
    ENEMY_TARGET_RELLY_LOCATION = 18,
}

public static class CustomTileTypeConverter
{
    /// Who can move over such a tile.
    public static E_NODE_STATE ConvertToNodeType(CustomTileType customTileType) => customTileType switch
    {
        CustomTileType.AIR => E_NODE_STATE.MOVEABLE_AIR,
        CustomTileType.WATER => E_NODE_STATE.MOVEABLE_AIR | E_NODE_STATE.MOVEABLE_WATER,
        CustomTileType.GROUND or CustomTileType.BED_LOCATION or CustomTileType.START_LOCATION or CustomTileType.DOOR_LOCATION
            or CustomTileType.SPAWN_LOCATION or CustomTileType.MAINPLAYER_START_LOCATION => E_NODE_STATE.MOVEABLE_AIR | E_NODE_STATE.MOVEABLE_GROUND,
        _ => E_NODE_STATE.BLOCK,
    };

    public static bool IsColliderBlock(CustomTileType customTileType) => customTileType is CustomTileType.WATER or CustomTileType.BLOCK;
}

/// A tile that the battle's rules know. Its tag names what stands on it, its group the order on a route.
public class CustomRuleTile : Tile
{
    public CustomTileType tileType;
}

public class CustomAnimatedTile : Tile
{
    public CustomTileType tileType = CustomTileType.GROUND;
}

/// The tile that stands for each type when a map is read back.
[Saved]
public sealed class TileDictionary : ZP.Inspector.VisibleDictionary<CustomTileType, Tile>;
