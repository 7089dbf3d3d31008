namespace TQ.Player;

/// Counts good moments. After enough of them the player is asked for a review, once.
public sealed class TQPlayerReviewTracker
{
    const int MaxPoint = 1000000;

    public bool accessed;
    public int point;

    /// True: now is the time to ask.
    public event Action<bool>? onChangedPoint;

    public void SetAccessed() => accessed = true;

    /// Points never fall.
    public void AddPoint(int amount)
    {
        int sum = (int)Math.Clamp((long)point + amount, 0, MaxPoint);
        if (sum <= point) return;
        point = sum;
        onChangedPoint?.Invoke(!accessed && point >= TQRootV2.Instance.constManager.GetInt("REVIEW_TRIGGER_POINT", MaxPoint));
    }
}
