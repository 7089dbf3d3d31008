using ZP.Game.Battle.Logic.BoardMap;

/// Beds in which somebody lies already, and the way to the others.
public partial class Battle
{
    /// Seconds in which a bed is lost once, whoever notices it.
    const double OneLoss = 0.5;

    (TowerObject? Bed, double Until) lost;

    /// The bed there, if anybody but this player has it.
    public TowerObject? BedOfOthers(MapNodeCoordinate at, int playerId) =>
        battleMap?.GetMapNode<GameMapNode>(at) is { HasTileOwner: true } node && FindObject(node.tileOwner) is TowerObject { towerTemplate.towerType: TOWER_CATEGORY.BED } bed
        && bed.ownedPlayerID != neutralPlayerID && bed.ownedPlayerID != playerId ? bed : null;

    /// The next tile of somebody on foot: his way leads through doors and gadgets, but over no other bed than his goal.
    public MapNodeCoordinate StepTowards(MapNodeCoordinate from, MapNodeCoordinate to)
    {
        var others = Neutral!.bedTowerNodes.FindAll(bed => bed.coordinate != to);
        var floors = others.ConvertAll(static bed => bed.originNodeState);
        foreach (var bed in others) bed.SetOriginNodeState(E_NODE_STATE.BLOCK);
        var way = battleMap!.GetShortPath(from, to, E_NODE_STATE.MOVEABLE_GROUND);
        for (int i = 0; i < others.Count; i++) others[i].SetOriginNodeState(floors[i]);
        return way?.pathNodes.Find(node => node.coordinate != from)?.coordinate ?? to;
    }

    /// To the player who wanted it. It stays until it is read.
    public void SayTaken(TowerObject bed)
    {
        if (lost.Bed == bed && App.Clock.Now < lost.Until) return;
        lost = (bed, App.Clock.Now + OneLoss);
        InvokeToastMessage(ToastMessageType.CHARACTER_ACTION, "BED_TAKEN".GetML(bed.uIProfile?.GetNickname() ?? ""));
    }
}
