namespace Engine;

/// A rectangle of the world that can be pressed, turned and scaled with its object.
public sealed class HitBox : Component, IHit
{
    [Saved] Vector2 size = Vector2.One, offset;

    /// Tiles.
    public Vector2 Size { get => size; set => size = value; }
    public Vector2 Offset { get => offset; set => offset = value; }

    public bool Contains(Vector2 worldPoint)
    {
        if (!Matrix3x2.Invert(Object.World, out var back)) return false;
        var place = Vector2.Abs(Vector2.Transform(worldPoint, back) - offset) * 2;
        return place.X <= size.X && place.Y <= size.Y;
    }
}

/// The same, round.
public sealed class HitCircle : Component, IHit
{
    [Saved] float radius = 0.5f;
    [Saved] Vector2 offset;

    /// Tiles.
    public float Radius { get => radius; set => radius = value; }
    public Vector2 Offset { get => offset; set => offset = value; }

    public bool Contains(Vector2 worldPoint) =>
        Matrix3x2.Invert(Object.World, out var back) && Vector2.Distance(Vector2.Transform(worldPoint, back), offset) <= radius;
}
