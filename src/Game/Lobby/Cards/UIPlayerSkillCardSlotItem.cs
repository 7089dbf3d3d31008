using Morvale.UI;
using Status = UIPlayerSkillCardSlotData.Status;

/// A place in the deck: with its card, empty, or with what opens it.
public sealed class UIPlayerSkillCardSlotItem : MVListItem
{
    public SceneObject iconEmpty;
    public UIPlayerSkillCard cardView;
    public SceneObject unlockView, campaignDay;
    public MVAtlasLabel campaignDayLabel;
    public UICostView costUnlock;
    public SceneObject lockView;

    public UIPlayerSkillCardSlotData? data => _data as UIPlayerSkillCardSlotData;

    public override void DrawItem(bool selected)
    {
        if (data is not { } slot)
        {
            ClearItem();
            return;
        }
        iconEmpty.Active = slot.status == Status.EMPTY;
        cardView.Object.Active = slot.status == Status.EQUIPPED;
        unlockView.Active = slot.status == Status.LOCK_OPENABLE;
        lockView.Active = slot.status == Status.LOCK_REQUIRED_PRESLOT;
        if (slot.status == Status.EQUIPPED) cardView.Draw(slot.playerSkillCard!);
        if (slot.status != Status.LOCK_OPENABLE) return;
        campaignDay.Active = slot.owner.currentCampaign.maxCampaignId < slot.RequireCampaignId;
        if (campaignDay.Active) campaignDayLabel.text = $"{CampaignDataManager.Instance.FindObject(slot.RequireCampaignId).GetStageNo()}";
        costUnlock.Draw(slot.RequireCost);
    }

    public override void ClearItem()
    {
        cardView.Clear();
        cardView.Hide();
        unlockView.Active = iconEmpty.Active = false;
        lockView.Active = true;
    }

    public void OnDown() => TriggerClickItem();
}
