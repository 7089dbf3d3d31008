/// The night is over, and the monsters go home while their lights go out.
public partial class EnemyUnitAI
{
    /// Tiles a second by which its light shrinks.
    const float Dimming = 1.5f;

    public override void GameEndDirectingSetup()
    {
        base.GameEndDirectingSetup();
        searchEnemy = false;
        holdUpdate = true;
        unitState = UnitState.Wait;
        pathFindResult = null;
        // Emptied before the search below, because NearestHome passes this list on, and homes
        // ruled out during the night would still count.
        cantRunLocation.Clear();
        targetObject = NearestHome(out _);
        // Without a home the path stays null, so GameEndDirecting returns at once and only the
        // light changes.
        if (targetObject == null) return;
        Unit.SetAnimationState(UnitState.Wait);
        var doors = new List<MapNodeCoordinate>();
        foreach (var one in battle.totalObjectList.Values)
            if (one is TowerObject { towerTemplate.towerType: TOWER_CATEGORY.DOOR }) doors.Add(one.Location);
        pathFindResult = battle.battleMap!.GetIgnorePath(Unit.Location, targetObject.Location, doors, E_NODE_STATE.MOVEABLE_GROUND);
        Unit.LightOnOff(true);
        holdPassedTime = 0;
        moveStartVector = Unit.Object.WorldPosition;
        // No step has begun, so its end must lie out of reach. With a leftover 0 here, Arrives
        // would be true on the first call and skip a tile.
        arriveNextNodeTime = float.PositiveInfinity;
    }

    public override void GameEndDirectingUpdate(float time)
    {
        if (holdPassedTime < directingHoldTime)
        {
            holdPassedTime += time;
            return;
        }
        // The first call after the hold only switches to Move; walking starts with the next one.
        if (unitState == UnitState.Wait)
        {
            unitState = UnitState.Move;
            Unit.SetAnimationState(UnitState.Wait);
        }
        else if (unitState == UnitState.Move) GameEndDirecting(time);
        // It shrinks while walking and also after arrival, down to 0: a radius of 3 is gone after
        // 2 seconds.
        Unit.Light2dRad = MathF.Max(0, Unit.Light2dRad - Dimming * time);
    }

    public void GameEndDirecting(float time)
    {
        if (pathFindResult is not { } path) return;
        var next = PlaceOf(path.GetNextNode()!);
        // Arriving anywhere but at the end sets passedTime to 0, so the same call goes on to begin
        // the next step below.
        if (Arrives(Unit, path, next) && path.IsPathEnd())
        {
            pathFindResult = null;
            Unit.SetAnimationState(UnitState.Wait);
            return;
        }
        if (passedTime == 0)
        {
            var (from, to) = (path.GetNowNode()!, path.GetNextNode()!);
            Unit.unitData?.PlayUnitSFX(CHARACTER_SFX.FOOT_STEP, Unit.Object.WorldPosition);
            Unit.FlipImage(from.coordinate.x > to.coordinate.x);
            Unit.SetLocation(to.coordinate);
            arriveNextNodeTime = Flat(PlaceOf(from), PlaceOf(to)) / Unit.objectStats.mov;
            Unit.SetAnimationState(unitState);
        }
        // Two tiles at one place give a step of 0 seconds, and Glide would then divide 0 by 0.
        // After an arrival next is still the tile just reached, which does no harm: at passedTime
        // 0 Glide leaves it at moveStartVector.
        if (arriveNextNodeTime > 0) Glide(Unit, next);
        passedTime += time;
    }
}
