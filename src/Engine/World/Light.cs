namespace Engine;

/// Light in the ward: round, a cone where its width is less than 360 degrees, or a whole room where it has a size. It falls on
/// the floor through the light map and on each thing through the sum at its feet.
public sealed class Light : Component
{
    [Saved] float radius = 2, width = 360, intensity = 1, flicker, halo;
    [Saved] Vector2 room;
    [Saved] Colour colour = Colour.FromHex("FFBE69");

    /// Tiles that it reaches; of a room, those over which it fades beyond the walls.
    public float Radius { get => radius; set => radius = MathF.Max(0, value); }

    /// Degrees of a cone, which points along the object's angle.
    public float Width { get => width; set => width = value; }

    public float Intensity { get => intensity; set => intensity = value; }
    public Colour Colour { get => colour; set => colour = value; }

    /// Part of its strength that trembles.
    public float Flicker { get => flicker; set => flicker = value; }

    /// Tiles of the glow around the lamp itself, over everything that stands there.
    public float Halo { get => halo; set => halo = value; }

    /// Width and height of the room that it fills.
    public Vector2 Room { get => room; set => room = value; }

    internal Vector2 Place { get; private set; }

    /// Strength and colour now. Alpha is 1.
    Colour now;
    float angle;

    /// Takes over where it is and how it trembles, once a frame.
    internal void Prepare()
    {
        var place = Object.World;
        (Place, angle) = (place.Translation, MathF.Atan2(place.M12, place.M11) * (180 / MathF.PI));
        float strength = intensity * (1 - flicker * Tremble());
        now = new(colour.R * strength, colour.G * strength, colour.B * strength);
    }

    /// What it adds to the light at a place.
    internal Vector3 At(Vector2 place)
    {
        var way = place - Place;
        if (room != default) way = Vector2.Max(Vector2.Zero, Vector2.Abs(way) - room / 2);
        float far = way.LengthSquared();
        if (far >= radius * radius) return default;
        float part = MathF.Sqrt(far) / radius;
        float strength = Soft.At(room != default ? Soft.Edge : width < 360 ? Soft.Beam : Soft.Light, part);
        if (width < 360 && far > 0)
        {
            float turn = MathF.Abs(MathF.IEEERemainder(MathF.Atan2(way.Y, way.X) * (180 / MathF.PI) - angle, 360));
            strength *= Soft.Side(turn / (width / 2));
        }
        return new Vector3(now.R, now.G, now.B) * strength;
    }

    internal void Draw(Pen pen)
    {
        if (radius <= 0 || !Reaches(pen.Seen)) return;
        pen.Place = Matrix3x2.CreateTranslation(Place);
        if (room != default) Soft.Room(pen, room / 2, radius, now);
        else if (width < 360) Soft.Cone(pen, radius, angle, width, now);
        else Soft.Spot(pen, Vector2.Zero, new(radius), Soft.Light, radius < 1.5f ? 16 : 32, now, adds: true);
    }

    internal void DrawHalo(Pen pen, Sprite spot)
    {
        if (!Reaches(pen.Seen)) return;
        pen.Place = Matrix3x2.CreateTranslation(Place);
        pen.Draw(spot.Page, spot.Whole, -halo, -halo, 2 * halo, 2 * halo, now.Fade(0.5f).PackGlow());
    }

    bool Reaches(in Area seen)
    {
        var reach = new Vector2(MathF.Max(radius, halo)) + room / 2;
        return Place.X + reach.X > seen.Left && Place.X - reach.X < seen.Right && Place.Y + reach.Y > seen.Bottom && Place.Y - reach.Y < seen.Top;
    }

    /// Eight random strengths a second, smooth in between.
    float Tremble()
    {
        if (flicker == 0) return 0;
        double time = App.Clock.Now * 8;
        int step = (int)(long)time;
        float part = (float)(time - Math.Floor(time));
        float from = Chance.At((int)Serial, step), to = Chance.At((int)Serial, step + 1);
        return from + (to - from) * part;
    }
}
