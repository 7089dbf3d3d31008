namespace TQ.Player;

/// What challenges cost. The free part comes back every day.
public sealed class TQPlayerChallengeStamina
{
    TQPlayer? owner;

    public TQOffsetValue FreeStamina { get; } = new();
    public TQOffsetValue PricedStamina { get; } = new();

    public long freeStamina => FreeStamina.current;
    public long pricedStamina => PricedStamina.current;
    public long stamina => freeStamina + pricedStamina;

    public void Set(TQPlayer owner, EntityChallengeStamina? record)
    {
        if (record == null) return;
        this.owner = owner;
        Update(record);
    }

    public void Update(EntityChallengeStamina? record)
    {
        if (record == null) return;
        long before = stamina;
        FreeStamina.Set(record.freeStamina);
        PricedStamina.Set(record.pricedStamina);
        if (stamina != before) owner?.TriggerChangedCost(TQCostType.ChallengeStamina);
    }
}
