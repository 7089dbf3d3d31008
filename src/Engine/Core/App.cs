using System.Collections.Concurrent;
using System.Diagnostics;

namespace Engine;

/// A running application: its scenes, its time and its services. It belongs to the thread that made it, so several can
/// live in one process: clients of one room, or tests.
public sealed partial class App : IDisposable
{
    [ThreadStatic] static App? running;

    readonly ConcurrentQueue<Action> posted = new();
    readonly List<object> doomed = [];
    readonly List<Component> collected = [];

    /// The application of this thread. Throws where there is none: keep tests synchronous.
    public static App Current => running ?? throw new InvalidOperationException("No application runs on this thread.");

    /// The same, or none.
    public static App? Running => running;

    public Clock Clock { get; } = new();

    /// True from the moment that the application ends: nothing new should be made.
    public bool Closing { get; private set; }

    /// Listens to this application's log instead of the console.
    public Action<LogLevel, string>? Logged { get; set; }

    /// Our own time and the memory taken by the last frame, with all its pictures.
    public (double Milliseconds, long Bytes) Cost { get; private set; }

    readonly Halfway between;

    /// A picture of this frame is still to come.
    bool isOpen;

    internal HookRunner Hooks { get; } = new();
    internal StepRunner Steps { get; } = new();

    public App() : this(new Host()) { }

    public App(Host host)
    {
        Host = host;
        Scene = new("");
        between = new(this);
        running = this;
    }

    /// One frame, the same with and without a window. Its order is a promise:
    /// clock, posted actions, scene change, Started, pointer and keys, fixed steps, Frame, steps, tweens, LateFrame,
    /// layout, drawing, steps that wait for the frame's end, Destroyed.
    /// Late: real seconds that have passed beyond this frame's own, because the machine was too slow for all frames.
    /// Halfway: what moved is drawn half-way first, and the frame ends with Draw, which shows the rest. For hosts that show more pictures than
    /// there are frames.
    public void Frame(double seconds, double late = 0, bool halfway = false)
    {
        if (isOpen) Draw();
        var before = running;
        running = this;
        long started = Stopwatch.GetTimestamp(), allocated = GC.GetAllocatedBytesForCurrentThread();
        Clock.Tick(seconds, late);
        Sounds.Frame();
        RunPosted();
        ChangeScene();
        Hooks.Start();
        Pointer.Frame();
        Keys.Frame();
        Hooks.Start();
        RunFixedSteps();
        Hooks.Start();
        Hooks.Frame();
        Steps.Frame();
        Tweens.Frame();
        Hooks.Start();
        Hooks.LateFrame();
        Layout.Settle(this);
        if (halfway) between.Begin();
        try { Painter.Frame(); }
        finally { between.End(); }
        isOpen = halfway;
        if (!isOpen) End();
        Cost = new(Stopwatch.GetElapsedTime(started).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - allocated);
        running = before ?? this;
    }

    /// The second picture of a frame whose first one was half-way.
    public void Draw()
    {
        using var turn = Use();
        long started = Stopwatch.GetTimestamp(), allocated = GC.GetAllocatedBytesForCurrentThread();
        isOpen = false;
        Painter.Frame();
        End();
        Cost = new(Cost.Milliseconds + Stopwatch.GetElapsedTime(started).TotalMilliseconds, Cost.Bytes + GC.GetAllocatedBytesForCurrentThread() - allocated);
    }

    /// Makes this application the thread's own until the result is disposed.
    public Turn Use() => new(this);

    /// Runs an action at the beginning of the next frame. For other threads.
    public void Post(Action action) => posted.Enqueue(action);

    /// No frames will run for a while: the window was minimised, or the machine sleeps.
    public void Pause()
    {
        using var turn = Use();
        Hooks.Pause(true);
        Preferences.Save();
    }

    /// Frames run again, after so many seconds without one.
    public void Resume(double seconds)
    {
        using var turn = Use();
        Clock.Skip(seconds);
        Hooks.Pause(false);
    }

    /// Quitting hooks, then everything is destroyed.
    public void Dispose()
    {
        if (Closing) return;
        using (Use())
        {
            Hooks.Quit();
            Closing = true;
            foreach (var scene in scenes.Append(Scene)) Clear(scene.Roots);
            Clear(Kept);
            BuryDoomed();
            DisposeServices();
        }
        if (running == this) running = null;
    }

    internal void Doom(object one) => doomed.Add(one);

    internal Collected Collect(SceneObject root) => new(collected, root);

    /// Not before its last picture: what it makes has not started yet.
    void End()
    {
        Steps.FrameEnd();
        BuryDoomed();
    }

    void RunPosted()
    {
        for (int left = posted.Count; left > 0 && posted.TryDequeue(out var action); left--)
            try { action(); }
            catch (Exception error) { Log.Error("A posted action failed", error); }
    }

    void RunFixedSteps()
    {
        float delta = Clock.Delta;
        while (Clock.TakeFixedStep())
        {
            Clock.Delta = (float)Clock.FixedStep;
            Hooks.FixedFrame();
        }
        Clock.Delta = delta;
    }

    void BuryDoomed()
    {
        for (int i = 0; i < doomed.Count; i++)
            if (doomed[i] is SceneObject one) one.Bury();
            else Bury((Component)doomed[i]);
        doomed.Clear();
    }

    static void Clear(List<SceneObject> roots)
    {
        foreach (var root in roots.ToArray()) root.Destroy();
    }

    /// An application's turn on its thread.
    public readonly struct Turn : IDisposable
    {
        readonly App? before;
        internal Turn(App app) => (before, running) = (running, app);
        public void Dispose() => running = before;
    }
}
