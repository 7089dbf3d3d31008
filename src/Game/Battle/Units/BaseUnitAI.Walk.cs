/// Walking from tile to tile.
public abstract partial class BaseUnitAI
{
    /// A way that leads nowhere lets it wait, and then ask again.
    public virtual void SetPath(PathFindResult result)
    {
        if (unitState == UnitState.Die) return;
        (pathFindResult, passedTime) = (result, 0);
        if (result.GetNowNode() is not { } from || result.GetNextNode() is not { } to || targetObject == null || unitObject == null)
        {
            unitState = UnitState.Wait;
            return;
        }
        arriveNextNodeTime = Vector3.Distance(PlaceOf(from), PlaceOf(to)) / unitObject.objectStats.mov;
        moveStartVector = unitObject.Object.WorldPosition;
        unitState = UnitState.Move;
        unitObject.SetAnimationState(UnitState.Move);
        unitObject.FlipImage(targetObject.Object.WorldPosition.X < moveStartVector.X);
    }

    public virtual void Move(float time)
    {
        var (unit, path) = (unitObject!, pathFindResult!);
        var next = PlaceOf(path.GetNextNode()!);
        if (Arrives(unit, path, next)
            && (path.IsPathEnd() || path.GetNextNode()!.nodeIndex != path.endNo && targetObject.Exists && !battle.IsBot(targetObject!.ownedPlayerID)))
        {
            UpdateState();
            return;
        }
        if (passedTime == 0) BeginSegment(unit, path);
        Glide(unit, next);
        passedTime += time;
    }

    /// From now on it stands on the next tile, whatever it looks like.
    void BeginSegment(UnitObject unit, PathFindResult path)
    {
        var (from, to) = (path.GetNowNode()!, path.GetNextNode()!);
        unit.unitData?.PlayUnitSFX(CHARACTER_SFX.FOOT_STEP, unit.Object.WorldPosition);
        unit.SetLocation(to.coordinate);
        unit.FlipImage(to.coordinate.x < from.coordinate.x);
        arriveNextNodeTime = Flat(PlaceOf(from), PlaceOf(to)) / movSpeed;
    }

    /// Whether it has reached the next tile. If so, it stands there, and its way goes on from it.
    protected bool Arrives(UnitObject unit, PathFindResult path, Vector3 next)
    {
        if (passedTime < arriveNextNodeTime) return false;
        unit.Object.WorldPosition = moveStartVector = next;
        passedTime = 0;
        path.MoveSequence();
        return true;
    }

    /// Its depth follows its place.
    protected void Glide(UnitObject unit, Vector3 to)
    {
        float part = Math.Clamp(passedTime / arriveNextNodeTime, 0, 1);
        float x = moveStartVector.X + (to.X - moveStartVector.X) * part, y = moveStartVector.Y + (to.Y - moveStartVector.Y) * part;
        unit.Object.WorldPosition = new(x, y, y);
    }

    protected Vector3 PlaceOf(MapNode node) => battle.WorldOf(node.coordinate);

    protected static float Flat(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Y), new(b.X, b.Y));
}
