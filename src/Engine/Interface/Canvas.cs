namespace Engine;

/// What a world camera tells: where the world is in the window.
public interface IWorldView
{
    /// From world units to window pixels, y up from the window's lower left corner.
    Matrix3x2 ToWindow { get; }
}

/// An interface over the window. Its units are those of its object, whose rectangle is the canvas. A canvas below another one
/// is part of it, with an order of its own among all views.
public sealed partial class Canvas : View
{
    [Saved] Match match;
    [Saved] float pixels = 1;

    Fitting fitting;

    public Match Match { get => match; set => match = value; }

    /// Pixels of a unit where Match is Pixels.
    public float Pixels { get => pixels; set => pixels = value; }

    /// Stands in the world that this camera shows, at its object's place, and keeps its size there.
    public IWorldView? World { get; set; }

    /// The canvas above this one, or none.
    public Canvas? Outer => Object.Parent?.FindAbove<Canvas>();

    public Fitting Fitting => fitting;

    /// Units of the window on either side of the canvas, and above and below it: room for backdrops.
    public Vector2 Beyond => Vector2.Max(Vector2.Zero, fitting.Corner / fitting.Unit);

    /// The whole window in units of the canvas's object.
    public Area Window
    {
        get
        {
            Matrix3x2.Invert(ToWindow, out var back);
            return new Area(0, 0, WindowSize.X, WindowSize.Y).In(back);
        }
    }

    /// The canvas's size changed; it is told in units.
    public event Action<Vector2>? Resized;

    /// From units of the canvas's object to window pixels, y up from the lower left corner.
    public Matrix3x2 ToWindow
    {
        get
        {
            if (Outer is { } outer) return Between(outer.Object, Object) * outer.ToWindow;
            if (World != null) return Object.World * World.ToWindow;
            var pivot = fitting.ToPixels(fitting.Size * Box.Pivot);
            return new(fitting.Unit, 0, 0, fitting.Unit, pivot.X, pivot.Y);
        }
    }

    Box Box => Object.Box!;
    Vector2 WindowSize => App.Host.Graphics is { } graphics ? new(graphics.Width, graphics.Height) : Fitting.Standard;

    protected override void Created()
    {
        Object.MakeBox();
        Follow();
    }

    protected override void Shown()
    {
        Follow();
        base.Shown();
    }

    /// The nearest canvas above an object, or none for an object of the world.
    public static Canvas? Of(SceneObject one) => one.FindAbove<Canvas>();

    /// From an object's own units to window pixels, y up from the lower left corner. None for an object of the world.
    public static Matrix3x2? PlaceOf(SceneObject one) =>
        Of(one) is { } canvas ? Between(canvas.Object, one) * canvas.ToWindow : null;

    /// Takes over the window's size, which may change in any frame.
    internal void Follow()
    {
        if (World != null || Outer != null) return;
        App.FollowWindow();
        if (Box.IsStale) Box.Pend();
        var now = Fitting.Of(WindowSize, match, pixels);
        if (now == fitting) return;
        bool resized = now.Size != fitting.Size;
        fitting = now;
        if (!resized) return;
        Box.Place(0, 0, now.Size.X, now.Size.Y);
        try { Resized?.Invoke(now.Size); }
        catch (Exception error) { Log.Error($"A listener of the size of {this} failed", error); }
    }

    static Matrix3x2 Between(SceneObject above, SceneObject one)
    {
        var place = Matrix3x2.Identity;
        for (var at = one; at != above; at = at.Parent!) place *= at.Local;
        return place;
    }
}
