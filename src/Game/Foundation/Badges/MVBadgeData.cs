namespace Morvale.Badge;

/// The rule of a badge type. Where a view could show several badges, it shows the one with the lowest order.
public sealed record MVBadgeData<S, T>(T type, int order, Func<MVBadgeViewOptionValue?, bool>? logic, float updateIntervalSec) : IComparable<MVBadgeData<S, T>>
    where S : struct, Enum where T : struct, Enum
{
    public bool IsActivated(MVBadgeViewOptionValue? value) => logic?.Invoke(value) ?? false;

    public int CompareTo(MVBadgeData<S, T>? other) => order.CompareTo(other?.order ?? int.MinValue);
}
