/// Bullets fly on every machine, and hit on the master's.
public sealed partial class MultiplayBattle
{
    /// As it lies in the pool; the room fires it.
    public override BulletObject MakeBulletObject(BulletData bulletData)
    {
        var made = bulletObjectPool!.Pop();
        made.WorldPosition = bulletData.fireLocation;
        return made.Get<BulletObject>();
    }

    public override void RemoveAllBulletObject()
    {
        foreach (var (id, bullet) in bulletManager.battleObjects.ToArray())
        {
            bulletManager.RemoveObject(id, true);
            if (bullet.Exists) bulletObjectPool!.Push(bullet.Object);
        }
    }

    public override void HitBulletEvent(BulletData bulletData, int bulletObjectId, bool isCritical)
    {
        var damage = bulletData.damageSet;
        var attacker = FindObject(damage.attackerId);
        if (FindObject(damage.targetId) is { } target && target is not UnitObject { enemyUnitAI.unitState: UnitState.Sleep })
        {
            if (!IsMaster) (attacker as TowerObject)?.SetAnimation(UnitState.Wait, -1);
            else if (attacker?.abnormalStateHolder?.HasAbnormalState(AbnormalState.Hacked) == true) Heal(bulletData, target);
            else Hit(bulletData, target, isCritical);
        }
        RemoveBulletObject(bulletObjectId, isCritical);
    }

    void Hit(BulletData bulletData, BattleObject target, bool isCritical)
    {
        var (damage, card) = (bulletData.damageSet, bulletData.cardData);
        if (card?.moduleEffectType > ModuleEffectType.SNIPER) return;
        Raise(ref damage, target);
        if (card?.moduleEffectType == ModuleEffectType.SPLASH)
        {
            DamagesEvent(damage, Splash(bulletData.damageSet, card), Beside(target, card), isCritical, 0, false);
            return;
        }
        if (card?.moduleEffectType == ModuleEffectType.STUN_GUN) TryStun(damage, card);
        var option = (isCritical ? DamageOption.Critical : 0) | (damage.avoidDmg ? DamageOption.Avoid : 0) | (damage.adjustDef ? DamageOption.AdjustDef : 0);
        Handler.DamageTargetRPC(damage.attackerId, damage.targetId, damage.attackerOwnerId, GetCriticalDamage(isCritical, damage), option);
    }

    /// What a hacked tower shoots does good.
    void Heal(BulletData bulletData, BattleObject target)
    {
        var (damage, card) = (bulletData.damageSet, bulletData.cardData);
        if (card?.moduleEffectType > ModuleEffectType.SNIPER) return;
        float rate = card == null ? 1 : Constants.GetInt("HACKED_RECOVER_RATE", 0) / 100f;
        if (card?.moduleEffectType == ModuleEffectType.STUN_GUN) TryStun(damage, card);
        Raise(ref damage, target);
        bool splashes = card?.moduleEffectType == ModuleEffectType.SPLASH;
        long amount = splashes ? damage.basicDamage : GetCriticalDamage(isCritical: true, damage);
        RecoverEvent(damage.attackerId, damage.targetId, (long)(rate * amount), GameEffectType.HACKED_EFFECT);
        if (splashes) RecoversEvent(damage.attackerId, Beside(target, card!), (long)(rate * Splash(bulletData.damageSet, card!).basicDamage), GameEffectType.HACKED_EFFECT);
    }

    static void Raise(ref DamageSet damage, BattleObject target) => damage.FixDamage(target.abnormalStateHolder?.DamageIncrease(damage.basicDamage) ?? damage.basicDamage);

    static DamageSet Splash(DamageSet damage, SkillCardLevelData card)
    {
        damage.FixDamage((long)(card.moduleEffectValue * damage.basicDamage));
        return damage;
    }

    void TryStun(in DamageSet damage, SkillCardLevelData card)
    {
        if (card.moduleEffectProb >= randomGenerator.GetRandomPercentage())
            AddAbnormalState(AbnormalState.Stun, damage.attackerId, damage.targetId, card.moduleEffectTick, true, 0, false);
    }

    /// Others on the target's tile.
    List<BattleObject> Beside(BattleObject target, SkillCardLevelData card) =>
        [.. GetPlayer(target.ownedPlayerID)!.unitManager.GetSameTileUnits(target.Location, [target.GetObjectID()], card.moduleEffectTargetNum)];
}
