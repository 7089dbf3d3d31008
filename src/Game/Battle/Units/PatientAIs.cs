/// An ally's character looks for a free bed.
public sealed class BedFindUnitAI(Battle owner, UnitObject unit) : BaseUnitAI(owner, unit)
{
    public override void OnUpdate(float time)
    {
        if (unitState != UnitState.None) base.OnUpdate(time);
    }

    public override void Idle(float time)
    {
        unitObject!.SetAnimationState(unitState);
        base.Idle(time);
    }

    /// Somebody may have been faster: then it looks for another one, a little later.
    public override void UpdateState()
    {
        if (unitState == UnitState.Wait) ChooseBed();
        else if (unitState == UnitState.Move)
        {
            if (targetObject.Exists && targetObject!.ownedPlayerID == battle.neutralPlayerID) LieDown(targetObject);
            else unitState = UnitState.Wait;
        }
    }

    public override void Action(float time) { }
    public override void Sleep(float time) { }

    public override void SetTarget() { }

    public override void BedOccupiedDone() =>
        unitState = targetObject.Exists && targetObject!.ownedPlayerID == unitObject!.ownedPlayerID ? UnitState.Sleep : UnitState.Wait;

    void ChooseBed()
    {
        targetObject = battle.Neutral!.GetRandomBed();
        if (targetObject != null) battle.MoveEvent(unitObject!.GetObjectID(), unitObject.Location, targetObject.Location, true);
    }

    void LieDown(BattleObject bed)
    {
        unitObject!.Object.WorldPosition = bed.Object.WorldPosition;
        battle.SwapBedEvent(bed.GetObjectID(), unitObject.ownedPlayerID);
        unitState = UnitState.None;
    }
}

/// In a room somebody else moves the character.
public sealed class MultiPlayUnitAI(Battle owner, UnitObject unit) : BaseUnitAI(owner, unit)
{
    public override void OnUpdate(float time) { }
    public override void UpdateState() { }
    public override void Action(float time) { }
    public override void Sleep(float time) { }
    public override void SetTarget() { }

    public override void SetUnitDie()
    {
        base.SetUnitDie();
        unitObject!.Object.Own<Body>()?.Destroy();
        unitObject.SetAnimationState(UnitState.Wait);
    }
}
