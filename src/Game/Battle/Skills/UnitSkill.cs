/// A monster's skill. It fires by itself, in the states that it names.
public abstract class UnitSkill : Skill
{
    protected readonly UnitSkillHolder unitSkillHolder;

    public UnitState activateTiming { get; protected init; } = UnitState.Action;

    /// Whether the monster still hits after it.
    public bool canAttackAfterUseSkill { get; protected set; } = true;

    public EnemyActiveSkillData SkillData { get; }

    protected UnitSkill(Battle battle, EnemyActiveSkillData skillData, UnitSkillHolder holder)
    {
        (this.battle, SkillData, unitSkillHolder) = (battle, skillData, holder);
        coolTime = skillData.coolTime;
    }

    public SkillType SkillType => SkillData.skillType;
    public SkillType skilType => SkillData.skillType;
    public UnitObject unitObject => unitSkillHolder.GetOwner()!;

    public override void OnUpdate(float time)
    {
        if (passedTime < coolTime) passedTime += time;
    }

    public override SkillUseResult ActivateSkill() => SkillUseResult.SUCCESS;

    public override void ShowToastMessage(SkillUseResult result)
    {
        if (result != SkillUseResult.SUCCESS) return;
        string text = GetToastMessage(SkillType, unitObject.unitTemplate.enemyAiType);
        if (text != "") battle?.InvokeToastMessage(ToastMessageType.WARNING_RED, text);
    }

    /// Empty for those that nobody is told of.
    public static string GetToastMessage(SkillType skillType, EnemyAIType enemyAiType)
    {
        if (MonsterSkillAttribute.Of(skillType) is not { Toast: not "" } looks) return "";
        return (enemyAiType == EnemyAIType.HIT_AND_RUN && looks.RunnersToast != "" ? looks.RunnersToast : looks.Toast).GetML();
    }

    public static bool IsActionSkill(SkillType skillType) => skillType < SkillType.Max_ActionSkill;

    /// The time changes nothing: each effect has its own.
    public static void EffectPlay(SkillType skillType, Vector3 targetPosition, Vector3 userPosition, float time)
    {
        if (MonsterSkillAttribute.Of(skillType) is { Effect: not GameEffectType.NONE } looks)
            BattleEffectManager.Instance?.ShowEffect(looks.Effect, looks.IsAtTarget ? targetPosition : userPosition);
    }

    protected Battle Battle => battle!;

    protected int UserId => unitObject.GetObjectID();

    /// None once it is gone.
    protected BattleObject? Target => unitSkillHolder.GetTarget() is var target && target.Exists ? target : null;

    /// Of the user's side.
    protected BuffHolder Buffs => Battle.GetPlayer(unitObject.ownedPlayerID)!.unitManager.unitBuffHolder;

    protected void Play(BattleObject on) => EffectPlay(SkillType, on.Object.WorldPosition, unitObject.Object.WorldPosition, 0);

    /// From now on it gets ready again.
    protected SkillUseResult Used()
    {
        passedTime = 0;
        return SkillUseResult.SUCCESS;
    }

    protected void BuffUser() => Battle.AddBuffToUnit(SkillData.buffId, UserId, UserId, BuffType.MAX, 0, false);

    /// A player's tower on a tile, if the skill is for its kind.
    protected TowerObject? PreyOn(GameMapNode? node) =>
        node is { HasTileOwner: true } && Battle.FindObject(node.tileOwner) is TowerObject tower && !Battle.IsBot(tower.ownedPlayerID) && Suits(tower) ? tower : null;

    protected bool Suits(TowerObject tower) => (tower.towerTemplate.towerType & ~SkillData.targetCategory) == 0;

    /// Of the target's side, those that the skill is for.
    protected List<TowerObject> TowersOf(BattleObject target, bool withSamples) =>
        Battle.GetPlayer(target.ownedPlayerID)!.towerManager.GetSameCategoryTowers(SkillData.targetCategory, withSamples);

    /// Takes one out of the list.
    protected static TowerObject Draw(List<TowerObject> towers, RandomGenerator chance)
    {
        int drawn = chance.GetRandom(0, towers.Count);
        var tower = towers[drawn];
        towers.RemoveAt(drawn);
        return tower;
    }
}
