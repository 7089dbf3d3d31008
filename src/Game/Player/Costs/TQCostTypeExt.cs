/// What a player has of each thing that something can cost. Paying and refunding here is ahead of the server, whose next reply
/// sets the true values.
public static partial class TQCostTypeExt
{
    /// What counters show. Of any cash, and of any part of a stamina.
    public static long GetCost(this TQPlayer owner, TQCostType costType, int costTypeValue) => costType switch
    {
        TQCostType.Ad or TQCostType.Free => 1,
        TQCostType.Inventory => owner.Inventory.GetShownCount(costTypeValue),
        _ => (BalancesOf(owner, costType).Free?.current ?? 0) + (BalancesOf(owner, costType).Priced?.current ?? 0)
    };

    /// What can be paid with: also what counters don't show yet.
    public static long GetOwned(this TQPlayer owner, TQCostType costType, int costTypeValue) => costType == TQCostType.Inventory ? owner.Inventory.GetCount(costTypeValue)
        : (BalancesOf(owner, costType).Free?.owned ?? 0) + (BalancesOf(owner, costType).Priced?.owned ?? 0);

    public static bool HasCost(this TQPlayer owner, TQCost cost) => owner.HasCost(cost.type, cost.typeValue, cost.amount);

    /// Of the inventory, the player must have held it once, even to pay nothing.
    public static bool HasCost(this TQPlayer owner, TQCostType costType, int costTypeValue, long value) => costType switch
    {
        TQCostType.None => value >= 0,
        TQCostType.Inventory => owner.Inventory.Get(costTypeValue)?.count >= value,
        _ => BalancesOf(owner, costType).Free == null || owner.GetOwned(costType, costTypeValue) >= value
    };

    public static bool UseCost(this TQPlayer owner, TQCost cost) => owner.UseCost(cost.type, cost.typeValue, cost.amount);

    /// False, and nothing is paid, when it is too much. The free part pays for the priced one too, and may fall below 0.
    public static bool UseCost(this TQPlayer owner, TQCostType costType, int costTypeValue, long amount)
    {
        if (!owner.HasCost(costType, costTypeValue, amount)) return false;
        if (costType == TQCostType.Inventory) owner.Inventory.Get(costTypeValue)!.count -= amount;
        else BalancesOf(owner, costType).Free?.Use(amount);
        return true;
    }

    public static void RefundCost(this TQPlayer owner, TQCost cost)
    {
        if (cost.type != TQCostType.Inventory) BalancesOf(owner, cost.type).Free?.Refund(cost.amount);
        else if (owner.Inventory.Get(cost.typeValue) is { } held) held.count += cost.amount;
        else owner.Inventory.Upsert(new() { id = cost.typeValue, count = cost.amount });
    }

    /// As what an item is counted, if at all.
    public static TQCostType CostType(this ITEM_TYPE type) => type switch
    {
        ITEM_TYPE.CASH_FREE => TQCostType.Cash,
        ITEM_TYPE.CASH_PAID => TQCostType.PricedCash,
        ITEM_TYPE.STAMINA => TQCostType.Stamina,
        ITEM_TYPE.MULTI_STAMINA_FREE or ITEM_TYPE.MULTI_STAMINA_PAID => TQCostType.MultiStamina,
        ITEM_TYPE.CHALLENGE_STAMINA_FREE or ITEM_TYPE.CHALLENGE_STAMINA_PAID => TQCostType.ChallengeStamina,
        ITEM_TYPE.CHIP => TQCostType.Chip,
        ITEM_TYPE.PASSIVE_STAT_POINT => TQCostType.PassiveStatPoint,
        ITEM_TYPE.INVENTORY => TQCostType.Inventory,
        _ => TQCostType.None
    };

    /// It is paid from the first. None for what is not counted here.
    static (TQOffsetValue? Free, TQOffsetValue? Priced) BalancesOf(TQPlayer owner, TQCostType costType) => costType switch
    {
        TQCostType.Cash => (owner.Currency.FreeCash, owner.Currency.PricedCash),
        TQCostType.PricedCash => (owner.Currency.PricedCash, null),
        TQCostType.Stamina => (owner.Stamina.Stamina, null),
        TQCostType.MultiStamina => (owner.MultiStamina.FreeStamina, owner.MultiStamina.PricedStamina),
        TQCostType.Chip => (owner.Currency.Chip, null),
        TQCostType.ChallengeStamina => (owner.ChallengeStamina.FreeStamina, owner.ChallengeStamina.PricedStamina),
        TQCostType.PassiveStatPoint => (owner.Currency.PassiveStatPoint, null),
        _ => default
    };
}
