namespace Engine;

/// Something that is done some time later: a load, a web request.
public interface IPending
{
    bool IsDone { get; }
}

/// What a step waits for before it goes on.
public readonly struct Wait
{
    /// From Step on: over at once when what it waits for is already done. The others last until the next frame at least.
    public enum Kind : byte { Frame, FrameEnd, Seconds, RealSeconds, Inner, Step, Task, Pending }

    public Kind What { get; }
    public float Time { get; }
    public object? On { get; }

    Wait(Kind what, float time = 0, object? on = null) => (What, Time, On) = (what, time, on);

    /// Until the next frame.
    public static Wait Frame => default;

    /// Until this frame has been drawn.
    public static Wait FrameEnd => new(Kind.FrameEnd);

    /// Game time: stands still while the clock's scale is 0.
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);

    /// Runs the inner steps to their end, as a part of the same handle.
    public static Wait For(IEnumerator<Wait> inner) => new(Kind.Inner, on: inner);

    public static Wait For(IPending pending) => new(Kind.Pending, on: pending);

    public static implicit operator Wait(Step step) => new(Kind.Step, on: step);

    public static implicit operator Wait(Task task) => new(Kind.Task, on: task);
}
