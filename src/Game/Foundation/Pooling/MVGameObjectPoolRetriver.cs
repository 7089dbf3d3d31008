namespace Morvale.ObjectPooling;

/// Remembers what it took from a pool, so that a view can return all of its pieces before it draws again.
public class MVGameObjectPoolRetriver<T>(T pool) where T : MVGameObjectPool
{
    readonly T _pool = pool;
    readonly List<SceneObject> _activeItems = [];

    /// In the order in which they were handed out.
    public List<SceneObject> activeItems => _activeItems;

    public SceneObject Pop()
    {
        var item = _pool.Pop();
        _activeItems.Add(item);
        return item;
    }

    public void Push(SceneObject item)
    {
        _activeItems.Remove(item);
        _pool.Push(item);
    }

    public void Retrive()
    {
        while (_activeItems.Count > 0) Push(_activeItems[0]);
    }

    /// What was handed out is not taken back.
    public void Dispose()
    {
        _activeItems.Clear();
        _pool.Dispose();
    }
}
