/// Answers at once, with the battle's own chance.
public class SkillTowerAI(Battle owner, TowerObject tower) : ReactingTowerAI(owner, tower)
{
    public override RandomGenerator Chance => battle.randomGenerator;
    public override DamageOption Execution => DamageOption.None;

    /// It only ever answers.
    public override void OnUpdate(float time) { }

    public override void TakeBuffBoxItem(int itemId) => battle.ChangeBuffBoxItem(Id, itemId, towerObject.ownedPlayerID, 0, 0);

    public override void Hurt(UnitObject enemy, long damage, DamageOption option) =>
        battle.DamageEvent(new(Id, enemy.GetObjectID(), towerObject.ownedPlayerID, damage, 0, 0, 0, false, false), 0, option, false);

    public override void BindByChance(UnitObject enemy)
    {
        if (IsLucky()) battle.AddAbnormalState(AbnormalState.Bind, Id, enemy.GetObjectID(), WholeValue, false, 0, false);
    }

    public override bool Enchants(TowerObject attackTower) => attackTower.towerTemplate.towerType == TOWER_CATEGORY.ATTACK;
}

/// The same in a room, where each tower draws for itself.
public class MultiPlaySkillTowerAI(Battle owner, TowerObject tower) : ReactingTowerAI(owner, tower)
{
    protected readonly RandomGenerator personalGenerator = new(tower.GetObjectID());

    public override RandomGenerator Chance => personalGenerator;
    public override DamageOption Execution => DamageOption.IgnoreKillCount;

    public override void TakeBuffBoxItem(int itemId)
    {
        foreach (int buff in BuffBoxItemDataManager.Instance.FindObject(itemId).buffIds) battle.AddBuffEvent(buff, Id, towerObject.ownedPlayerID);
        towerObject.BuffBoxSelected(itemId);
    }

    public override void Hurt(UnitObject enemy, long damage, DamageOption option) =>
        IBattleRoom.Instance.DamageTarget(Id, enemy.GetObjectID(), towerObject.ownedPlayerID, damage, option);

    /// Draws in any case.
    public override void BindByChance(UnitObject enemy)
    {
        if (Chance.GetRandomPercentage() <= EffectRate) battle.AddAbnormalState(AbnormalState.Bind, Id, enemy.GetObjectID(), WholeValue, false, 0, true);
    }

    public override bool Enchants(TowerObject attackTower) => battle.Seat.Decides;
}
