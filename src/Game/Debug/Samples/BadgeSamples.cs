/*
 * Supplies badges with two rules over plain numbers, which other samples change; the view finds
 * the rules through the app, so a scene needs one BadgeSampleRules.
 */
using Morvale.Badge;

namespace Morvale.Debugging;

public enum BadgeSampleStyle { NEW, UPGRADE }
public enum BadgeSampleType { MAIL, CARD }

/// Mail can be read, a card of some price can be bought.
public sealed class BadgeSampleRules : MVBadgeManager<BadgeSampleStyle, BadgeSampleType>
{
    public int Gold { get; set; } = 240;
    public int Mails { get; set; } = 1;

    protected override void Created() => Initialization();

    protected override void InitBadges()
    {
        RegisterBadge(BadgeSampleType.MAIL, 0, _ => Mails > 0);
        // The price comes in as the badge's parameter, which must not be null; 240 gold meets a
        // price of 240 but not 241.
        RegisterBadge(BadgeSampleType.CARD, 1, card => Gold >= card!.IntValue);
    }
}

public sealed class BadgeSampleView : MVBadgeView<BadgeSampleStyle, BadgeSampleType>
{
    protected override MVBadgeManager<BadgeSampleStyle, BadgeSampleType>? _badgeManager => App.Only<BadgeSampleRules>();
}
