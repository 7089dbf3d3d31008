namespace Engine;

/// Something drawn that stands, lies or flies in the world, whose unit is a tile. It also serves on a canvas.
public abstract class Thing : Looks, IFades, IColoured
{
    [Saved] Layer layer = Layer.Things;
    [Saved] int order;
    [Saved] Colour colour = Colour.White, flash = Colour.Clear;
    [Saved] bool grey, mirrored;
    [Saved] Vector2 shadow;
    [Saved] float dark = 0.5f, soak = 1;

    SceneObject? parent, ground;

    public Layer Layer { get => layer; set => layer = value; }

    /// Higher ones lie on top: among those with the same feet, or in the whole layer where feet do not count.
    public int Order { get => order; set => order = value; }

    public Colour Colour { get => colour; set => colour = value; }
    public float Alpha { get => colour.A; set => colour = colour with { A = value }; }

    /// How far its colour soaks into its own, from 0 to 1. Its alpha always counts whole.
    public float Soak { get => soak; set => soak = value; }

    /// Covers it by this colour; its alpha tells how much.
    public Colour Flash { get => flash; set => flash = value; }

    public bool Grey { get => grey; set => grey = value; }

    /// Looks to the other side.
    public bool Mirrored { get => mirrored; set => mirrored = value; }

    /// Half the width and height, in tiles, of the soft shadow at its feet. None where it is 0.
    public Vector2 Shadow { get => shadow; set => shadow = value; }

    /// How bright it stays in the dark, from 0 to 1: what can be played with must be seen.
    public float Dark { get => dark; set => dark = value; }

    /// What it stands on together with others, so that nothing comes between them.
    internal SceneObject Ground
    {
        get
        {
            if (parent != Object.Parent || ground == null) (parent, ground) = (Object.Parent, Object.FindAbove<Feet>()?.Object ?? Object);
            return ground;
        }
    }

    protected override void Shown() => ground = null;

    /// Height of its shadow's middle above its origin, in tiles.
    internal virtual float Foot => 0;

    /// The atlas page that it is drawn from, where that is one.
    internal virtual int Page => 0;

    /// How much of its shadow is left, from 0 to 1.
    internal virtual float Substance => Alpha;

    /// May be seen in this part of the world.
    internal virtual bool IsIn(in Area seen, in Matrix3x2 place) => true;

    /// Whether a drawing that lies this far around its origin can be seen.
    private protected static bool IsIn(in Area seen, in Matrix3x2 place, float reach)
    {
        reach *= MathF.Max(MathF.Abs(place.M11) + MathF.Abs(place.M21), MathF.Abs(place.M12) + MathF.Abs(place.M22));
        return place.M31 + reach > seen.Left && place.M31 - reach < seen.Right && place.M32 + reach > seen.Bottom && place.M32 - reach < seen.Top;
    }

    /// From the drawing's units to the view's.
    private protected Matrix3x2 Place(Pen pen) =>
        mirrored ? pen.Place with { M11 = -pen.Place.M11, M12 = -pen.Place.M12 } : pen.Place;

    /// What its vertices carry, as the sprite shader reads it.
    protected (uint Tint, uint Extra) Ink(Pen pen, float alpha = 1, bool flashes = true)
    {
        if (alpha < 1) return Ink(pen.Tint.Fade(alpha), flashes);
        return Ink(pen.Tint, flashes);
    }

    (uint Tint, uint Extra) Ink(Colour ink, bool flashes)
    {
        if (colour != Colour.White) ink *= soak == 1 ? colour : Colour.Mix(Colour.White, colour, soak) with { A = colour.A };
        uint extra = grey ? 0xFF000000 : 0;
        if (flashes && flash.A > 0)
        {
            extra |= flash.Fade(ink.A).Pack() & 0xFFFFFF;
            float rest = 1 - flash.A;
            ink = new(ink.R * rest, ink.G * rest, ink.B * rest, ink.A);
        }
        return (ink.Pack(), extra);
    }
}
