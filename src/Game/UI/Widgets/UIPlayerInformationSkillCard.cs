/*
 * Shows either a card with its level or the empty place, and remembers what Draw was given so that
 * OnDetail can open the details of that same card.
 */
using ZP.Game.Common;

/// A card that a player brought along, or an empty place.
public sealed class UIPlayerInformationSkillCard : Component
{
    public SceneObject empty;
    public UISkillCard cardView;
    public SceneObject lv;
    public Text txtLv;

    SkillCardData? info;
    int level;

    public void Draw(SkillCardData? cardInfo, int level)
    {
        (info, this.level) = (cardInfo, level);
        empty.Active = cardInfo == null;
        cardView.Object.Active = lv.Active = cardInfo != null;
        if (cardInfo == null)
        {
            cardView.Clear();
            return;
        }
        cardView.Draw(cardInfo);
        txtLv.Value = $"Lv.{level}";
    }

    public void OnDetail()
    {
        // An empty place has no card, so asking for its details does nothing.
        if (info != null) PopupManager.Instance.OpenPopup<PopupCardDetail>().Show(PopupCardDetail.ViewMode.INFO, info, level);
    }
}
