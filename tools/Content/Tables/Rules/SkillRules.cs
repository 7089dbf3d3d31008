namespace Content;

/// Rows of skills that would never act, or never stop acting.
public sealed class SkillRules : ITableRule
{
    const SpecialSkillTrigger None = SpecialSkillTrigger.NONE;

    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        foreach (var (skill, fault) in tables.Of<SpecialSkillData>("SPECIAL_SKILL", report))
        {
            if (skill.trigger != None) Triggered(skill, fault);
            else if (skill.expandBuildCount == 0) fault("trigger: without one, the skill never acts");
            if (skill is { expandBuildCount: not 0, targetTowerId: < 1 }) fault("targetTowerId: more of which tower?");
            if (GivesBuff(skill.triggerTarget) && !tables.Has("BUFF", skill.triggerValue)) fault($"triggerValue: BUFF has no row '{skill.triggerValue}'");
            if (skill.expandBuildCount > 0 && tables.Of<TowerData>("TOWER", report).FirstOrDefault(one => one.Row.id == skill.targetTowerId).Row is { } tower
                && tower.towerType != skill.targetTowerCategory) fault($"targetTowerCategory: tower {tower.id} is counted as {tower.towerType}");
        }
        foreach (var (skill, fault) in tables.Of<ActiveSkillData>("ACTIVE_SKILL", report))
        {
            if (skill is { useCount: < 1, skillType: not InGameSkillType.Repair }) fault("useCount: only Repair can be used without a count");
            if (skill.coolTime <= 0) fault("coolTime: it needs one");
        }
    }

    static void Triggered(SpecialSkillData skill, Action<string> fault)
    {
        var (trigger, target) = (skill.trigger, skill.triggerTarget);
        if (skill.targetTowerCategory == TOWER_CATEGORY.NONE) fault("targetTowerCategory: NONE leaves out every tower");
        if (target == SpecialSkillTriggerTarget.DAMAGE_ALL && trigger is SpecialSkillTrigger.ATTACK or SpecialSkillTrigger.DAMAGED or SpecialSkillTrigger.ATTACK_FINISHED)
            fault("triggerTarget: each hit would cause more hits without end");
        if (target is SpecialSkillTriggerTarget.GOLD or SpecialSkillTriggerTarget.ENERGY && trigger is SpecialSkillTrigger.BUILD or SpecialSkillTrigger.DIE)
            fault("triggerTarget: whoever builds and sells would get rich without end");
        if (target == SpecialSkillTriggerTarget.PAY_BACK && trigger == SpecialSkillTrigger.DIE && skill.targetTowerCategory != TOWER_CATEGORY.DOOR)
            fault("triggerTarget: a tower that is sold would be paid twice");
        if (target is SpecialSkillTriggerTarget.DEBUFF or SpecialSkillTriggerTarget.ADD_ABNORMAL && (trigger != SpecialSkillTrigger.ATTACK_FINISHED || skill.targetTowerId < 1))
            fault("trigger, targetTowerId: it needs ATTACK_FINISHED and the tower that hits");
        if (target == SpecialSkillTriggerTarget.BUFF_ALL && skill.targetTowerId < 1) fault("targetTowerId: which tower gives the buff?");
    }

    static bool GivesBuff(SpecialSkillTriggerTarget target) => target is >= SpecialSkillTriggerTarget.BUFF and <= SpecialSkillTriggerTarget.BUFF_ALL;
}
