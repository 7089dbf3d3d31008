/// Something that can be fixed on the selected tower.
public sealed class UpgradeUIAddonItems : Component
{
    public UIBattleCostButton costButton;
    public Text nameText, explainText;
    public MVSpriteAtlasImageRenderer iconImage;

    /// Seen while it is in place.
    public SceneObject activatingObject;

    TowerAddonData? data;

    static BattleUIManager Root => BattleUIManager.Instance!;
    static BattlePlayer owner => Root.Battle!.GetMyPlayer()!;

    public void DrawItem(TowerAddonData row)
    {
        data = row;
        iconImage.SpriteName = row.iconResource;
        (nameText.Value, explainText.Value) = (row.locName.GetML(), row.GetExplain() ?? "");
        if (Root.MainProcessUI.GetSelectedTower()?.addonSystem is { } addons) DrawState(addons.IsActivatedAddon(row.addOnType));
    }

    /// The side's gold or energy changed. Answers whether the row has had its time.
    public bool OnUpdate()
    {
        if (data == null || Root.MainProcessUI.GetSelectedTower()?.addonSystem is not { } addons) return true;
        var state = addons.IsActivatedAddon(data.addOnType);
        // Each one costs more than the last.
        if (state == ADDON_STATE.DEACTIVATE) data = TowerAddonDataManager.Instance.FindObject(data.towerType, data.addOnType, addons.GetActivatedTime(data.addOnType));
        DrawState(state);
        return state is not (ADDON_STATE.DEACTIVATE or ADDON_STATE.ACTIVATE);
    }

    public void OnClickAddonButton()
    {
        if (data == null) return;
        if (Root.MainProcessUI.GetSelectedTower() is not { } tower) Root.MainProcessUI.HideAll();
        else if (costButton.ValidBasic(owner)) Root.Battle!.ActiveAddon(tower.GetObjectID(), data.addOnType);
    }

    public void AlreadyActivated() => BattleUIManager.ShowToastMessage(ToastMessageType.INFO, "ADDON_COMMENT01".GetML());

    public void ClearItem() => data = null;

    void DrawState(ADDON_STATE state)
    {
        if (state is not (ADDON_STATE.DEACTIVATE or ADDON_STATE.ACTIVATE)) return;
        activatingObject.Active = state == ADDON_STATE.ACTIVATE;
        if (activatingObject.Active) costButton.SetCost(0, 0, false, null);
        else
        {
            costButton.SetCost(data!.fixCostGold, data.fixCostEnergy, false, null);
            costButton.OnUpdateBasic(owner);
        }
    }
}
