/// Marks a cell of the board.
public class TriggeredLocation : Component
{
    public MapNodeCoordinate GetLocation() => NodeUtils.GetCoordinateFromWorldPos(BaseBattleHandler.Instance!.Battle.tilemap, Object.WorldPosition);
}

/// A zone that does something once, when somebody comes in.
public class BaseTrigger : Component
{
    public TriggeredLocation? triggeredLocation;

    /// Width and height of the zone around the object, in tiles.
    public Vector2 triggerBoundary = Vector2.One;

    protected bool isActivate;
    protected int triggerUniqueNumber;

    public bool IsActivate => isActivate;

    /// Returns the next one's number.
    public virtual int SetTrigger(int triggerNo) => throw Todo.Battle(nameof(SetTrigger));

    public virtual bool IsExcuted(UnitObject unitObject) => throw Todo.Battle(nameof(IsExcuted));

    public virtual void Excute(UnitObject unitObject) => isActivate = true;

    public virtual void Reactive() => isActivate = false;
}
