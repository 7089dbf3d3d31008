namespace Morvale.Badge;

/// The last answer of a rule for one value. However many ask, the rule runs once an interval.
public sealed class MVBadgeRunner<S, T>(Clock clock, MVBadgeData<S, T> info) where S : struct, Enum where T : struct, Enum
{
    bool _isActivated;

    /// Real time, so that badges also change while the game is paused.
    double updatedTime;

    internal MVBadgeViewOptionValue? Value { get; set; }

    public int order => info.order;

    /// The rule's own interval unless one is given.
    public bool IsActivated(float intervalSec)
    {
        if (clock.Real - updatedTime <= (intervalSec > 0 ? intervalSec : info.updateIntervalSec)) return _isActivated;
        updatedTime = clock.Real;
        return _isActivated = info.IsActivated(Value);
    }

    /// Nobody asked for so long after an answer became old.
    public bool IsUnused(float gapSec) => clock.Real - updatedTime > info.updateIntervalSec + gapSec;
}
