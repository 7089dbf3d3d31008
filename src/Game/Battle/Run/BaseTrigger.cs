/// Marks a cell of the board.
public class TriggeredLocation : Component
{
    public MapNodeCoordinate GetLocation() => NodeUtils.GetCoordinateFromWorldPos(BaseBattleHandler.Instance!.Battle.tilemap, Object.WorldPosition);
}

/// A zone that does something once, when somebody comes in.
public class BaseTrigger : Component
{
    public TriggeredLocation? triggeredLocation;

    /// The zone around the object, in tiles: its own one.
    public Area triggerBoundary = new(-0.5f, -0.5f, 0.5f, 0.5f);

    protected bool isActivate;
    protected int triggerUniqueNumber;

    public bool IsActivate => isActivate;

    protected static Battle Battle => BaseBattleHandler.Instance!.Battle;

    /// Returns the next one's number.
    public virtual int SetTrigger(int triggerNo)
    {
        (triggerUniqueNumber, isActivate) = (triggerNo, false);
        Object.WorldPosition = Battle.WorldOf(NodeUtils.GetCoordinateFromWorldPos(Battle.tilemap, Object.WorldPosition));
        return triggerNo + 1;
    }

    public virtual bool IsExcuted(UnitObject unitObject)
    {
        Vector3 zone = Object.WorldPosition, unit = unitObject.Object.WorldPosition;
        return triggerBoundary.Contains(new(unit.X - zone.X, unit.Y - zone.Y));
    }

    public virtual void Excute(UnitObject unitObject) => isActivate = true;

    public virtual void Reactive() => isActivate = false;
}
