/// The skills of one monster.
public sealed class UnitSkillHolder : IUpdateableObject
{
    UnitObject? owner;

    /// Whom it was last aimed at.
    BattleObject? targetObject;

    /// In the order of the rows.
    public List<UnitSkill> installedSkills { get; } = [];

    public UnitSkillHolder(Battle battle, UnitObject unit, List<EnemyActiveSkillData> skillDatas)
    {
        owner = unit;
        foreach (var row in skillDatas)
            if (MonsterSkillAttribute.Make(battle, row, this) is { } skill) installedSkills.Add(skill);
    }

    /// Who is silenced does not even get ready.
    public void OnUpdate(float time)
    {
        if (owner?.abnormalStateHolder?.HasAbnormalState(AbnormalState.Slience) == true) return;
        foreach (var skill in installedSkills) skill.OnUpdate(time);
    }

    /// The first one that is ready for the state. Returns whether the monster may hit after it.
    public bool ActivateSkill(UnitState unitState, BattleObject? target)
    {
        if (Ready(unitState) is not { } skill) return unitState == UnitState.Action;
        if (target != null) targetObject = target;
        if (skill.ActivateSkill() == SkillUseResult.SUCCESS) Report(skill, target);
        if (owner?.battle?.Record is { Log: not null } record) record.Tell($"monster {skill.SkillType}");
        return skill.canAttackAfterUseSkill;
    }

    public void ActiveSkill(SkillType skillType) => installedSkills.Find(skill => skill.SkillType == skillType)?.ActivateSkill();

    public void Dispose()
    {
        foreach (var skill in installedSkills) skill.Dispose();
        (owner, targetObject) = (null, null);
    }

    public UnitObject? GetOwner() => owner;

    public BattleObject? GetTarget() => targetObject;

    UnitSkill? Ready(UnitState unitState)
    {
        foreach (var skill in installedSkills)
            if ((skill.activateTiming & unitState) != 0 && skill.CanUseSkill()) return skill;
        return null;
    }

    /// The target's side may answer. In a room the others follow who jumped.
    void Report(UnitSkill skill, BattleObject? target)
    {
        var (battle, user) = (owner!.battle!, owner.GetObjectID());
        if (UnitSkill.IsActionSkill(skill.SkillType))
        {
            skill.ShowToastMessage(SkillUseResult.SUCCESS);
            if (target != null) battle.UseUnitSkillProcess(skill.SkillType, target.GetObjectID(), user);
        }
        else if (skill is BlinkSkill blink) battle.Seat.Announce(SkillType.Blink, user, blink.BlinkEndNodeIndex);
    }
}
