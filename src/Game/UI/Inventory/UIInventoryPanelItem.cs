using Morvale.ObjectPooling;

/// One thing that the player can pay with, and how much of it there is.
public sealed class UIInventoryPanelItem : Component, IMVGameObjectPoolable
{
    /// The largest number that is written out.
    const long Longest = 99999;

    public UICostIcon icon;
    public Text txtName, txtAmount;
    public TQBadgeView badgeView;

    TQCost cost = TQCost.Empty;

    public void Draw(TQCost cost)
    {
        this.cost = cost;
        icon.Draw(cost);
        txtName.Value = cost.type.Name(cost.typeValue);
        txtAmount.Value = cost.amount.GetKMBTString(Longest);
        badgeView.SetValue(TQBadgeType.NEW_INVEN_ITEM, (int)cost.type, cost.typeValue);
        badgeView.active = true;
    }

    /// A touch tells what it is.
    public void OnTipCostType() => TQUIUtils.ShowCostTooltip(Object, cost.type, cost.typeValue);

    public void OnCreated() { }

    public void OnPop() => badgeView.active = false;

    public void OnPush() => badgeView.active = false;

    public void OnDispose() => badgeView.active = false;
}
