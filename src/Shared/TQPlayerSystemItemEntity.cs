namespace TQ.Player;

/// A record of which a player has several, each with its own key.
public abstract class TQPlayerSystemItemEntity<K>
{
    public abstract K _key_ { get; }
}
