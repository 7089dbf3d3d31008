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
            if (subTargetObjects[i] == targetObject || !IsThere(subTargetObjects[i])) subTargetObjects.RemoveAt(i);
        candidates.Remove((UnitObject)targetObject!);
        foreach (var listed in subTargetObjects) candidates.Remove((UnitObject)listed);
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
