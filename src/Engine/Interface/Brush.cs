namespace Engine;

/// Draws the pieces of one picture: cropped to what is filled, coloured over the whole of it.
readonly ref struct Brush
{
    readonly Pen pen;
    readonly Area whole, shown;
    readonly Corners? corners;
    readonly Colour colour;
    readonly uint tint, extra;
    readonly bool glow;

    /// Part of a turn from the top, clockwise, that is visible.
    readonly float from, to;

    internal Brush(Pen pen, in Area whole, Colour colour, Corners? corners, Colour flash, bool grey, bool glow, FillWay way, float amount)
    {
        this.pen = pen;
        this.whole = whole;
        this.corners = corners;
        this.glow = glow;
        this.colour = pen.Tint * colour;
        if (flash.A > 0)
        {
            extra = flash.Fade(this.colour.A).Pack() & 0xFFFFFF;
            float rest = 1 - flash.A;
            this.colour = this.colour with { R = this.colour.R * rest, G = this.colour.G * rest, B = this.colour.B * rest };
        }
        if (grey) extra |= 0xFF000000;
        tint = Pack(this.colour);
        amount = Math.Clamp(amount, 0, 1);
        shown = amount < 1 ? Part(whole, way, amount) : Area.Endless; // outlines may lie beyond the rectangle
        (from, to) = way switch { FillWay.Clock => (0, amount), FillWay.ClockBack => (1 - amount, 1), _ => (0f, 1f) };
    }

    /// What a bar shows of its rectangle.
    internal static Area Part(in Area area, FillWay way, float amount) => way switch
    {
        FillWay.Right => area with { Right = area.Left + area.Width * amount },
        FillWay.Left => area with { Left = area.Right - area.Width * amount },
        FillWay.Up => area with { Top = area.Bottom + area.Height * amount },
        FillWay.Down => area with { Bottom = area.Top - area.Height * amount },
        _ => area
    };

    internal void Piece(in Area at, in Patch patch) => Piece(at, patch.U0, patch.V0, patch.U1, patch.V1);

    internal void Piece(Area at, float u0, float v0, float u1, float v1)
    {
        if (at.Left < shown.Left || at.Right > shown.Right || at.Bottom < shown.Bottom || at.Top > shown.Top)
        {
            var cut = at.Within(shown);
            if (cut.Width <= 0 || cut.Height <= 0) return;
            float u = (u1 - u0) / at.Width, v = (v1 - v0) / at.Height;
            (u0, u1) = (u0 + (cut.Left - at.Left) * u, u1 - (at.Right - cut.Right) * u);
            (v0, v1) = (v0 + (at.Top - cut.Top) * v, v1 - (cut.Bottom - at.Bottom) * v);
            at = cut;
        }
        if (to - from < 1) Clock(at, u0, v0, u1, v1);
        else if (corners == null) pen.Quad(at.Left, at.Bottom, at.Width, at.Height, u0, v0, u1, v1, tint, extra);
        else
        {
            Vertex a = At(new(at.Left, at.Top), u0, v0), b = At(new(at.Right, at.Top), u1, v0);
            Vertex c = At(new(at.Right, at.Bottom), u1, v1), d = At(new(at.Left, at.Bottom), u0, v1);
            pen.Batch.Quad(a, b, c, d);
        }
    }

    /// A corner of a shape, in the object's own units.
    internal Vertex At(Vector2 place, float u, float v, float alpha = 1)
    {
        var at = Vector2.Transform(place, pen.Place);
        uint own = tint;
        if (corners is { } four)
        {
            float x = Math.Clamp((place.X - whole.Left) / whole.Width, 0, 1), y = Math.Clamp((whole.Top - place.Y) / whole.Height, 0, 1);
            var upper = Colour.Mix(four.UpperLeft, four.UpperRight, x);
            own = Pack(colour * Colour.Mix(upper, Colour.Mix(four.LowerLeft, four.LowerRight, x), y).Fade(alpha));
        }
        else if (alpha < 1) own = Pack(colour.Fade(alpha));
        return new() { X = at.X, Y = at.Y, U = u, V = v, Tint = own, Extra = extra };
    }

    /// A fan around the centre, of at most three quads.
    void Clock(in Area at, float u0, float v0, float u1, float v1)
    {
        var centre = whole.Centre;
        Span<float> turns = [Turn(at.Right, at.Top), Turn(at.Right, at.Bottom), Turn(at.Left, at.Bottom), Turn(at.Left, at.Top)];
        Span<Vertex> rim = stackalloc Vertex[8];
        int count = 0;
        rim[count++] = Rim(at, from, u0, v0, u1, v1);
        foreach (float turn in turns)
            if (turn > from && turn < to) rim[count++] = Rim(at, turn, u0, v0, u1, v1);
        rim[count++] = Rim(at, to, u0, v0, u1, v1);
        var middle = Textured(at, centre, u0, v0, u1, v1);
        for (int i = 0; i < count - 1; i += 2) pen.Batch.Quad(middle, rim[i], rim[i + 1], rim[Math.Min(i + 2, count - 1)]);
    }

    /// The direction from the centre as a part of a turn from the top, clockwise.
    float Turn(float x, float y)
    {
        float turn = MathF.Atan2(x - whole.Centre.X, y - whole.Centre.Y) / MathF.Tau;
        return turn < 0 ? turn + 1 : turn;
    }

    /// Where the hand of a clock leaves the piece.
    Vertex Rim(in Area at, float turn, float u0, float v0, float u1, float v1)
    {
        var (x, y) = MathF.SinCos(turn * MathF.Tau);
        var centre = whole.Centre;
        float wide = x > 0 ? (at.Right - centre.X) / x : x < 0 ? (at.Left - centre.X) / x : float.PositiveInfinity;
        float high = y > 0 ? (at.Top - centre.Y) / y : y < 0 ? (at.Bottom - centre.Y) / y : float.PositiveInfinity;
        return Textured(at, centre + new Vector2(x, y) * MathF.Min(wide, high), u0, v0, u1, v1);
    }

    Vertex Textured(in Area at, Vector2 place, float u0, float v0, float u1, float v1) =>
        At(place, u0 + (u1 - u0) * (place.X - at.Left) / at.Width, v0 + (v1 - v0) * (at.Top - place.Y) / at.Height);

    uint Pack(Colour of) => glow ? of.PackGlow() : of.Pack();
}
