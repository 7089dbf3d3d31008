/// What a player has of each thing that something can cost. Paying and refunding here is ahead of the server, whose next reply
/// sets the true values.
public static partial class TQCostTypeExt
{
    /// Of any cash, and of any part of a stamina.
    public static long GetCost(this TQPlayer owner, TQCostType costType, int costTypeValue) => costType switch
    {
        TQCostType.Cash => owner.Currency.cash,
        TQCostType.PricedCash => owner.Currency.pricedCash,
        TQCostType.Ad or TQCostType.Free => 1,
        TQCostType.Stamina => owner.Stamina.stamina,
        TQCostType.MultiStamina => owner.MultiStamina.stamina,
        TQCostType.Chip => owner.Currency.chip,
        TQCostType.ChallengeStamina => owner.ChallengeStamina.stamina,
        TQCostType.PassiveStatPoint => owner.Currency.passiveStatPoint,
        TQCostType.Inventory => owner.Inventory.GetCount(costTypeValue),
        _ => 0
    };

    public static bool HasCost(this TQPlayer owner, TQCost cost) => owner.HasCost(cost.type, cost.typeValue, cost.amount);

    /// Of the inventory, the player must have held it once, even to pay nothing.
    public static bool HasCost(this TQPlayer owner, TQCostType costType, int costTypeValue, long value) => costType switch
    {
        TQCostType.None => value >= 0,
        TQCostType.Inventory => owner.Inventory.Get(costTypeValue)?.count >= value,
        _ => BalanceOf(owner, costType) == null || owner.GetCost(costType, costTypeValue) >= value
    };

    public static bool UseCost(this TQPlayer owner, TQCost cost) => owner.UseCost(cost.type, cost.typeValue, cost.amount);

    /// False, and nothing is paid, when it is too much. The free part pays for the priced one too, and may fall below 0.
    public static bool UseCost(this TQPlayer owner, TQCostType costType, int costTypeValue, long amount)
    {
        if (!owner.HasCost(costType, costTypeValue, amount)) return false;
        if (costType == TQCostType.Inventory) owner.Inventory.Get(costTypeValue)!.count -= amount;
        else BalanceOf(owner, costType)?.Use(amount);
        return true;
    }

    public static void RefundCost(this TQPlayer owner, TQCost cost)
    {
        if (cost.type != TQCostType.Inventory) BalanceOf(owner, cost.type)?.Refund(cost.amount);
        else if (owner.Inventory.Get(cost.typeValue) is { } held) held.count += cost.amount;
        else owner.Inventory.Upsert(new() { id = cost.typeValue, count = cost.amount });
    }

    /// Where it is paid from. None for what is not counted here.
    static TQOffsetValue? BalanceOf(TQPlayer owner, TQCostType costType) => costType switch
    {
        TQCostType.Cash => owner.Currency.FreeCash,
        TQCostType.PricedCash => owner.Currency.PricedCash,
        TQCostType.Stamina => owner.Stamina.Stamina,
        TQCostType.MultiStamina => owner.MultiStamina.FreeStamina,
        TQCostType.Chip => owner.Currency.Chip,
        TQCostType.ChallengeStamina => owner.ChallengeStamina.FreeStamina,
        TQCostType.PassiveStatPoint => owner.Currency.PassiveStatPoint,
        _ => null
    };
}
