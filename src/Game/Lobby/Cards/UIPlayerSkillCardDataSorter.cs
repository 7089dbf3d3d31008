/// In which order the collection lies.
public sealed class UIPlayerSkillCardDataSorter : IComparer<UIPlayerSkillCardData>
{
    public enum Mode { BASIC = 1, TIER_DOWN = 2, TIER_UP = 3, LV_DOWN = 4, LV_UP = 5 }

    public Mode mode = Mode.BASIC;

    public int Compare(UIPlayerSkillCardData? x, UIPlayerSkillCardData? y) => x == null || y == null ? 0 : mode switch
    {
        Mode.TIER_DOWN => First(y.tier - x.tier, y.sortingLevel - x.sortingLevel),
        Mode.TIER_UP => First(x.tier - y.tier, x.sortingLevel - y.sortingLevel),
        Mode.LV_DOWN => First(y.sortingLevel - x.sortingLevel, y.tier - x.tier),
        Mode.LV_UP => First(x.sortingLevel - y.sortingLevel, x.tier - y.tier),
        _ => Best(x, y)
    };

    /// What the player has, then what lies in the deck, then what is rare, then what can be done something with.
    static int Best(UIPlayerSkillCardData x, UIPlayerSkillCardData y) => First(
        Yes(y.playerCard != null) - Yes(x.playerCard != null), Yes(y.equippedSlotIndex >= 0) - Yes(x.equippedSlotIndex >= 0), y.tier - x.tier,
        y.sortingUnlock - x.sortingUnlock, y.sortingLevelUp - x.sortingLevelUp,
        y.sortingLevel - x.sortingLevel, y.sortingCardCount - x.sortingCardCount);

    static int Yes(bool value) => value ? 1 : 0;

    /// The first that tells them apart.
    static int First(params ReadOnlySpan<int> differences)
    {
        foreach (int difference in differences)
            if (difference != 0) return difference;
        return 0;
    }
}
