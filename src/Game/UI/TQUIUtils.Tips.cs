using ZP.Game.Common;

/// What a touch on something tells of it.
public static partial class TQUIUtils
{
    /// Seconds.
    const float TipTime = 2;

    public static void ShowCostTooltip(SceneObject rectTransform, TQCostType costType, int costTypeValue)
    {
        if (costType == TQCostType.Inventory)
        {
            if (costType.GetInventoryItemData(costTypeValue) is { } item) ShowTip(rectTransform, item.GetName(), item.GetExplain());
        }
        else if (costType.Name(-1) is { Length: > 0 } name) ShowTip(rectTransform, name, costType.Description(-1));
    }

    /// Boxes and emblems have a popup of their own.
    public static void ShowItemTooltip(SceneObject rectTransform, ItemData itemData)
    {
        switch (itemData.itemType)
        {
            case ITEM_TYPE.SKILL_CARD:
                TQTooltipManager.Instance.Show(new TQTooltipSkillCard.Option { eventTarget = rectTransform, cardId = itemData.itemTypeValue }, verticalBaseTop: true);
                break;
            case ITEM_TYPE.RANDOM_BOX:
                PopupManager.Instance.OpenPopup<PopupRandomBoxProb>().Show(itemData.id);
                break;
            case ITEM_TYPE.SKILL_CARD_BOX:
                PopupManager.Instance.OpenPopup<PopupCardBoxProb>().Show(itemData.id);
                break;
            case ITEM_TYPE.EMBLEM:
                PopupManager.Instance.OpenPopup<PopupEmblemDetail>().Show(new(EmblemDataManager.Instance.FindObject(itemData.itemTypeValue), null), null);
                break;
            default:
                ShowTip(rectTransform, itemData.GetName(), itemData.GetExplain());
                break;
        }
    }

    static void ShowTip(SceneObject target, string title, string message) => TQTooltipManager.Instance.Show(target, title, message, TipTime, verticalBaseTop: true);
}
