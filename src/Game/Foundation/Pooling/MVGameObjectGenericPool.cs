namespace Morvale.ObjectPooling;

/// A pool for each key, with one template a key.
public class MVGameObjectGenericPool<T>(SceneObject? poolContainerParent, int defaultCountPoolObject) where T : notnull
{
    protected readonly int _defaultCountPoolObject = defaultCountPoolObject;
    protected readonly SceneObject? _poolContainerParent = poolContainerParent;
    readonly Dictionary<T, SceneObject> prefabs = [];
    readonly Dictionary<T, MVGameObjectPool> dicPool = [];

    /// A key that already has a pool goes on cloning its first template.
    public MVGameObjectGenericPool<T> RegisterPrefab(T key, SceneObject prefab)
    {
        prefabs[key] = prefab;
        GetPool(key);
        return this;
    }

    public bool IsRegisteredPrefab(T key) => prefabs.ContainsKey(key);

    public SceneObject Pop(T key) => prefabs.ContainsKey(key)
        ? GetPool(key).Pop()
        : throw new KeyNotFoundException($"입력된 Key({key})  의 Prefab이 정의되어 있지 않습니다.");

    public void Push(T key, SceneObject usedItem) => GetPool(key).Push(usedItem);

    /// The template itself stays.
    public void UnRegisterPrefab(T key)
    {
        if (!dicPool.Remove(key, out var pool)) return;
        pool.Dispose();
        prefabs.Remove(key);
    }

    /// The templates go too.
    public void Dispose()
    {
        foreach (var prefab in prefabs.Values) prefab.Destroy();
        prefabs.Clear();
        foreach (var pool in dicPool.Values) pool.Dispose();
        dicPool.Clear();
    }

    MVGameObjectPool GetPool(T key)
    {
        if (!dicPool.TryGetValue(key, out var pool))
            dicPool[key] = pool = new(prefabs[key], _defaultCountPoolObject, _poolContainerParent, isPrefabSample: true);
        return pool;
    }
}
