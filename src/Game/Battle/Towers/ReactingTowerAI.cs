/// Answers what happens to its side, each kind in its own way.
public abstract partial class ReactingTowerAI : BaseTowerAI
{
    protected readonly SpecialTowerType spTowerType;

    /// What an AroundBuffTower covers.
    protected readonly List<GameMapNode> buffRangeNodes = [];

    protected ReactingTowerAI(Battle owner, TowerObject tower) : base(owner, tower)
    {
        spTowerType = tower.SPTowerType;
        var row = tower.towerTemplate;
        var (probability, value) = Owner.GetHardCodingBuffSkill(row.id);
        (EffectRate, EffectValue) = (row.effectProb + probability, row.effectValue + value);
        if (row.buffId != -1) battle.AddBuffByBuffTower(row.buffId, Id, tower.ownedPlayerID, spTowerType);
        if (spTowerType == SpecialTowerType.CommandTower) OpenBuffBox();
        else if (spTowerType == SpecialTowerType.Sterilizer) RetireSample();
        else if (spTowerType == SpecialTowerType.AroundBuffTower) BuffAround();
    }

    /// How often, and how much. An upgrade changes neither.
    public float EffectRate { get; }
    public float EffectValue { get; }

    /// Whole: seconds, tiles, amounts.
    protected int WholeValue => (int)EffectValue;

    protected abstract RandomGenerator Chance { get; }
    protected abstract bool IsInRoom { get; }

    /// The side's level of the card that brought the tower. None for a card that was won during the battle.
    SkillCardLevelData? Card => Owner.cardSystem?.GetSkillCardData(towerObject.towerTemplate.linkedSkillCardId);

    public override void Dispose()
    {
        if (buffRangeNodes.Count > 0) battle.RemoveGlobalBuffTileSet(buffRangeNodes);
        buffRangeNodes.Clear();
        base.Dispose();
    }

    public override void WhenBuildOtherTower(TowerObject builtTower)
    {
        if (spTowerType == SpecialTowerType.AroundBuffTower)
            Owner.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.BUILD_AROUND, Owner, towerObject, WholeValue, true, builtTower);
    }

    public override void WhenAttackUnit(UnitObject? enemy, TowerObject attackTower, out bool isSkull)
    {
        isSkull = false;
        if (enemy == null || attackTower.ownedPlayerID != towerObject.ownedPlayerID) return;
        if (spTowerType == SpecialTowerType.Skull) isSkull = Execute(enemy);
        else if (spTowerType == SpecialTowerType.DebuffEnchantTower) Enchant(enemy, attackTower);
    }

    public override void WhenDamagedDoor(TowerObject door, UnitObject? enemy, float damage)
    {
        if (enemy == null || !door.IsAlive()) return;
        int id = enemy.GetObjectID();
        if (towerObject.towerTemplate.towerType == TOWER_CATEGORY.BARRICATE) Hurt(enemy, PartOf(enemy), DamageOption.None);
        else if (spTowerType == SpecialTowerType.Mirror) Hurt(enemy, Mirrors() * PartOf(enemy), DamageOption.None);
        else if (spTowerType == SpecialTowerType.Sterilizer)
        {
            if (useSkillDic.GetValueOrDefault(id)) return;
            useSkillDic[id] = true;
            battle.AddBuffToUnit(towerObject.towerTemplate.buffId, Id, id, BuffType.ATKSPD, -EffectValue, false);
        }
        // A room draws in any case.
        else if (spTowerType == SpecialTowerType.Transformer && IsLucky(alwaysDraws: IsInRoom))
            battle.AddAbnormalState(AbnormalState.Bind, Id, id, WholeValue, false, 0, IsInRoom);
    }

    public override bool EnemyUnitUseSkill(UnitObject? enemy)
    {
        if (enemy == null || spTowerType != SpecialTowerType.Flask || !IsLucky()) return false;
        battle.AddAbnormalState(AbnormalState.Stun, Id, enemy.GetObjectID(), WholeValue, false, 0, false);
        return true;
    }

    public override void WhenRunEnemy(UnitObject? enemy)
    {
        if (enemy == null) return;
        int id = enemy.GetObjectID();
        if (spTowerType == SpecialTowerType.Bandage && IsLucky())
        {
            if (!IsInRoom) Log.Warning("Badage Activated");
            battle.AddAbnormalState(AbnormalState.Stun, Id, id, WholeValue, true, 0, false);
        }
        else if (spTowerType == SpecialTowerType.Sterilizer && useSkillDic.GetValueOrDefault(id))
        {
            useSkillDic[id] = false;
            battle.RemoveDebuffFromUnit(Id, enemy.ownedPlayerID);
        }
    }

    public override void WhenBulletMake(TowerObject attackTower)
    {
        if (attackTower.ownedPlayerID != towerObject.ownedPlayerID) return;
        var category = attackTower.towerTemplate.towerType;
        if (spTowerType == SpecialTowerType.ATM && category == TOWER_CATEGORY.ATTACK) EarnGold(attackTower);
        else if (spTowerType == SpecialTowerType.PrescriptionDispenser && category is TOWER_CATEGORY.ATTACK or TOWER_CATEGORY.SPECIAL_ATTACK) EarnEnergy(attackTower);
    }

    protected abstract void TakeBuffBoxItem(int itemId);

    protected abstract void Hurt(UnitObject enemy, long damage, DamageOption option);

    bool IsLucky(bool alwaysDraws = false)
    {
        if (EffectRate >= 1 && !alwaysDraws) return true;
        return Chance.GetRandomPercentage() <= EffectRate;
    }
}
