public sealed class DamageEvent(Battle owner, long damage, int attackObjectId, int attackerOwnerId, int targetObjectId, DamageOption dmgOption, float delay)
    : TQBattleEvent(owner, delay)
{
    /// It is told of when it is disposed already.
    readonly Battle board = owner;

    public override void Excute() => battle.DamageProcess(targetObjectId, attackObjectId, attackerOwnerId, damage, dmgOption);

    public override string ToString() => $"{nameof(DamageEvent)} {eventID}: {board.NameOf(attackObjectId)} > {board.NameOf(targetObjectId)}, {damage}";

    public static DamageOption GetOption(bool isCritical, bool isAvoid, bool isAdjustDef, bool isInstantKill) =>
        (isCritical ? DamageOption.Critical : 0) | (isAvoid ? DamageOption.Avoid : 0)
        | (isInstantKill ? DamageOption.InstantKill : 0) | (isAdjustDef ? DamageOption.AdjustDef : 0);
}

public sealed class RecoverHpEvent(Battle owner, int senderId, int recieverId, long healAmount, GameEffectType gameEffectType, float delay)
    : TQBattleEvent(owner, senderId, recieverId, delay)
{
    public override void Excute()
    {
        if (Reciever is not { } reciever) return;
        reciever.RecoverHP(eventSender, healAmount);
        if (gameEffectType != GameEffectType.NONE) BattleEffectManager.Instance?.ShowEffect(gameEffectType, reciever.Object.WorldPosition);
    }
}
