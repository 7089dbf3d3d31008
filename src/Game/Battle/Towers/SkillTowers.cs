/// Answers at once, with the battle's own chance.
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
