using TQ.Player;

/// A card with the level that a player's own has.
public sealed class UIPlayerSkillCard : Component
{
    public UISkillCard cardView;
    public SceneObject lv;
    public Text txtLv;

    public void Draw(SkillCardData card)
    {
        cardView.Draw(card);
        lv.Active = false;
    }

    public void Draw(TQPlayerSkillCard card)
    {
        cardView.Draw(card.info);
        lv.Active = card.level > 0;
        if (lv.Active) txtLv.Value = "CHARACTER_LEVEL".GetML($"{card.level}");
    }

    public void Clear()
    {
        cardView.Clear();
        lv.Active = false;
        txtLv.Value = "";
    }

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;
}
