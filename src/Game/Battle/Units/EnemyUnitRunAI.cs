/// Follows a route to its goal, in rooms that play so. Nothing makes it flee.
public sealed class EnemyUnitRunAI : EnemyUnitAI
{
    readonly MapNodeCoordinate spawnedCoord;
    readonly List<GameMapNode> rootData;

    /// The point of the route that it heads for.
    int rootIndex = 1;

    public EnemyUnitRunAI(Battle owner, UnitObject unit) : base(owner, unit)
    {
        spawnedCoord = unit.Location;
        rootData = battle.Enemy!.GetMovementRoot(spawnedCoord) ?? [];
        passedTime = actionDelay;
    }

    protected override bool WantsHome => false;

    public override void SetTarget() => SetGoal();

    public override void Move(float time)
    {
        if (battle.battleProcess >= BattleProcess.MainProcess) base.Move(time);
    }

    public override void GameEndDirectingSetup()
    {
        (holdUpdate, unitState) = (true, UnitState.Wait);
        Unit.SetAnimationState(UnitState.Wait);
    }

    public override void GameEndDirectingUpdate(float time) { }

    public void SetGoal()
    {
        if (!targetObject.Exists)
        {
            var end = battle.Enemy!.GetMovementRootEnd(spawnedCoord);
            targetObject = battle.Neutral!.goalTargets.Find(goal => goal.Location.Equals(end?.coordinate));
            if (targetObject != null) IBattleRoom.Instance.SetEnemyTarget(Unit.GetObjectID(), targetObject.GetObjectID());
        }
        else if (rootIndex < rootData.Count && rootData[rootIndex].coordinate.Equals(Unit.Location)) rootIndex++;
        if (targetObject != null && rootIndex < rootData.Count)
        {
            AskForPath(rootData[rootIndex].coordinate, isShort: true);
            return;
        }
        unitState = UnitState.Wait;
        Unit.SetAnimationState(unitState);
    }

    /// On to the next point, or once more to this one. Behind the last it has got through.
    public void CheckGoal(bool goNextRoot)
    {
        if (goNextRoot) rootIndex++;
        if (rootIndex >= rootData.Count)
        {
            battle.EnemyArriveGoalEvent(Unit.GetObjectID());
            unitState = UnitState.None;
            return;
        }
        if (rootIndex == rootData.Count - 1) battle.AlertEffectPlay(AlertType.ENEMY_COME);
        AskForPath(rootData[rootIndex].coordinate, isShort: true);
    }

    protected override void Decide()
    {
        if (unitState != UnitState.Move) base.Decide();
        else if (GetActionTarget() != -1) unitState = UnitState.Action;
        else if (pathFindResult?.GetNextNode()!.coordinate.Equals(targetObject?.Location) != false) CheckGoal(true);
    }

    protected override void EndPath() => CheckGoal(true);

    /// Closed doors and empty beds do not stop it; what belongs to a player does.
    protected override bool StopsBefore(GameMapNode next)
    {
        if (!next.HasTileOwner || battle.FindObject(next.tileOwner) is not TowerObject tower) return false;
        if (battle.IsBot(tower.ownedPlayerID)) CheckGoal((tower.towerTemplate.towerType & TOWER_CATEGORY.CANT_REMOVE_TOWER) == 0);
        else if (IsEmptyBed(tower)) return false;
        else UpdateState();
        return true;
    }
}
