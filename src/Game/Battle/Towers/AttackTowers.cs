/// Shoots at one monster, or at several at once.
public abstract class ShootingTowerAI : BaseTowerAI
{
    /// The extra targets. The main one may be among them, as often as there is nobody else.
    protected readonly List<BattleObject> subTargetObjects = [];

    readonly List<UnitObject> candidates = [];

    protected ShootingTowerAI(Battle owner, TowerObject tower) : base(owner, tower)
    {
        var row = tower.towerTemplate;
        if (row.effectValue > 0) targetCount = (int)MathF.Round(row.effectValue);
        if (row.linkedSkillCardId > 0) targetCount += Owner.cardSystem?.GetSkillCardData(row.linkedSkillCardId)?.moduleFireCount ?? 0;
    }

    /// How many more each shot hits. 0: one target alone.
    public int targetCount { get; protected set; }

    /// Seconds from shot to shot.
    public float GetActionDelay(float basicAttackSpeed) => 1 / Buffs.AdjustBuff(towerObject.towerTemplate, BuffType.ATKSPD, basicAttackSpeed, Id);

    public override void SetTarget()
    {
        float range = Range(Id);
        var before = targetObject;
        bool stays = IsThere(before) && SquaredDistance(before!) <= range * range;
        if (stays && targetCount <= 0) return;
        candidates.Clear();
        battle.Enemy!.unitManager.CollectInRange(towerObject.Object.WorldPosition, range, candidates);
        if (candidates.Count == 0)
        {
            targetObject = null;
            subTargetObjects.Clear();
        }
        else
        {
            if (!stays) targetObject = candidates[battle.randomGenerator.GetRandom(0, candidates.Count)];
            if (targetCount > 0) RefreshExtras();
        }
        Aim(before);
    }

    protected abstract float SquaredDistance(BattleObject target);

    /// Turns to the new target, or to none.
    protected abstract void Aim(BattleObject? before);

    protected float Range(int objectId) => Buffs.AdjustBuff(towerObject.towerTemplate, BuffType.ATKRANGE, towerObject.objectStats.atkrange, objectId);

    protected static bool IsThere(BattleObject? target) => target is { Exists: true } && target.IsAlive();

    /// Who left the range stays a target. Free places are drawn, and go to the main target when nobody is left.
    void RefreshExtras()
    {
        for (int i = subTargetObjects.Count - 1; i >= 0; i--)
            if (!IsThere(subTargetObjects[i])) subTargetObjects.RemoveAt(i);
        candidates.Remove((UnitObject)targetObject!);
        foreach (var listed in subTargetObjects) candidates.Remove((UnitObject)listed);
        if (candidates.Count == 0) subTargetObjects.Clear();
        while (subTargetObjects.Count < targetCount)
        {
            if (candidates.Count == 0)
            {
                subTargetObjects.Add(targetObject!);
                continue;
            }
            int drawn = battle.randomGenerator.GetRandom(0, candidates.Count);
            subTargetObjects.Add(candidates[drawn]);
            candidates.RemoveAt(drawn);
        }
    }
}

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
        if (!hasMuzzle) muzzle = NodeUtils.GetWorldPosFromMapTile(battle.tilemap, towerObject.Location);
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
