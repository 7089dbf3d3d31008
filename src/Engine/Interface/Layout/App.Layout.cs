namespace Engine;

public sealed partial class App
{
    /// From this width on, in units of a canvas that fills the window, interfaces take the form that their files call "wide".
    public const float WideFrom = Fitting.Wide;

    /// Letters are no smaller than this on the screen, in pixels, but they don't grow beyond so many units for it.
    const float LeastLetter = 11, MostUnits = 20;

    /// Boxes whose inside must be arranged again. A change is noted at the innermost box whose size it cannot alter.
    internal readonly List<Box> Unsettled = [];

    internal bool Settling;

    /// The window in units: the size of a canvas that fills it.
    internal Vector2 Room = Fitting.Standard;

    /// The least size of a text, in units.
    internal float LeastText;

    /// Counts the forms that interfaces had. What was arranged for another one is stale.
    internal int Form;

    public bool IsWide => Room.X > WideFrom - 1;

    /// Takes over the window's size.
    internal void FollowWindow()
    {
        var window = Host.Graphics is { } graphics ? new(graphics.Width, graphics.Height) : Fitting.Standard;
        var fitting = Fitting.Of(window, Match.Grow);
        float least = MathF.Min(MostUnits, MathF.Ceiling(LeastLetter / fitting.Unit));
        bool wasWide = IsWide;
        Room = fitting.Size;
        if (least == LeastText && wasWide == IsWide) return;
        LeastText = least;
        Form++;
    }
}
