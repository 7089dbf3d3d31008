namespace TQ.Player;

/// A balance as the server last told it, less what was paid since, and what of it the screen shows.
public class TQOffsetValue
{
    /// What counters add: less than 0 while rewards are still to be handed over, or fly there. 0 at rest.
    public long offset;

    public long baseValue { get; protected set; }

    /// All that can be paid with, whether or not the player has seen it.
    public virtual long owned => baseValue;

    /// What counters show. Who paid with what he hasn't seen yet sees none left, not less than none.
    public virtual long current => Math.Max(Math.Min(owned, 0), owned + offset);

    public virtual void Set(long value) => baseValue = value;

    public void Use(long amount) => baseValue -= amount;

    public void Refund(long amount) => baseValue += amount;
}
