/// Lets a press that lasts repeat something. The button that it is given to drives it.
public sealed class UILongTouchDelegator
{
    /// Seconds of real time: until it begins, and from one repetition to the next.
    public float readyTimeSec = 0.6f, repeatTimeSec = 0.05f;

    public Action? onReady, onStarted, onStopped;

    /// Told which repetition it is. True ends the press.
    public Func<int, bool>? onTick;

    /// Real seconds, or -1 while nobody presses.
    double startTime = -1, prevTime = -1, accTime = -1;
    bool isCalledStopped;

    /// Keeps its value after the release: so the click that follows knows that the press has acted. -1 before the first.
    public int tickCounter { get; private set; }

    public bool isRunning => startTime > 0;

    static double Now => App.Current.Clock.Real;

    public void Play()
    {
        startTime = Now;
        prevTime = -1;
        accTime = 0;
        tickCounter = -1;
        isCalledStopped = false;
        onReady?.Invoke();
    }

    public void Update()
    {
        double now = Now;
        if (startTime <= 0 || now - startTime < readyTimeSec) return;
        if (tickCounter < 0)
        {
            (tickCounter, prevTime, accTime) = (0, now, 0);
            onStarted?.Invoke();
            return;
        }
        if (now - prevTime <= repeatTimeSec) return;
        accTime += now - prevTime;
        prevTime = now;
        int times = (int)((float)accTime / repeatTimeSec); // both as floats: or a period that is full counts as a little less
        accTime -= times * repeatTimeSec;
        for (int i = 0; i < times; i++)
        {
            tickCounter++;
            if (onTick?.Invoke(tickCounter) != true) continue;
            Stop();
            return;
        }
    }

    public void Stop()
    {
        if (tickCounter >= 0 && !isCalledStopped)
        {
            isCalledStopped = true;
            onStopped?.Invoke();
        }
        (startTime, prevTime, accTime) = (-1, -1, -1);
    }
}
