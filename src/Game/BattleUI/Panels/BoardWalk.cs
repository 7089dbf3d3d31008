using ZP.Game.Battle.Logic.BoardMap;

/// Walks to where the floor is pressed, round corners and through doors, and follows the pointer while it is held. A bed that somebody
/// else got first is no goal any more. Any stick or key takes over.
public sealed class BoardWalk : Component
{
    /// Tiles from the middle of the last one at which he has arrived.
    const float Near = 0.15f;

    /// Seconds without a step after which something is in the way.
    const float Patience = 0.5f;

    bool isHeld;
    GameMapNode? goal;
    (MapNodeCoordinate From, MapNodeCoordinate To, MapNodeCoordinate Next) known;
    Vector2 place;
    float stoodFor;

    static Battle? Battle => BattleUIManager.Instance?.Battle;
    static UnitObject? Patient => Battle?.GetMyPlayer()?.mainPlayerObject;

    public void Press() => (isHeld, stoodFor) = (true, 0);

    public void Release()
    {
        if (isHeld) Aim();
        isHeld = false;
    }

    public void Stop() => (isHeld, goal) = (false, null);

    protected override void Hidden() => Stop();

    protected override void Frame()
    {
        if (isHeld) Aim();
        if (goal == null || Patient is not { IsGone: false } patient) return;
        if (Battle!.BedOfOthers(goal.coordinate, patient.ownedPlayerID) is { } taken)
        {
            Stop();
            Battle.SayTaken(taken);
            return;
        }
        var now = Flat(patient.Object.WorldPosition);
        stoodFor = now == place ? stoodFor + App.Clock.Delta : 0;
        place = now;
        if (!isHeld && stoodFor > Patience) goal = null;
    }

    /// What a stick would have to do: 1 long, or zero.
    public Vector2 Way()
    {
        if (goal == null || Battle is not { } battle || Patient is not { IsGone: false } patient) return default;
        var step = Flat(battle.WorldOf(Next(battle, patient.Location, goal.coordinate)) - patient.Object.WorldPosition);
        if (step.Length() > Near) return Vector2.Normalize(step);
        if (!isHeld) goal = null;
        return default;
    }

    /// Beds stand against a wall and reach up to it: whoever presses their upper half means the bed.
    void Aim()
    {
        if (Battle is not { battleMap: { } map } battle || TQCameraManager.Instance.BattleCamera is not { } camera) return;
        var at = NodeUtils.GetCoordinateFromWorldPos(battle.tilemap, new(camera.ToWorld(App.Pointer.Pixel), 0));
        var node = map.GetMapNode<GameMapNode>(at);
        goal = IsFloor(node) ? node : map.GetMapNode<GameMapNode>(new MapNodeCoordinate(at.x, at.y - 1)) is { } below && IsFloor(below) ? below : goal;
    }

    MapNodeCoordinate Next(Battle battle, MapNodeCoordinate from, MapNodeCoordinate to)
    {
        if (known.From != from || known.To != to) known = (from, to, battle.StepTowards(from, to));
        return known.Next;
    }

    static bool IsFloor(GameMapNode? node) => node?.MovableNode(E_NODE_STATE.MOVEABLE_GROUND, true) == true;

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}
