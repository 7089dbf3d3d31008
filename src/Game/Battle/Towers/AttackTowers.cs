/// Shoots at one monster, or at several.
public class AttackTowerAI(Battle owner, TowerObject tower) : BaseTowerAI(owner, tower)
{
    /// More targets of each shot.
    protected int targetCount;

    /// Its own strength, about 1.
    protected float attackAdditionalValue = 1;

    protected readonly List<BattleObject> subTargetObjects = [];

    public override void Action(float time) => throw Todo.Battle(nameof(AttackTowerAI));

    public override void SetTarget() => throw Todo.Battle(nameof(AttackTowerAI));

    public float GetActionDelay(float basicAttackSpeed) => throw Todo.Battle(nameof(AttackTowerAI));
}

/// The same in a room, which makes the bullets.
public class MultiPlayAttackTowerAI(Battle owner, TowerObject tower) : BaseTowerAI(owner, tower)
{
    public int targetCount { get; protected set; }

    protected readonly List<BattleObject> subTargetObjects = [];

    public override void Action(float time) => throw Todo.Battle(nameof(MultiPlayAttackTowerAI));

    public override void SetTarget() => throw Todo.Battle(nameof(MultiPlayAttackTowerAI));
}
