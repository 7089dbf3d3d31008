/// A skill that a side's card grants, on a button of the battle.
public abstract class InGameSkill : Skill
{
    protected InGameSkillHolder? playerSkillHolder;
    protected int usedCount, additionalCount;

    /// The button should count anew.
    public bool updateUseCountUI { get; set; } = true;

    /// Seconds by which it may come early: on the way from another machine two uses may come closer together than they were.
    public float Leeway { get; set; }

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

    /// None where there is nothing to say.
    public string? GetToastMessage(SkillUseResult result) => result switch
    {
        SkillUseResult.SUCCESS => TextOf(SkillData.succesComment),
        SkillUseResult.NO_TARGET => TextOf(SkillData.noTargetComment),
        SkillUseResult.PROCESS_ERROR => TextOf(SkillData.processErrorComment),
        SkillUseResult.NO_MORE_USE => TextOf("COM174"),
        _ => null
    };

    public void AddAdditionalCount(int count) => additionalCount += count;

    /// What it came early it is late the next time: over a night nobody uses it more often than he may.
    public void ResetPassedTime() => (passedTime, updateUseCountUI) = (Math.Min(0, passedTime - coolTime), true);

    public void UpUseCount() => usedCount++;

    protected BattlePlayer Side => playerSkillHolder!.GetPlayer()!;

    /// Whether it has uses left, and is ready.
    protected SkillUseResult Check() =>
        RemainUsableCount == 0 ? SkillUseResult.NO_MORE_USE : IsDue ? SkillUseResult.SUCCESS : SkillUseResult.COOL_TIME;

    protected bool IsDue => coolTime - passedTime <= Leeway;

    bool IsSpent => UsableTotalCount > 0 && usedCount >= UsableTotalCount;

    static string? TextOf(string key) => key.GetML() is var text and not ("" or "N/A") ? text : null;
}
