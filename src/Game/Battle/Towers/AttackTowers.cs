/// Fires bullets of its own.
public class AttackTowerAI : ShootingTowerAI
{
    /// Seconds after the first bullet.
    const float ExtraDelay = 0.1f;

    /// Its own strength, about 1.
    protected readonly float attackAdditionalValue;

    public AttackTowerAI(Battle owner, TowerObject tower) : base(owner, tower) => attackAdditionalValue = battle.randomGenerator.GetRandom(0.9f, 1.1f);

    public override void Action(float time)
    {
        if (targetCount > 0 || !IsThere(targetObject)) SetTarget();
        if (!IsThere(targetObject)) towerState = UnitState.Wait;
        else if (passedTime == 0) Fire(time);
        else if (passedTime >= actionDelay) passedTime = 0;
        else passedTime += time;
    }

    protected override float SquaredDistance(BattleObject target)
    {
        var (from, to) = (towerObject.Object.WorldPosition, target.Object.WorldPosition);
        float x = to.X - from.X, y = to.Y - from.Y;
        return x * x + y * y;
    }

    protected override void Aim(BattleObject? before)
    {
        towerObject.animator?.SetTarget(targetObject?.Object);
        if (targetObject == null && before != null) towerObject.SetAnimation(UnitState.Wait, -1);
    }

    /// A target that got away is given up.
    void Fire(float time)
    {
        double range = Range(Id);
        if (range * range < SquaredDistance(targetObject!))
        {
            (towerState, targetObject) = (UnitState.Wait, null);
            return;
        }
        actionDelay = GetActionDelay(towerObject.objectStats.atkspd);
        bool hasMuzzle = false;
        var muzzle = towerObject.animator?.GetFireLocation(out hasMuzzle) ?? default;
        if (!hasMuzzle) muzzle = battle.WorldOf(towerObject.Location);
        battle.FireBulletEvent(BulletFor(targetObject!, muzzle), 0);
        foreach (var extra in subTargetObjects) battle.FireBulletEvent(BulletFor(extra, muzzle), ExtraDelay);
        towerObject.SetAnimation(UnitState.Action, targetObject!.GetObjectID());
        passedTime += time;
    }

    BulletData BulletFor(BattleObject target, Vector3 muzzle)
    {
        var row = towerObject.towerTemplate;
        var damage = towerObject.GetDamageSet(target.GetObjectID(), Buffs);
        damage.FixDamage((long)(attackAdditionalValue * damage.basicDamage));
        return new()
        {
            effectType = row.effectType, effectTypeCrit = row.effectType_crit, sfxType = row.hitSFX, bulletResourceName = row.bulletResource,
            bulletMoveType = row.bulletMoveType, damageSet = damage, cardData = row.GetLinkedSkillCardData(Owner), fireLocation = muzzle
        };
    }
}

/// The same in a room, which makes the bullets and knows what they do.
public class MultiPlayAttackTowerAI(Battle owner, TowerObject tower) : ShootingTowerAI(owner, tower)
{
    public override void Action(float time)
    {
        if (!IsThere(targetObject) || targetCount > 0 && subTargetObjects.Exists(extra => !IsThere(extra))) SetTarget();
        if (!IsThere(targetObject)) towerState = UnitState.Wait;
        else if (passedTime == 0) Fire(time);
        else if (passedTime >= actionDelay) passedTime = 0;
        else passedTime += time;
    }

    protected override float SquaredDistance(BattleObject target) => battle.battleMap!.Calculator!.GetDistance(towerObject.Location, target.Location);

    protected override void Aim(BattleObject? before)
    {
        if (targetObject == before) return;
        towerObject.animator?.SetTarget(targetObject?.Object);
        towerObject.SetAnimation(UnitState.Wait, targetObject?.GetObjectID() ?? -1);
    }

    void Fire(float time)
    {
        double range = Range(-1);
        if (range * range < SquaredDistance(targetObject!))
        {
            (towerState, targetObject) = (UnitState.Wait, null);
            return;
        }
        actionDelay = GetActionDelay(towerObject.objectStats.atkspd);
        Shoot(targetObject!, true);
        foreach (var extra in subTargetObjects) Shoot(extra, false);
        passedTime += time;
    }

    void Shoot(BattleObject target, bool playAnimation) =>
        IBattleRoom.Instance.SpawnBulletObject(Id, target.GetObjectID(), battle.GetNewBulletObjectID(), playAnimation);
}
