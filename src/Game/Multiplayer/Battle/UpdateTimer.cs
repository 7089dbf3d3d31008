/// Calls back in even steps, however long the frames are: at most once a frame.
public sealed class UpdateTimer : UpdateableMonoScript
{
    readonly OrderedDictionary<string, UpdateTimerInfo> infoList = [];

    public override void OnUpdate(float time)
    {
        foreach (var info in infoList.Values) info.Update(time);
    }

    /// A key that is taken keeps what it has.
    public void AddUpdater(string key, float interval, Action? callback) => infoList.TryAdd(key, new(callback, interval));

    public void RemoveUpdater(string key) => infoList.Remove(key);
}

/// In seconds.
public sealed class UpdateTimerInfo(Action? invoker, float updateInterval)
{
    Action? invoker = invoker;

    public float passedTIme { get; private set; }

    public void Update(float time)
    {
        passedTIme += time;
        if (updateInterval > passedTIme) return;
        passedTIme = 0;
        invoker?.Invoke();
    }

    public void Dispose() => invoker = null;
}
