namespace ZP.Game.Battle.Logic.BoardMap;

/// Who can move over a node, and as a unit's move type: over what it can move.
[Flags]
public enum E_NODE_STATE
{
    BLOCK = 0,
    MOVEABLE_AIR = 1,
    MOVEABLE_WATER = 2,
    BLOCK_ONLY_GROUND = 3,
    MOVEABLE_GROUND = 4,
    BLOCK_ONLY_WATER = 5,
    BLOCK_ONLY_AIR = 6,
    ALL = 7,
}

public static class NodeStateChecker
{
    /// Stricter than the path finder: every way in which the unit moves must be open.
    public static bool CanMoveableNode(E_NODE_STATE nodeState, E_NODE_STATE unitMoveType) => (nodeState & unitMoveType) == unitMoveType;
}

public class MapData2D
{
    public List<E_NODE_STATE> nodeStates = [];
}

public class WHMapData : MapData2D
{
    public int width, height;
}

public class RMapData : MapData2D
{
    public int radius;
}
