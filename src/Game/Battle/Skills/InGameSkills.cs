/// Mends the side's doors, as often as one likes.
public sealed class RepairSkill(InGameSkillHolder holder, ActiveSkillData skillData) : InGameSkill(holder, skillData)
{
    public override SkillUseResult ActivateSkill() =>
        !IsDue ? SkillUseResult.COOL_TIME : Side.linkedDoorObject.Count == 0 ? SkillUseResult.NO_TARGET : SkillUseResult.SUCCESS;
}

/// Protects the side's doors, and makes them better.
public sealed class SalvationSkill(InGameSkillHolder holder, ActiveSkillData skillData) : InGameSkill(holder, skillData)
{
    public override SkillUseResult ActivateSkill() =>
        Check() is var result and not SkillUseResult.SUCCESS ? result
        : Side.linkedDoorObject.Count == 0 ? SkillUseResult.NO_TARGET : SkillUseResult.SUCCESS;
}

/// Needs monsters.
public abstract class AgainstMonstersSkill(InGameSkillHolder holder, ActiveSkillData skillData) : InGameSkill(holder, skillData)
{
    public override SkillUseResult ActivateSkill() =>
        Check() is var result and not SkillUseResult.SUCCESS ? result
        : battle!.Enemy!.unitManager.battleObjects.Count == 0 ? SkillUseResult.NO_TARGET : SkillUseResult.SUCCESS;
}

/// Puts every monster to sleep, and makes the side's towers stronger.
public sealed class ImpulseSkill(InGameSkillHolder holder, ActiveSkillData skillData) : AgainstMonstersSkill(holder, skillData);

/// Hurts every monster, and earns energy from them.
public sealed class ImpactSkill(InGameSkillHolder holder, ActiveSkillData skillData) : AgainstMonstersSkill(holder, skillData);

/// Makes the side's pharmacies better.
public sealed class InnovationSkill_Pharmacy(InGameSkillHolder holder, ActiveSkillData skillData) : InGameSkill(holder, skillData)
{
    public override SkillUseResult ActivateSkill()
    {
        if (Check() is var result and not SkillUseResult.SUCCESS) return result;
        var pharmacies = Side.towerManager.GetSameCategoryTowers(TOWER_CATEGORY.PHARMACY, true);
        return pharmacies.Exists(tower => tower.towerTemplate.nextTowerId != -1) ? SkillUseResult.SUCCESS : SkillUseResult.NO_TARGET;
    }
}
