namespace Engine;

/// How a canvas follows the window: all of it is seen, or it takes the window's width, or its height, or a unit keeps its pixels,
/// or all of it is seen and it grows until it fills the window.
public enum Match { Fit, Width, Height, Pixels, Grow }

/// Where a canvas stands in the window: pixels of a unit, its lower left corner on a whole pixel, its size in units.
public readonly record struct Fitting(float Unit, Vector2 Corner, Vector2 Size)
{
    /// The size that screens are drawn for, in units.
    public static readonly Vector2 Standard = new(720, 1280);

    /// Units that the form of interfaces for wide windows needs, and from which on they are shown a little smaller to have them.
    public const float Wide = 1640, NearlyWide = 1590;

    public static Fitting Of(Vector2 window, Match match = Match.Fit, float pixels = 1)
    {
        window = Vector2.Max(window, Vector2.One);
        var both = window / Standard;
        if (match is Match.Fit or Match.Grow && window.X / both.Y is >= NearlyWide and < Wide)
        {
            float smaller = window.X / Wide, high = window.Y / smaller;
            return new(smaller, match == Match.Grow ? default : new(MathF.Round((window.X - Standard.X * smaller) / 2), 0), new(match == Match.Grow ? Wide : Standard.X, high));
        }
        float unit = match switch
        {
            Match.Fit or Match.Grow => MathF.Min(both.X, both.Y),
            Match.Width => both.X,
            Match.Height => both.Y,
            _ => pixels
        };
        var size = match switch
        {
            Match.Fit => Standard,
            Match.Grow => window / unit,
            Match.Width => new(Standard.X, window.Y / unit),
            Match.Height => new(window.X / unit, Standard.Y),
            _ => window / unit
        };
        var corner = (window - size * unit) / 2;
        return new(unit, new(MathF.Round(corner.X), MathF.Round(corner.Y)), size);
    }

    /// From window pixels, y up from the lower left corner, to units from the canvas's lower left corner.
    public Vector2 ToUnits(Vector2 pixel) => (pixel - Corner) / Unit;

    public Vector2 ToPixels(Vector2 units) => units * Unit + Corner;
}
