/// How a monster walks, and what stops it.
public partial class EnemyUnitAI
{
    public override void Move(float time)
    {
        // Comes before everything else, so that no step is begun or continued once the change has
        // started.
        if (ChangesByClock()) return;
        if (!targetObject.Exists)
        {
            Rethink();
            return;
        }
        if (pathFindResult is not { } path)
        {
            Log.Error($"Battle Process: {battle.battleProcess}");
            return;
        }
        // Must be asked before the next tile is read, as there is none to walk to at the end.
        if (path.IsPathEnd())
        {
            EndPath();
            return;
        }
        var next = PlaceOf(path.GetNextNode()!);
        // Arriving moves the path on and sets passedTime to 0, so the new step begins in this same
        // call. The variable next still names the tile just reached, but at passedTime 0 Glide
        // stays at moveStartVector, which is that tile.
        if (Arrives(Unit, path, next))
        {
            if (path.IsPathEnd())
            {
                EndPath();
                return;
            }
            if (StopsBefore((GameMapNode)path.GetNextNode()!)) return;
        }
        // Zero means that a step is due. If something else is done instead, it neither glides nor
        // counts the time.
        if (passedTime == 0 && !BeginSegment(path)) return;
        Glide(Unit, next);
        passedTime += time;
    }

    /// What it can hit from here: on the next tile, or on its way as far as it reaches. Who lies in a bed is hit instead of the bed.
    public override int GetActionTarget()
    {
        if (pathFindResult is not { } path) return -1;
        float range = Buffs.AdjustBuff(Unit.GetObjectID(), BuffType.ATKRANGE, Unit.objectStats.atkrange, false);
        // Up to a range of 1 only the next tile matters, and no distance is measured.
        if (range <= 1) return Prey(path.GetNextNode()!) is { } near && !IsEmptyBed(near) ? Victim(near) : -1;
        int first = path.GetSequence() + 1;
        var (from, distance) = (path.GetNowNode()!.coordinate, battle.battleMap!.Calculator!);
        // The first prey that is not an empty bed decides, and nothing behind it is looked at.
        for (int i = first; i < path.pathNodes.Count; i++)
        {
            var node = path.pathNodes[i];
            if (Prey(node) is not { } found) continue;
            // Compared with the square of the range: a range of 3 allows values up to 9. Prey too
            // far off ends the search, even an empty bed.
            if (distance.GetDistance(from, node.coordinate) > range * range) return -1;
            if (IsEmptyBed(found)) continue;
            // An occupied bed is hit only from the tile before it. Three tiles off, a turret in
            // range is a victim, but such a bed gives -1, and it walks on.
            return i == first || !IsBed(found) ? Victim(found) : -1;
        }
        return -1;
    }

    /// The way is over.
    protected virtual void EndPath()
    {
        // Sleep needs both: it is heading home and stands on the very tile of its target. Any
        // other end leads to a new decision.
        if (!searchEnemy && targetObject!.Location.Equals(Unit.Location)) FallAsleep();
        else Rethink();
    }

    protected void Rethink()
    {
        // Dropped first, so that the decision does not go on with the old way.
        pathFindResult = null;
        UpdateState();
    }

    /// The target moved, or something of a player's stands in its way.
    protected virtual bool StopsBefore(GameMapNode next)
    {
        var (target, found) = (targetObject!, Prey(next));
        // Asks for a new path if the old one ends elsewhere than at the target. It decides anew
        // when something can be hit on the next tile, or when the target should be there and is
        // not. If the target itself is found after that, it can only be an empty bed, and another
        // target is sought.
        if (!target.Location.Equals(pathFindResult!.pathNodes[^1].coordinate)) AskForPath(isShort: true);
        else if (found != null && !IsEmptyBed(found) || found != target && next.coordinate.Equals(target.Location)) UpdateState();
        else if (found == target) SetTarget();
        else return false;
        return true;
    }

    /// False when it does something else instead.
    protected bool BeginSegment(PathFindResult path)
    {
        // A skill goes before the step; if it is used, the unit stays on its tile.
        IsActiveMoveSkill = UnitSkillHolder!.ActivateSkill(unitState, targetObject);
        if (IsActiveMoveSkill)
        {
            moveStartVector = Unit.Object.WorldPosition;
            UpdateState();
            return false;
        }
        var (from, to) = (path.GetNowNode()!, path.GetNextNode()!);
        if (from.coordinate.x != to.coordinate.x) Unit.FlipImage(to.coordinate.x < from.coordinate.x);
        // Checked before SetLocation, otherwise it would already stand on the tile of what it
        // should hit.
        if (GetActionTarget() != -1 || to.coordinate.Equals(targetObject!.Location))
        {
            UpdateState();
            return false;
        }
        // The tile is taken at the start of the step, while the picture follows by gliding.
        Unit.SetLocation(to.coordinate);
        if (battle.Seat.ShowsAtOnce) Unit.unitData?.PlayUnitSFX(CHARACTER_SFX.FOOT_STEP, Unit.Object.WorldPosition);
        // Distance over speed gives seconds: 1 apart at a speed of 2 takes 0.5.
        arriveNextNodeTime = Flat(PlaceOf(from), PlaceOf(to)) / GetMovStat();
        Unit.SetAnimationState(unitState);
        return true;
    }

    /// What a player has on a tile.
    protected BattleObject? Prey(MapNode node) =>
        node is GameMapNode { HasTileOwner: true } tile && battle.FindObject(tile.tileOwner) is { } found && !battle.IsBot(found.ownedPlayerID) ? found : null;

    /// Nobody alive lies in it.
    protected bool IsEmptyBed(BattleObject one) => IsBed(one) && battle.GetPlayer(one.ownedPlayerID)!.mainPlayerObject?.IsAlive() != true;

    static bool IsBed(BattleObject one) => one is TowerObject { towerTemplate.towerType: TOWER_CATEGORY.BED };

    /// <summary>
    /// Callers leave out empty beds first, so a bed here has somebody alive in it.
    /// </summary>
    int Victim(BattleObject one) => IsBed(one) ? battle.GetPlayer(one.ownedPlayerID)!.mainUnitObjectId : one.GetObjectID();
}
