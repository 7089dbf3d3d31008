using TQ.Player;

/// A place in a deck.
public sealed class UIPlayerSkillCardSlotData
{
    public enum Status { EMPTY = 0, EQUIPPED = 1, LOCK_OPENABLE = 2, LOCK_REQUIRED_PRESLOT = 3 }

    public TQPlayer owner;
    public TQPlayerSkillCardDeckPreset preset;

    /// From 1.
    public int no;

    public Status status;
    public TQPlayerSkillCard? playerSkillCard;

    /// What opening it takes. The first is always open.
    public TQCost RequireCost => no < 2 ? TQCost.Empty : Previous.GetNextCost();
    public int RequireCampaignId => no < 2 ? 0 : Previous.nextReqMaxCampaignId;

    SkillCardDeckSlotData Previous => SkillCardDeckSlotDataManager.Instance.FindObject(no - 1);

    public UIPlayerSkillCardSlotData(TQPlayer owner, TQPlayerSkillCardDeckPreset preset, int no)
    {
        (this.owner, this.preset, this.no) = (owner, preset, no);
        int open = owner.skillCardDeckPresets.slotCount;
        if (no > open) status = no == open + 1 && no <= SkillCardDeckSlotDataManager.Instance.MaxSlotCount ? Status.LOCK_OPENABLE : Status.LOCK_REQUIRED_PRESLOT;
        else
        {
            playerSkillCard = preset.GetSkillCard(no);
            status = playerSkillCard == null ? Status.EMPTY : Status.EQUIPPED;
        }
    }
}
