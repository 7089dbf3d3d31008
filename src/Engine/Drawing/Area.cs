namespace Engine;

/// An upright rectangle, y up.
public readonly record struct Area(float Left, float Bottom, float Right, float Top)
{
    public static readonly Area Endless = new(float.NegativeInfinity, float.NegativeInfinity, float.PositiveInfinity, float.PositiveInfinity);

    public float Width => Right - Left;
    public float Height => Top - Bottom;
    public Vector2 Corner => new(Left, Bottom);
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new((Left + Right) / 2, (Bottom + Top) / 2);

    public bool Contains(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Bottom && point.Y < Top;

    /// A box's rectangle in its object's own units, as the layout left it.
    internal static Area Of(Box box)
    {
        Vector2 corner = box.Corner, size = box.Now;
        return new(corner.X, corner.Y, corner.X + size.X, corner.Y + size.Y);
    }

    public Area Grown(float x, float y) => new(Left - x, Bottom - y, Right + x, Top + y);

    /// What both have in common.
    public Area Within(in Area other) => new(
        MathF.Max(Left, other.Left), MathF.Max(Bottom, other.Bottom), MathF.Min(Right, other.Right), MathF.Min(Top, other.Top));

    /// The smallest one around both.
    public Area With(in Area other) => new(
        MathF.Min(Left, other.Left), MathF.Min(Bottom, other.Bottom), MathF.Max(Right, other.Right), MathF.Max(Top, other.Top));

    /// The upright rectangle around this one after it was moved, scaled and turned.
    public Area In(in Matrix3x2 place)
    {
        var centre = Vector2.Transform(Centre, place);
        float x = (MathF.Abs(Width * place.M11) + MathF.Abs(Height * place.M21)) / 2;
        float y = (MathF.Abs(Width * place.M12) + MathF.Abs(Height * place.M22)) / 2;
        return new(centre.X - x, centre.Y - y, centre.X + x, centre.Y + y);
    }
}
