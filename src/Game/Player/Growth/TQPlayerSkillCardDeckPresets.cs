/*
 * Keeps the player's decks by preset id, beside the slot count, the preset count and the id in
 * use. A deck record sets these three together, an Update method sets one of them, and neither
 * touches the decks.
 */
namespace TQ.Player;

/// Decks that the player put together. One is in use.
public sealed class TQPlayerSkillCardDeckPresets : TQPlayerSystem<TQPlayerSkillCardDeckPreset, EntitySkillCardDeckPreset, int>
{
    public int slotCount { get; private set; }
    public int presetCount { get; private set; }
    public int currentPresetId { get; private set; }

    /// <summary>
    /// For an id without a deck, merely reading this upserts an empty one.
    /// </summary>
    public TQPlayerSkillCardDeckPreset CurrentPreset => GetOrDefault(currentPresetId);

    public void SetCurrentStatus(EntitySkillCardDeck? record)
    {
        if (record != null) (slotCount, presetCount, currentPresetId) = (record.slotCount, record.presetCount, record.currentPresetId);
    }

    public void UpdateSlotCount(int value) => slotCount = value;

    public void UpdatePresetCount(int value) => presetCount = value;

    public void UpdatePresetId(int value) => currentPresetId = value;

    /// One that was never filled is empty.
    public TQPlayerSkillCardDeckPreset GetOrDefault(int presetId) => Get(presetId) ?? Upsert(EntitySkillCardDeckPreset.Empty(presetId))!;
}
