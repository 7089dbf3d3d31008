namespace Engine;

/// Shows the world: its object's place is the middle of the picture. At its natural size a tile is as wide as 80 units of the
/// interface, in any window.
public sealed partial class WorldCamera : View, IWorldView
{
    [Saved] float size = 8, zoom = 1, covered, coveredAbove, coveredBelow;
    [Saved] SceneObject? follow;
    [Saved] Area limits = Area.Endless;

    /// Half the height of the view in tiles, in a window as tall as the interface.
    public float Size { get => size; set => size = MathF.Max(0.01f, value); }

    /// 2 shows everything twice as large.
    public float Zoom { get => zoom; set => zoom = MathF.Max(0.01f, value); }

    /// Interface units at the lower edge that a sheet covers: the picture moves up to the middle of what is left, the camera stays.
    public float Covered { get => covered; set => covered = value; }

    /// Interface units at the upper and the lower edge that bars and buttons cover for good: the view may leave the limits by as much.
    public float CoveredAbove { get => coveredAbove; set => coveredAbove = value; }
    public float CoveredBelow { get => coveredBelow; set => coveredBelow = value; }

    /// What it makes of its place, and what it was in the last frame that looked.
    internal Vector3 Lens { get => new(size, zoom, covered); set => (size, zoom, covered) = (value.X, value.Y, value.Z); }
    internal (Vector3 Lens, long At) Before;

    /// Stays in the middle, as far as the limits allow.
    public SceneObject? Follow { get => follow; set => follow = value; }

    /// The world's edge: the view goes beyond it only where the window is larger.
    public Area Limits { get => limits; set => limits = value; }

    /// From world units to window pixels, y up from the lower left corner. The world lies on whole pixels, so that it does not shimmer.
    public Matrix3x2 ToWindow
    {
        get
        {
            var (middle, place) = (Window / 2, Object.World.Translation);
            return new(Unit, 0, 0, Unit, MathF.Round(middle.X - place.X * Unit), MathF.Round(middle.Y + covered / 2 * Fit - place.Y * Unit));
        }
    }

    /// Half the width and height of the view in tiles.
    public Vector2 Half => Window / (2 * Unit);

    /// What can be seen, in world units.
    public Area Seen
    {
        get
        {
            Matrix3x2.Invert(ToWindow, out var back);
            return new Area(0, 0, Window.X, Window.Y).In(back);
        }
    }

    /// Its size in pixels.
    public Vector2 Window => App.Host.Graphics is { } graphics ? new(graphics.Width, graphics.Height) : Fitting.Standard;

    /// Pixels of an interface unit, and of a tile.
    float Fit => Fitting.Of(Window).Unit;
    float Unit => Fit * Fitting.Standard.Y / (2 * size) * zoom;

    protected override void LateFrame()
    {
        if (follow.Exists) Object.WorldPosition = follow!.WorldPosition with { Z = Object.WorldPosition.Z };
        if (limits != Area.Endless) Object.WorldPosition = new(Clamp(Object.World.Translation), Object.WorldPosition.Z);
    }

    /// The nearest place from which the view stays within the limits; their middle where the view is larger.
    public Vector2 Clamp(Vector2 place)
    {
        var (half, centre) = (Half, limits.Centre);
        var room = Vector2.Max(Vector2.Zero, limits.Size / 2 - half);
        return Vector2.Clamp(place, centre - room - new Vector2(0, coveredBelow * Fit / Unit), centre + room + new Vector2(0, coveredAbove * Fit / Unit));
    }

    /// From window pixels, y up from the lower left corner.
    public Vector2 ToWorld(Vector2 pixel)
    {
        Matrix3x2.Invert(ToWindow, out var back);
        return Vector2.Transform(pixel, back);
    }

    public Vector2 ToScreen(Vector2 world) => Vector2.Transform(world, ToWindow);
}
