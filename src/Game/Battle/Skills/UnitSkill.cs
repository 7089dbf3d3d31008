/// A monster's skill. It fires by itself, in the states that it names.
public abstract class UnitSkill : Skill
{
    protected readonly UnitSkillHolder unitSkillHolder;

    public UnitState activateTiming { get; protected init; } = UnitState.Action;

    /// Whether the monster still hits after it.
    public bool canAttackAfterUseSkill { get; protected set; } = true;

    public EnemyActiveSkillData SkillData { get; }

    protected UnitSkill(Battle battle, EnemyActiveSkillData skillData, UnitSkillHolder holder)
    {
        (this.battle, SkillData, unitSkillHolder) = (battle, skillData, holder);
        coolTime = skillData.coolTime;
    }

    public SkillType SkillType => SkillData.skillType;
    public SkillType skilType => SkillData.skillType;
    public UnitObject unitObject => unitSkillHolder.GetOwner()!;

    public override void OnUpdate(float time)
    {
        if (passedTime < coolTime) passedTime += time;
    }

    public override SkillUseResult ActivateSkill() => SkillUseResult.SUCCESS;

    public override void ShowToastMessage(SkillUseResult result)
    {
        if (result == SkillUseResult.SUCCESS) battle?.InvokeToastMessage(ToastMessageType.WARNING_RED, GetToastMessage(SkillType, unitObject.unitTemplate.enemyAiType));
    }

    public static string GetToastMessage(SkillType skillType, EnemyAIType enemyAiType) => throw Todo.Battle(nameof(GetToastMessage));

    public static bool IsActionSkill(SkillType skillType) => skillType < SkillType.Max_ActionSkill;

    public static void EffectPlay(SkillType skillType, Vector3 targetPosition, Vector3 userPosition, float time) => throw Todo.Battle(nameof(EffectPlay));
}
