/// Decides what a unit does. It walks from tile to tile along a path, and thinks again whenever a step is over.
public abstract partial class BaseUnitAI
{
    protected Battle battle;
    protected UnitObject? unitObject;

    /// In seconds: of this step, and how long it takes.
    protected float passedTime, actionDelay = 1;

    /// Whom it is after.
    public BattleObject? targetObject { get; protected set; }

    /// Tiles a second.
    protected float movSpeed;

    /// Where this part of the way began, and how many seconds it takes.
    protected Vector3 moveStartVector;
    protected float arriveNextNodeTime;

    public UnitState unitState { get; protected set; } = UnitState.Wait;

    /// None while it goes nowhere.
    public PathFindResult? pathFindResult { get; protected set; }

    /// None for who has no skills.
    public UnitSkillHolder? UnitSkillHolder { get; protected set; }

    protected BaseUnitAI(Battle battle, UnitObject unitObject)
    {
        (this.battle, this.unitObject) = (battle, unitObject);
        movSpeed = battle.GetPlayer(unitObject.ownedPlayerID)!.towerManager.towerBuffHolder
            .AdjustBuff(unitObject.GetObjectID(), BuffType.MOV, unitObject.objectStats.mov, false);
    }

    public virtual void Dispose() => (unitObject, pathFindResult) = (null, null);

    public virtual void OnUpdate(float time)
    {
        if (unitObject?.IsAlive() != true || unitObject.abnormalStateHolder?.HasInActiveState() == true) return;
        switch (unitState)
        {
            case UnitState.Sleep: Sleep(time); break;
            case UnitState.Move: Move(time); break;
            case UnitState.Wait: Idle(time); break;
            case UnitState.Action: Action(time); break;
        }
    }

    /// A step is over.
    public abstract void UpdateState();

    public virtual void Idle(float time)
    {
        if (passedTime < actionDelay)
        {
            passedTime += time;
            return;
        }
        passedTime = 0;
        UpdateState();
    }

    public abstract void Action(float time);
    public abstract void Sleep(float time);

    /// Chooses one by itself, or takes it from outside.
    public abstract void SetTarget();
    public virtual void SetTarget(BattleObject target) { }

    public virtual void SetUnitDie() => unitState = UnitState.Die;

    /// What it should hit now. -1: nothing.
    public virtual int GetActionTarget() => -1;

    /// It stepped onto a bed; and then somebody decided whether it may have it.
    public virtual void BedOccupie(GameMapNode bedTile) { }
    public virtual void BedOccupiedDone() { }

    /// The night is over, and it goes home.
    public virtual void GameEndDirectingSetup() => passedTime = 0;
    public virtual void GameEndDirectingUpdate(float time) => passedTime += time;

    public UnitSkill? GetSkill(SkillType type) => UnitSkillHolder?.installedSkills.Find(skill => skill.SkillType == type);

    /// As a room's master told.
    public void SetUnitState(UnitState state) => unitState = state;
}
