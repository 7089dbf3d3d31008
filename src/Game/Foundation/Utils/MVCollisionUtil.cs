namespace Morvale.Utils;

/// Upright rectangles that meet. Touching counts.
public static class MVCollisionUtil
{
    public static bool AABB(in Area a, in Area b) => AABB_Pixel(a.Centre, a.Size, b);

    public static bool AABB_Pixel(Vector2 center, Vector2 size, in Area bounds)
    {
        Vector2 way = Vector2.Abs(center - bounds.Centre), reach = (size + bounds.Size) / 2;
        return way.X <= reach.X && way.Y <= reach.Y;
    }

    /// Whether a thick line passes over a rectangle, judged by its point nearest to the rectangle's centre.
    public static bool LinecastAll(Vector2 start, Vector2 end, float thickness, in Area bounds)
    {
        var foot = new LinerEquation(start, end).LineCrossPoint(bounds.Centre);
        Vector2 low = Vector2.Min(start, end) - new Vector2(thickness), high = Vector2.Max(start, end) + new Vector2(thickness);
        return Holds(low, high, foot) && AABB_Pixel(foot, new(thickness), bounds);
    }

    static bool Holds(Vector2 low, Vector2 high, Vector2 point) =>
        point.X >= low.X && point.X <= high.X && point.Y >= low.Y && point.Y <= high.Y;
}
