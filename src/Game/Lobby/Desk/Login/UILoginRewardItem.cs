using Morvale.UI;

/// What one day brings.
public sealed class UILoginRewardItem : Component
{
    public enum IconSize { SMALL = 0, LARGE = 1 }

    public Text txtDay;
    public IconSize iconSize;
    public MVSpriteAtlasImageRenderer icon;
    public Text txtLabel;

    /// The player has been there.
    public SceneObject check;

    /// It comes next.
    public SceneObject next;

    [NotSaved] public ItemData? itemData;

    public void Draw(LoginRewardData row, int currentRewardStep, bool isGettableMore)
    {
        txtDay.Value = "COM18".GetML($"{row.step}");
        var reward = RewardDataManager.Instance.FindObject(row.rewardId, 1);
        itemData = ItemDataManager.Instance.FindObject(reward.itemId);
        icon.visible = true;
        icon.SpriteName = iconSize == IconSize.LARGE ? itemData.iconResourceLarge : itemData.iconResource;
        txtLabel.Value = reward.itemCount > 1 ? $"x{reward.itemCount}" : itemData.GetName();
        check.Active = currentRewardStep >= row.step;
        next.Active = currentRewardStep + 1 == row.step;
    }

    public void Clear()
    {
        txtDay.Value = txtLabel.Value = "";
        icon.visible = check.Active = next.Active = false;
        itemData = null;
    }

    public void ShowItemInfo()
    {
        if (itemData != null) TQUIUtils.ShowItemTooltip(icon.Object, itemData);
    }
}
