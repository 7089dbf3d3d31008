namespace TQ.Player;

/// Several things of a player, each with its own key, as the server last told of them.
public abstract class TQPlayerSystem
{
    protected TQPlayer? _owner;

    public TQPlayer owner => _owner!;

    public abstract void UpdateNewItemCount();
}

/// By key, and in the order in which they came. It counts those that the player has not looked at yet.
public abstract class TQPlayerSystem<I, E, K> : TQPlayerSystem where I : TQPlayerSystemItem<E, K>, new() where E : TQPlayerSystemItemEntity<K> where K : notnull
{
    protected readonly List<I> _list = [];
    protected readonly Dictionary<K, I> _items = [];

    /// While many come at once they are counted only in the end.
    protected bool lockUpdateNewItemCount;

    public virtual int newItemCount { get; protected set; }

    public bool hasNewItem => newItemCount > 0;

    /// Nobody changes this list from outside.
    public List<I> GetAllItems() => _list;

    public override void UpdateNewItemCount()
    {
        int count = 0;
        foreach (var item in _list)
            if (item.isNew) count++;
        newItemCount = count;
    }

    /// What a login brought takes the place of all that was there, and nothing of it is new. None: everything stays.
    public virtual void Set(TQPlayer owner, IEnumerable<E>? records)
    {
        _owner = owner;
        if (records == null) return;
        _items.Clear();
        _list.Clear();
        Update(records);
        ClearNewAll();
    }

    /// One that names a row which this game does not know is passed by. Any other that cannot be taken ends the batch: what came before it stays.
    public virtual void Update(IEnumerable<E>? records)
    {
        if (records == null) return;
        lockUpdateNewItemCount = true;
        try
        {
            foreach (var record in records)
                try { Upsert(record); }
                catch (UnknownRowException unknown) { Log.Warning($"{GetType().Name}: {unknown.Message}"); }
        }
        catch (Exception error) { Log.Warning($"{GetType().Name} could not take all that came: {error}"); }
        finally
        {
            lockUpdateNewItemCount = false;
            UpdateNewItemCount();
        }
    }

    public virtual I? Get(K key) => _items.GetValueOrDefault(key);

    /// The count follows with the next one that comes.
    public virtual void Remove(I item)
    {
        _items.Remove(item.key);
        _list.Remove(item);
        item.Unset();
    }

    public I? Upsert(E? record)
    {
        if (record == null) return null;
        var item = Get(record._key_);
        if (item != null) item.Set(record);
        else
        {
            item = new();
            item.Init(this, record);
            _items.Add(record._key_, item);
            _list.Add(item);
        }
        if (!lockUpdateNewItemCount) UpdateNewItemCount();
        return item;
    }

    public void ClearNewAll()
    {
        foreach (var item in _list) item.UnmarkNew(false);
        newItemCount = 0;
    }
}
