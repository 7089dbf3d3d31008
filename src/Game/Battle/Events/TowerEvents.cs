public sealed class MakeTowerEvent(Battle owner, int towerOwner, int towerID, MapNodeCoordinate coordinate, bool freeTower) : TQBattleEvent(owner, 0)
{
    public override void Excute() => throw Todo.Battle(nameof(MakeTowerEvent));

    /// Until it is built.
    internal (int Owner, int Tower, MapNodeCoordinate Place, bool Free) Order => (towerOwner, towerID, coordinate, freeTower);
}

public sealed class MakeTowerCompleteEvent(Battle owner, int towerObjectId, float buildTime) : TQBattleEvent(owner, 0, towerObjectId, buildTime)
{
    public override void Excute()
    {
        if (Reciever is not TowerObject tower) return;
        tower.BuildDone();
        battle.RemovePlayerTile(tower.Location);
    }
}

public sealed class UpgradeTowerEvent(Battle owner, int towerObjectId) : TQBattleEvent(owner, 0, towerObjectId, 0)
{
    public override void Excute()
    {
        if (Reciever is not TowerObject tower) return;
        tower.UpgradeDone(false);
        if (tower.ownedPlayerID == battle.MainPlayerID) BaseBattleHandler.Instance?.UpdateOnlyProperty();
    }
}

public sealed class RemoveTowerEvent(Battle owner, int towerObjectId, float delay) : TQBattleEvent(owner, 0, towerObjectId, delay)
{
    public override void Excute() => battle.RemoveTowerObject(eventReciever);
}

public sealed class ActiveAddonEvent(Battle owner, int towerObjectId, ADDON_TYPE addOnType) : TQBattleEvent(owner, 0, towerObjectId, 0)
{
    public ADDON_TYPE AddOnType => addOnType;

    public override void Excute() => throw Todo.Battle(nameof(ActiveAddonEvent));
}
