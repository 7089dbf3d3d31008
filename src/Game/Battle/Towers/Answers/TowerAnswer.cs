/// How one kind of special tower answers what happens to its side. A new kind is one such class with its row and its template: the
/// attributes say which kind it is, and what it hears.
public abstract class TowerAnswer
{
    public ReactingTowerAI Tower { get; internal set; } = null!;

    protected Battle Battle => Tower.Battle;
    protected BattlePlayer Side => Tower.Side;
    protected int Id => Tower.TowerId;

    /// The tower stands.
    public virtual void Begin() { }
    public virtual void End() { }

    public virtual void TowerBuilt(TowerObject built) { }
    public virtual void BulletMade(TowerObject by) { }
    public virtual void DoorDamaged(UnitObject by) { }
    public virtual void EnemyRuns(UnitObject enemy) { }

    /// True: that finished the enemy.
    public virtual bool EnemyHit(UnitObject enemy, TowerObject by) => false;

    /// True: the tower answered it.
    public virtual bool SkillUsed(UnitObject by) => false;
}

/// What happens to a side.
public enum Moment { BulletMade, DoorDamaged, EnemyHit, SkillUsed, EnemyRuns }

/// Who of several towers of a kind hears of it.
public enum Hearer { First, Last, EachFromTheLast }

[AttributeUsage(AttributeTargets.Class)]
public sealed class AnswersAttribute(SpecialTowerType kind) : Attribute
{
    public SpecialTowerType Kind => kind;
}

/// Kinds hear of a moment by their turns, and within a turn by their numbers.
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class HearsAttribute(Moment moment, Hearer who = Hearer.Last, int turn = 0) : Attribute
{
    public Moment Moment => moment;
    public Hearer Who => who;
    public int Turn => turn;
}
