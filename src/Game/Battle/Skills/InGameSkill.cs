/// A skill that a side's card grants, on a button of the battle.
public abstract class InGameSkill : Skill
{
    protected InGameSkillHolder? playerSkillHolder;
    protected int usedCount, additionalCount;

    /// The button should count anew.
    public bool updateUseCountUI { get; set; } = true;

    public ActiveSkillData SkillData { get; }

    protected InGameSkill(InGameSkillHolder holder, ActiveSkillData skillData)
    {
        (playerSkillHolder, SkillData, battle) = (holder, skillData, holder.GetPlayer()!.linkedBattle);
        coolTime = passedTime = skillData.coolTime;
    }

    public InGameSkillType playerSkillType => SkillData.skillType;
    public List<int> EffectBuffIds => SkillData.effectBuffIds;
    public float EffectValue => SkillData.effectValue;
    public float SubEffectValue => SkillData.subEffectValue;
    public int EffectTick => SkillData.effectTick;
    public int UsableTotalCount => SkillData.useCount + additionalCount;
    public int RemainUsableCount => UsableTotalCount - usedCount;

    public override void OnUpdate(float time)
    {
        if (passedTime < coolTime) passedTime += time;
    }

    public override float RemainTimeRate() => IsSpent ? 1 : base.RemainTimeRate();

    /// -1: it cannot be used again.
    public override int RemainTimeSec() => IsSpent ? -1 : base.RemainTimeSec();

    public override void Dispose()
    {
        base.Dispose();
        playerSkillHolder = null;
    }

    public override SkillUseResult ActivateSkill() => SkillUseResult.SUCCESS;

    public override void ShowToastMessage(SkillUseResult result)
    {
        if (GetToastMessage(result) is { } text) battle?.InvokeToastMessage(ToastMessageType.INFO, text);
    }

    public string? GetToastMessage(SkillUseResult result) => throw Todo.Battle(nameof(GetToastMessage));

    public void AddAdditionalCount(int count) => additionalCount += count;

    public void ResetPassedTime() => (passedTime, updateUseCountUI) = (0, true);

    public void UpUseCount() => usedCount++;

    bool IsSpent => UsableTotalCount > 0 && usedCount >= UsableTotalCount;
}

public sealed class RepairSkill(InGameSkillHolder holder, ActiveSkillData skillData) : InGameSkill(holder, skillData)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(RepairSkill));
}

public sealed class SalvationSkill(InGameSkillHolder holder, ActiveSkillData skillData) : InGameSkill(holder, skillData)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(SalvationSkill));
}

public sealed class ImpulseSkill(InGameSkillHolder holder, ActiveSkillData skillData) : InGameSkill(holder, skillData)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(ImpulseSkill));
}

public sealed class ImpactSkill(InGameSkillHolder holder, ActiveSkillData skillData) : InGameSkill(holder, skillData)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(ImpactSkill));
}

public sealed class InnovationSkill_Pharmacy(InGameSkillHolder holder, ActiveSkillData skillData) : InGameSkill(holder, skillData)
{
    public override SkillUseResult ActivateSkill() => throw Todo.Battle(nameof(InnovationSkill_Pharmacy));
}
