/// How a tower is finished, upgraded and sold.
public partial class TowerObject
{
    public void BuildDone() => throw Todo.Battle(nameof(BuildDone));

    public void Upgrade()
    {
        if (towerState != TowerState.Destroy) ImmediatlyUpgrade();
    }

    public void ImmediatlyUpgrade()
    {
        towerState = TowerState.Build;
        battle!.UpgradeTowerEvent(GetObjectID());
    }

    /// Forced: also when it is gone.
    public void UpgradeDone(bool isForced) => throw Todo.Battle(nameof(UpgradeDone));

    /// A room's master refused it.
    public void RollbackUpgrade(long gold, long energy) => throw Todo.Battle(nameof(RollbackUpgrade));
}
