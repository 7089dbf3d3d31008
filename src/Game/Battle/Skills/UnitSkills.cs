/// What monsters do for themselves.
[MonsterSkill(SkillType.Madness, Toast = "ENEMY_MADNESS", Effect = GameEffectType.MADNESS)]
public sealed class MadnessSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill()
    {
        BuffUser();
        Play(unitObject);
        return Used();
    }
}

[MonsterSkill(SkillType.Heal, Toast = "ENEMY_HEAL", Effect = GameEffectType.HEAL)]
public sealed class HealSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill()
    {
        Battle.RecoverEvent(UserId, UserId, (long)(SkillData.effectValue / 100f * unitObject.MaxHP), GameEffectType.NONE);
        Play(unitObject);
        return Used();
    }
}

/// Comes hardened. While it is there, no other monster comes.
[MonsterSkill(SkillType.Hardness, Toast = "MULTI_ENEMY_RUN_BOSS_SPAWN")]
public sealed class SpawnSelfBuffSkill : UnitSkill
{
    public SpawnSelfBuffSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : base(owner, row, holder)
    {
        (activateTiming, passedTime) = (UnitState.Spawned, coolTime);
        unitObject.IgnoreBuff = true;
    }

    public override SkillUseResult ActivateSkill()
    {
        BuffUser();
        BattleEffectManager.Instance?.ShowEffect(GameEffectType.MADNESS, unitObject.Object.WorldPosition);
        return Used();
    }
}

/// Who is stunned hardens, once at a time.
[MonsterSkill(SkillType.MetalicSkin)]
public sealed class MetalicSkinSkill : UnitSkill
{
    public MetalicSkinSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : base(owner, row, holder) =>
        activateTiming = UnitState.AbnormalState;

    public override SkillUseResult ActivateSkill()
    {
        if (unitObject.abnormalStateHolder?.HasAbnormalState(AbnormalState.Stun) != true) return SkillUseResult.PROCESS_ERROR;
        if (Buffs.HasBuff(SkillData.buffId)) return SkillUseResult.NO_TARGET;
        BuffUser();
        BattleEffectManager.Instance?.ShowEffect(GameEffectType.MADNESS, unitObject.Object.WorldPosition, BuffDataManager.Instance.FindObject(SkillData.buffId).buffTime);
        return SkillUseResult.SUCCESS;
    }
}

[MonsterSkill(SkillType.Steal, Toast = "ENEMY_STEAL", RunnersToast = "ENEMY_STEAL02")]
public sealed class StealSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill()
    {
        if (Target is not { } target) return SkillUseResult.NO_TARGET;
        Battle.StealGoldEvent(UserId, target.GetObjectID(), SkillData.effectValue / 100f);
        return Used();
    }
}

/// Hides its loot while it sleeps: nobody gets anything for it.
[MonsterSkill(SkillType.EmptyMoney)]
public sealed class EmptyPocketMoneySkill : UnitSkill
{
    public EmptyPocketMoneySkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : base(owner, row, holder) => activateTiming = UnitState.Sleep;

    public override SkillUseResult ActivateSkill()
    {
        // In a room the others pay from what they know.
        if ((unitObject.pocketGold, unitObject.pocketEnergy) != (0, 0)) Battle.Seat.Announce(SkillType, UserId, UserId);
        (unitObject.pocketGold, unitObject.pocketEnergy) = (0, 0);
        Log.Info("Empty Pocket Money");
        return SkillUseResult.SUCCESS;
    }
}
