namespace Morvale.ObjectPooling;

/// Clones of one sample. Idle ones are hidden under a container of their own.
public class MVGameObjectPool : MVObjectPool<SceneObject>
{
    protected SceneObject? _sample;
    protected SceneObject? poolContainer;
    int _cloneCounter;

    /// A sample that stands in the scene only serves as a template, so it is hidden; one that was loaded never runs anyway.
    public MVGameObjectPool(SceneObject sample, int defaultCountPoolObject, SceneObject? poolContainerParent = null, bool isPrefabSample = false)
    {
        _sample = sample;
        poolContainer = new SceneObject($"{sample.Name} Pool", poolContainerParent);
        if (!isPrefabSample) sample.Active = false;
        for (int i = 0; i < defaultCountPoolObject; i++) Push(CreateNewObject());
    }

    protected override SceneObject CreateNewObject()
    {
        var clone = _sample!.Clone(poolContainer);
        clone.Name = $"{_sample.Name} #{++_cloneCounter}";
        return clone;
    }

    /// It stays under the container: the caller moves it where it is needed.
    public override SceneObject Pop()
    {
        var item = base.Pop();
        item.Active = true;
        return item;
    }

    public sealed override void Push(SceneObject usedItem) => Push(usedItem, worldPositionStays: false);

    public override void Dispose()
    {
        DisposePoolContainer();
        base.Dispose();
    }

    public virtual void Push(SceneObject usedItem, bool worldPositionStays)
    {
        usedItem.Active = false;
        usedItem.MoveUnder(poolContainer, worldPositionStays);
        base.Push(usedItem);
    }

    public virtual void DisposePoolContainer()
    {
        if (!poolContainer.Exists) return;
        while (GetPoolCount() > 0) Remove(Pop());
        poolContainer!.Destroy();
        (poolContainer, _sample) = (null, null);
    }

    protected virtual void Remove(SceneObject idle) => idle.Destroy();
}

/// Told when it is made, handed out, returned and destroyed.
public interface IMVGameObjectPoolable
{
    void OnCreated();
    void OnPop();
    void OnPush();
    void OnDispose();
}

/// The same for samples with a component that wants to be told.
public class MVGameObjectPool<T>(T sample, int defaultCountPoolObject, SceneObject? poolContainerParent = null, bool isPrefabSample = false)
    : MVGameObjectPool(sample.Object, defaultCountPoolObject, poolContainerParent, isPrefabSample)
    where T : Component, IMVGameObjectPoolable
{
    protected override SceneObject CreateNewObject()
    {
        var clone = base.CreateNewObject();
        clone.Get<T>().OnCreated();
        return clone;
    }

    public override SceneObject Pop()
    {
        var item = base.Pop();
        item.Get<T>().OnPop();
        return item;
    }

    public override void Push(SceneObject usedItem, bool worldPositionStays)
    {
        usedItem.Get<T>().OnPush();
        base.Push(usedItem, worldPositionStays);
    }

    protected override void Remove(SceneObject idle)
    {
        idle.Get<T>().OnDispose();
        base.Remove(idle);
    }
}
