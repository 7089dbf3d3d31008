namespace Engine;

/// The application's time. It moves once a frame, by exactly the seconds that the host passes, never by measured ones:
/// so a battle ends the same on every machine. Sums are kept in double, or an hour of play would change their steps.
public sealed class Clock
{
    /// Seconds between two fixed steps.
    public const double FixedStep = 0.02;

    /// Sums of rounded seconds may miss the moment that they aim at by this much: it must not cost a frame.
    internal const double Rounding = 1e-6;

    double owed;

    /// Game seconds since the start; they stand still while Scale is 0.
    public double Now { get; private set; }

    /// Seconds since the start, whatever the scale.
    public double Real { get; private set; }

    /// Game seconds that this frame lasts; within a fixed step, those of the step.
    public float Delta { get; internal set; }

    public float RealDelta { get; private set; }

    public float Scale { get; set; } = 1;

    /// Frames so far; the first one is 1.
    public long Frames { get; private set; }

    /// Frames a second that the host aims at: 30 in battle, 60 elsewhere.
    public int Rate { get; set; } = 60;

    /// Counts the fixed steps from this moment, so that what begins now is the same whenever it begins.
    public void StartSteps() => owed = 0;

    internal void Tick(double seconds)
    {
        Frames++;
        RealDelta = (float)seconds;
        Real += seconds;
        Delta = (float)(seconds * Scale);
        Now += seconds * Scale;
        owed += seconds * Scale;
    }

    /// True as long as a fixed step is due.
    internal bool TakeFixedStep()
    {
        if (owed < FixedStep - Rounding) return false;
        owed -= FixedStep;
        return true;
    }
}
