/// A door that a bed reaches.
public sealed class DoorAI : BaseTowerAI
{
    public List<TowerObject> linkedBeds { get; }

    public DoorAI(Battle battle, TowerObject towerObject, TowerObject bed) : base(battle, towerObject)
    {
        linkedBeds = [bed];
        towerObject.SetCommonTower();
    }

    public void SetBedObject(TowerObject bed)
    {
        if (!linkedBeds.Contains(bed)) linkedBeds.Add(bed);
    }

    /// A door that several share goes to the player. Then it rests for good.
    public override void OnUpdate(float time)
    {
        base.OnUpdate(time);
        if (towerState != UnitState.Wait || towerObject.ownedPlayerID == battle.neutralPlayerID) return;
        if (linkedBeds.Count > 1)
        {
            if (towerObject.ownedPlayerID == battle.MainPlayerID) return;
            battle.SwapTowerEvent(towerObject.GetObjectID(), battle.MainPlayerID);
        }
        towerState = UnitState.Sleep;
    }
}

/// Mends itself.
public sealed class GeneratorAI(Battle owner, TowerObject tower) : BaseTowerAI(owner, tower)
{
    public override void Action(float time) => throw Todo.Battle(nameof(GeneratorAI));
}

/// Mends the side's doors.
public sealed class RepairTowerAI(Battle owner, TowerObject tower) : BaseTowerAI(owner, tower)
{
    public override void Action(float time) => throw Todo.Battle(nameof(RepairTowerAI));
}

/// Hurts monsters in the side's room.
public sealed class AirCleanerTowerAI(Battle owner, TowerObject tower) : BaseTowerAI(owner, tower)
{
    public float EffectValue { get; } = tower.towerTemplate.effectValue;

    public Dictionary<MapNodeCoordinate, GameMapNode>? RoomArea => (Owner.linkedBedObject?.towerAI as BedAI)?.totalRoomArea;

    public override void Action(float time) => throw Todo.Battle(nameof(AirCleanerTowerAI));
}

/// Fires the side's cards every ten seconds.
public sealed class SteroidTowerAI(Battle owner, TowerObject tower) : BaseTowerAI(owner, tower)
{
    public override void Action(float time) => throw Todo.Battle(nameof(SteroidTowerAI));
}

/// Keeps off some skills of monsters, and is used up by them.
public sealed class ImmuneTowerAI(Battle owner, TowerObject tower) : BaseTowerAI(owner, tower)
{
    /// How many are left.
    public int EffectValue { get; private set; }

    public override bool EnemyUnitUseSkill(UnitObject? enemy) => throw Todo.Battle(nameof(ImmuneTowerAI));
}
