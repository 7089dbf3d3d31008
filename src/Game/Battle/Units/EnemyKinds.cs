/// Steals, and runs home with it.
public sealed class EnemyUnitAI_HItAndRun(Battle owner, UnitObject unit) : EnemyUnitAI(owner, unit)
{
    /// <summary>
    /// One piece of gold is enough: from pocketGold 1 on this is true, even where the base rule
    /// still says no.
    /// </summary>
    protected override bool WantsHome => base.WantsHome || Unit.pocketGold >= 1;
}

/// Of a challenge: who gives up on a door goes home first.
public sealed class ChallengeEnemyUnitAI : EnemyUnitAI
{
    bool returnProcess;

    public ChallengeEnemyUnitAI(Battle battle, UnitObject unitObject, bool immediatlyAction) : base(battle, unitObject)
    {
        // A full timer makes the base Idle decide on its first update instead of waiting out the
        // delay.
        if (immediatlyAction) passedTime = actionDelay;
    }

    protected override bool WantsHome => returnProcess || base.WantsHome;

    protected override void GiveUpDoor()
    {
        // The flag set after this keeps WantsHome true until FallAsleep clears it.
        ReturnProcess();
        (returnProcess, isAttackDoor) = (true, false);
    }

    protected override void Arrive() => unitState = UnitState.Action;

    protected override void FallAsleep()
    {
        base.FallAsleep();
        returnProcess = false;
    }

    protected override void WakeUp()
    {
        base.WakeUp();
        pathFindResult = null;
    }
}
