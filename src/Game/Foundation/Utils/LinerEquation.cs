namespace Morvale.Utils;

/// The straight line ax + by + c = 0, also as y = mx + k. Of an upright line b is 0, and c is its x.
public readonly struct LinerEquation
{
    public readonly float x_slope, y_slope, n_integer, slope, y_intercept;

    public LinerEquation(float a, float b, float c) => (x_slope, y_slope, n_integer, slope, y_intercept) = (a, b, c, -a / b, -c / b);

    public LinerEquation(Vector2 start, Vector2 end)
    {
        (x_slope, y_slope) = (end.Y - start.Y, start.X - end.X);
        if (y_slope == 0)
        {
            n_integer = start.X;
            return;
        }
        slope = (end.Y - start.Y) / (end.X - start.X);
        y_intercept = start.Y - start.X * slope;
        n_integer = -y_slope * y_intercept;
    }

    public float Distance(Vector2 point) => y_slope == 0
        ? MathF.Abs(point.X - n_integer)
        : MathF.Abs(x_slope * point.X + y_slope * point.Y + n_integer) / MathF.Sqrt(x_slope * x_slope + y_slope * y_slope);

    /// The nearest point of the line.
    public Vector2 LineCrossPoint(Vector2 point)
    {
        if (y_slope == 0) return new(n_integer, point.Y);
        if (slope == 0) return new(point.X, y_intercept);
        float across = -1 / slope, x = (y_intercept - (point.Y - point.X * across)) / (across - slope);
        return new(x, y_intercept + slope * x);
    }
}
