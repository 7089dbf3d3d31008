namespace Morvale.FSM;

/// The state that a machine is in, or was in.
public sealed class MVStateMachineCurrentState<T> where T : notnull
{
    T _key = default!;
    IMVState? _state;

    public bool IsEmpty => _state == null;

    public void Set(T key, IMVState? state) => (_key, _state) = (key, state);
    public T GetKey() => _key;

    public void Enter() => _state?.Enter();
    public void Execute() => _state?.Execute();
    public void Exit() => _state?.Exit();
    public void Reset() => _state?.Reset();

    public int GetTotalFrames() => _state?.GetTotalFrames() ?? 0;
    public int GetCurrentFrame() => _state?.GetCurrentFrame() ?? 0;
    public float GetFrameNomalize() => _state?.GetFrameNomalize() ?? 0;
    public bool IsDone() => _state?.IsDone() ?? false;

    public MVStateMachineCurrentState<T> Clone()
    {
        var copy = new MVStateMachineCurrentState<T>();
        copy.Write(this);
        return copy;
    }

    public void Write(MVStateMachineCurrentState<T> c) => Set(c._key, c._state);
    public void Clear() => Set(default!, null);
}
