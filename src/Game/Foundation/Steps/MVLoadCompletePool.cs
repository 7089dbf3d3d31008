namespace Morvale.Utils;

/// Knows how to load what the pool guards.
public interface MVLoadCompletePoolClient
{
    /// Calls onComplete when it is done, which may be before it returns.
    void LoadStart(Action onComplete);
}

/// Loads once: the first request starts the load, those that arrive meanwhile wait in line, later ones are answered at once.
public sealed class MVLoadCompletePool(MVLoadCompletePoolClient client)
{
    public enum Status { READY = 0, LOADING = 1, COMPLETE = 2 }

    readonly Queue<Action?> onCompleteList = new();
    readonly MVLoadCompletePoolClient _client = client;

    public Status status { get; private set; } = Status.READY;

    public void Enqueue(Action? callback)
    {
        if (status == Status.COMPLETE)
        {
            callback?.Invoke();
            return;
        }
        onCompleteList.Enqueue(callback);
        if (status == Status.LOADING) return;
        status = Status.LOADING;
        _client.LoadStart(OnComplete);
    }

    /// The next request loads again. Those that wait go on waiting.
    public void Reset() => status = Status.READY;

    void OnComplete()
    {
        status = Status.COMPLETE;
        while (onCompleteList.TryDequeue(out var callback))
            try { callback?.Invoke(); }
            catch (Exception error) { Log.Error("Somebody who waited for a load failed", error); }
    }
}
