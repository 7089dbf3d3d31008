/// Damage, states and the end of a tower.
public partial class TowerObject
{
    public override void AddAbnormalState(AbnormalStateData data)
    {
        base.AddAbnormalState(data);
        var effect = data.abnormalState switch
        {
            AbnormalState.Stun => GameEffectType.STUN,
            AbnormalState.Bind => GameEffectType.BIND_S,
            AbnormalState.Freeze => GameEffectType.FREEZE_S,
            _ => GameEffectType.NONE
        };
        if (effect != GameEffectType.NONE)
            BattleEffectManager.Instance?.ShowEffect(effect, Object.WorldPosition + abnormalEffectLocation, data.tickCount)?.SetLinkObject(battle!, GetObjectID());
    }

    /// What one shot does to a target, and whether the target avoids it.
    public override DamageSet GetDamageSet(int targetId, BuffHolder? buffHolder)
    {
        var buffs = buffHolder ?? Buffs;
        int id = GetObjectID();
        long damage = buffs.AdjustBuff_Long(towerTemplate, BuffType.ATK, objectStats.atk, id);
        float critical = buffs.AdjustBuff(towerTemplate, BuffType.CRIRATE, objectStats.crirate, -1);
        float criticalDamage = buffs.AdjustBuff(towerTemplate, BuffType.CRIDMG, objectStats.cridmg, -1);
        float accuracy = buffs.AdjustBuff(towerTemplate, BuffType.ACC, objectStats.acc, id);
        bool avoids = false;
        if (battle!.FindObject(targetId) is { } target)
        {
            var defence = battle.GetPlayer(target.ownedPlayerID)!.unitManager.unitBuffHolder;
            float avoidance = defence.AdjustBuff(targetId, BuffType.AVD, target.objectStats.avd, false);
            damage = BuffHolder.GetFinalDamage(damage, defence.AdjustBuff(targetId, BuffType.DEF, target.objectStats.def, false));
            critical = BuffHolder.GetFinalCriRate(critical, defence.AdjustBuff(targetId, BuffType.REG_CRIRATE, target.objectStats.registCrirate, false));
            avoids = battle.randomGenerator.GetRandomPercentage() > BuffHolder.GetAccrancy(accuracy, avoidance);
        }
        return new(id, targetId, ownedPlayerID, damage, accuracy, critical, criticalDamage, avoids, true);
    }

    /// A negative value heals.
    public override void ReduceHP(int attackerId, long value)
    {
        if (towerTemplate.towerType == TOWER_CATEGORY.SPAWNER || !IsAlive() || IsProtected()) return;
        base.ReduceHP(attackerId, value);
        SetAddonIcons(addonSystem!.GetAllActivatedTypesForIcons());
        if (towerState == TowerState.Destroy) return;
        if (NowHP <= 0)
        {
            battle!.DieEvent(GetObjectID());
            return;
        }
        if (value <= 0) return;
        animator?.Hit();
        // Two more hits like this one, and the door is gone.
        if (towerTemplate.towerType == TOWER_CATEGORY.DOOR && ownedPlayerID == battle!.MainPlayerID && NowHP - 3f * value <= 0) battle.AlertEffectPlay(AlertType.BASIC);
    }

    public override void Die() => battle?.Seat.Break(this);

    /// Once. A bed shows how.
    public void BreakDown()
    {
        if (dieProcessDone) return;
        base.Die();
        if (towerTemplate.towerType == TOWER_CATEGORY.BED && animator != null) animator.Die(DestoryDone);
        else DestoryDone();
    }

    /// It leaves a second later.
    public void DestoryDone()
    {
        towerState = TowerState.Destroy;
        battle!.RemoveTowerEvent(GetObjectID(), 1);
    }

    /// As long as its patient lives.
    bool IsProtected() => abnormalStateHolder?.HasAbnormalState(AbnormalState.Protect) == true && battle!.GetPlayer(ownedPlayerID)?.mainPlayerObject != null;
}
