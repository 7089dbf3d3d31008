/// A card, with what it does at its first level. It stays until it is closed.
public sealed class TQTooltipSkillCard : TQTooltip<TQTooltipSkillCard.Option>
{
    public UISkillCard cardView;
    public UISkillCardTierTagView cardTierTag;
    public UISectionView content, contentBuffBox;

    protected override void Show()
    {
        Object.Active = true;
        if (option == null) return;
        var card = SkillCardDataManager.Instance.FindObject(option.cardId);
        var level = SkillCardLevelDataManager.Instance.FindObject(option.cardId, 1);
        cardView.Draw(card);
        content.Draw(TQUIUtils.CreateLevelSpecContentData(level, SkillCardLevelData.ExplainStyle.DEFAULT));
        var boosts = TQUIUtils.CreateBuffBoxSpecContentData(level);
        // The panel is used again for other cards, so a card without boosts must hide the box that
        // an earlier one filled.
        contentBuffBox.Object.Active = boosts != null;
        if (boosts != null) contentBuffBox.Draw(boosts);
        cardTierTag.Draw(card.tier);
    }

    public void OnHide() => Hide();

    public sealed class Option : TQTooltipOption
    {
        public int cardId;

        public override TQTooltipManager.Style style => TQTooltipManager.Style.SKILL_CARD;

        /// <summary>
        /// At 0 or less the manager's step ends once the panel is shown, without the wait and the
        /// Hide after it. An object initializer runs later and can still set a delay.
        /// </summary>
        public Option() => hideDelaySec = -1;
    }
}
