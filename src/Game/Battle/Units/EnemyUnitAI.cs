/// A monster: hunts, hits what is in its way, flees when it is hurt, and naps at home.
public partial class EnemyUnitAI : BaseUnitAI
{
    /// From then on a door may be left alone.
    const float Enough = 100;

    /// Part of its health at which it flees.
    protected float enemyRunHp;

    protected bool searchEnemy = true;

    /// Grows with every blow, until it is enough.
    protected float accTargetChangeRate;

    protected CharacterChangeData? changeData;
    protected CharacterData characterData;
    protected bool isAttackDoor, updateRunHP, holdUpdate;
    protected List<int> targetList = [];

    /// Its own speed and strength, about 1.
    protected float logicAdditonalValue;

    protected readonly List<MapNodeCoordinate> cantRunLocation = [];

    /// False on its way home.
    public bool SearchesEnemy => searchEnemy;

    /// Seconds until its hit lands.
    public float delaySec { get; protected set; }

    public int ActionTargetId { get; protected set; } = -1;
    public bool IsActiveMoveSkill { get; protected set; }

    /// It waits so many seconds before it goes home for good.
    protected float directingHoldTime = 1, holdPassedTime;

    public EnemyUnitAI(Battle battle, UnitObject unitObject) : base(battle, unitObject)
    {
        characterData = unitObject.unitTemplate;
        enemyRunHp = battle.EnemyRunHPRate(characterData);
        UnitSkillHolder = new(battle, unitObject, characterData.GetActiveSkillDatas());
        changeData = ChangeOf(characterData);
        logicAdditonalValue = battle.randomGenerator.GetRandom(0.9f, 1.1f);
    }

    protected UnitObject Unit => unitObject!;

    protected BuffHolder Buffs => battle.GetPlayer(Unit.ownedPlayerID)!.unitManager.unitBuffHolder;

    /// Hurt enough to flee.
    protected virtual bool WantsHome => unitState != UnitState.Sleep && Unit.NowHP <= enemyRunHp * Unit.MaxHP;

    public override void OnUpdate(float time)
    {
        if (holdUpdate) return;
        UnitSkillHolder!.OnUpdate(time);
        base.OnUpdate(time);
    }

    public override void UpdateState()
    {
        passedTime = 0;
        if (WantsHome)
        {
            ReturnProcess();
            return;
        }
        if (updateRunHP) (updateRunHP, enemyRunHp) = (false, battle.EnemyRunHPRate(characterData));
        if (unitState == UnitState.Action)
        {
            unitState = UnitState.Wait;
            if (accTargetChangeRate >= Enough && isAttackDoor) GiveUpDoor();
        }
        else if (!(holdUpdate = CanChange())) Decide();
    }

    public override void Idle(float time)
    {
        if (ChangesByClock()) return;
        if (passedTime == 0)
        {
            actionDelay = GetActionDelay(1);
            Unit.SetAnimationState(unitState);
        }
        base.Idle(time);
    }

    /// Seconds between two hits at so many a second.
    public float GetActionDelay(float basicAttackSpeed) =>
        1 / Buffs.AdjustBuff(Unit.GetObjectID(), BuffType.ATKSPD, basicAttackSpeed, true) / BossAnimatorHandler.ATTACK_SPEED_RATIO;

    /// Seconds from the beginning of a blow to its hit.
    public float GetDelaySec() => Animator?.AttackEffectPlayTime ?? 0;

    /// Tiles a second, now.
    public float GetMovStat()
    {
        float speed = Unit.objectStats.mov;
        if (!Unit.IgnoreBuff) speed = Buffs.AdjustBuff(Unit.GetObjectID(), BuffType.MOV, speed, true) * logicAdditonalValue;
        return Unit.abnormalStateHolder?.MovementDecrease(speed) ?? speed;
    }

    /// No more of this door: somebody else, perhaps.
    protected virtual void GiveUpDoor()
    {
        (isAttackDoor, pathFindResult) = (false, null);
        SetTarget();
    }

    /// It rested, it walked to the end, or it waited.
    protected virtual void Decide()
    {
        switch (unitState)
        {
            case UnitState.Sleep when Unit.NowHP >= Unit.MaxHP: WakeUp(); break;
            case UnitState.Move or UnitState.Wait when pathFindResult == null: SetTarget(); break;
            case UnitState.Move: Arrive(); break;
            case UnitState.Wait: unitState = GetActionTarget() < 0 ? UnitState.Move : UnitState.Action; break;
        }
    }

    protected virtual void Arrive()
    {
        if (searchEnemy) unitState = UnitState.Action;
        else ReturnProcess();
    }

    protected virtual void WakeUp()
    {
        cantRunLocation.Clear();
        Unit.lastAttackedId = -1;
        (searchEnemy, unitState) = (true, UnitState.Wait);
    }

    protected BossAnimatorHandler? Animator => (Unit.GetAnimationController() as EnemyAnimationControl)?.AnimationHandler;
}
