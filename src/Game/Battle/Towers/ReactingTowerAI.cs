/// Hears what happens to its side and answers in the way of its kind.
public abstract class ReactingTowerAI : BaseTowerAI
{
    readonly TowerAnswer? answer;

    protected ReactingTowerAI(Battle owner, TowerObject tower) : base(owner, tower)
    {
        var row = tower.towerTemplate;
        var (probability, value) = Owner.GetHardCodingBuffSkill(row.id);
        (EffectRate, EffectValue) = (row.effectProb + probability, row.effectValue + value);
        if (row.buffId != -1) battle.AddBuffByBuffTower(row.buffId, Id, tower.ownedPlayerID, tower.SPTowerType);
        answer = TowerAnswers.For(this, tower);
        answer?.Begin();
    }

    /// How often, and how much. An upgrade changes neither.
    public float EffectRate { get; }
    public float EffectValue { get; }

    /// Whole: seconds, tiles, amounts.
    public int WholeValue => (int)EffectValue;

    public Battle Battle => battle;
    public TowerObject Tower => towerObject;
    public BattlePlayer Side => Owner;
    public int TowerId => Id;

    /// By monster: what happens to each only once has happened.
    public Dictionary<int, bool> Met => useSkillDic;

    /// The side's level of the card that brought the tower. None for a card that was won during the battle.
    public SkillCardLevelData? Card => Owner.cardSystem?.GetSkillCardData(towerObject.towerTemplate.linkedSkillCardId);

    public abstract RandomGenerator Chance { get; }

    /// A blow that finishes counts as a kill here.
    public abstract DamageOption Execution { get; }

    public override void Dispose()
    {
        answer?.End();
        base.Dispose();
    }

    public override void WhenBuildOtherTower(TowerObject builtTower) => answer?.TowerBuilt(builtTower);

    public override void WhenAttackUnit(UnitObject? enemy, TowerObject attackTower, out bool isSkull) =>
        isSkull = enemy != null && IsOfSide(attackTower) && answer?.EnemyHit(enemy, attackTower) == true;

    public override void WhenDamagedDoor(TowerObject door, UnitObject? enemy, float damage)
    {
        if (enemy != null && door.IsAlive()) answer?.DoorDamaged(enemy);
    }

    public override bool EnemyUnitUseSkill(UnitObject? enemy) => enemy != null && answer?.SkillUsed(enemy) == true;

    public override void WhenRunEnemy(UnitObject? enemy)
    {
        if (enemy != null) answer?.EnemyRuns(enemy);
    }

    public override void WhenBulletMake(TowerObject attackTower)
    {
        if (IsOfSide(attackTower)) answer?.BulletMade(attackTower);
    }

    public abstract void TakeBuffBoxItem(int itemId);

    public abstract void Hurt(UnitObject enemy, long damage, DamageOption option);

    /// Holds who hits a door.
    public abstract void BindByChance(UnitObject enemy);

    /// Whether this machine decides it for a shot of that tower.
    public abstract bool Enchants(TowerObject attackTower);

    public long PartOf(UnitObject enemy) => (long)(EffectValue * enemy.MaxHP);

    public bool IsLucky() => EffectRate >= 1 || Chance.GetRandomPercentage() <= EffectRate;

    /// What a shot of that tower earns.
    public long PerShot(TowerObject attackTower, BuffType type) =>
        (long)MathF.Round(Buffs.AdjustBuff(towerObject.towerTemplate, type, EffectValue * attackTower.towerTemplate.level, -1));

    public void Show(GameEffectType effect, TowerObject at, long amount, float delay = 0) => ShowEarned(effect, at, amount, delay);

    bool IsOfSide(TowerObject other) => other.ownedPlayerID == towerObject.ownedPlayerID;
}
