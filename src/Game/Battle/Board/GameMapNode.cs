using ZP.Game.Battle.Logic.BoardMap;

namespace ZP.Game.Battle.Logic;

/// A tile of the battle board, which a tower can take.
public sealed partial class GameMapNode(int objectId, int index, E_NODE_STATE nodeState) : MapNode(index, nodeState)
{
    /// Positions in the list of links.
    public enum LINK_DIRECTION { UP = 0, RIGHT = 1, DOWN = 2, LEFT = 3 }

    /// Object id of the tower that stands here; -1 for none.
    public int tileOwner = objectId;

    public int groupId = -1;

    public bool HasTileOwner => tileOwner >= 0;

    public void SetOwner(int objectId) => tileOwner = objectId;

    public int GetDirectionLinkedNode(LINK_DIRECTION direction) => linkedNodes[(int)direction];

    /// A tower blocks the way, unless it is to be ignored. The tower with id 0 takes its tile, but lets everybody pass.
    public override bool MovableNode(E_NODE_STATE objectMoveType, bool ignoreNowNodeState) =>
        (ignoreNowNodeState || tileOwner <= 0) && base.MovableNode(objectMoveType, ignoreNowNodeState);
}
