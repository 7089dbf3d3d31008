/// What a tower does: it waits, then it acts. And it hears what happens to its side.
public class BaseTowerAI
{
    protected Battle battle;
    protected TowerObject towerObject;

    /// In seconds: of this wait, and how long it takes.
    protected float passedTime, actionDelay = 1;

    public BattleObject? targetObject { get; protected set; }

    /// Waits, acts, or rests for good.
    protected UnitState towerState = UnitState.Wait;

    /// By monster: what happens to each only once has happened.
    protected readonly Dictionary<int, bool> useSkillDic = [];

    public BaseTowerAI(Battle battle, TowerObject towerObject) => (this.battle, this.towerObject) = (battle, towerObject);

    protected BattlePlayer Owner => battle.GetPlayer(towerObject.ownedPlayerID)!;

    /// Of the side's towers.
    protected BuffHolder Buffs => Owner.towerManager.towerBuffHolder;

    protected int Id => towerObject.GetObjectID();

    public virtual void WhenAttackUnit(UnitObject? enemy, TowerObject attackTower, out bool isSkull) => isSkull = false;
    public virtual void WhenDamagedDoor(TowerObject door, UnitObject? enemy, float damage) { }
    public virtual void WhenBulletMake(TowerObject attackTower) { }

    /// True: the tower answered it.
    public virtual bool EnemyUnitUseSkill(UnitObject? enemy) => false;

    public virtual void WhenRunEnemy(UnitObject? enemy) { }
    public virtual void WhenSearchTarget() { }
    public virtual void WhenBuildOtherTower(TowerObject builtTower) { }
    public virtual void WhenUpgradeTower() { }
    public virtual void Action(float time) => towerState = UnitState.Wait;
    public virtual void SetTarget() { }

    /// The application stood still for so many seconds.
    public virtual void UnFreezeApp(float pausedSec) { }

    public virtual void Dispose()
    {
        ClearDictionary();
        (battle, towerObject) = (null!, null!);
    }

    public virtual void Idle(float time)
    {
        if (passedTime >= actionDelay)
        {
            (passedTime, towerState) = (0, UnitState.Action);
            return;
        }
        if (passedTime == 0) towerObject.animator?.Idle();
        passedTime += time;
    }

    /// Of one cycle.
    public virtual long ProduceGold() => 0;
    public virtual long ProduceEnergy() => 0;

    public virtual void OnUpdate(float time)
    {
        if (towerObject?.IsAlive() != true || towerObject.abnormalStateHolder?.HasInActiveState() == true) return;
        if (towerState == UnitState.Action) Action(time);
        else if (towerState == UnitState.Wait) Idle(time);
    }

    public void ClearDictionary() => useSkillDic.Clear();

    /// Tells the player what a tower earned.
    protected static void ShowEarned(GameEffectType effect, TowerObject tower, long amount, float delay = 0) =>
        BattleEffectManager.Instance?.ShowTextEffect(effect, tower.Object.WorldPosition, $"+{amount}", delay);
}
