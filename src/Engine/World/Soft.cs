/*
 * Builds lights, cones, rooms and shades from rings of quads, and lets the blending between
 * corners make them soft. A curve lists pairs of distance, as a part of the radius, and strength;
 * each pair becomes a ring, joined to the one before. Light.At reads the same curves through At
 * and Side, so a change here alters both the drawn light and the light on things. Corners go
 * straight to the batch, already moved by pen.Place, which the caller sets first.
 */
namespace Engine;

/// Soft shapes made of plain quads whose corners differ in strength: lights, glows and shadows need no pictures.
static class Soft
{
    /// How strong a light is at a part of its radius.
    internal static readonly Vector2[] Light = [new(0, 1), new(0.25f, 0.82f), new(0.55f, 0.45f), new(0.8f, 0.14f), new(1, 0)];
    /// <summary>
    /// Starts at 0, since all sides of the cone meet in its tip, where Side could not tell them
    /// apart.
    /// </summary>
    internal static readonly Vector2[] Beam = [new(0, 0), new(0.1f, 0.9f), new(0.55f, 0.5f), new(0.8f, 0.16f), new(1, 0)];
    internal static readonly Vector2[] Edge = [new(0, 1), new(0.35f, 0.8f), new(0.7f, 0.2f), new(1, 0)];
    internal static readonly Vector2[] Rim = [new(0.7f, 0), new(1, 1), new(1.6f, 1)];
    /// <summary>
    /// Empty up to 0.55. ScreenEffect draws it with radius 1 over a window from -1 to 1, so the
    /// middle of an edge gets 0.45 and a corner, 1.41 away, about full strength.
    /// </summary>
    internal static readonly Vector2[] Warning = [new(0.55f, 0), new(0.8f, 0.15f), new(1, 0.45f), new(1.4f, 1)];

    /// The colour of shadows.
    internal static readonly Colour Night = Colour.FromHex("0B0D20");

    const int Most = 32;
    /// <summary>
    /// The unit circle in 32 steps, counter-clockwise from the right. Its 33rd point repeats the
    /// first, so that loops reach for the next point without wrapping.
    /// </summary>
    static readonly Vector2[] round = MakeRound();

    /// <summary>
    /// Straight between two pairs: Light at 0.4 lies halfway from 0.25 to 0.55 and gives 0.635.
    /// Beyond the last pair its strength holds. Distances must rise, and part must not lie before
    /// the first, or the line runs on below it.
    /// </summary>
    internal static float At(Vector2[] fall, float part)
    {
        for (int i = 1; i < fall.Length; i++)
            if (part < fall[i].X) return fall[i - 1].Y + (fall[i].Y - fall[i - 1].Y) * (part - fall[i - 1].X) / (fall[i].X - fall[i - 1].X);
        return fall[^1].Y;
    }

    /// An ellipse in the pen's units. Sides: 8, 16 or 32. What adds is light, else it covers.
    internal static void Spot(Pen pen, Vector2 centre, Vector2 radius, Vector2[] fall, int sides, Colour colour, bool adds)
    {
        // Takes every second point for 16 sides, every fourth for 8.
        int step = Most / sides;
        Span<Vertex> inner = stackalloc Vertex[Most + 1], outer = stackalloc Vertex[Most + 1];
        for (int ring = 0; ring < fall.Length; ring++)
        {
            uint tint = Pack(colour, fall[ring].Y, adds);
            for (int i = 0; i <= sides; i++) outer[i] = At(pen, centre + round[i * step] * radius * fall[ring].X, tint);
            // A curve from 0 has all its first ring in the centre, so one quad covers two slices,
            // which needs an even number of sides. Other curves leave a hole in the middle.
            if (ring == 1 && fall[0].X == 0)
                for (int i = 0; i < sides; i += 2) pen.Batch.Quad(inner[0], outer[i], outer[i + 1], outer[i + 2]);
            else if (ring > 0)
                for (int i = 0; i < sides; i++) pen.Batch.Quad(inner[i], outer[i], outer[i + 1], inner[i + 1]);
            outer.CopyTo(inner);
        }
    }

