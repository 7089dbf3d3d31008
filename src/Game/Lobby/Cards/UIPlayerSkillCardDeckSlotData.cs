using TQ.Player;

/// One of the player's decks.
public sealed class UIPlayerSkillCardDeckSlotData
{
    public enum Status { OPEN = 0, LOCK_OPENABLE = 1, LOCK_REQUIRED_PRESLOT = 2 }

    public TQPlayer owner;
    public SkillCardDeckPresetData preset;
    public Status status;

    /// From 1.
    public int presetNo => preset.slot;

    public TQCost RequireCost => preset.RequireCost;
    public int RequireCampaignId => preset.RequireCampaignId;
    public int CountEmptySlot => owner.skillCardDeckPresets.GetOrDefault(presetNo).CountEmptySlot();
    public int CountTotalSlot => owner.skillCardDeckPresets.slotCount;

    public UIPlayerSkillCardDeckSlotData(TQPlayer owner, SkillCardDeckPresetData preset)
    {
        (this.owner, this.preset) = (owner, preset);
        int open = owner.skillCardDeckPresets.presetCount;
        status = preset.slot <= open ? Status.OPEN
            : preset.slot == open + 1 && preset.slot <= SkillCardDeckPresetDataManager.Instance.MaxSlotCount ? Status.LOCK_OPENABLE
            : Status.LOCK_REQUIRED_PRESLOT;
    }
}
