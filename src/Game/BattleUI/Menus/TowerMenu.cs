using Morvale.ObjectPooling;

/// The menu of a tower that stands: what it is, what selling it pays, and what it can be given.
public abstract class TowerMenu : BattleUIOnMainProcessUI
{
    /// Rows made in advance.
    const int Spare = 2;

    public UpgradeUIAddonItems sampleAddonItem;
    public SceneObject addonItemsParent;
    public UIBuffSelectView buffSelectView;

    MVGameObjectPool? addonObjectPool;

    /// In the order in which they stand. Those beyond what the tower can have are hidden.
    readonly List<UpgradeUIAddonItems> drawObjects = [];

    int nowTowerTemplateId = -1;

    protected static BattleUIManager Root => BattleUIManager.Instance!;

    static TowerObject? Selected => Root.MainProcessUI.GetSelectedTower();

    public sealed override void Show()
    {
        base.Show();
        if (Selected is not { } tower) return;
        var row = tower.towerTemplate;
        nowTowerTemplateId = row.id;
        SoundManager.Instance?.PlayUIEffect(row.selectSFX);
        Draw(tower, row);
        addonItemsParent.Active = TQRootV2.Instance.player.newbieLevel > 1;
        LayAddons(tower);
        buffSelectView.Show();
    }

    public sealed override void Hide()
    {
        foreach (var item in drawObjects)
        {
            item.ClearItem();
            addonObjectPool!.Push(item.Object);
        }
        drawObjects.Clear();
        buffSelectView.Hide();
        base.Hide();
    }

    /// A tower that has another level by now may want another menu, and one that broke wants none.
    public override void OnUpdate()
    {
        if (Selected is not { } tower)
        {
            Root.MainProcessUI.HideAll();
            return;
        }
        if (tower.templateID != nowTowerTemplateId)
        {
            Root.MainProcessUI.OpenUI(Root.OpenUIType(Root.MainProcessUI.SelectedNode));
            return;
        }
        foreach (var item in drawObjects)
            if (item.Object.Active && item.OnUpdate()) item.Object.Active = false;
        buffSelectView.OnUpdate();
    }

    protected abstract void Draw(TowerObject tower, TowerData row);

    /// Doors and beds belong to the ward.
    protected static void DrawSale(SellTowerListItem item, TowerObject tower)
    {
        item.Object.Active = (tower.towerTemplate.towerType & ~TOWER_CATEGORY.CANT_REMOVE_TOWER) != 0;
        if (item.Object.Active) item.Draw(tower);
    }

    void LayAddons(TowerObject tower)
    {
        var (addons, table, category, used) = (tower.addonSystem, TowerAddonDataManager.Instance, tower.towerTemplate.towerType, 0);
        foreach (var type in addons?.Types ?? [])
        {
            // It makes a broken tower the next one.
            if (type == ADDON_TYPE.REVIVE && tower.towerTemplate.nextTowerId == -1) continue;
            var state = addons!.IsActivatedAddon(type);
            if (state == ADDON_STATE.FULL_ACTIVATED || !table.ContainsObject(category, type, addons.GetActivatedTime(type))) continue;
            var row = table.FindObject(category, type, addons.GetActivatedTime(type));
            if (row.showInMenu || state == ADDON_STATE.ACTIVATE) GetRow(used++).DrawItem(row);
        }
        for (int i = used; i < drawObjects.Count; i++) drawObjects[i].Object.Active = false;
    }

    UpgradeUIAddonItems GetRow(int slot)
    {
        if (slot == drawObjects.Count)
        {
            addonObjectPool ??= new(sampleAddonItem.Object, Spare, Object);
            var made = addonObjectPool.Pop();
            made.MoveUnder(addonItemsParent);
            drawObjects.Add(made.Get<UpgradeUIAddonItems>());
        }
        drawObjects[slot].Object.Active = true;
        return drawObjects[slot];
    }
}
