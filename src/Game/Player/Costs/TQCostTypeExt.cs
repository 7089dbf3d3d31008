/// What prices mean for a player.
public static class TQCostTypeExt
{
    /// None for what the inventory does not count.
    public static ItemData? GetInventoryItemData(TQCostType costType, int costTypeValue) =>
        costType == TQCostType.Inventory && InventoryDataManager.Instance.ContainsObject(costTypeValue)
        && InventoryDataManager.Instance.FindObject(costTypeValue) is var row && ItemDataManager.Instance.ContainsObject(row.refItemId)
            ? ItemDataManager.Instance.FindObject(row.refItemId) : null;

    /// How much of it the player has.
    public static long GetCost(TQPlayer owner, TQCostType costType, int costTypeValue) => costType switch
    {
        TQCostType.Cash => owner.currency.cash,
        TQCostType.PricedCash => owner.currency.pricedCash,
        TQCostType.Chip => owner.currency.chip,
        TQCostType.PassiveStatPoint => owner.currency.passiveStatPoint,
        TQCostType.Stamina => owner.stamina.stamina,
        TQCostType.ChallengeStamina => owner.challengeStamina.stamina,
        TQCostType.Inventory => owner.inventory.GetCount(costTypeValue),
        TQCostType.Ad or TQCostType.Free => 1,
        _ => 0
    };

    public static bool HasCost(TQPlayer owner, TQCost cost) => HasCost(owner, cost.type, cost.typeValue, cost.amount);

    public static bool HasCost(TQPlayer owner, TQCostType costType, int costTypeValue, long value) => costType switch
    {
        TQCostType.Ad or TQCostType.Free => true,
        TQCostType.Inventory => owner.inventory.Get(costTypeValue)?.count >= value,
        _ => GetCost(owner, costType, costTypeValue) >= value
    };
}
