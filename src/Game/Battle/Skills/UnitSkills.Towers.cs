/// What monsters do to towers. The draws are part of a seeded battle.
[MonsterSkill(SkillType.ColdWave, Toast = "ENEMY_COLDWAVE", Effect = GameEffectType.COLD_WAVE)]
public sealed class ColdwaveSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill()
    {
        var board = Battle.battleMap!;
        var result = SkillUseResult.NO_TARGET;
        foreach (int tile in board.GetRadiusTiles(unitObject.Location, SkillData.effectRange))
        {
            if (PreyOn(board.GetMapNode<GameMapNode>(tile)) is not { } tower) continue;
            Battle.AddAbnormalState(AbnormalState.Stun, UserId, tower.GetObjectID(), SkillData.effectValue, true, 0, false);
            result = SkillUseResult.SUCCESS;
        }
        if (result != SkillUseResult.SUCCESS) return result;
        Play(unitObject);
        return Used();
    }
}

/// Stuns some towers of the target's side.
[MonsterSkill(SkillType.Screaming, Toast = "ENEMY_NURSE_SCREAMING", Effect = GameEffectType.SCREAM)]
public sealed class ScreamingSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill()
    {
        if (Target is not { } target) return SkillUseResult.NO_TARGET;
        var (towers, chance) = (TowersOf(target, withSamples: true), Battle.randomGenerator);
        int count = chance.GetRandom(1, SkillData.targetCount + 1);
        if (towers.Count == 0) return SkillUseResult.NO_TARGET;
        for (; count > 0 && towers.Count > 0; count--)
            Battle.AddAbnormalState(AbnormalState.Stun, UserId, Draw(towers, chance).GetObjectID(), SkillData.effectValue, true, 0, false);
        Play(unitObject);
        return Used();
    }
}

/// A heavy blow, in place of an ordinary one.
[MonsterSkill(SkillType.Smite, Toast = "ENEMY_GUARD_SMITE", Effect = GameEffectType.SMITE, IsAtTarget = true)]
public sealed class SmiteSkill : UnitSkill
{
    public SmiteSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : base(owner, row, holder) => canAttackAfterUseSkill = false;

    public override SkillUseResult ActivateSkill()
    {
        canAttackAfterUseSkill = !(Target is TowerObject prey && Suits(prey));
        if (canAttackAfterUseSkill) return SkillUseResult.NO_TARGET;
        var target = Target!;
        var damage = unitObject.GetDamageSet(target.GetObjectID(), Buffs);
        damage.FixDamage((long)(SkillData.effectValue / 100f * damage.basicDamage));
        var option = DamageEvent.GetOption(damage.isCritical(Battle.randomGenerator), damage.avoidDmg, true, false);
        float delay = unitObject.enemyUnitAI is { } ai ? 1 / ai.GetActionDelay(ai.GetDelaySec()) : 0;
        Battle.DamageEvent(damage, delay, option, false);
        BattleEffectManager.Instance?.ReserveEffect(GameEffectType.SMITE, target.Object.WorldPosition, delay, 1);
        return Used();
    }
}

/// Takes towers away, unless one keeps it off.
[MonsterSkill(SkillType.Surgery, Toast = "ENEMY_DOCTOR_SURGERY", Effect = GameEffectType.SURGERY, IsAtTarget = true)]
public sealed class SurgerySkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    public override SkillUseResult ActivateSkill()
    {
        if (Target is not { } target) return SkillUseResult.NO_TARGET;
        if (IsKeptOff(Battle.GetPlayer(target.ownedPlayerID)!))
        {
            Used();
            return SkillUseResult.IMMUNED;
        }
        var towers = TowersOf(target, withSamples: false);
        if (towers.Count == 0) return SkillUseResult.NO_TARGET;
        for (int left = SkillData.targetCount; left > 0 && towers.Count > 0; left--)
        {
            var tower = Draw(towers, Battle.randomGenerator);
            Battle.DestroyTowerBySkill(tower.GetObjectID(), 0);
            Play(tower);
        }
        return Used();
    }

    bool IsKeptOff(BattlePlayer side)
    {
        if (!side.towerManager.specialTowerDic.TryGetValue(SpecialTowerType.DoctorSkillImmune, out var guards)) return false;
        foreach (var guard in guards)
        {
            if (guard.towerAI?.EnemyUnitUseSkill(unitObject) != true) continue;
            Battle.ImmunedSkillEvent(SkillType, UserId, guard.GetObjectID(), (guard.towerAI as ImmuneTowerAI)?.EffectValue ?? 0);
            return true;
        }
        return false;
    }
}

/// Weakens one tower in the target's room.
[MonsterSkill(SkillType.MindBlowing, Toast = "ENEMY_MINDBLOWING")]
public sealed class MindBlowingSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    readonly RandomGenerator randomGenerator = new(holder.GetOwner()!.GetObjectID());

    public override SkillUseResult ActivateSkill()
    {
        if (Target is not { } target || Battle.GetPlayer(target.ownedPlayerID)!.OwnedTiles is not { } tiles) return SkillUseResult.NO_TARGET;
        var towers = new List<TowerObject>();
        foreach (var tile in tiles.Values)
            if (PreyOn(tile) is { } tower) towers.Add(tower);
        if (towers.Count == 0) return SkillUseResult.NO_TARGET;
        Battle.AddBuffToTower(SkillData.buffId, UserId, Draw(towers, randomGenerator).GetObjectID(), GameEffectType.MIND_BLOWING);
        return Used();
    }
}

/// What hacked towers shoot heals.
[MonsterSkill(SkillType.Hacking, Toast = "ENEMY_HACKING", Effect = GameEffectType.HACKING, IsAtTarget = true)]
public sealed class HackingSkill(Battle owner, EnemyActiveSkillData row, UnitSkillHolder holder) : UnitSkill(owner, row, holder)
{
    readonly RandomGenerator randomGenerator = new(holder.GetOwner()!.GetObjectID());

    public override SkillUseResult ActivateSkill()
    {
        if (Target is not { } target) return SkillUseResult.NO_TARGET;
        var towers = TowersOf(target, withSamples: false);
        if (towers.Count == 0) return SkillUseResult.NO_TARGET;
        for (int left = SkillData.targetCount; left > 0 && towers.Count > 0; left--)
        {
            // The last one takes no draw.
            int drawn = towers.Count > 1 ? randomGenerator.GetRandom(0, towers.Count) : 0;
            var tower = towers[drawn];
            towers.RemoveAt(drawn);
            if (tower.abnormalStateHolder?.HasAbnormalState(AbnormalState.Hacked) == true) continue;
            Battle.AddAbnormalState(AbnormalState.Hacked, UserId, tower.GetObjectID(), SkillData.effectValue, false, 0, true);
            BattleEffectManager.Instance?.ShowEffect(GameEffectType.HACKING, tower.Object.WorldPosition, SkillData.effectValue);
        }
        return Used();
    }
}
