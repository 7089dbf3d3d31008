/// Damage and death of a unit, and the states that befall it.
public partial class UnitObject
{
    /// Always draws once, for whether the target avoids it.
    public override DamageSet GetDamageSet(int targetId, BuffHolder? buffHolder)
    {
        var (side, id) = (battle!, GetObjectID());
        var target = side.FindObject(targetId);
        float evasion = 0, defence = 0, resistance = 0;
        if (target != null)
        {
            var stats = target.objectStats;
            (evasion, defence) = (StatOf(target, BuffType.AVD, stats.avd), StatOf(target, BuffType.DEF, stats.def));
            resistance = StatOf(target, BuffType.REG_CRIRATE, stats.registCrirate);
        }
        var own = objectStats;
        long attack = buffHolder?.AdjustBuff_Long(id, BuffType.ATK, own.atk, false) ?? own.atk;
        float accuracy = Own(BuffType.ACC, own.acc);
        bool avoided = side.randomGenerator.GetRandomPercentage() > BuffHolder.GetAccrancy(accuracy, evasion);
        return new(id, targetId, ownedPlayerID, BuffHolder.GetFinalDamage(attack, defence), accuracy,
            BuffHolder.GetFinalCriRate(Own(BuffType.CRIRATE, own.crirate), resistance), Own(BuffType.CRIDMG, own.cridmg), avoided, true);

        float Own(BuffType type, float basic) => buffHolder?.AdjustBuff(id, type, basic, false) ?? basic;
    }

    public override void ReduceHP(int attackerId, long value)
    {
        if (NowHP <= 0 || IsProtected()) return;
        base.ReduceHP(attackerId, value);
        lastAttackedId = attackerId;
        if (NowHP > 0) GetAnimationController()?.Hit();
        else battle!.DieEvent(GetObjectID());
    }

    /// Resting teaches, too.
    public override void RecoverHP(int recoverId, long value)
    {
        base.RecoverHP(recoverId, value);
        if (levelTemplate != null) AddExperience(levelTemplate.gainExpRecover);
    }

    public override void UpdateHPBar(float hpRate) => unitData?.hpBar?.SetHPBar(hpRate);

    /// The victory shows how the last monster dies.
    public override void Die()
    {
        if (dieProcessDone) return;
        dieProcessDone = true;
        if (unitAI?.unitState == UnitState.Die) return;
        unitAI?.SetUnitDie();
        if (ownedPlayerID == battle!.enemyPlayerID && battle.IsLastBossDie())
        {
            LightOnOff(true);
            GetAnimationController()?.Idle();
            DestoryDone();
        }
        else SetAnimationState(UnitState.Die, DestoryDone);
        unitData?.PlayUnitSFX(CHARACTER_SFX.DEAD, Object.WorldPosition);
    }

    /// Its last clip is over: it leaves a second later.
    public void DestoryDone() => battle?.RemoveUnitEvent(GetObjectID(), 1);

    /// Shows it whether or not the state took hold. Who is dying would stand up again.
    public override void AddAbnormalState(AbnormalStateData data)
    {
        if (!IsAlive()) return;
        base.AddAbnormalState(data);
        if (data.abnormalState is not (AbnormalState.Stun or AbnormalState.Bind or AbnormalState.Freeze or AbnormalState.Sticky)) return;
        ShowState(data);
        GetAnimationController()?.Idle();
        if ((data.abnormalState & AbnormalState.PLAY_ABNORMAL_SOUND) != 0) unitData?.PlayUnitSFX(CHARACTER_SFX.ABNORMAL, Object.WorldPosition);
        if (ownedPlayerID == battle!.enemyPlayerID && battle.Seat.Decides)
            unitAI?.UnitSkillHolder?.ActivateSkill(UnitState.AbnormalState, null);
    }

    /// Only whose character is gone loses what protected the rest.
    bool IsProtected() => abnormalStateHolder?.HasAbnormalState(AbnormalState.Protect) == true
        && (battle!.IsBot(ownedPlayerID) || battle.GetPlayer(ownedPlayerID)?.mainPlayerObject != null);

    float StatOf(BattleObject target, BuffType type, float basic)
    {
        var side = battle!.GetPlayer(target.ownedPlayerID)!;
        return target is TowerObject tower ? side.towerManager.towerBuffHolder.AdjustBuff(tower.towerTemplate, type, basic, -1)
            : side.unitManager.unitBuffHolder.AdjustBuff(target.GetObjectID(), type, basic, false);
    }

    void ShowState(AbnormalStateData data)
    {
        // Its head is mirrored, not its place in the tile.
        var mirrored = unitData is { isFlip: true } looks ? abnormalEffectLocation with { X = abnormalEffectLocation.X - 2 * looks.abnormalEffectLocation.X } : abnormalEffectLocation;
        var (type, place) = data.abnormalState switch
        {
            AbnormalState.Stun => (GameEffectType.STUN, mirrored),
            AbnormalState.Bind => (GameEffectType.BIND_S + unitSize, hitLocation),
            AbnormalState.Freeze => (GameEffectType.FREEZE_S + unitSize, default),
            _ => (GameEffectType.SLOW, hitLocation)
        };
        var effect = BattleEffectManager.Instance?.ShowEffect(type, Object.WorldPosition + place, data.tickCount);
        effect?.SetLinkObject(battle!, GetObjectID());
        if (type == GameEffectType.SLOW) effect?.Object.MoveUnder(Object, keepWorldPlace: true);
    }
}
