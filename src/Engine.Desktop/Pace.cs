namespace Engine.Desktop;

/// Holds the frames to their rate, whether or not the screen shows them. Their moments are counted from one another, so that
/// no error adds up.
sealed class Pace
{
    /// Frames that are made up for after a stall. What is older is forgiven, or the game would race on for seconds.
    const int MostOwed = 4;

    /// In milliseconds: what a sleep takes longer than asked for, and how much too early is on time.
    const double SleepError = 0.1, Early = 0.4;

    double due, forgiven;

    static double Now => Uptime.Seconds * 1000;

    public Pace() => Restart();

    /// Whatever took long before is no stall.
    public void Restart() => (due, forgiven) = (Now, 0);

    /// Seconds that were forgiven since this was last asked.
    public double TakeForgiven()
    {
        double seconds = forgiven / 1000;
        forgiven = 0;
        return seconds;
    }

    /// The moment of the next frame has passed already.
    public bool IsLate(int rate) => Now > due + 1000.0 / rate;

    /// Returns when the next frame is due, or the next of its pictures.
    public void Wait(int rate, int pictures = 1)
    {
        due += 1000.0 / (rate * pictures);
        Forgive(MostOwed * 1000.0 / rate);
        for (double left; (left = due - Now) > Early;)
            if (left > 1 + SleepError) Thread.Sleep((int)(left - SleepError));
            else Thread.SpinWait(20);
    }

    /// No frames are wanted for a while.
    public void Rest()
    {
        Thread.Sleep(20);
        Forgive(0);
    }

    /// All but the last so many milliseconds.
    void Forgive(double owed)
    {
        double late = Now - owed - due;
        if (late <= 0) return;
        due += late;
        forgiven += late;
    }
}
