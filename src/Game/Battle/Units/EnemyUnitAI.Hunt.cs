/// Whom a monster goes for.
public partial class EnemyUnitAI
{
    public override void SetTarget() => battle.Seat.Hunt(this);

    public override void SetTarget(BattleObject target)
    {
        // Set before asking, since AskForPath reads the place of targetObject.
        targetObject = target;
        AskForPath(isShort: true);
    }

    /// Takes the target, and does not go anywhere yet.
    public void SetTargetData(BattleObject target) => targetObject = target;

    public void FindPathSameTarget()
    {
        if (targetObject.Exists) AskForPath(isShort: true);
        else SetTarget();
    }

    /// For whoever plays alone.
    public void SetTargetCampaign()
    {
        // Only NearestHome writes another value; prey is approached with true.
        bool isShort = true;
        // The first that is found wins: the player's character if awake, then the neutral side's
        // first targets, then the list. Later choices are not evaluated, so they use up no random
        // numbers.
        var found = searchEnemy ? Awake(battle.GetMyPlayer()) ?? FirstTarget() ?? DrawTarget() : NearestHome(out isShort);
        if (found == null)
        {
            unitState = UnitState.Wait;
            return;
        }
        Turn(found, battle.FindObject(ActionTargetId), isShort);
        battle.EnemySetTargetProcess(Unit.GetObjectID(), found.GetObjectID());
    }

    /// For everybody in a room.
    public void SetTargetMultiplay()
    {
        bool isShort = true;
        // Here the first targets come before whoever is awake, the other way round than when
        // playing alone.
        var found = searchEnemy ? FirstTarget() ?? AnyAwake() ?? battle.Enemy!.GetTargetRandomInMultiplay() : NearestHome(out isShort);
        // Reset for each search, even one that finds nobody. Alone, only DrawTarget resets it.
        if (searchEnemy) accTargetChangeRate = 0;
        if (found == null)
        {
            unitState = UnitState.Wait;
            return;
        }
        Turn(found, battle.FindObject(Unit.lastAttackedId), isShort);
        IBattleRoom.Instance.SetEnemyTarget(Unit.GetObjectID(), found.GetObjectID());
    }

    /// The side that it leaves alone hears of it.
    void Turn(BattleObject to, BattleObject? left, bool isShort)
    {
        var before = targetObject;
        targetObject = to;
        // Reported only when the target really changes and the one it leaves belongs to another
        // side than the new one. Leaving side 2 for side 3 tells side 2; going from a door to a
        // bed of side 2 tells nobody.
        if (before.Exists && before != to && left != null && left.ownedPlayerID != to.ownedPlayerID)
        {
            if (!battle.Seat.ShowsAtOnce)
                Log.Warning($"{Unit.GetObjectID()} : Run Event Activated : LastAttacker - {left.GetObjectID()}, NowTargetObject - {to.GetObjectID()}");
            battle.RunEvent(Unit.GetObjectID(), left.ownedPlayerID);
            // Forgotten once reported, so that the next turn in a room does not report the same
            // attacker again.
            Unit.lastAttackedId = -1;
        }
        AskForPath(isShort);
    }

    protected void AskForPath(bool isShort) => AskForPath(targetObject!.Location, isShort);

    protected void AskForPath(MapNodeCoordinate to, bool isShort) => battle.MoveEvent(Unit.GetObjectID(), Unit.Location, to, isShort);

    protected BattleObject? NearestHome(out bool isShort) => battle.Enemy!.GetNearestMyTowerNode(Unit.Location, cantRunLocation, out isShort);

    /// Who walks about is easy prey.
    static UnitObject? Awake(BattlePlayer? side) =>
        side?.mainPlayerObject is { } character && character.IsAlive() && character.unitAI?.unitState != UnitState.Sleep ? character : null;

    UnitObject? AnyAwake()
    {
        // The first one in the order of Players is taken, without a draw.
        foreach (var side in battle.Players.Values)
            if (Awake(side) is { } found) return found;
        return null;
    }

    /// <summary>
    /// A random number is drawn only for two or more. Drawing for a single one too would shift all
    /// later rolls of the shared generator.
    /// </summary>
    BattleObject? FirstTarget() => battle.Neutral!.firstEnemyTargets switch
    {
        [] => null,
        [var only] => only,
        var several => several[battle.randomGenerator.GetRandom(0, several.Count)]
    };

    /// From its list. Who is gone is struck off, and a new list begins when nobody is left on it.
    BattleObject? DrawTarget()
    {
        // The list outlives the call and is filled again only when empty. Null comes back when
        // even the new list has nobody.
        if (targetList.Count == 0 && !RenewTargets()) return null;
        accTargetChangeRate = 0;
        // An id that this draw misses stays on the list; only those missed inside the loop are
        // struck. With 4 gone from [4, 7], drawing 4 here enters the loop, which draws twice and
        // looks up only the second id.
        var found = battle.FindObject(DrawId());
        while (found == null)
        {
            // The first of the two draws decides nothing, but is one of the rules' numbers.
            DrawId();
            int id = DrawId();
            found = battle.FindObject(id);
            if (found != null) break;
            // Every copy of the id goes, so [4, 4, 7] becomes [7].
            targetList.RemoveAll(listed => listed == id);
            if (targetList.Count == 0 && !RenewTargets()) return null;
        }
        return found;
    }

    int DrawId() => targetList[battle.randomGenerator.GetRandom(0, targetList.Count)];

    bool RenewTargets()
    {
        // No list at all counts as an empty one.
        targetList = battle.GetTargetList(characterData) ?? [];
        return targetList.Count > 0;
    }
}
