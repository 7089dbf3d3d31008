using Morvale.UI;

/// A card of the collection.
public sealed class UIPlayerSkillCardItem : MVListItem
{
    public SceneObject equipped, noHas;
    public UIPlayerSkillCard cardView;
    public UISkillCardGuage guage;
    public TQBadgeView newCardBadgeView, upgradableBadgeView;
    public UITutorialMarker tutorialMarker;

    public UIPlayerSkillCardData? data => _data as UIPlayerSkillCardData;

    public override void DrawItem(bool selected)
    {
        if (data is not { } shown)
        {
            ClearItem();
            return;
        }
        Enabled = true;
        int cardId = shown.cardInfo.id;
        var card = shown.playerCard;
        guage.Show();
        if (card != null)
        {
            cardView.Draw(card);
            guage.Draw(card);
            newCardBadgeView.SetValue(TQBadgeType.NEW_CARD, cardId);
            upgradableBadgeView.SetValue(TQBadgeType.CARD_LEVEL_UP, cardId);
        }
        else
        {
            cardView.Draw(shown.cardInfo);
            guage.Draw(shown.cardInfo);
        }
        cardView.cardView.Veil(card == null);
        noHas.Active = card is null or { level: 0 };
        newCardBadgeView.active = upgradableBadgeView.active = card != null;
        tutorialMarker.value = cardId;
        equipped.Active = shown.equippedSlotIndex >= 0;
    }

    /// An empty cell hears no clicks.
    public override void ClearItem()
    {
        Enabled = false;
        cardView.Clear();
        guage.Hide();
        guage.Clear();
        newCardBadgeView.active = upgradableBadgeView.active = false;
        equipped.Active = noHas.Active = false;
        tutorialMarker.value = -2;
    }

    public void OnDown() => TriggerClickItem();
}
