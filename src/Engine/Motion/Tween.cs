namespace Engine;

/// A change that takes time. It begins in the frame that made it and ends when that much time has passed, just as a step
/// that waits for the same seconds. Steps can wait for it: `yield return Wait.For(tween)`.
public abstract class Tween : IPending
{
    public const int Forever = int.MaxValue;

    readonly double bornNow, bornReal;
    double delay, seconds;
    int times = 1;
    bool swings, real, begun;
    Action? first, each, then;

    /// What it changes. It ends quietly when this is destroyed.
    public object? Target { get; }

    public bool Running { get; private set; } = true;

    bool IPending.IsDone => !Running;

    protected App App { get; }

    /// Set where a sequence plays it.
    internal Sequence? Within { get; set; }

    /// Seconds from its making to its end, delay and repetitions included.
    internal double Length => delay + (times == Forever && seconds > 0 ? double.PositiveInfinity : seconds * times);

    protected double Seconds { get => seconds; set => seconds = Math.Max(0, value); }

    private protected Tween(App app, object? target, double length)
    {
        (App, Target, Seconds) = (app, target, length);
        (bornNow, bornReal) = (app.Clock.Now, app.Clock.Real);
    }

    public Tween By(Ease ease)
    {
        Ease = ease;
        return this;
    }

    /// Waits before it begins. What it starts from is read only then.
    public Tween After(float wait)
    {
        delay = wait;
        return this;
    }

    /// Plays several times: each from the start again, or swinging to the end and back.
    public Tween Repeat(int count = Forever, bool swing = false)
    {
        (times, swings) = (Math.Max(1, count), swing);
        return this;
    }

    /// Goes on while game time stands still.
    public Tween InRealTime()
    {
        real = true;
        return this;
    }

    /// Called when it begins, after its delay.
    public Tween First(Action action)
    {
        first += action;
        return this;
    }

    /// Called after every change.
    public Tween Each(Action action)
    {
        each += action;
        return this;
    }

    /// Called when it has reached its end; never when it was stopped before, or lost its target.
    public Tween Then(Action action)
    {
        then += action;
        return this;
    }

    /// Stays where it is, or jumps to its end and calls what waits for that.
    public void Stop(bool complete = false)
    {
        if (!Running) return;
        if (complete)
        {
            if (times == Forever) times = 1;
            Advance(Length);
            return;
        }
        Running = false;
        Dropped();
    }

    protected Ease Ease { get; private set; }

    /// It only shows a moment: nobody is to be called.
    private protected bool Silent { get; private set; }

    private protected bool HasLostTarget => Target is SceneObject { Gone: true } or Component { IsGone: true };

    /// Every second repetition of a swing runs from the end to the start.
    private protected bool GoesBack(int round) => swings && round % 2 == 1;

    /// Reads what it starts from.
    protected virtual void Begin() { }

    /// Shows the state after a part of the time, from 0 to 1, of one of its repetitions.
    protected abstract void Show(double part, int round);

    /// It was stopped on its way.
    private protected virtual void Dropped() { }

    internal virtual bool Changes(object target) => Target == target;

    internal void Frame() => Advance(real ? App.Clock.Real - bornReal : App.Clock.Now - bornNow);

    /// Goes to a moment, counted from its making.
    internal void Advance(double time)
    {
        if (!Running) return;
        if (HasLostTarget) { Running = false; return; }
        if (time < delay - Clock.Rounding) return;
        bool last = time >= Length - Clock.Rounding;
        try
        {
            if (!begun) { begun = true; Begin(); Call(first); }
            if (!Running) return;
            Place(last ? Length : time);
        }
        catch (Exception error)
        {
            Running = false;
            Log.Error($"A tween of {Target ?? "nothing"} failed", error);
            return;
        }
        Call(each);
        if (!last || !Running) return;
        Running = false;
        Call(then);
    }

    /// Shows a moment without telling anyone.
    internal void Preview(double time)
    {
        if (!begun || HasLostTarget) return;
        Silent = true;
        Place(time);
        Silent = false;
    }

    /// Back to before its beginning, for another round of the sequence.
    internal virtual void Rewind()
    {
        Preview(0);
        (begun, Running) = (false, true);
    }

    void Place(double time)
    {
        double rounds = seconds > 0 ? Math.Max(0, time - delay) / seconds : times;
        int round = (int)Math.Min(rounds, times - 1);
        double part = rounds - round > 1 - 1e-9 ? 1 : rounds - round;
        Show(GoesBack(round) ? 1 - part : part, round);
    }

    void Call(Action? action)
    {
        try { action?.Invoke(); }
        catch (Exception error) { Log.Error($"What a tween of {Target ?? "nothing"} called failed", error); }
    }
}
