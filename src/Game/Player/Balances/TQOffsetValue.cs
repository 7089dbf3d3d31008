namespace TQ.Player;

/// A balance as the server last told it, less what was paid since, and what of it the screen shows.
public class TQOffsetValue
{
    /// What the screen adds while rewards still fly to where they are counted. 0 at rest.
    public long offset;

    public long baseValue { get; protected set; }

    public virtual long current => baseValue + offset;

    public virtual void Set(long value) => baseValue = value;

    public void Use(long amount) => baseValue -= amount;

    public void Refund(long amount) => baseValue += amount;
}
