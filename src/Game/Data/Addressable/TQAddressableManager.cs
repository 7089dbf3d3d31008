using Morvale.Templates;

namespace TQ.Addressable;

/// Lends out copies of templates that are loaded when somebody first asks for them.
public sealed class TQAddressableManager : MonoSingleton<TQAddressableManager>
{
    readonly Dictionary<string, TQAddressableGameObjectPool> _gameObjectPools = [];
    readonly Dictionary<string, object> _loaders = [];

    /// At once when the template is there already. None when there is no such template.
    public void Pop(string key, Action<SceneObject?> onPop, string? poolName = null)
    {
        if (!_gameObjectPools.TryGetValue(key, out var pool))
            _gameObjectPools[key] = pool = new(key, Object, string.IsNullOrEmpty(poolName) ? key : poolName);
        pool.Load(onPop);
    }

    public void Push(string key, SceneObject? instance)
    {
        if (_gameObjectPools.TryGetValue(key, out var pool)) pool.Push(instance);
    }

    public void Load<T>(string key, Action<T?> onLoaded) where T : class
    {
        if (!_loaders.TryGetValue(KeyOf<T>(key), out object? loader)) _loaders[KeyOf<T>(key)] = loader = new TQAddressableLoader<T>(key);
        ((TQAddressableLoader<T>)loader).Load(onLoaded);
    }

    public void Unload<T>(string key) where T : class
    {
        if (_loaders.Remove(KeyOf<T>(key), out object? loader)) ((TQAddressableLoader<T>)loader).Unload();
    }

    static string KeyOf<T>(string key) => $"{typeof(T).FullName}@{key}";
}

/// Copies of one template. Idle ones are hidden under a container.
public sealed class TQAddressableGameObjectPool : TQAddressableLoader<SceneObject>
{
    readonly SceneObject _poolContainer;
    readonly Stack<SceneObject> _pool = [];
    int _cloneCounter;

    public TQAddressableGameObjectPool(string key, SceneObject parent, string containerName) : base(key) =>
        _poolContainer = new SceneObject(containerName, parent) { Active = false };

    /// One that lay in the pool is still under its container: the caller moves it.
    public SceneObject? Pop()
    {
        if (_pool.TryPop(out var idle)) return idle;
        if (_result == null) return null;
        var clone = _result.Clone();
        clone.Name = $"{_result.Name} #{++_cloneCounter}";
        return clone;
    }

    /// One whose screen is being destroyed lives on here, unless it is gone already.
    public void Push(SceneObject? instance)
    {
        instance?.MoveUnder(_poolContainer);
        if (instance.Exists) _pool.Push(instance!);
    }

    protected override void ExecuteListener(Action<SceneObject?> listener) => listener(Pop());
}
