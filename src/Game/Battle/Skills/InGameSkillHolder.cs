/// A side's skills, and what they do.
public sealed class InGameSkillHolder(BattlePlayer player) : IUpdateableObject
{
    BattlePlayer? player = player;

    public List<InGameSkill> InGameSkills { get; } = [];

    public void OnUpdate(float time)
    {
        foreach (var skill in InGameSkills) skill.OnUpdate(time);
    }

    public void Dispose()
    {
        if (InGameSkills.Count == 0) return;
        foreach (var skill in InGameSkills) skill.Dispose();
        player = null;
    }

    public BattlePlayer? GetPlayer() => player;

    public List<TowerObject>? GetDoorObject() => player?.linkedDoorObject;

    public void SetPlayerSkill(List<ActiveSkillData>? skillDatas)
    {
        foreach (var skillData in skillDatas ?? []) InsertPlayerSkill(skillData);
    }

    /// The same row again means more uses.
    public void InsertPlayerSkill(ActiveSkillData skillData)
    {
        if (InGameSkills.Find(skill => skill.SkillData == skillData) is { } known) known.AddAdditionalCount(skillData.useCount);
        else if (Make(skillData) is { } made) InGameSkills.Add(made);
    }

    public InGameSkill? GetSkill(ActiveSkillData skillData) => InGameSkills.Find(skill => skill.SkillData.id == skillData.id);

    public SkillUseResult ActivateSkill(ActiveSkillData skillData, bool isMasterClient) => throw Todo.Battle(nameof(ActivateSkill));

    InGameSkill? Make(ActiveSkillData row) => row.skillType switch
    {
        InGameSkillType.Repair => new RepairSkill(this, row),
        InGameSkillType.Salvation => new SalvationSkill(this, row),
        InGameSkillType.Impulse => new ImpulseSkill(this, row),
        InGameSkillType.Impact => new ImpactSkill(this, row),
        InGameSkillType.Innovation_Pharmacy => new InnovationSkill_Pharmacy(this, row),
        _ => null
    };
}
