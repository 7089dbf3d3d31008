public sealed class BulletFireEvent(Battle owner, BulletData bulletData, float delay) : TQBattleEvent(owner, delay)
{
    internal BulletData Bullet => bulletData;

    public override void Excute() => throw Todo.Battle(nameof(BulletFireEvent));
}

public sealed class BulletHitEvent(Battle owner, BulletData bulletData, int bulletObjectId, bool isCritical) : TQBattleEvent(owner, bulletObjectId, bulletObjectId, 0)
{
    internal (BulletData Bullet, bool IsCritical) Hit => (bulletData, isCritical);

    public override void Excute() => throw Todo.Battle(nameof(BulletHitEvent));
}

public sealed class RemoveBulletForcedEvent(Battle owner, int bulletObjectId, float delay) : TQBattleEvent(owner, 0, bulletObjectId, delay)
{
    public override void Excute() => battle.RemoveBulletObject(eventReciever, false);
}