    /// A part of a circle, soft at its sides as well. Angles in degrees, counter-clockwise.
    internal static void Cone(Pen pen, float radius, float angle, float width, Colour colour)
    {
        const int sides = 8;
        Span<Vertex> inner = stackalloc Vertex[sides + 1], outer = stackalloc Vertex[sides + 1];
        for (int ring = 0; ring < Beam.Length; ring++)
        {
            for (int i = 0; i <= sides; i++)
            {
                // From -1 over 0 in the middle to 1, so a width of 90 runs from 45 degrees before
                // the angle to 45 after.
                float side = 2f * i / sides - 1;
                var (sin, cos) = MathF.SinCos((angle + side * width / 2) * (MathF.PI / 180));
                outer[i] = At(pen, new Vector2(cos, sin) * radius * Beam[ring].X, Pack(colour, Beam[ring].Y * Side(MathF.Abs(side)), adds: true));
            }
            if (ring > 0)
                for (int i = 0; i < sides; i++) pen.Batch.Quad(inner[i], outer[i], outer[i + 1], inner[i + 1]);
            outer.CopyTo(inner);
        }
    }

    /// Strength of a cone from its middle, 0, to its side, 1.
    internal static float Side(float part) => Math.Clamp((1 - part) * 1.5f, 0, 1);

    /// A rectangle that fades outwards over an edge, with round corners.
    internal static void Room(Pen pen, Vector2 half, float edge, Colour colour)
    {
        const int sides = Most / 4 / 2;
        uint full = Pack(colour, 1, adds: true);
        // The room itself, at full strength; the rings below only surround it.
        pen.Batch.Quad(At(pen, new(-half.X, half.Y), full), At(pen, half, full), At(pen, new(half.X, -half.Y), full), At(pen, -half, full));
        for (int ring = 1; ring < Edge.Length; ring++)
        {
            float from = Edge[ring - 1].X * edge, to = Edge[ring].X * edge;
            uint near = Pack(colour, Edge[ring - 1].Y, adds: true), far = Pack(colour, Edge[ring].Y, adds: true);
            for (int quarter = 0; quarter < 4; quarter++)
            {
                var corner = Corner(quarter) * half;
                var next = Corner((quarter + 1) % 4) * half;
                for (int i = 0; i < sides; i++)
                {
                    // Eight points make a quarter turn, and every second is used: four pieces
                    // round each corner.
                    Vector2 a = round[quarter * 8 + i * 2], b = round[quarter * 8 + i * 2 + 2];
                    pen.Batch.Quad(At(pen, corner + a * from, near), At(pen, corner + a * to, far), At(pen, corner + b * to, far), At(pen, corner + b * from, near));
                }
                // The arc's last direction points straight out of the wall between this corner and
                // the next, up for quarter 0. Quarter 3 needs the repeated 33rd point.
                var side = round[quarter * 8 + 8];
                pen.Batch.Quad(At(pen, corner + side * from, near), At(pen, corner + side * to, far), At(pen, next + side * to, far), At(pen, next + side * from, near));
            }
        }
    }

    /// A rectangle with a colour for each corner, the upper left one first, clockwise.
    internal static void Sheet(Pen pen, in Area area, uint a, uint b, uint c, uint d) => pen.Batch.Quad(
        At(pen, new(area.Left, area.Top), a), At(pen, new(area.Right, area.Top), b),
        At(pen, new(area.Right, area.Bottom), c), At(pen, new(area.Left, area.Bottom), d));

    /// <summary>
    /// Counter-clockwise from the upper right, in step with the quarters of round.
    /// </summary>
    static Vector2 Corner(int quarter) => new(quarter is 0 or 3 ? 1 : -1, quarter < 2 ? 1 : -1);

    /// <summary>
    /// All corners share one spot of the page, so only their tints differ across a quad.
    /// </summary>
    static Vertex At(Pen pen, Vector2 place, uint tint)
    {
        place = Vector2.Transform(place, pen.Place);
        return new() { X = place.X, Y = place.Y, U = Atlases.White, V = Atlases.White, Tint = tint };
    }

    static uint Pack(Colour colour, float strength, bool adds)
    {
        colour = colour.Fade(strength);
        return adds ? colour.PackGlow() : colour.Pack();
    }

    static Vector2[] MakeRound()
    {
        var all = new Vector2[Most + 1];
        for (int i = 0; i <= Most; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Most);
            all[i] = new(cos, sin);
        }
        return all;
    }
}
