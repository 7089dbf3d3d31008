namespace Engine;

/// Content that has a size of its own, inside the room that it is offered: a text, a picture.
public interface IMeasured
{
    /// A text fits itself into the width; a picture gives its natural size, which the layout fits to a side that is fixed.
    Vector2 Measure(float roomWidth, float roomHeight);

    /// Nothing to show: it takes no room, not even a gap. Call Box.Mark when this changes.
    bool IsEmpty => false;
}

/// The rectangle of an interface object. World objects have none. The layout places it after LateFrame, or as soon as
/// somebody asks for a size.
public sealed partial class Box
{
    BoxStyle style;
    bool ownsStyle;
    IMeasured? content;

    public SceneObject Object { get; }

    /// The one for the window as it is.
    internal BoxStyle Style => style.Wide is { } wide && Object.App.IsWide ? wide : style;

    internal Box(SceneObject owner) => (Object, style) = (owner, BoxStyle.Plain);

    internal Box(SceneObject owner, BoxStyle shared) => (Object, style) = (owner, shared);

    /// A clone's. It knows what the original knew, so that it needs no measuring in the same room.
    internal Box(SceneObject owner, Box from)
    {
        (Object, style) = (owner, from.style);
        from.ownsStyle = false;
        Left = from.Left;
        Top = from.Top;
        size = from.size;
        pivot = from.pivot;
        (stale, form, grown) = (from.stale, from.form, from.grown);
        (last, before, measuredFor) = (from.last, from.before, from.measuredFor);
        WasEmpty = from.WasEmpty;
        // Its parent is settled and will not look at it again. An empty text is stale too, but nobody waits for it.
        if (from.IsPending) Pend();
    }

    /// Part of the width and height at which the object's origin lies, from the lower left. It turns and grows around it.
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            pivot = value;
            Rest();
            foreach (var child in Object.ChildList) child.Box?.Rest();
            if (Style.Hold == Hold.Anchored) Pend();
        }
    }
    Vector2 pivot = new(0.5f, 0.5f);

    /// Settles the layout first.
    public Vector2 Size
    {
        get
        {
            Layout.Settle(Object.App);
            if (IsStale || !Object.ActiveInTree) Layout.Ensure(this);
            return size;
        }
    }

    /// The size that its content asks for in a room, wherever it stands now. A side without end lets it be as long as it wants.
    public Vector2 Needs(float roomWidth = Layout.Endless, float roomHeight = Layout.Endless)
    {
        Layout.Settle(Object.App);
        return Layout.Measure(this, roomWidth, roomHeight);
    }

    /// Lower left corner, from the object's own origin.
    public Vector2 Corner => -pivot * size;

    /// Takes the box out of the flow: a rectangle from the parent's upper left corner, right and down, as in files.
    public void Place(float x, float y, float width, float height)
    {
        if (Style is { Hold: Hold.Placed } now && (now.X, now.Y) == (x, y) && now.Width == width && now.Height == height) return;
        bool flowed = Style.Hold == Hold.Flow;
        var own = Own();
        own.Hold = Hold.Placed;
        own.X = x;
        own.Y = y;
        own.Width = width;
        own.Height = height;
        if (flowed) Object.Parent?.Box?.Mark();
        Pend();
    }

    /// The content's size changed. The layout follows at the end of the frame.
    public void Mark() => Layout.Mark(this);

    /// Arranges what is inside before this returns.
    public void RebuildNow()
    {
        Mark();
        Layout.Settle(Object.App);
        Layout.Ensure(this);
    }

    /// Lower left, upper left, upper right and lower right corner in the world, y up.
    public void WorldCorners(Span<Vector2> four)
    {
        var (full, world) = (Size, Object.World);
        var low = -pivot * full;
        four[0] = Vector2.Transform(low, world);
        four[1] = Vector2.Transform(low + new Vector2(0, full.Y), world);
        four[2] = Vector2.Transform(low + full, world);
        four[3] = Vector2.Transform(low + new Vector2(full.X, 0), world);
    }

    /// Whether a point of the world lies inside.
    public bool Contains(Vector2 world)
    {
        if (!Matrix3x2.Invert(Object.World, out var back)) return false;
        var at = Vector2.Transform(world, back) + pivot * size;
        return at.X >= 0 && at.Y >= 0 && at.X < size.X && at.Y < size.Y;
    }

    internal IMeasured? Content => content ??= Object.Own<IMeasured>();

    /// The style to write into. Where there are two, what code sets holds for the window's present form.
    BoxStyle Own()
    {
        if (!ownsStyle) (style, ownsStyle) = (style.Copy(), true);
        return Style;
    }
}
