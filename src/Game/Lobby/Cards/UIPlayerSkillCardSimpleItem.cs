using Morvale.UI;
using TQ.Player;

/// A place in the deck that goes to bed with the player.
public sealed class UIPlayerSkillCardSimpleData(TQPlayerSkillCardDeckPreset preset, TQPlayerSkillCard? skillCard, bool isLockSlot)
{
    public TQPlayerSkillCardDeckPreset preset = preset;
    public TQPlayerSkillCard? skillCard = skillCard;
    public bool isLockSlot = isLockSlot;
}

/// Shows it small.
public sealed class UIPlayerSkillCardSimpleItem : MVListItem
{
    public UIPlayerInformationSkillCard view;
    public SceneObject coverLock;
    public TQBadgeView upgradableBadgeView;

    public UIPlayerSkillCardSimpleData? data => _data as UIPlayerSkillCardSimpleData;

    public override void DrawItem(bool selected)
    {
        if (data?.skillCard is not { } card)
        {
            coverLock.Active = data is { isLockSlot: true };
            ClearItem();
            return;
        }
        coverLock.Active = false;
        view.Draw(card.info, card.level);
        upgradableBadgeView.SetValue(TQBadgeType.CARD_LEVEL_UP, card.info.id);
        upgradableBadgeView.active = true;
    }

    public override void ClearItem()
    {
        view.Draw(null, 0);
        upgradableBadgeView.active = false;
    }

    public void OnDetail() => TriggerClickItem();
}
