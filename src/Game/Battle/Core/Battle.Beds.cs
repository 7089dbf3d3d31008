using ZP.Game.Battle.Logic.BoardMap;

/// Beds in which somebody lies already, and the way to the others.
public partial class Battle
{
    /// Tiles beside doors.
    List<int>? thresholds;

    /// The bed there, if anybody but this player has it.
    public TowerObject? BedOfOthers(MapNodeCoordinate at, int playerId) =>
        battleMap?.GetMapNode<GameMapNode>(at) is { HasTileOwner: true } node && FindObject(node.tileOwner) is TowerObject { towerTemplate.towerType: TOWER_CATEGORY.BED } bed
        && bed.ownedPlayerID != neutralPlayerID && bed.ownedPlayerID != playerId ? bed : null;

    /// The next tile of somebody on foot: his way leads through doors, and round all else that stands there while there is room.
    public MapNodeCoordinate StepTowards(MapNodeCoordinate from, MapNodeCoordinate to)
    {
        thresholds ??= [.. doorways.SelectMany(static door => door.linkedNodes)];
        var way = battleMap!.GetIgnorePath(battleMap.GetMapNode(from)!.nodeIndex, battleMap.GetMapNode(to)!.nodeIndex, thresholds, E_NODE_STATE.MOVEABLE_GROUND);
        if (way is not { isSuccess: true }) way = battleMap.GetShortPath(from, to, E_NODE_STATE.MOVEABLE_GROUND);
        return way?.pathNodes.Find(node => node.coordinate != from)?.coordinate ?? to;
    }

    /// To the player who wanted it.
    public void SayTaken(TowerObject bed) => InvokeToastMessage(ToastMessageType.INFO, "BED_TAKEN".GetML(bed.uIProfile?.GetNickname() ?? ""));
}
