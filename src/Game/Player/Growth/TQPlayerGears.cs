namespace TQ.Player;

/// What the player wears, and where.
public sealed class TQPlayerGears : TQPlayerSystem<TQPlayerGear, EntityGear, long>
{
    /// By slot. Made when it is first asked for.
    readonly Dictionary<GEAR_TYPE, OrderedDictionary<int, TQPlayerGear>> equippedList = [];

    public event Action<TQPlayerGear>? onEquipped;

    public override void Set(TQPlayer owner, IEnumerable<EntityGear>? records)
    {
        base.Set(owner, records);
        if (records != null) equippedList.Clear();
    }

    public override void Remove(TQPlayerGear item)
    {
        GetEquippedList(item.gearType).Remove(item.gearSlot);
        base.Remove(item);
    }

    /// By slot. Nobody changes it from outside.
    public OrderedDictionary<int, TQPlayerGear> GetEquippedList(GEAR_TYPE gearType)
    {
        if (equippedList.TryGetValue(gearType, out var slots)) return slots;
        equippedList.Add(gearType, slots = []);
        foreach (var gear in _list)
            if (gear.gearType == gearType && gear.gearSlot >= 0) slots.TryAdd(gear.gearSlot, gear);
        return slots;
    }

    /// -1 for what is not worn.
    public int GetEquippedSlot(GEAR_TYPE gearType, long gearId)
    {
        foreach (var (slot, gear) in GetEquippedList(gearType))
            if (gear.gearId == gearId) return slot;
        return -1;
    }

    /// What the server says is worn now. It leaves the slots in which it was; below slot 0 it is in none.
    public void Equip(EntityGear record)
    {
        var gear = Upsert(record)!;
        var slots = GetEquippedList(record.gearType);
        while (GetEquippedSlot(record.gearType, record.gearId) is >= 0 and var slot) slots.Remove(slot);
        slots.Remove(record.gearSlot);
        if (record.gearSlot < 0) return;
        slots.Add(record.gearSlot, gear);
        onEquipped?.Invoke(gear);
    }
}

public sealed class TQPlayerGear : TQPlayerSystemItem<EntityGear, long>
{
    public GEAR_TYPE gearType => _original.gearType;
    public int gearSlot => _original.gearSlot;

    /// Of an emblem, its own id.
    public long gearId => _original.gearId;
}
