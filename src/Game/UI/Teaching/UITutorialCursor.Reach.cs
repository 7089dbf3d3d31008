/// From where the hand reaches for what it points at: it touches its edge, and hides nothing that can be read.
public sealed partial class UITutorialCursor
{
    /// Units by which the fingertip lies on the thing.
    const float Inset = 9;

    /// What it costs, beside what is hidden, that it is the other hand.
    const float Other = 300;

    /// That it comes from above.
    const float Above = 700;

    /// That it touches elsewhere than at a corner.
    const float Elsewhere = 100;

    /// Each unit of the hand that the window cuts off, and of the finger, of which nothing may be cut.
    const float Cut = 25, CutFinger = 2000;

    /// The finger, and the hand behind it, from the fingertip. Y up.
    static readonly Area finger = new(-6, -30, 18, 2), fist = new(-6, -88, 70, -26);

    /// Corners first.
    static readonly float[] parts = [1, 0, 0.5f, 0.75f, 0.25f];

    Vector2 thing;

    /// Units by which the frame is larger, for what hangs on the button's edge.
    Vector2 hung;

    /// Units round the thing that what marks it takes, with some air.
    internal float Border => _mode == Mode.DRAG ? 70 : emptyTileFocus.Object.Active ? 40 : 14;

    /// What it points at, in units of its canvas.
    internal Area Thing => PlaceOf(_mode == Mode.DRAG ? dragEnd : clickTargetWorldPosition, thing);

    /// From where it pulls.
    internal Area? Start => _mode == Mode.DRAG ? PlaceOf(dragStart, thing) : null;

    /// What the hand covers there.
    internal (Area Finger, Area Fist) Hand { get; private set; }

    internal float CostIn(Clearing room) => room.CostOf(Hand.Finger) + room.CostOf(Hand.Fist);

    /// What hangs on the button's edge lies inside the frame.
    internal void Surround(Clearing room)
    {
        var (place, framed) = (Thing, room.With(Thing, FrameWidth / 2));
        hung = framed.Size - place.Size;
        buttonFocus?.Position = new(framed.Centre - place.Centre, 0);
    }

    /// Turns the hand so that it hides as little as it can.
    internal void Reach(Clearing room)
    {
        var (place, least) = (Thing, float.PositiveInfinity);
        var inner = place.Grown(-MathF.Min(Inset, place.Width / 3), -MathF.Min(Inset, place.Height / 3));
        Vector2 tip = default, way = default;
        for (int i = 0; i < parts.Length; i++)
        {
            float x = inner.Left + inner.Width * parts[i], y = inner.Bottom + inner.Height * (1 - parts[i]), cost = i < 2 ? 0 : Elsewhere;
            foreach (float side in (ReadOnlySpan<float>)[1, -1])
            {
                Try(new(x, inner.Bottom), new(side, 1), cost);
                Try(new(x, inner.Top), new(side, -1), cost);
                Try(new(side > 0 ? inner.Right : inner.Left, y), new(side, 1), cost);
                Try(new(side > 0 ? inner.Right : inner.Left, y), new(side, -1), cost);
            }
        }
        hand.Scale = new(way, 1);
        hand.Position = new(tip - place.Centre, 0);

        void Try(Vector2 at, Vector2 turned, float cost)
        {
            Area one = Turn(finger, at, turned), other = Turn(fist, at, turned);
            cost += room.CostOf(one) + room.CostOf(other) + CutFinger * room.Outside(one) + Cut * room.Outside(other) + (turned.X < 0 ? Other : 0) + (turned.Y < 0 ? Above : 0);
            if (cost >= least) return;
            (least, tip, way, Hand) = (cost, at, turned, (one, other));
        }
    }

    static Area Turn(Area part, Vector2 at, Vector2 way)
    {
        Vector2 one = at + part.Corner * way, other = at + (part.Corner + part.Size) * way, low = Vector2.Min(one, other), high = Vector2.Max(one, other);
        return new(low.X, low.Y, high.X, high.Y);
    }

    void Enclose(Vector2 size)
    {
        thing = size;
        tipPositionTarget.MakeBox().SizeDelta = size;
    }

    Area PlaceOf(Vector3 world, Vector2 size)
    {
        var canvas = Canvas.Of(Object)?.Object.WorldPosition ?? default;
        var middle = new Vector2(world.X - canvas.X, world.Y - canvas.Y);
        return new(middle.X - size.X / 2, middle.Y - size.Y / 2, middle.X + size.X / 2, middle.Y + size.Y / 2);
    }
}
