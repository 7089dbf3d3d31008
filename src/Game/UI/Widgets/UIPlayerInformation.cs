/// One player of a battle: who it is, how strong, and what it brought along. Drawn once.
public sealed class UIPlayerInformation : Component
{
    public Group bg;

    /// Of even rows, and of odd ones.
    public float bgAlpha0 = 0.2f, bgAlpha1 = 0.1f;

    public UIBattlePlayerIcon player;
    public Text txtNickname;
    public Picture nicknameBg;
    public SceneObject stats;
    public Text txtStat0, txtStat1, txtStat2;
    public UISectionView explain;
    public SceneObject sectionCards, cardItemContainer;
    public UIPlayerInformationSkillCard cardSample;
    public SceneObject sectionOrbs;
    public UIPlayerOrbView sectionOrb;

    public Colour colorNicknameMe = Colour.White, colorNicknameMeBg = Colour.White;
    public Colour colorNicknameOther = new(0.5f, 0.5f, 0.5f), colorNicknameOtherBg = new(0.5f, 0.5f, 0.5f);

    /// What the lab added, as parts of the whole: 0.05 is 5 %. Below 0 it is not shown.
    public void Draw(int index, IPlayerInformation unit, bool isMe, float passiveStatHp, float passiveStatAtk, float passiveStatAtkSpd)
    {
        bg.Alpha = index % 2 == 0 ? bgAlpha0 : bgAlpha1;
        player.Draw(unit.unitId, unit.level, unit.playerEmblemId, unit.nickname);
        (txtNickname.Value, txtNickname.Colour) = (unit.nickname, isMe ? colorNicknameMe : colorNicknameOther);
        nicknameBg.Colour = isMe ? colorNicknameMeBg : colorNicknameOtherBg;
        // The single | is needed: each Show sets its own text, and || would skip those after the
        // first that is shown. The block stays while at least one of the three is there.
        stats.Active = Show(txtStat0, passiveStatHp) | Show(txtStat1, passiveStatAtk) | Show(txtStat2, passiveStatAtkSpd);
        explain.Draw(new("", CharacterSkillDataManager.Instance.GetData(unit.unitId, unit.level)?.GetLevelUpExplain(null)));
        DrawCards(unit.GetSkillCardList());
        sectionOrbs.Active = unit.GetMaxOrbSlotCount() > 0;
        if (sectionOrbs.Active) sectionOrb.Draw(unit, withEffect: false);
    }

    /// With an empty place for each card that could have come along.
    void DrawCards(List<SkillCardLevelData>? cards)
    {
        // The sample is only a template and stays hidden; AddCard switches its copies on. Copies
        // are added and none removed here, so a second call would append to the first row.
        sectionCards.Active = cardSample.Object.Active = false;
        int drawn = 0;
        foreach (var level in cards ?? [])
        {
            var card = SkillCardDataManager.Instance.FindObject(level.id);
            // A hidden card is not counted, so it leaves an empty place like a card that was not
            // brought.
            if (card.isHidden) continue;
            sectionCards.Active = true;
            AddCard(card, level.level);
            drawn++;
        }
        // With no visible card the whole section stays hidden, instead of showing a row of empty
        // places.
        if (drawn == 0) return;
        // With 3 cards drawn and 5 slots this adds 2 empty places. With as many cards as slots, or
        // more, it adds none. The -1 is not displayed, as an empty place hides its level.
        for (int places = SkillCardDeckSlotDataManager.Instance.GetAllObjects().Count; drawn < places; drawn++) AddCard(null, -1);
    }

    void AddCard(SkillCardData? card, int level)
    {
        var cell = cardSample.Object.Clone(cardItemContainer);
        cell.Active = true;
        cell.Get<UIPlayerInformationSkillCard>().Draw(card, level);
    }

    /// <summary>
    /// Zero still counts as shown and reads "+0%"; 0.125 becomes "+12.5%". The invariant culture
    /// keeps the decimal point the same in each language.
    /// </summary>
    static bool Show(Text text, float value)
    {
        text.Object.Active = value >= 0;
        if (value >= 0) text.Value = FormattableString.Invariant($"+{value * 100:0.##}%");
        return value >= 0;
    }
}
