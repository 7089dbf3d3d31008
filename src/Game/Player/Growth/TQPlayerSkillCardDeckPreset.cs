namespace TQ.Player;

/// A deck of cards. It can be changed at once; what the server refuses is undone.
public sealed partial class TQPlayerSkillCardDeckPreset : TQPlayerSystemItem<EntitySkillCardDeckPreset, int>
{
    /// Of a slot without a card.
    public const int EMPTY_ID = -1;

    public int presetId { get; private set; }

    /// By slot. Slots beyond its end are empty.
    public List<int> cardIds { get; private set; } = [];

    /// Those of them that the player owns.
    public List<TQPlayerSkillCard> playerSkillCardList { get; } = [];

    /// As the server has them.
    public List<int> cachedCardIdList { get; private set; } = [];

    int SlotCount => owner.skillCardDeckPresets.slotCount;

    public override void Set(EntitySkillCardDeckPreset record)
    {
        base.Set(record);
        presetId = record.presetId;
        cardIds = [.. record.cards ?? []];
        UpdatePlayerSkillCardList();
    }

    public void UpdatePlayerSkillCardList()
    {
        playerSkillCardList.Clear();
        foreach (int cardId in cardIds)
            if (Owned(cardId) is { } card) playerSkillCardList.Add(card);
    }

    /// Slots count from 1.
    public TQPlayerSkillCard? GetSkillCard(int slot) => slot >= 1 && slot <= cardIds.Count ? Owned(cardIds[slot - 1]) : null;

    public List<TQPlayerSkillCard> GetSkillCards() => playerSkillCardList;

    public bool isEquipped(int cardId) => cardIds.Contains(cardId);

    /// From 0, or -1.
    public int GetSlotIndex(int cardId) => cardIds.IndexOf(cardId);

    /// From 0, or -1: all are taken. The list then reaches as far as that slot.
    public int GetEmptySlotId()
    {
        for (int i = 0; i < SlotCount; i++)
        {
            if (i == cardIds.Count) cardIds.Add(EMPTY_ID);
            if (cardIds[i] == EMPTY_ID) return i;
        }
        return -1;
    }

    public bool HasEmptySlot() => GetEmptySlotId() >= 0;

    public int CountEmptySlot()
    {
        int count = 0;
        for (int i = 0; i < SlotCount; i++)
            if (CardAt(i) == EMPTY_ID) count++;
        return count;
    }

    public void Equip(int slotIndex, int cardId)
    {
        while (cardIds.Count <= slotIndex) cardIds.Add(EMPTY_ID);
        Unequip(cardIds[slotIndex]);
        cardIds[slotIndex] = cardId;
        UpdatePlayerSkillCardList();
    }

    public void Unequip(int cardId)
    {
        if (GetSlotIndex(cardId) is >= 0 and int index) cardIds[index] = EMPTY_ID;
        UpdatePlayerSkillCardList();
    }

    /// Ids and levels of its cards, as the others in a room read them.
    public (string ids, string levels) GetSkillCardStrings() =>
        (string.Join('|', playerSkillCardList.Select(card => card.info.id)), string.Join('|', playerSkillCardList.Select(card => card.level)));

    int CardAt(int index) => index < cardIds.Count ? cardIds[index] : EMPTY_ID;

    TQPlayerSkillCard? Owned(int cardId) => owner.skillCards.Get(cardId);
}
