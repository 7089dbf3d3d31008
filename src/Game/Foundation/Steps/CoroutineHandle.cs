using System.Collections;

namespace ZP.Game.Common;

/// Steps on a worker: a sequence itself, which forwards to the one it wraps.
public class CoroutineHandle(ICoroutineWorker? worker, Steps? steps) : Steps
{
    readonly ICoroutineWorker? coroutineWorker = worker;
    readonly Steps? enumerator = steps;

    public bool IsRunning => enumerator != null && coroutineWorker?.IsRunning(this) == true;

    public virtual bool MoveNext() => enumerator?.MoveNext() ?? false;

    public virtual Wait Current => enumerator?.Current ?? default;

    object IEnumerator.Current => Current;

    public virtual void Reset() => enumerator?.Reset();

    /// Both wrap the same sequence.
    public virtual bool Equals(CoroutineHandle? other) => other != null && other.enumerator == enumerator;

    public bool Stop() => IsRunning && coroutineWorker!.Stop(this);

    /// Steps that last as long as this handle runs.
    public Steps Wait()
    {
        while (IsRunning) yield return Engine.Wait.Frame;
    }

    public void Dispose()
    {
        enumerator?.Dispose();
        GC.SuppressFinalize(this);
    }
}
