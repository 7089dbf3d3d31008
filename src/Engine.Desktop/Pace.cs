using System.Diagnostics;

namespace Engine.Desktop;

/// Holds the frames to their rate, whether or not the screen shows them. Their moments are counted from one another, so that
/// no error adds up.
sealed class Pace
{
    /// Frames that are made up for after a stall. What is older is forgiven, or the game would race on for seconds.
    const int MostOwed = 4;

    /// In milliseconds: what a sleep takes longer than asked for, and how much too early is on time.
    const double SleepError = 0.1, Early = 0.4;

    double due;

    static double Now => Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;

    public Pace() => Restart();

    /// Whatever took long before is no stall.
    public void Restart() => due = Now;

    /// The moment of the next frame has passed already.
    public bool IsLate(int rate) => Now > due + 1000.0 / rate;

    /// Returns when the next frame is due.
    public void Wait(int rate)
    {
        due = Math.Max(due + 1000.0 / rate, Now - MostOwed * 1000.0 / rate);
        for (double left; (left = due - Now) > Early;)
            if (left > 1 + SleepError) Thread.Sleep((int)(left - SleepError));
            else Thread.SpinWait(20);
    }
}
