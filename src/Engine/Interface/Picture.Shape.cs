namespace Engine;

/// A plain rectangle with round corners and a line around it. Its edges fade over one pixel of the window, so it is smooth at
/// any size, turned or not, and needs no art.
public sealed partial class Picture
{
    const float White = Atlases.White;

    [Saved] float radius, line;
    [Saved] Colour lineColour = Colour.Black;

    public float Radius { get => radius; set => radius = value; }

    /// Width of the line inside the edge; 0 for none.
    public float Line { get => line; set => line = value; }

    public Colour LineColour { get => lineColour; set => lineColour = value; }

    void DrawShape(Pen pen, in Area area)
    {
        if (pen.Batch.Count == 0) pen.Batch.Use(pen.Atlases.AnyPage);
        var brush = BrushFor(pen, area);
        if (radius <= 0 && line <= 0 || way >= FillWay.Clock)
        {
            brush.Piece(area, White, White, White, White);
            return;
        }
        var shown = Brush.Part(area, way, MathF.Min(amount, 1));
        float scale = pen.Pixels * new Vector2(pen.Place.M11, pen.Place.M12).Length(), pixel = 1 / MathF.Max(scale, 0.01f);
        float round = MathF.Min(radius, MathF.Min(shown.Width, shown.Height) / 2);
        int steps = round <= 0 ? 0 : Math.Clamp((int)MathF.Sqrt(round * scale), 2, 10);
        if (colour.A > 0)
        {
            FillInside(pen, brush, shown, round, steps, -pixel / 2);
            Ring(pen, brush, shown, round, steps, -pixel / 2, 1, pixel / 2, 0);
        }
        if (line > 0) DrawLine(pen, new Brush(pen, area, lineColour, null, flash, grey, glow, FillWay.Right, 1), shown, round, steps, pixel, line);
    }

    /// Inside the edge of an area in the object's own units.
    internal static void DrawLine(Pen pen, in Area area, float radius, float width, Colour colour)
    {
        if (pen.Batch.Count == 0) pen.Batch.Use(pen.Atlases.AnyPage);
        float scale = pen.Pixels * new Vector2(pen.Place.M11, pen.Place.M12).Length(), round = MathF.Min(radius, MathF.Min(area.Width, area.Height) / 2);
        DrawLine(pen, new Brush(pen, area, colour, null, default, false, false, FillWay.Right, 1), area, round, Math.Clamp((int)MathF.Sqrt(round * scale), 2, 10), 1 / MathF.Max(scale, 0.01f), width);
    }

    static void DrawLine(Pen pen, in Brush ink, in Area area, float round, int steps, float pixel, float width)
    {
        Ring(pen, ink, area, round, steps, -pixel / 2, 1, pixel / 2, 0);
        Ring(pen, ink, area, round, steps, pixel / 2 - width, 1, -pixel / 2, 1);
        Ring(pen, ink, area, round, steps, -pixel / 2 - width, 0, pixel / 2 - width, 1);
    }

    static void FillInside(Pen pen, in Brush brush, in Area area, float round, int steps, float offset)
    {
        int count = 4 * (steps + 1);
        var middle = brush.At(area.Centre, White, White);
        for (int i = 0; i < count; i += 2)
            pen.Batch.Quad(middle, Point(brush, area, round, steps, i, offset, 1), Point(brush, area, round, steps, i + 1, offset, 1),
                Point(brush, area, round, steps, i + 2, offset, 1));
    }

    /// A band along the edge, from one distance outside of it to another.
    static void Ring(Pen pen, in Brush brush, in Area area, float round, int steps, float inner, float innerAlpha, float outer, float outerAlpha)
    {
        int count = 4 * (steps + 1);
        Vertex low = Point(brush, area, round, steps, 0, inner, innerAlpha), high = Point(brush, area, round, steps, 0, outer, outerAlpha);
        for (int i = 1; i <= count; i++)
        {
            Vertex nextLow = Point(brush, area, round, steps, i, inner, innerAlpha), nextHigh = Point(brush, area, round, steps, i, outer, outerAlpha);
            pen.Batch.Quad(high, nextHigh, nextLow, low);
            (low, high) = (nextLow, nextHigh);
        }
    }

    /// Points run clockwise from the upper left corner's left end, so many steps round each corner.
    static Vertex Point(in Brush brush, in Area area, float round, int steps, int index, float offset, float alpha)
    {
        int corner = index / (steps + 1) % 4, step = index % (steps + 1);
        float x = corner is 0 or 3 ? -1 : 1, y = corner is 0 or 1 ? 1 : -1, reach = round + offset;
        Vector2 centre = new(x < 0 ? area.Left + round : area.Right - round, y < 0 ? area.Bottom + round : area.Top - round), way = new(x, y);
        if (steps > 0 && reach > 0)
        {
            var (sin, cos) = MathF.SinCos((corner + step / (float)steps) * (MathF.PI / 2));
            way = new(-cos, sin);
        }
        return brush.At(centre + way * reach, White, White, alpha);
    }
}
