namespace TQ.Player;

/// What the player holds by the piece.
public sealed class TQPlayerInventory : TQPlayerSystem<TQPlayerInventoryItem, EntityInventory, int>
{
    /// What counters add to it, as to any other balance.
    readonly Dictionary<int, long> offsets = [];

    /// 0 of what the player never had.
    public long GetCount(int itemId) => Get(itemId)?.count ?? 0;

    /// What counters show.
    public long GetShownCount(int itemId) => Math.Max(0, GetCount(itemId) + offsets.GetValueOrDefault(itemId));

    internal void ShiftShown(int itemId, long amount) => offsets[itemId] = offsets.GetValueOrDefault(itemId) + amount;
}

public sealed class TQPlayerInventoryItem : TQPlayerSystemItem<EntityInventory, int>
{
    /// Paying and refunding change it, before the server tells the true one.
    public long count;

    public InventoryData info { get; private set; } = null!;

    /// What shows it. None when there is no such item.
    public ItemData? itemInfo { get; private set; }

    /// More of it are new again, unless players are not to see them.
    public override void Set(EntityInventory record)
    {
        bool grew = _original != null && _original.count < record.count;
        base.Set(record);
        info = InventoryDataManager.Instance.FindObject(record.id);
        count = record.count;
        itemInfo = TQCostTypeExt.GetInventoryItemData(TQCostType.Inventory, record.id);
        if (itemInfo is { isHidden: true }) UnmarkNew(autoUpdateCounter: true);
        if (grew) owner.TriggerChangedCost(TQCostType.Inventory, $"{record.id}");
    }

    protected override bool UpdateIsNew(EntityInventory? previous, EntityInventory? next) => next != null && (previous == null || previous.count < next.count);
}
