namespace Engine;

/// Colours the window over all views with a lower order: a warning, a flash. Its weight fades it in and out.
public sealed class ScreenEffect : View, IFades
{
    [Saved] Colour colour = Colour.FromHex("BE2F50");
    [Saved] float weight;
    [Saved] bool edges = true, glow;

    /// Warnings are coral, flashes gold.
    public Colour Colour { get => colour; set => colour = value; }

    /// From 0, nothing, to 1.
    public float Weight { get => weight; set => weight = value; }

    float IFades.Alpha { get => weight; set => weight = value; }

    /// Only along the window's edges.
    public bool Edges { get => edges; set => edges = value; }

    /// Adds light instead of covering.
    public bool Glow { get => glow; set => glow = value; }

    protected internal override void Paint(Pen pen)
    {
        if (weight <= 0) return;
        pen.Batch.Use(pen.Atlases.AnyPage);
        pen.Place = pen.Batch.FromClip;
        var now = colour.Fade(Math.Clamp(weight, 0, 1));
        if (edges) Soft.Spot(pen, Vector2.Zero, Vector2.One, Soft.Warning, 32, now, glow);
        else pen.Fill(-1, -1, 2, 2, glow ? now.PackGlow() : now.Pack());
        pen.Place = Matrix3x2.Identity;
    }
}
