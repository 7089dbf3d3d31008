/// The menu of a tower that can still grow: what it is, and what it would be.
public sealed class UpgradeUI : TowerMenu
{
    public UpgradeUITowerItem nowTowerItem, nextTowerItem;
    public SellTowerListItem sellTowerItem;
    public UIPlayerOrbView? orbView;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (IsShowed) nextTowerItem.OnUpdate();
    }

    protected override void Draw(TowerObject tower, TowerData row)
    {
        var side = Root.Battle!.GetMyPlayer()!;
        nowTowerItem.DrawItem(row, isNextLevel: false, canUpgradeFree: false);
        nextTowerItem.DrawItem(TowerDataManager.Instance.FindObject(row.nextTowerId), isNextLevel: true, side.cardSystem?.CansUpgradeFreeTower(row.towerType) == true);
        nextTowerItem.PointOutChanges(nowTowerItem);
        DrawSale(sellTowerItem, tower);
        bool hasOrbs = row.towerType == TOWER_CATEGORY.BED && side.GetMaxOrbSlotCount() > 0;
        orbView?.Object.Active = hasOrbs;
        if (hasOrbs) orbView?.Draw(side, false);
    }
}

/// The menu of a tower at its last level.
public sealed class RemoveUI : TowerMenu
{
    public UpgradeUITowerItem informationUI;
    public SellTowerListItem sellItem;

    protected override void Draw(TowerObject tower, TowerData row)
    {
        informationUI.DrawItem(row, isNextLevel: false, canUpgradeFree: false);
        DrawSale(sellItem, tower);
    }
}
