/// Damage, health and theft.
public partial class Battle
{
    public virtual void DamageEvent(DamageSet damageSet, float delay, DamageOption option, bool immediate)
    {
        if (damageSet.targetId == -1) return;
        long damage = GetCriticalDamage((option & DamageOption.Critical) != 0, damageSet);
        Send(new DamageEvent(this, damage, damageSet.attackerId, damageSet.attackerOwnerId, damageSet.targetId, option, delay), immediate);
    }

    /// One target, and others that are hit with it: each of them draws whether it avoids.
    public virtual void DamagesEvent(DamageSet damageSet, DamageSet subDamageSet, List<BattleObject> subTargets, bool isCritical, float delay, bool immediate) =>
        throw Todo.Battle(nameof(DamagesEvent));

    /// A part of everybody's full health.
    public virtual void MaxHpPerDamagesEvent(float hpRate, int senderId, int senderOwnerId, List<BattleObject> targets) => throw Todo.Battle(nameof(MaxHpPerDamagesEvent));

    public virtual void RecoverEvent(int senderId, int recieverId, long amount, GameEffectType effectType) =>
        BattleEventManager.AddEvent(new RecoverHpEvent(this, senderId, recieverId, amount, effectType, 0));

    public virtual void RecoversEvent(int senderId, List<BattleObject> recievers, long amount, GameEffectType effectType)
    {
        foreach (var reciever in recievers) RecoverEvent(senderId, reciever.GetObjectID(), amount, effectType);
    }

    public virtual void StealGoldEvent(int thiefId, int targetId, float rate) => throw Todo.Battle(nameof(StealGoldEvent));

    public virtual void StealTabletEvent(int thiefId, int targetId, float rate) => throw Todo.Battle(nameof(StealTabletEvent));

    public virtual void StealResourceEvent(int thiefId, int targetId, float rate) => throw Todo.Battle(nameof(StealResourceEvent));

    void Send(BattleEvent battleEvent, bool immediate)
    {
        if (immediate) BattleEventManager.ImmediateExcuteEvent(battleEvent);
        else BattleEventManager.AddEvent(battleEvent);
    }
}
