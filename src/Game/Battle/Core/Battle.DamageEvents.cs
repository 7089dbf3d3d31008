/// Damage and health.
public partial class Battle
{
    public virtual void DamageEvent(DamageSet damageSet, float delay, DamageOption option, bool immediate)
    {
        if (damageSet.targetId == -1) return;
        long damage = GetCriticalDamage((option & DamageOption.Critical) != 0, damageSet);
        Send(new DamageEvent(this, damage, damageSet.attackerId, damageSet.attackerOwnerId, damageSet.targetId, option, delay), immediate);
    }

    /// One target, and others that are hit with it: each of them draws whether it avoids.
    public virtual void DamagesEvent(DamageSet damageSet, DamageSet subDamageSet, List<BattleObject> subTargets, bool isCritical, float delay, bool immediate)
    {
        var option = global::DamageEvent.GetOption(isCritical, damageSet.avoidDmg, damageSet.adjustDef, false);
        DamageEvent(damageSet, delay, option, immediate);
        foreach (var target in subTargets)
        {
            bool avoids = randomGenerator.GetRandomPercentage() > BuffHolder.GetAccrancy(subDamageSet.accurancy, EvasionOf(target));
            DamageEvent(DamageSet.Clone(subDamageSet, target.GetObjectID()), delay, option & ~DamageOption.Avoid | (avoids ? DamageOption.Avoid : 0), immediate);
        }
    }

    /// A part of everybody's full health.
    public virtual void MaxHpPerDamagesEvent(float hpRate, int senderId, int senderOwnerId, List<BattleObject> targets)
    {
        foreach (var target in targets)
            DamageEvent(new(senderId, target.GetObjectID(), senderOwnerId, (long)(target.MaxHP * hpRate), 1, 0, 0, false, false), 0, DamageOption.None, false);
        if (FindObject(senderId) is not TowerObject tower) return;
        var place = tower.Object.WorldPosition;
        if (tower.towerTemplate.towerType == TOWER_CATEGORY.AIR_CLEANER) BattleEffectManager.Instance?.ShowEffect(GameEffectType.AIR_CLEANER_EFFECT, place);
        if (tower.towerTemplate.towerType != TOWER_CATEGORY.DOOR) return;
        BattleEffectManager.Instance?.ShowEffect(GameEffectType.DOOR_IMPACT, place);
        SoundManager.Instance?.PlayBattleSFX(InGameSFX.SKILL_HP_RATE_DMG, place);
    }

    public virtual void RecoverEvent(int senderId, int recieverId, long amount, GameEffectType effectType) =>
        BattleEventManager.AddEvent(new RecoverHpEvent(this, senderId, recieverId, amount, effectType, 0));

    public virtual void RecoversEvent(int senderId, List<BattleObject> recievers, long amount, GameEffectType effectType)
    {
        foreach (var reciever in recievers) RecoverEvent(senderId, reciever.GetObjectID(), amount, effectType);
    }

    void Send(BattleEvent battleEvent, bool immediate)
    {
        if (immediate) BattleEventManager.ImmediateExcuteEvent(battleEvent);
        else BattleEventManager.AddEvent(battleEvent);
    }

    protected float EvasionOf(BattleObject target)
    {
        var side = GetPlayer(target.ownedPlayerID)!;
        return target is TowerObject tower ? side.towerManager.towerBuffHolder.AdjustBuff(tower.towerTemplate, BuffType.AVD, target.objectStats.avd, -1)
            : side.unitManager.unitBuffHolder.AdjustBuff(target.GetObjectID(), BuffType.AVD, target.objectStats.avd, target.ownedPlayerID == enemyPlayerID);
    }
}
