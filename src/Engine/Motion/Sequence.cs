namespace Engine;

/// Tweens after and beside each other. Set a tween up before handing it over.
public sealed class Sequence : Tween
{
    readonly List<(Tween Tween, double At)> parts = [];
    double last;
    int current;

    internal Sequence(App app, object? target) : base(app, target, 0) { }

    /// After everything so far.
    public Sequence Append(Tween tween) => Add(tween, Seconds);

    /// Together with the one that was added last.
    public Sequence Join(Tween tween) => Add(tween, last);

    public Sequence Wait(float seconds) => Append(new Pause(App, null, seconds));

    public Sequence Call(Action action) => Append(new Pause(App, null, 0).Then(action));

    /// Also when only a part of it does: what it would call later must not come after StopAll.
    internal override bool Changes(object target)
    {
        foreach (var (tween, _) in parts)
            if (tween.Changes(target)) return true;
        return base.Changes(target);
    }

    internal override void Rewind()
    {
        base.Rewind();
        Restart();
        current = 0;
    }

    protected override void Show(double part, int round)
    {
        if (Silent) { Retreat(part * Seconds); return; }
        while (current < round)
        {
            Play(GoesBack(current) ? 0 : Seconds);
            current++;
            if (!GoesBack(current)) Restart();
        }
        Play(part * Seconds);
    }

    private protected override void Dropped()
    {
        foreach (var (tween, _) in parts) tween.Stop();
    }

    void Play(double time)
    {
        if (GoesBack(current)) Retreat(time);
        else
            for (int i = 0; i < parts.Count && Running; i++)
                if (time >= parts[i].At - Clock.Rounding) parts[i].Tween.Advance(time - parts[i].At);
    }

    /// On the way back nothing is called, only shown.
    void Retreat(double time)
    {
        for (int i = parts.Count - 1; i >= 0; i--)
            if (time < parts[i].At + parts[i].Tween.Length) parts[i].Tween.Preview(Math.Max(0, time - parts[i].At));
    }

    void Restart()
    {
        for (int i = parts.Count - 1; i >= 0; i--) parts[i].Tween.Rewind();
    }

    Sequence Add(Tween tween, double at)
    {
        if (tween.Within != null || !tween.Running || tween == this) throw new ArgumentException("This tween is over or belongs to a sequence already.");
        tween.Within = this;
        parts.Add((tween, at));
        last = at;
        Seconds = Math.Max(Seconds, at + tween.Length);
        return this;
    }
}
