/// Beds in which somebody lies already.
public partial class Battle
{
    /// The bed there, if anybody but this player has it.
    public TowerObject? BedOfOthers(MapNodeCoordinate at, int playerId) =>
        battleMap?.GetMapNode<GameMapNode>(at) is { HasTileOwner: true } node && FindObject(node.tileOwner) is TowerObject { towerTemplate.towerType: TOWER_CATEGORY.BED } bed
        && bed.ownedPlayerID != neutralPlayerID && bed.ownedPlayerID != playerId ? bed : null;

    /// To the player who wanted it.
    public void SayTaken(TowerObject bed) => InvokeToastMessage(ToastMessageType.INFO, "BED_TAKEN".GetML(bed.uIProfile?.GetNickname() ?? ""));
}
