/// A price.
public sealed class TQCost(TQCostType type, int typeValue, long amount)
{
    public TQCostType type = type;
    /// Which one of its kind: the entry of the inventory, or the key of the advertisement. -1 where it means nothing.
    public int typeValue = typeValue;
    public long amount = amount;

    /// A new one each time: whoever has it may add to it.
    public static TQCost Empty => new(TQCostType.None, -1, 0);

    public void AddAmount(long v) => amount += v;

    public TQCost Clone() => new(type, typeValue, amount);
}
