namespace ZP.Game.Common;

public interface ICoroutineWorker
{
    bool IsRunning(CoroutineHandle handle);
    bool Stop(CoroutineHandle handle);
    void StopAll();
}

/// Runs steps that its owner ticks by hand.
public class CoroutineWorker : ICoroutineWorker
{
    readonly Dictionary<CoroutineHandle, Action?> completeCallbackToMap = [];
    readonly List<CoroutineHandle> handleContainer = [];

    public CoroutineHandle Start(Steps steps) => Start(steps, null);

    public CoroutineHandle Start(Steps steps, Action? onCompleteCallback)
    {
        var handle = new CoroutineHandle(this, steps);
        Start(handle, onCompleteCallback);
        return handle;
    }

    /// A handle may run only once at a time.
    public void Start(CoroutineHandle handle, Action? onCompleteCallback)
    {
        completeCallbackToMap.Add(handle, onCompleteCallback);
        handleContainer.Add(handle);
    }

    public virtual bool IsRunning(CoroutineHandle handle) => handleContainer.Contains(handle);

    /// Its completion callback is not called.
    public virtual bool Stop(CoroutineHandle handle)
    {
        completeCallbackToMap.Remove(handle);
        return handleContainer.Remove(handle);
    }

    public virtual void StopAll()
    {
        completeCallbackToMap.Clear();
        handleContainer.Clear();
    }

    /// Each handle goes on by one step. True when any was running at the start.
    public bool WorksUpdate(float deltaTime)
    {
        bool any = handleContainer.Count > 0;
        for (int i = 0; i < handleContainer.Count;)
        {
            var handle = handleContainer[i];
            bool more = Advance(handle);
            bool stillHere = i < handleContainer.Count && handleContainer[i] == handle;
            if (more && stillHere) i++;
            if (more || !stillHere) continue;
            handleContainer.RemoveAt(i);
            completeCallbackToMap.Remove(handle, out var callback);
            callback?.Invoke();
        }
        return any;
    }

    /// An inner sequence runs to its end before the outer one goes on.
    static bool Advance(Steps steps) =>
        steps.Current is { What: Wait.Kind.Inner, On: Steps inner } && Advance(inner) || steps.MoveNext();
}
