namespace Morvale.Utils;

/// Counts whole intervals of the time that it is fed. What is left over stays for the next one.
public sealed class MVTimer(float intervalSec, float startTimeSec)
{
    readonly float intervalTimeSec = intervalSec;
    float currentTimeSec = startTimeSec;

    /// Reaching an interval exactly is not enough.
    public int Update(float deltaTime)
    {
        currentTimeSec += deltaTime;
        if (currentTimeSec <= intervalTimeSec) return 0;
        int whole = (int)(currentTimeSec / intervalTimeSec);
        currentTimeSec -= intervalTimeSec * whole;
        return whole;
    }

    public void Reset(float startTimeSec) => currentTimeSec = startTimeSec;
}
