namespace TQ.Player;

/// One of several things of a player. New until somebody looks at it.
public abstract class TQPlayerSystemItem<E, K> where E : TQPlayerSystemItemEntity<K> where K : notnull
{
    protected TQPlayerSystem? _parent;

    /// What the server last told of it.
    public E _original { get; protected set; } = null!;

    public bool isNew { get; private set; }

    public K key => _original._key_;

    public TQPlayer owner => _parent!.owner;

    /// What it was before does not count: set again, it is no longer new.
    public virtual void Set(E record)
    {
        isNew = UpdateIsNew(_original, record);
        _original = record;
    }

    public virtual void Unset() => (_parent, _original, isNew) = (null, null!, false);

    public void Init(TQPlayerSystem parent, E record)
    {
        _parent = parent;
        Set(record);
    }

    public void MarkNew(bool autoUpdateCounter) => Mark(true, autoUpdateCounter);

    public void UnmarkNew(bool autoUpdateCounter) => Mark(false, autoUpdateCounter);

    protected virtual bool UpdateIsNew(E? previous, E? next) => next != null && previous == null;

    void Mark(bool asNew, bool counts)
    {
        isNew = asNew;
        if (counts) _parent?.UpdateNewItemCount();
    }
}
