namespace Engine;

/// The application's time. Game time moves once a frame, by exactly the seconds that the host passes, never by measured ones:
/// so a battle ends the same on every machine. Real time keeps up with the player's, however few frames a slow machine makes.
/// Sums are kept in double, or an hour of play would change their steps.
public sealed class Clock
{
    /// Seconds between two fixed steps.
    public const double FixedStep = 0.02;

    /// In seconds: what moves by real time moves no further in one frame, or it would jump after a stall.
    const double LongestFrame = 0.25;

    /// Sums of rounded seconds may miss the moment that they aim at by this much: it must not cost a frame.
    internal const double Rounding = 1e-6;

    double owed;

    /// Game seconds since the start; they stand still while Scale is 0.
    public double Now { get; private set; }

    /// Seconds since the start, whatever the scale, also those in which no frame ran.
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

    /// Real seconds pass without a frame.
    internal void Skip(double seconds) => Real += seconds;

    /// Late: real seconds that have passed beyond the frame's own since the last one.
    internal void Tick(double seconds, double late)
    {
        Frames++;
        RealDelta = (float)Math.Min(seconds + late, Math.Max(seconds, LongestFrame));
        Real += seconds + late;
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
