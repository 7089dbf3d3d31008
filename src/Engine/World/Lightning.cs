namespace Engine;

/// Jumps from somewhere to its object, and never the same way twice.
public sealed class Lightning : Thing
{
    /// Strikes a second, and the length of one piece of its way.
    const double Strikes = 20;
    const float Piece = 0.4f;

    const int Most = 16;

    [Saved] float width = 0.028f, aside = 0.22f;
    [Saved] Colour glow = Colour.FromHex("4FA2F6");

    public Lightning() => Layer = Layer.Effects;

    /// Half of its white core's width, in tiles. Its glow is wider.
    public float Width { get => width; set => width = value; }

    /// How far it strays from the straight way.
    public float Aside { get => aside; set => aside = value; }

    public Colour Glow { get => glow; set => glow = value; }

    /// Where it comes from, in the world.
    public Vector2 From { get; set; }

    protected internal override void Draw(Pen pen)
    {
        var way = Object.World.Translation - From;
        int pieces = Math.Min(Most, 2 + (int)(way.Length() / Piece)), strike = (int)(App.Clock.Now * Strikes) + (int)Serial * 31;
        var across = Vector2.Normalize(new Vector2(-way.Y, way.X) + new Vector2(1e-6f)) * aside;
        Draw(pen, way, across, pieces, strike, width * 3.5f, (Colour * glow).Fade(0.5f).PackGlow());
        Draw(pen, way, across, pieces, strike, width, Colour.PackGlow());
    }

    void Draw(Pen pen, Vector2 way, Vector2 across, int pieces, int strike, float half, uint tint)
    {
        var last = From;
        for (int i = 1; i <= pieces; i++)
        {
            float stray = i == pieces ? 0 : 2 * Chance.At(strike, i) - 1;
            var next = From + way * ((float)i / pieces) + across * stray;
            var along = next - last;
            float length = along.Length();
            if (length == 0) continue;
            along /= length;
            pen.Place = new(along.X, along.Y, -along.Y, along.X, last.X, last.Y);
            pen.Fill(0, -half, length + half, 2 * half, tint);
            last = next;
        }
    }
}
