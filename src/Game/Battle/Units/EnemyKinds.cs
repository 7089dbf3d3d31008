/// Steals, and runs home with it.
public sealed class EnemyUnitAI_HItAndRun(Battle owner, UnitObject unit) : EnemyUnitAI(owner, unit)
{
    public override void UpdateState() => throw Todo.Battle(nameof(EnemyUnitAI_HItAndRun));
}

/// Of a challenge.
public sealed class ChallengeEnemyUnitAI : EnemyUnitAI
{
    /// On its way home after it gave up on a door.
    bool returnProcess;

    public ChallengeEnemyUnitAI(Battle battle, UnitObject unitObject, bool immediatlyAction) : base(battle, unitObject)
    {
        if (immediatlyAction) passedTime = actionDelay;
    }

    public override void UpdateState() => throw Todo.Battle(nameof(ChallengeEnemyUnitAI));

    public override void ReturnProcess() => throw Todo.Battle(nameof(ChallengeEnemyUnitAI));
}

/// Follows a route to its goal, in rooms that play so.
public sealed class EnemyUnitRunAI : EnemyUnitAI
{
    readonly MapNodeCoordinate spawnedCoord;
    readonly List<GameMapNode>? rootData;
    int rootIndex = 1;

    public EnemyUnitRunAI(Battle owner, UnitObject unit) : base(owner, unit)
    {
        spawnedCoord = unit.Location;
        rootData = battle.Enemy!.GetMovementRoot(spawnedCoord);
        passedTime = actionDelay;
    }

    public override void UpdateState() => throw Todo.Battle(nameof(EnemyUnitRunAI));

    public void SetGoal() => throw Todo.Battle(nameof(SetGoal));

    public void CheckGoal(bool goNextRoot) => throw Todo.Battle(nameof(CheckGoal));
}
