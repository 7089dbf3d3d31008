/// Answers what happens to its side, each kind in its own way.
public abstract class ReactingTowerAI : BaseTowerAI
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

    long PartOf(UnitObject enemy) => (long)(EffectValue * enemy.MaxHP);

    int Mirrors() => Owner.towerManager.GetSameCategoryTowers(towerObject.towerTemplate.towerType, towerObject.templateID).Count;

    void OpenBuffBox()
    {
        if (Card?.GetBuffBoxData()?.buffBoxItemIds is { Length: > 0 } items) TakeBuffBoxItem(items[Chance.GetRandom(0, items.Length)]);
    }

    /// A sample gives way to the real one.
    void RetireSample()
    {
        var all = Owner.towerManager.specialTowerDic[SpecialTowerType.Sterilizer];
        if (all.Count < 2 || all.Find(one => one.isSampleTower) is not { } sample) return;
        battle.Enemy!.unitManager.unitBuffHolder.RemoveBuff(sample.GetObjectID());
        sample.towerAI?.ClearDictionary();
    }

    void BuffAround()
    {
        var map = battle.battleMap!;
        foreach (int index in map.GetRadiusTiles(towerObject.Location, WholeValue + 1))
        {
            var node = map.GetMapNode<GameMapNode>(index)!;
            // Its own tile is not its own yet.
            if ((node.coordinate == towerObject.Location ? towerObject : battle.FindObject(node.tileOwner) as TowerObject) is { } standing) BuffTower(standing);
            if (node.originNodeState != 0 && !battle.blockedTiles.Contains(node)) buffRangeNodes.Add(node);
        }
        battle.SetGlobalBuffTileSet(buffRangeNodes);
    }

    void BuffTower(TowerObject standing)
    {
        foreach (var skill in Card?.GetSpecialSkillDatas() ?? [])
        {
            if (skill.triggerTarget != SpecialSkillTriggerTarget.BUFF_AROUND) continue;
            if ((standing.towerTemplate.towerType & ~BuffDataManager.Instance.FindObject(skill.triggerValue).buffTarget) != 0) continue;
            battle.AddBuffByBuffTowerToTargetTower(skill.triggerValue, Id, standing.GetObjectID(), spTowerType);
            BattleEffectManager.Instance?.ShowEffect(GameEffectType.TOWER_ATK_BUFF, standing.Object.WorldPosition)?.SetLinkObject(battle, Id, standing.GetObjectID());
        }
    }

    /// Once, until the monster has healed.
    bool Execute(UnitObject enemy)
    {
        int id = enemy.GetObjectID();
        if (enemy.HPRate > EffectRate) useSkillDic[id] = false;
        else if (!useSkillDic.GetValueOrDefault(id))
        {
            useSkillDic[id] = true;
            Hurt(enemy, PartOf(enemy), IsInRoom ? DamageOption.IgnoreKillCount : DamageOption.None);
            return true;
        }
        return false;
    }

    void Enchant(UnitObject enemy, TowerObject attackTower)
    {
        if (IsInRoom ? !IBattleRoom.Instance.isMasterClient : attackTower.towerTemplate.towerType != TOWER_CATEGORY.ATTACK) return;
        if (Card is { moduleSpTypeValue: not 0 } card && Chance.GetRandomPercentage() < card.moduleEffectProb)
            battle.AddBuffToUnit(card.moduleSpTypeValue, attackTower.GetObjectID(), enemy.GetObjectID(), BuffType.MAX, 0, false);
    }

    void EarnGold(TowerObject attackTower)
    {
        long gold = PerShot(attackTower, BuffType.ATKGOLD);
        Owner.UpdateGold(gold);
        if (Owner != battle.GetMyPlayer()) return;
        ShowEarned(GameEffectType.EARN_GOLD, attackTower, gold);
        if (IsInRoom) return;
        BaseBattleHandler.Instance?.UpdateProperty();
        var record = battle.MainPlayer!.campaignRecord;
        record.earnAtmMaxGold = (int)Math.Min(Math.Max(record.earnAtmMaxGold, gold), int.MaxValue);
    }

    void EarnEnergy(TowerObject attackTower)
    {
        long energy = PerShot(attackTower, BuffType.ATKENERGY);
        Owner.UpdateEnergy(energy);
        if (Owner != battle.GetMyPlayer()) return;
        ShowEarned(GameEffectType.EARN_TABLET, attackTower, energy, delay: 0.2f);
        if (!IsInRoom) BaseBattleHandler.Instance?.UpdateProperty();
    }

    long PerShot(TowerObject attackTower, BuffType type) =>
        (long)MathF.Round(Buffs.AdjustBuff(towerObject.towerTemplate, type, EffectValue * attackTower.towerTemplate.level, -1));
}

public class SkillTowerAI(Battle owner, TowerObject tower) : ReactingTowerAI(owner, tower)
{
    protected override RandomGenerator Chance => battle.randomGenerator;
    protected override bool IsInRoom => false;

    /// It only ever answers.
    public override void OnUpdate(float time) { }

    protected override void TakeBuffBoxItem(int itemId) => battle.ChangeBuffBoxItem(Id, itemId, towerObject.ownedPlayerID, 0, 0);

    protected override void Hurt(UnitObject enemy, long damage, DamageOption option) =>
        battle.DamageEvent(new(Id, enemy.GetObjectID(), towerObject.ownedPlayerID, damage, 0, 0, 0, false, false), 0, option, false);
}

/// The same in a room, where each tower draws for itself.
public class MultiPlaySkillTowerAI(Battle owner, TowerObject tower) : ReactingTowerAI(owner, tower)
{
    protected readonly RandomGenerator personalGenerator = new(tower.GetObjectID());

    protected override RandomGenerator Chance => personalGenerator;
    protected override bool IsInRoom => true;

    protected override void TakeBuffBoxItem(int itemId)
    {
        foreach (int buff in BuffBoxItemDataManager.Instance.FindObject(itemId).buffIds) battle.AddBuffEvent(buff, Id, towerObject.ownedPlayerID);
        towerObject.BuffBoxSelected(itemId);
    }

    protected override void Hurt(UnitObject enemy, long damage, DamageOption option) =>
        IBattleRoom.Instance.DamageTarget(Id, enemy.GetObjectID(), towerObject.ownedPlayerID, damage, option);
}
