namespace TQ.Player;

/// What players pay with.
public sealed class TQPlayerCurrency
{
    TQPlayer? owner;

    public TQOffsetValue FreeCash { get; } = new();

    /// Bought with money.
    public TQOffsetValue PricedCash { get; } = new();
    public TQOffsetValue Chip { get; } = new();

    /// For the lab.
    public TQOffsetValue PassiveStatPoint { get; } = new();

    public long freeCash => FreeCash.current;
    public long pricedCash => PricedCash.current;
    public long cash => freeCash + pricedCash;
    public long chip => Chip.current;
    public long passiveStatPoint => PassiveStatPoint.current;

    public void Set(TQPlayer owner, EntityCurrency? record)
    {
        if (record == null) return;
        this.owner = owner;
        Update(record);
    }

    /// All are in place before anybody hears of the first.
    public void Update(EntityCurrency? record)
    {
        if (record == null) return;
        var (free, priced, chips, points) = (freeCash, pricedCash, chip, passiveStatPoint);
        FreeCash.Set(record.freeCash);
        PricedCash.Set(record.pricedCash);
        Chip.Set(record.chip);
        PassiveStatPoint.Set(record.passiveStatPoint);
        if (freeCash != free) owner?.TriggerChangedCost(TQCostType.Cash);
        if (pricedCash != priced) owner?.TriggerChangedCost(TQCostType.PricedCash);
        if (chip != chips) owner?.TriggerChangedCost(TQCostType.Chip);
        if (passiveStatPoint != points) owner?.TriggerChangedCost(TQCostType.PassiveStatPoint);
    }
}
