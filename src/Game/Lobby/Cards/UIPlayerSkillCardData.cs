using TQ.Player;

/// A card of the collection, whether or not the player has it.
public sealed class UIPlayerSkillCardData
{
    public SkillCardData cardInfo;

    /// None: never collected.
    public TQPlayerSkillCard? playerCard;

    /// From 0, or -1: not in the deck.
    public int equippedSlotIndex;

    public int tier => cardInfo.tier;

    /// 1 for what can be done now, else -1.
    public int sortingUnlock => playerCard is { level: 0 } card && card.ValidLevelUp() ? 1 : -1;
    public int sortingLevelUp => playerCard is { level: > 0 } card && card.ValidLevelUp() ? 1 : -1;

    public int sortingLevel => playerCard?.level ?? -1;
    public int sortingCardCount => playerCard?.hasCardCount ?? 0;

    public UIPlayerSkillCardData(SkillCardData card, TQPlayerSkillCardDeckPreset deck)
    {
        cardInfo = card;
        playerCard = deck.owner.skillCards.Get(card.id);
        equippedSlotIndex = playerCard == null ? -1 : deck.GetSlotIndex(card.id);
    }
}
