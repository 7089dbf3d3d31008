/// The server's reply has changed the balances already. What the screen shows of them falls back first and rises as things land.
public sealed partial class TQRewardGettingLayer
{
    public static void TreatmentPre(int itemId, long amount)
    {
        if (Find(itemId) is { } item) Shift(item.itemType, -amount);
    }

    public static void TreatmentPre(UIItemIcon itemIcon) => TreatmentPre(itemIcon.itemData!.id, itemIcon.amount);

    public static void TreatmentPost(UIItemIcon itemIcon)
    {
        if (!itemIcon.ignoreTreatment && itemIcon.itemData is { } item) Shift(item.itemType, itemIcon.amount);
    }

    static void Shift(ITEM_TYPE type, long amount)
    {
        var player = TQRootV2.Instance.player;
        var balance = type switch
        {
            ITEM_TYPE.CASH_FREE => player.Currency.FreeCash,
            ITEM_TYPE.CASH_PAID => player.Currency.PricedCash,
            ITEM_TYPE.STAMINA => player.Stamina.Stamina,
            ITEM_TYPE.MULTI_STAMINA_FREE => player.MultiStamina.FreeStamina,
            ITEM_TYPE.MULTI_STAMINA_PAID => player.MultiStamina.PricedStamina,
            ITEM_TYPE.CHALLENGE_STAMINA_FREE => player.ChallengeStamina.FreeStamina,
            ITEM_TYPE.CHALLENGE_STAMINA_PAID => player.ChallengeStamina.PricedStamina,
            ITEM_TYPE.CHIP => player.Currency.Chip,
            ITEM_TYPE.PASSIVE_STAT_POINT => player.Currency.PassiveStatPoint,
            _ => null
        };
        if (balance == null) return;
        balance.offset += amount;
        player.TriggerChangedCost(CostOf(type));
    }

    static TQCostType CostOf(ITEM_TYPE type) => type switch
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
}
