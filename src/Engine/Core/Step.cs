namespace Engine;

/// A running method that waits between its parts. Its handle is never used again for another.
public sealed class Step
{
    readonly App app;
    readonly Stack<IEnumerator<Wait>> stack = new(1);
    readonly Component owner;
    Wait wait;
    double due;
    long since;
    bool advancing, awaited;

    internal Step? NextOfOwner;

    public bool Running { get; private set; } = true;

    /// An exception ended it.
    public bool Failed { get; private set; }

    internal Step(Component owner, IEnumerator<Wait> steps)
    {
        (this.owner, app) = (owner, owner.App);
        stack.Push(steps);
    }

    /// Ends it and runs the clean-up of its methods, the innermost first. Harmless when it is already over.
    public void Stop()
    {
        if (!Running) return;
        Running = false;
        if (advancing) owner.Forget(this); // its clean-up follows when it comes back
        else CleanUp();
    }

    /// Once what it waits for is over. That may fail too: then the step has failed, and no frame with it.
    internal void GoOn(bool atEnd)
    {
        bool isDue;
        try { isDue = IsDue(atEnd); }
        catch (Exception error)
        {
            Fail(error);
            CleanUp();
            return;
        }
        if (isDue) Advance();
    }

    /// Runs up to the next wait that is not yet over.
    internal void Advance()
    {
        advancing = true;
        try
        {
            while (Running)
            {
                var steps = stack.Peek();
                if (steps.MoveNext())
                {
                    if (!Running) break;
                    Enter(steps.Current);
                    if (wait.What == Wait.Kind.Inner) stack.Push((IEnumerator<Wait>)wait.On!);
                    else if (wait.What < Wait.Kind.Step || !IsDue(atEnd: false)) break;
                }
                else
                {
                    stack.Pop().Dispose();
                    if (stack.Count == 0) Running = false;
                }
            }
        }
        catch (Exception error) { Fail(error); }
        advancing = false;
        if (!Running) CleanUp();
    }

    void Fail(Exception error)
    {
        (Running, Failed) = (false, true);
        Log.Error($"A step of {owner} failed", error);
    }

    bool IsDue(bool atEnd) => wait.What switch
    {
        Wait.Kind.FrameEnd => atEnd && app.Steps.Ends > since,
        _ when atEnd => false,
        Wait.Kind.Frame => app.Clock.Frames > since,
        Wait.Kind.Seconds => app.Clock.Frames > since && app.Clock.Now >= due - Clock.Rounding,
        Wait.Kind.RealSeconds => app.Clock.Frames > since && app.Clock.Real >= due - Clock.Rounding,
        Wait.Kind.Step => !((Step)wait.On!).Running,
        Wait.Kind.Task => ((Task)wait.On!).IsCompleted,
        Wait.Kind.Pending => ((IPending)wait.On!).IsDone,
        _ => true
    };

    internal bool WaitsFor(Step other) => Running && wait.What == Wait.Kind.Step && wait.On == other;

    void Enter(Wait next)
    {
        wait = next;
        if (next.On is Step other) other.awaited = true;
        since = next.What == Wait.Kind.FrameEnd ? app.Steps.Ends : app.Clock.Frames;
        due = next.Time + (next.What == Wait.Kind.Seconds ? app.Clock.Now : app.Clock.Real);
    }

    void CleanUp()
    {
        while (stack.TryPop(out var steps))
            try { steps.Dispose(); }
            catch (Exception error) { Log.Error($"The clean-up of a step of {owner} failed", error); }
        owner.Forget(this);
        if (awaited) app.Steps.Ended(this);
    }
}
