using System.Reflection;
using Engine;
using ZP.Game.Common;

namespace Content;

/// What a prefab of the game may have wrong though every name in it is right.
static class PrefabRules
{
    /// Marks of these kinds ask about one thing, or with 0 about all. Unless code or the file says which, the answer is always no.
    static readonly TQBadgeType[] particular = [TQBadgeType.CARD_LEVEL_UP, TQBadgeType.CHARACTER_LEVEL_UP, TQBadgeType.NEW_CARD, TQBadgeType.GAMEVENT_MISSION_REWARDABLE];

    /// For each component what could be wrong, and whether it is. Held: the components that others hold, and may tell something.
    public static IEnumerable<(string What, bool IsWrong)> Study(Component one, IReadOnlySet<Component> held)
    {
        if (one is TQBadgeView { options.Count: 0 }) yield return ("this mark is never seen: it has no options", true);
        if (one is TQBadgeView mark)
            foreach (var option in mark.options)
                if (particular.Contains(option.type))
                    yield return ($"the mark {option.type} is never seen: it needs an n, or somebody who sets it",
                        !held.Contains(mark) && (option.value.IntValue < 0 || option.type == TQBadgeType.GAMEVENT_MISSION_REWARDABLE));
        if (one is PopupItem) yield return ("this popup has no main=\"1\": where does whoever plays by keys begin?", !one.Object.All<IMain>(inactiveToo: true).Exists(static part => part.IsMain));
        if (one is Button button)
            foreach (var other in one.Object.Components)
                if (other != one && HearsClicks(other.GetType()) && other.GetType().GetField(nameof(Button.onClick))?.GetValue(other) is EventBase { BoundCount: 0 })
                    yield return ($"the Button hears this click, and {other.GetType().Name} beside it does not: write it first", button.onClick.BoundCount > 0);
    }

    /// Others are told by the button.
    static bool HearsClicks(Type type) => type.GetMethod("Clicked", BindingFlags.Instance | BindingFlags.NonPublic)?.DeclaringType != typeof(Component);
}
