/// A monster: hunts, hits what is in its way, flees when it is hurt, and naps at home.
public partial class EnemyUnitAI : BaseUnitAI
{
    /// Part of its health at which it flees.
    protected float enemyRunHp;

    /// False on its way home.
    protected bool searchEnemy = true;

    /// From 100 on it may leave a door alone.
    protected float accTargetChangeRate;

    protected CharacterChangeData? changeData;
    protected CharacterData characterData;
    protected bool isAttackDoor, updateRunHP, holdUpdate;
    protected List<int> targetList = [];

    /// Its own speed and strength, about 1.
    protected float logicAdditonalValue;

    protected readonly List<MapNodeCoordinate> cantRunLocation = [];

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
        var changes = CharacterChangeDataManager.Instance;
        changeData = changes.ContainsObject(characterData.id) ? changes.FindObject(characterData.id) : null;
        logicAdditonalValue = battle.randomGenerator.GetRandom(0.9f, 1.1f);
    }

    public override void UpdateState() => throw Todo.Battle($"{nameof(EnemyUnitAI)}.{nameof(UpdateState)}");

    public override void Action(float time) => throw Todo.Battle($"{nameof(EnemyUnitAI)}.{nameof(Action)}");

    public override void Sleep(float time) => throw Todo.Battle($"{nameof(EnemyUnitAI)}.{nameof(Sleep)}");

    public override void SetTarget() => throw Todo.Battle($"{nameof(EnemyUnitAI)}.{nameof(SetTarget)}");

    /// Takes the target, and does not go anywhere yet.
    public void SetTargetData(BattleObject target) => targetObject = target;

    public virtual void ReturnProcess() => throw Todo.Battle(nameof(ReturnProcess));

    public void FindPathSameTarget() => throw Todo.Battle(nameof(FindPathSameTarget));

    public bool CanChange() => throw Todo.Battle(nameof(CanChange));

    public void ChangeDone() => throw Todo.Battle(nameof(ChangeDone));

    /// Seconds between two hits at so many a second.
    public float GetActionDelay(float basicAttackSpeed) => throw Todo.Battle($"{nameof(EnemyUnitAI)}.{nameof(GetActionDelay)}");

    public float GetDelaySec() => throw Todo.Battle(nameof(GetDelaySec));

    public float GetMovStat() => throw Todo.Battle(nameof(GetMovStat));
}
