/// What players read of a cost.
public static partial class TQCostTypeExt
{
    /// What stands for a thing of the inventory. None for other costs, and where a table lacks it.
    public static ItemData? GetInventoryItemData(this TQCostType costType, int costTypeValue)
    {
        // The type is checked first because the value is a key of the inventory table only for
        // this type. For an advertisement the same number means something else.
        if (costType != TQCostType.Inventory || !InventoryDataManager.Instance.ContainsObject(costTypeValue)) return null;
        int itemId = InventoryDataManager.Instance.FindObject(costTypeValue).refItemId;
        // Two steps: the cost value finds an inventory row, whose refItemId finds the item. If
        // entry 7 refers to item 120, the result is item 120.
        return ItemDataManager.Instance.ContainsObject(itemId) ? ItemDataManager.Instance.FindObject(itemId) : null;
    }

    /// <summary>
    /// Both kinds of cash read the same. An inventory entry without item data shows its bare
    /// number, so 7 becomes "7"; None gives an empty text.
    /// </summary>
    public static string Name(this TQCostType costType, int costTypeValue) => costType switch
    {
        TQCostType.Cash or TQCostType.PricedCash => "COM43".GetML(),
        TQCostType.Ad => "VIEW_AD".GetML(),
        TQCostType.Free => "COM_FREE".GetML(),
        TQCostType.Stamina => "COM44".GetML(),
        TQCostType.MultiStamina => "COM92".GetML(),
        TQCostType.Chip => "COM73".GetML(),
        TQCostType.ChallengeStamina => "COM191".GetML(),
        TQCostType.PassiveStatPoint => "COM167".GetML(),
        TQCostType.Inventory => costType.GetInventoryItemData(costTypeValue)?.GetName() ?? $"{costTypeValue}",
        _ => ""
    };

    /// <summary>
    /// Follows the same cases and fallbacks as Name, so a new cost type needs a line in both. Ad
    /// and Free have no longer text and repeat their name.
    /// </summary>
    public static string Description(this TQCostType costType, int costTypeValue) => costType switch
    {
        TQCostType.Cash or TQCostType.PricedCash => "COM_EXP43".GetML(),
        TQCostType.Ad => "VIEW_AD".GetML(),
        TQCostType.Free => "COM_FREE".GetML(),
        TQCostType.Stamina => "COM_EXP44".GetML(),
        TQCostType.MultiStamina => "COM_EXP92".GetML(),
        TQCostType.Chip => "COM_EXP73".GetML(),
        TQCostType.ChallengeStamina => "COM_EXP191".GetML(),
        TQCostType.PassiveStatPoint => "COM_EXP167".GetML(),
        TQCostType.Inventory => costType.GetInventoryItemData(costTypeValue)?.GetExplain() ?? $"{costTypeValue}",
        _ => ""
    };

    /// <summary>
    /// Free has no message because HasCost never refuses it. The inventory message is built around
    /// Name, so it still shows the entry's number when the tables lack the item.
    /// </summary>
    public static string GetNotEnoughMessage(this TQCostType costType, int costTypeValue) => costType switch
    {
        TQCostType.Cash or TQCostType.PricedCash => "NOT_ENOUGH_CASH".GetErrorML(),
        TQCostType.Ad => "NOT_AVAILABLE_ADS".GetErrorML(),
        TQCostType.Stamina => "NOT_ENOUGH_STAMINA".GetErrorML(),
        TQCostType.MultiStamina => "NOT_ENOUGH_MULTI_STAMINA".GetErrorML(),
        TQCostType.Chip => "NOT_ENOUGH_CHIP".GetErrorML(),
        TQCostType.ChallengeStamina => "NOT_ENOUGH_CHALLENGE_STAMINA".GetErrorML(),
        TQCostType.PassiveStatPoint => "NOT_ENOUGH_PASSIVE_STAT_POINT".GetErrorML(),
        TQCostType.Inventory => "NOT_ENOUGH_MORE".GetML(costType.Name(costTypeValue)),
        _ => ""
    };
}
