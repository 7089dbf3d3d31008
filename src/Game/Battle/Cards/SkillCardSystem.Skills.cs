/// What the cards bring.
public sealed partial class SkillCardSystem
{
    public void SetCardSkills()
    {
        foreach (var card in equipedSkillCards)
        {
            SetTowers(card);
            SetSpecialSkill(card);
            SetActiveSkill(card);
        }
    }

    /// The same skill of two cards works twice.
    public void SetSpecialSkill(SkillCardLevelData card)
    {
        foreach (var skill in card.GetSpecialSkillDatas())
        {
            if (skill.expandBuildCount > 0)
            {
                if (!buildCount.TryGetValue(skill.targetTowerCategory, out var counts)) buildCount.Add(skill.targetTowerCategory, counts = []);
                counts[skill.targetTowerId] = counts.GetValueOrDefault(skill.targetTowerId) + skill.expandBuildCount;
            }
            if (skill.trigger != SpecialSkillTrigger.NONE) SkillsOf(skill.trigger).Add(skill);
        }
    }

    public void SetActiveSkill(SkillCardLevelData card)
    {
        if (card.GetActiveSkillData() is { } skill) activeSkillDatas.Add(skill);
    }

    /// Won during the battle. Its buffs are not part of the prize.
    public SkillCardLevelData InsertCard(BattlePlayer player, int cardId, int cardLv)
    {
        var card = SkillCardLevelDataManager.Instance.FindObject(cardId, cardLv);
        player.UpdateGold(card.startGoldAmount);
        player.UpdateEnergy(card.startEnergyAmount);
        SetTowers(card);
        SetSpecialSkill(card);
        SetActiveSkill(card);
        if (card.GetActiveSkillData() is { } skill) player.playerSkillHolder?.InsertPlayerSkill(skill);
        inGameEquipedSkillCards.Add(card);
        return card;
    }

    void SetTowers(SkillCardLevelData card)
    {
        var towers = TowerDataManager.Instance;
        if (towers.ContainsObject(card.invisibleTowerId)) invisibleTowerList.Add(card.invisibleTowerId);
        if (towers.ContainsObject(card.freeTowerId)) freeTowerList.Add(card.freeTowerId);
        if (card.freeUpgradeCateogry != TOWER_CATEGORY.NONE) freeUpgradeCategoryList.Add(card.freeUpgradeCateogry);
    }

    List<SpecialSkillData> SkillsOf(SpecialSkillTrigger trigger)
    {
        if (!triggeredSkills.TryGetValue(trigger, out var skills)) triggeredSkills.Add(trigger, skills = []);
        return skills;
    }
}
