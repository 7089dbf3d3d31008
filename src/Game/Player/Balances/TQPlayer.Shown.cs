namespace TQ.Player;

/// The one rule of all counters: what the player got is counted when he sees it land there, and not before. He can pay with it at once.
public sealed partial class TQPlayer
{
    /// His already, and still to be handed over.
    public void HoldBack(IEnumerable<EntityItemActionResult>? rewards) => Shift(rewards, -1);

    /// In the same frame they are shown, which holds them back until they land.
    public void HandOver(IEnumerable<EntityItemActionResult>? rewards) => Shift(rewards, 1);

    /// What counters show of an item; of the others there is no count.
    public void ShiftShown(ItemData item, long amount)
    {
        bool isThing = item.itemType == ITEM_TYPE.INVENTORY;
        if (isThing) inventory.ShiftShown(item.itemTypeValue, amount);
        else if (BalanceOf(item.itemType) is { } balance) balance.offset += amount;
        else return;
        TriggerChangedCost(item.itemType.CostType(), isThing ? $"{item.itemTypeValue}" : null);
    }

    TQOffsetValue? BalanceOf(ITEM_TYPE type) => type switch
    {
        ITEM_TYPE.CASH_FREE => currency.FreeCash,
        ITEM_TYPE.CASH_PAID => currency.PricedCash,
        ITEM_TYPE.STAMINA => stamina.Stamina,
        ITEM_TYPE.MULTI_STAMINA_FREE => multiStamina.FreeStamina,
        ITEM_TYPE.MULTI_STAMINA_PAID => multiStamina.PricedStamina,
        ITEM_TYPE.CHALLENGE_STAMINA_FREE => challengeStamina.FreeStamina,
        ITEM_TYPE.CHALLENGE_STAMINA_PAID => challengeStamina.PricedStamina,
        ITEM_TYPE.CHIP => currency.Chip,
        ITEM_TYPE.PASSIVE_STAT_POINT => currency.PassiveStatPoint,
        _ => null
    };

    /// What players are not to see is never shown, and so not held back.
    void Shift(IEnumerable<EntityItemActionResult>? rewards, int sign)
    {
        var items = ItemDataManager.Instance;
        foreach (var reward in rewards ?? [])
            if (items.ContainsObject(reward.itemId) && items.FindObject(reward.itemId) is { isHidden: false } item) ShiftShown(item, sign * reward.amount);
    }
}
