public sealed class BulletFireEvent(Battle owner, BulletData bulletData, float delay) : TQBattleEvent(owner, delay)
{
    /// A shot whose target is gone is not fired.
    public override void Excute()
    {
        var damage = bulletData.damageSet;
        if (battle.FindObject(damage.targetId) == null) return;
        battle.MakeBulletObject(bulletData);
        if (battle.GetPlayer(damage.attackerOwnerId) is { } side && side.towerManager.FindObject(damage.attackerId) is { } tower) side.WhenMakeBullet(tower);
    }
}

/// A shot arrives. Sleeping monsters are not hit, and what hacked towers shoot heals.
public sealed class BulletHitEvent(Battle owner, BulletData bulletData, int bulletObjectId, bool isCritical) : TQBattleEvent(owner, bulletObjectId, bulletObjectId, 0)
{
    DamageSet Damage => bulletData.damageSet;

    public override void Excute()
    {
        if (battle.FindObject(Damage.targetId) is { } target && !(target is UnitObject { enemyUnitAI.unitState: UnitState.Sleep }))
        {
            if (battle.FindObject(Damage.attackerId)?.abnormalStateHolder?.HasAbnormalState(AbnormalState.Hacked) == true) Heal(target);
            else Hit(target);
        }
        battle.RemoveBulletObject(eventReciever, isCritical);
    }

    void Hit(BattleObject target)
    {
        if (bulletData.cardData is { } card)
        {
            if (card.moduleEffectType > ModuleEffectType.SNIPER) return;
            if (card.moduleEffectType == ModuleEffectType.SPLASH)
            {
                var others = Damage;
                others.FixDamage((long)(card.moduleEffectValue * Damage.basicDamage));
                battle.DamagesEvent(Damage, others, Beside(target, card), isCritical, 0, false);
                return;
            }
            if (card.moduleEffectType == ModuleEffectType.STUN_GUN && card.moduleEffectProb >= battle.randomGenerator.GetRandomPercentage())
                battle.AddAbnormalState(AbnormalState.Stun, Damage.attackerId, Damage.targetId, card.moduleEffectTick, true, 0, false);
        }
        battle.DamageEvent(Damage, 0, global::DamageEvent.GetOption(isCritical, Damage.avoidDmg, Damage.adjustDef, false), true);
    }

    void Heal(BattleObject target)
    {
        float rate = TQRootV2.Instance.constManager.GetFloat("HACKED_RECOVER_RATE", 0) / 100;
        long amount = (long)(rate * Damage.basicDamage);
        if (bulletData.cardData is { } card)
        {
            if (card.moduleEffectType is ModuleEffectType.NONE or > ModuleEffectType.SNIPER) return;
            if (card.moduleEffectType == ModuleEffectType.SPLASH)
            {
                battle.RecoversEvent(Damage.attackerId, Beside(target, card), amount, GameEffectType.HACKED_EFFECT);
                amount = (long)(rate * (long)(card.moduleEffectValue * Damage.basicDamage));
            }
        }
        battle.RecoverEvent(Damage.attackerId, Damage.targetId, amount, GameEffectType.HACKED_EFFECT);
    }

    /// Others on the target's tile.
    List<BattleObject> Beside(BattleObject target, SkillCardLevelData card) =>
        [.. battle.GetPlayer(target.ownedPlayerID)!.unitManager.GetSameTileUnits(target.Location, [target.GetObjectID()], card.moduleEffectTargetNum)];
}

public sealed class RemoveBulletForcedEvent(Battle owner, int bulletObjectId, float delay) : TQBattleEvent(owner, 0, bulletObjectId, delay)
{
    public override void Excute() => battle.RemoveBulletObject(eventReciever, false);
}
