/*
 * Reports skills whose columns contradict each other. Check sends a special skill without a
 * trigger to Passive and any other to Triggered; both yield the texts of their faults, and Check
 * adds them at the row's line. Buffs that a skill gives are looked up in BUFF, and active skills
 * get a check of their own.
 */
namespace Content;

/// Rows of skills that would never act, or never stop acting.
public sealed class SkillRules : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        // DistinctBy keeps the first row of an id, because ToDictionary would throw on a second
        // one.
        var towers = tables.Rows<TowerData>("TOWER").DistinctBy(row => row.Row.id).ToDictionary(row => row.Row.id, row => row.Row.towerType);
        foreach (var (line, skill) in tables.Rows<SpecialSkillData>("SPECIAL_SKILL"))
        {
            foreach (string what in skill.trigger == SpecialSkillTrigger.NONE ? Passive(skill, towers) : Triggered(skill)) report.Add(tables, "SPECIAL_SKILL", line, what);
            // This runs for skills with and without a trigger, beside the faults found above, so a
            // row can get several reports.
            if (GivesBuff(skill.triggerTarget) && !tables.Has("BUFF", skill.triggerValue))
                report.Add(tables, "SPECIAL_SKILL", line, $"triggerValue: BUFF has no row '{skill.triggerValue}'");
        }
        foreach (var (line, skill) in tables.Rows<ActiveSkillData>("ACTIVE_SKILL"))
            if (skill is { useCount: < 1, skillType: not InGameSkillType.Repair }) report.Add(tables, "ACTIVE_SKILL", line, "useCount: only Repair can be used without a count");
    }

    /// More towers, or better ones.
    static IEnumerable<string> Passive(SpecialSkillData skill, Dictionary<int, TOWER_CATEGORY> towers)
    {
        // A negative expandBuildCount gets past the first test and still needs a targetTowerId,
        // but its category is not compared. With a count of 1 the category must be the one the
        // tower's row has; a tower without a row is not compared either.
        if (skill.expandBuildCount == 0) yield return "trigger: without one, the skill never acts";
        else if (skill.targetTowerId < 1) yield return "targetTowerId: more of which tower?";
        else if (skill.expandBuildCount > 0 && towers.TryGetValue(skill.targetTowerId, out var category) && category != skill.targetTowerCategory)
            yield return $"targetTowerCategory: tower {skill.targetTowerId} is counted as {category}";
    }

    static IEnumerable<string> Triggered(SpecialSkillData skill)
    {
        var trigger = skill.trigger;
        // This does not end the method, so the switch below can add a second fault to the same
        // row.
        if (skill.targetTowerCategory == TOWER_CATEGORY.NONE) yield return "targetTowerCategory: NONE leaves out every tower";
        // Cases are tried from the top and the first that fits wins, so the switch yields one
        // fault at most. The exception for DEBUFF must stay above the general case for DEBUFF.
        switch (skill.triggerTarget)
        {
            case SpecialSkillTriggerTarget.DAMAGE_ALL when trigger is SpecialSkillTrigger.ATTACK or SpecialSkillTrigger.DAMAGED or SpecialSkillTrigger.ATTACK_FINISHED:
                yield return "triggerTarget: each hit would cause more hits without end";
                break;
            case SpecialSkillTriggerTarget.GOLD or SpecialSkillTriggerTarget.ENERGY when trigger is SpecialSkillTrigger.BUILD or SpecialSkillTrigger.DIE:
                yield return "triggerTarget: whoever builds and sells would get rich without end";
                break;
            case SpecialSkillTriggerTarget.PAY_BACK when trigger == SpecialSkillTrigger.DIE && skill.targetTowerCategory != TOWER_CATEGORY.DOOR:
                yield return "triggerTarget: what is sold would be paid twice";
                break;
            // Without a chance it reaches all monsters, whatever happens to the tower.
            case SpecialSkillTriggerTarget.DEBUFF when trigger == SpecialSkillTrigger.DAMAGED && skill.castProbability == -1 && skill.targetTowerId > 0: break;
            // The condition holds for both targets. A DEBUFF on DAMAGED with castProbability -1
            // and targetTowerId 5 has left through the case above; with castProbability 50 it ends
            // up here and is reported, since its trigger is not ATTACK_FINISHED.
            case SpecialSkillTriggerTarget.DEBUFF or SpecialSkillTriggerTarget.ADD_ABNORMAL when trigger != SpecialSkillTrigger.ATTACK_FINISHED || skill.targetTowerId < 1:
                yield return "trigger, targetTowerId: it needs ATTACK_FINISHED and the tower that hits";
                break;
            case SpecialSkillTriggerTarget.BUFF_ALL when skill.targetTowerId < 1:
                yield return "targetTowerId: which tower gives the buff?";
                break;
        }
    }

    /// <summary>
    /// This rests on the order of the enum: whatever stands from BUFF to BUFF_ALL has its
    /// triggerValue looked up in BUFF.
    /// </summary>
    static bool GivesBuff(SpecialSkillTriggerTarget target) => target is >= SpecialSkillTriggerTarget.BUFF and <= SpecialSkillTriggerTarget.BUFF_ALL;
}
