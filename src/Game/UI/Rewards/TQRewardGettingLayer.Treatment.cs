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
        var (balance, cost) = type switch
        {
            ITEM_TYPE.CASH_FREE => (player.Currency.FreeCash, TQCostType.Cash),
            ITEM_TYPE.CASH_PAID => (player.Currency.PricedCash, TQCostType.PricedCash),
            ITEM_TYPE.STAMINA => (player.Stamina.Stamina, TQCostType.Stamina),
            ITEM_TYPE.MULTI_STAMINA_FREE => (player.MultiStamina.FreeStamina, TQCostType.MultiStamina),
            ITEM_TYPE.MULTI_STAMINA_PAID => (player.MultiStamina.PricedStamina, TQCostType.MultiStamina),
            ITEM_TYPE.CHALLENGE_STAMINA_FREE => (player.ChallengeStamina.FreeStamina, TQCostType.ChallengeStamina),
            ITEM_TYPE.CHALLENGE_STAMINA_PAID => (player.ChallengeStamina.PricedStamina, TQCostType.ChallengeStamina),
            ITEM_TYPE.CHIP => (player.Currency.Chip, TQCostType.Chip),
            ITEM_TYPE.PASSIVE_STAT_POINT => (player.Currency.PassiveStatPoint, TQCostType.PassiveStatPoint),
            _ => ((TQOffsetValue?)null, TQCostType.None)
        };
        if (balance == null) return;
        balance.offset += amount;
        player.TriggerChangedCost(cost);
    }
}
