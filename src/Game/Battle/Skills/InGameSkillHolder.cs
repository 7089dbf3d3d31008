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

    /// In a room everybody counts the use, and the master alone lets it hit.
    public SkillUseResult ActivateSkill(ActiveSkillData skillData, bool isMasterClient)
    {
        if (GetSkill(skillData) is not { } skill || player?.linkedBattle is not { } battle) return SkillUseResult.PROCESS_ERROR;
        var result = skill.ActivateSkill();
        if (result != SkillUseResult.SUCCESS) return result;
        Use(battle, skill, isMasterClient);
        if (battle.Record.Log != null) battle.Record.Tell($"patient {skill.playerSkillType}");
        skill.UpUseCount();
        skill.ResetPassedTime();
        return result;
    }

    void Use(Battle battle, InGameSkill skill, bool isMasterClient)
    {
        int side = player!.playerID;
        switch (skill.playerSkillType)
        {
            case InGameSkillType.Repair when isMasterClient: Repair(battle, skill); break;
            case InGameSkillType.Salvation: battle.UseSalvationSkill(side, skill.EffectTick, isMasterClient); break;
            case InGameSkillType.Impulse: battle.UseImpulseSkill(side, Monsters(battle), skill.EffectBuffIds, skill.EffectTick, isMasterClient); break;
            case InGameSkillType.Impact: battle.UseImpactSkill(side, skill.EffectValue, skill.SubEffectValue, Monsters(battle), isMasterClient); break;
            case InGameSkillType.Innovation_Pharmacy: battle.UseInnovationSkill(TOWER_CATEGORY.PHARMACY, side, isMasterClient); break;
        }
    }

    void Repair(Battle battle, InGameSkill skill)
    {
        foreach (var door in player!.linkedDoorObject)
        {
            if (!door.Exists || !door.IsAlive()) continue;
            int id = door.GetObjectID();
            battle.AddAbnormalState(AbnormalState.Healing, id, id, skill.EffectTick, false, skill.EffectValue * door.MaxHP, false);
        }
    }

    static List<BattleObject> Monsters(Battle battle) => [.. battle.Enemy!.unitManager.battleObjects.Values];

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
