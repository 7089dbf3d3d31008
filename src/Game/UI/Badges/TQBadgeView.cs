using Morvale.Badge;
using Morvale.TQ;

/// Marks what has something for the player.
public sealed class TQBadgeView : MVBadgeView<TQBadgeStyle, TQBadgeType>
{
    protected override MVBadgeManager<TQBadgeStyle, TQBadgeType>? _badgeManager => App.Only<TQManager>()?.BadgeManager;
}
