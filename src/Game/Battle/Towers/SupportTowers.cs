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
    /// Of its full health, each second.
    const float Part = 0.01f;

    public override void Action(float time)
    {
        if (towerObject.NowHP < towerObject.MaxHP) battle.RecoverEvent(Id, Id, (long)(towerObject.MaxHP * Part), GameEffectType.NONE);
        (passedTime, towerState) = (0, UnitState.Wait);
    }
}

/// Mends the side's doors.
public sealed class RepairTowerAI : BaseTowerAI
{
    /// Those of the room that the side had when this was built.
    readonly List<TowerObject> doorObjects;

    /// The part of a door's full health, each second.
    readonly float effectValue;

    public RepairTowerAI(Battle owner, TowerObject tower) : base(owner, tower)
    {
        doorObjects = Owner.linkedDoorObject;
        passedTime = actionDelay;
        effectValue = tower.towerTemplate.effectValue + Owner.GetHardCodingBuffSkill(tower.templateID).value;
    }

    public override void Action(float time)
    {
        foreach (var door in doorObjects)
            if (door.NowHP < door.MaxHP) battle.RecoverEvent(Id, door.GetObjectID(), (long)(effectValue * door.MaxHP), GameEffectType.NONE);
        (passedTime, towerState) = (0, UnitState.Wait);
    }
}

/// Hurts monsters in the side's room.
public sealed class AirCleanerTowerAI : BaseTowerAI
{
    public AirCleanerTowerAI(Battle owner, TowerObject tower) : base(owner, tower) => (passedTime, EffectValue) = (actionDelay, tower.towerTemplate.effectValue);

    /// The part of a monster's full health, each second.
    public float EffectValue { get; }

    /// None for a side without a bed.
    public Dictionary<MapNodeCoordinate, GameMapNode>? RoomArea => (Owner.linkedBedObject?.towerAI as BedAI)?.totalRoomArea;

    public override void Action(float time)
    {
        towerState = UnitState.Wait;
        if (RoomArea is not { } room) return;
        List<BattleObject>? targets = null;
        foreach (var one in battle.totalObjectList.Values)
            if (one is UnitObject && one.ownedPlayerID == battle.enemyPlayerID && room.ContainsKey(one.Location)) (targets ??= []).Add(one);
        if (targets != null) battle.MaxHpPerDamagesEvent(EffectValue, Id, towerObject.ownedPlayerID, targets);
    }
}

/// Fires the side's cards every ten seconds.
public sealed class SteroidTowerAI : BaseTowerAI
{
    public SteroidTowerAI(Battle owner, TowerObject tower) : base(owner, tower) => actionDelay = 10;

    public override void Action(float time)
    {
        towerState = UnitState.Wait;
        Owner.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.TOWER_ACTION, Owner, towerObject, 0, battle.Seat.Decides, null);
    }
}

/// Keeps off some skills of monsters, and is used up by them.
public sealed class ImmuneTowerAI : BaseTowerAI
{
    public ImmuneTowerAI(Battle owner, TowerObject tower) : base(owner, tower) =>
        EffectValue = (int)MathF.Round(tower.towerTemplate.effectValue) + (int)MathF.Round(Owner.GetHardCodingBuffSkill(tower.templateID).value);

    /// How many it can still keep off.
    public int EffectValue { get; private set; }

    public override bool EnemyUnitUseSkill(UnitObject? enemy)
    {
        if (EffectValue <= 0) return false;
        EffectValue--;
        return true;
    }
}
