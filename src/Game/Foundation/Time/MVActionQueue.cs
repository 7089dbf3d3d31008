namespace Morvale.Utils;

/// Runs steps one after the other. Each says by its callback that it has ended; one that never does stops the queue there.
public sealed class MVActionQueue
{
    readonly Queue<Action<Action>> actionQueue = new();
    Action? _onComplete;
    int currentIndex, totalCount;

    public MVActionQueue Add(Action<Action> step)
    {
        actionQueue.Enqueue(step);
        return this;
    }

    public void Run(Action? onComplete)
    {
        _onComplete = onComplete;
        currentIndex = 0;
        totalCount = actionQueue.Count;
        Next();
    }

    void Next()
    {
        Log.Info($"[MVActionQueue] Exec step >> current:{currentIndex + 1} / total:{totalCount}");
        if (actionQueue.TryDequeue(out var step))
        {
            step(() => { currentIndex++; Next(); });
            return;
        }
        var complete = _onComplete;
        _onComplete = null;
        complete?.Invoke();
    }
}
