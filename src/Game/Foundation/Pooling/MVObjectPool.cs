namespace Morvale.ObjectPooling;

/// Keeps idle objects and hands out the one that has been idle longest. It does not track what it handed out: callers push
/// each object back exactly once.
public abstract class MVObjectPool<T> where T : class
{
    readonly Queue<T> pool = new();

    /// Makes a fresh one when none is idle.
    protected abstract T CreateNewObject();

    public virtual T Pop() => pool.TryDequeue(out var idle) ? idle : CreateNewObject();

    public virtual void Push(T usedItem) => pool.Enqueue(usedItem);

    public virtual void Dispose() => pool.Clear();

    public int GetPoolCount() => pool.Count;
}
