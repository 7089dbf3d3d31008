/// Covers the screen and places its children beside things, whatever canvas these lie on.
public sealed class TQTipLayer : Component
{
    /// Units between a child and its target, and at least to the layer's edges.
    const float Gap = 5;

    readonly Vector2[] corners = new Vector2[4];

    /// The target's corners in window pixels: lower left, upper left, upper right, lower right.
    public event Action<Vector2[]>? onUpdatePoistion;

    Box Box => Object.MakeBox();

    public void Init()
    {
        Box.Anchor(Vector2.Zero, Vector2.One, Vector2.Zero);
        Box.Pivot = Vector2.Zero;
    }

    /// Corrected, a child's position is its lower left corner, counted from the layer's.
    public void AddChild(SceneObject child, bool requireCorrectTransform)
    {
        if (requireCorrectTransform)
        {
            child.MakeBox().Hang(Vector2.Zero);
            child.MakeBox().Pivot = Vector2.Zero;
        }
        child.MoveUnder(Object);
    }

    /// Above the target when that is asked for and there is room; else below it, and the other way round.
    public void UpdateChildPosition(SceneObject child, SceneObject target, bool verticalBaseTop) =>
        child.Position = new(GetTooltipAnchoredPositionV5(child, target, verticalBaseTop), 0);

    public Vector2 GetTooltipAnchoredPositionV5(SceneObject child, SceneObject target, bool verticalBaseTop)
    {
        child.Box!.RebuildNow();
        FindCorners(target);
        onUpdatePoistion?.Invoke(corners);
        Matrix3x2.Invert(Canvas.PlaceOf(Object) ?? Matrix3x2.Identity, out var back);
        Vector2 low = Vector2.Transform(corners[0], back), high = Vector2.Transform(corners[1], back), layer = Box.Size, size = child.Box!.Size;
        float above = high.Y + Gap, below = low.Y - size.Y - Gap;
        float y = verticalBaseTop ? above + size.Y > layer.Y - Gap ? below : above : below < Gap ? above : below;
        return new(MathF.Max(Gap, MathF.Min(high.X, layer.X - Gap - size.X)), MathF.Max(Gap, MathF.Min(y, layer.Y - Gap - size.Y)));
    }

    void FindCorners(SceneObject target)
    {
        var (corner, size) = target.Box is { } box ? (box.Corner, box.Size) : default;
        var place = Canvas.PlaceOf(target) ?? Matrix3x2.Identity;
        corners[0] = Vector2.Transform(corner, place);
        corners[1] = Vector2.Transform(corner + size with { X = 0 }, place);
        corners[2] = Vector2.Transform(corner + size, place);
        corners[3] = Vector2.Transform(corner + size with { Y = 0 }, place);
    }
}
