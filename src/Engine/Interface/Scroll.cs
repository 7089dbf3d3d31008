namespace Engine;

/// What holds a scrolled content back at its ends.
public enum ScrollMovement { Free, Elastic, Clamped }

/// Moves a content that is larger than its own object. How far it is from the start is what counts; all else follows from it.
public sealed class Scroll : Component, IWheel
{
    /// Share of its speed that a thrown content keeps for a second, and seconds in which it springs back.
    const float Glide = 0.135f, Spring = 0.1f;

    /// Units of one notch of the wheel; part of the way to its aim that the content covers in a second is 1 - e^-Haste.
    const float Notch = 120, Haste = 14;

    /// The content has moved; tells the new offset.
    public Event<Vector2> onMove = new();

    [Saved] SceneObject? content;
    [Saved] bool horizontal, vertical = true;
    [Saved] ScrollMovement movement = ScrollMovement.Elastic;

    Vector2 offset, last, speed, held, shift;
    Vector2? aim;
    bool dragging;

    /// Rests with its start at this object's start: its left and upper edge.
    public SceneObject? Content { get => content; set => content = value; }

    public bool Horizontal { get => horizontal; set => horizontal = value; }
    public bool Vertical { get => vertical; set => vertical = value; }
    public ScrollMovement Movement { get => movement; set => movement = value; }

    /// Units from the start: to the right and down. Beyond 0 and Furthest the content is pulled past its ends.
    public Vector2 Offset
    {
        get => offset;
        set
        {
            if (offset == value) return;
            offset = value;
            if (content != null) content.Position = new(-value.X, value.Y, content.Position.Z);
            onMove.Raise(value);
        }
    }

    /// The offset that shows the content's end.
    public Vector2 Furthest => Vector2.Max(Vector2.Zero, (content?.Box?.Size ?? Vector2.Zero) - ViewSize);

    public Vector2 ViewSize => Object.Box?.Size ?? Vector2.Zero;

    /// 0 at the left end.
    public float HorizontalPart
    {
        get => Furthest.X > 0 ? offset.X / Furthest.X : 0;
        set => Offset = offset with { X = Whole(value * Furthest.X, Furthest.X) };
    }

    /// 1 at the top.
    public float VerticalPart
    {
        get => Furthest.Y > 0 ? 1 - offset.Y / Furthest.Y : 1;
        set => Offset = offset with { Y = Whole((1 - value) * Furthest.Y, Furthest.Y) };
    }

    /// On its way to a place of its own choice: where the wheel or To sent it.
    public bool IsAiming => aim != null;

    public bool IsMoving => dragging || aim != null || speed != Vector2.Zero;

    /// Ends all movement of its own.
    public void Stop() => (speed, aim) = (Vector2.Zero, null);

    /// Goes there over the next frames.
    public void To(Vector2 target)
    {
        Stop();
        aim = Vector2.Clamp(target, Vector2.Zero, Furthest);
    }

    /// For those inside that hear drags themselves and pass them on.
    public void StartDrag(Touch touch)
    {
        Stop();
        dragging = true;
        // The way up to where it became a drag is lost, but not what a quick finger went beyond it.
        float way = touch.Moved.Length();
        held = touch.In(Object) - touch.Moved * (way > 0 ? MathF.Max(0, 1 - Pointer.DragStart / way) : 0);
        shift = offset;
    }

    public void Drag(Touch touch)
    {
        if (!dragging) return;
        var way = (touch.In(Object) - held) * new Vector2(-1, 1);
        var next = shift + new Vector2(horizontal ? way.X : 0, vertical ? way.Y : 0);
        var inside = Vector2.Clamp(next, Vector2.Zero, Furthest);
        Offset = movement switch
        {
            ScrollMovement.Free => next,
            ScrollMovement.Clamped => inside,
            _ => inside + new Vector2(Stretch(next.X - inside.X, ViewSize.X), Stretch(next.Y - inside.Y, ViewSize.Y))
        };
    }

    public void EndDrag(Touch touch)
    {
        _ = touch;
        dragging = false;
    }

    bool IWheel.Turn(float notches)
    {
        if (!IsLive || (vertical ? Furthest.Y : Furthest.X) == 0) return false;
        To((aim ?? offset) - (vertical ? Vector2.UnitY : Vector2.UnitX) * notches * Notch);
        return true;
    }

    /// The copy of a scrolled list begins where that one stood.
    protected override void Created()
    {
        if (content != null) offset = last = new(-content.Position.X, content.Position.Y);
    }

    protected override void Hidden()
    {
        Stop();
        dragging = false;
    }

    protected override void Pressed(Touch touch) => Stop();
    protected override void DragStarted(Touch touch) => StartDrag(touch);
    protected override void Dragged(Touch touch) => Drag(touch);
    protected override void DragEnded(Touch touch) => EndDrag(touch);

    protected override void Frame()
    {
        float time = App.Clock.RealDelta;
        if (time <= 0) return;
        if (dragging) speed = Vector2.Lerp(speed, (offset - last) / time, MathF.Min(1, time * 10));
        else if (aim is { } target) GoTo(target, time);
        else Glides(time);
        last = offset;
    }

    void GoTo(Vector2 target, float time)
    {
        var left = target - offset;
        if (left.Length() < 0.5f) { aim = null; Offset = target; }
        else Offset += left * (1 - MathF.Exp(-Haste * time));
    }

    void Glides(float time)
    {
        var inside = movement == ScrollMovement.Free ? offset : Vector2.Clamp(offset, Vector2.Zero, Furthest);
        if (speed == Vector2.Zero && inside == offset) return;
        speed *= MathF.Pow(Glide, time);
        if (speed.Length() < 5) speed = Vector2.Zero;
        var next = offset + speed * time;
        if (inside != offset)
        {
            // Past an end: the spring takes over.
            speed = Vector2.Zero;
            next = inside + (offset - inside) * MathF.Exp(-time / Spring * 2);
            if (Vector2.Distance(next, inside) < 0.5f) next = inside;
        }
        else if (movement == ScrollMovement.Clamped) next = Vector2.Clamp(next, Vector2.Zero, Furthest);
        Offset = next;
    }

    /// The further it is pulled, the harder it goes; never further than the view.
    static float Stretch(float over, float view) =>
        view <= 0 || over == 0 ? 0 : (1 - 1 / (MathF.Abs(over) * 0.55f / view + 1)) * view * MathF.Sign(over);

    /// A part of a long way carries a rounding error; without this a list would begin one line too early.
    static float Whole(float offset, float furthest)
    {
        float whole = MathF.Round(offset);
        return MathF.Abs(offset - whole) <= furthest * 2e-7f + 1e-4f ? whole : offset;
    }
}
