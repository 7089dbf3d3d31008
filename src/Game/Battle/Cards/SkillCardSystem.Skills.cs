/// What the cards bring, and the effects that moments of the battle fire.
public sealed partial class SkillCardSystem
{
    public void SetCardSkills()
    {
        if (equipedSkillCards.Count > 0) throw Todo.Battle(nameof(SetCardSkills));
    }

    public void SetSpecialSkill(SkillCardLevelData card) => throw Todo.Battle(nameof(SetSpecialSkill));

    public void SetActiveSkill(SkillCardLevelData card)
    {
        if (card.GetActiveSkillData() is { } skill) activeSkillDatas.Add(skill);
    }

    /// Won during the battle.
    public SkillCardLevelData InsertCard(BattlePlayer player, int cardId, int cardLv) => throw Todo.Battle(nameof(InsertCard));

    /// The trigger's object is where it happened, the other one whom it concerns. What only one machine may decide needs the master.
    public void TriggeredSkillActive(SpecialSkillTrigger trigger, BattlePlayer adjustPlayer, BattleObject? triggerObject, long triggeredValue, bool isMasterClient, BattleObject? adjustObject)
    {
        if (triggeredSkills.ContainsKey(trigger)) throw Todo.Battle(nameof(TriggeredSkillActive));
    }
}
