namespace TQ.Addressable;

/// Loads one asset once, and hands it to all who ask for it, in their order. None for one that cannot be had.
public class TQAddressableLoader<T>(string key) where T : class
{
    public enum State { READY = 0, LOADING = 1, LOADED = 2, UNLOADED = 3 }

    readonly Queue<Action<T?>> _onCallbacks = [];

    protected string _key { get; } = key;
    protected State _currentState { get; private set; }
    protected T? _result { get; private set; }

    public virtual void Load(Action<T?> listener)
    {
        if (_currentState == State.LOADED)
        {
            ExecuteListener(listener);
            return;
        }
        _onCallbacks.Enqueue(listener);
        if (_currentState == State.LOADING) return;
        _currentState = State.LOADING;
        App.Current.Assets.LoadLater<T>(_key, Finish);
    }

    /// Whoever still waits is not answered. The next who asks loads it anew.
    public virtual void Unload()
    {
        if (_result != null) App.Current.Assets.Unload<T>(_key);
        (_result, _currentState) = (null, State.UNLOADED);
        _onCallbacks.Clear();
    }

    protected virtual void ExecuteListener(Action<T?> listener) => listener(_result);

    void Finish(T? result)
    {
        if (_currentState != State.LOADING) return;
        (_result, _currentState) = (result, State.LOADED);
        while (_onCallbacks.TryDequeue(out var listener)) ExecuteListener(listener);
    }
}
