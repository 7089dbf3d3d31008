namespace Engine;

/// A letter that has its place: the pen's position on the baseline, and its size in units.
struct PlacedLetter
{
    internal GlyphSlot? Slot;
    internal float X, Y, Size;
    internal Colour? Colour;
    internal bool Bold;
}

/// Colours of a text. With a gradient the fill is the upper one.
readonly record struct TextPaint(Colour Fill, Colour? Ink, Colour? Gradient);

/// Draws letters from the glyph page: all drops, all outlines, all fills, so that no letter's outline covers its neighbour.
static class GlyphBrush
{
    /// Units by which the drop lies lower than the outline.
    const float Drop = 2;

    /// Height of capitals in ems, and the parts of it, from above, between which a gradient blends.
    internal const float Capital = 0.72f;
    const float BlendFrom = 0.35f, BlendTo = 0.75f;

    /// What bold adds to each edge, in ems.
    internal const float BoldEdge = 0.018f;

    /// Levels of the distance field in an em.
    const float Levels = GlyphField.Em / (2f * DistanceField.Margin);

    internal static void Draw(Pen pen, GlyphPage page, ReadOnlySpan<PlacedLetter> letters, in TextPaint paint, float x, float y)
    {
        float pixels = pen.Pixels * MathF.Sqrt(MathF.Abs(pen.Place.GetDeterminant()));
        if (pen.Batch.Count == 0) pen.Batch.Use(pen.Atlases.AnyPage);
        if (paint.Ink is { } ink)
        {
            uint tint = (ink * pen.Tint).Pack();
            Outline(pen, page, letters, tint, pixels, x, y - Drop);
            Outline(pen, page, letters, tint, pixels, x, y);
        }
        uint fill = (paint.Fill * pen.Tint).Pack(), low = paint.Gradient is { } gradient ? (gradient * pen.Tint).Pack() : fill;
        foreach (ref readonly var letter in letters)
        {
            if (letter.Slot is not { } slot || !page.Touch(slot)) continue;
            uint extra = Extra(letter, 0, pixels);
            if (letter.Colour is { } own) Stamp(pen, slot, letter, x, y, (own * pen.Tint).Pack(), extra);
            else if (low == fill) Stamp(pen, slot, letter, x, y, fill, extra);
            else Blend(pen, slot, letter, x, y, fill, low, extra);
        }
    }

    static void Outline(Pen pen, GlyphPage page, ReadOnlySpan<PlacedLetter> letters, uint tint, float pixels, float x, float y)
    {
        foreach (ref readonly var letter in letters)
            if (letter.Slot is { } slot && page.Touch(slot)) Stamp(pen, slot, letter, x, y, tint, Extra(letter, 2 + 0.06f * letter.Size, pixels));
    }

    /// For the shader: the level at which the letter ends, and how soft its edge is, so that it fades over one pixel.
    /// Both stay clear of level 0, or the glyph's whole rectangle would show.
    static uint Extra(in PlacedLetter letter, float ink, float pixels)
    {
        float soft = Math.Min(1, 8 / (letter.Size * pixels));
        float edge = 0.5f - (ink / letter.Size + (letter.Bold ? BoldEdge : 0)) * Levels;
        return (uint)(Math.Max(edge, soft / 8 + 0.008f) * 255 + 0.5f) | (uint)Math.Max(1, soft * 255 + 0.5f) << 8;
    }

    static void Stamp(Pen pen, GlyphSlot slot, in PlacedLetter letter, float x, float y, uint tint, uint extra)
    {
        float size = letter.Size;
        pen.Quad(x + letter.X + slot.Left * size, y + letter.Y + (slot.Top - slot.Height) * size, slot.Width * size, slot.Height * size,
            slot.U0, slot.V0, slot.U1, slot.V1, tint, extra);
    }

    /// Cuts the letter in three: only the middle strip blends.
    static void Blend(Pen pen, GlyphSlot slot, in PlacedLetter letter, float x, float y, uint high, uint low, uint extra)
    {
        float from = Capital * (1 - BlendFrom), to = Capital * (1 - BlendTo), bottom = slot.Top - slot.Height;
        Strip(pen, slot, letter, x, y, slot.Top, Math.Max(from, bottom), high, high, extra);
        Strip(pen, slot, letter, x, y, Math.Min(from, slot.Top), Math.Max(to, bottom), high, low, extra);
        Strip(pen, slot, letter, x, y, Math.Min(to, slot.Top), bottom, low, low, extra);
    }

    static void Strip(Pen pen, GlyphSlot slot, in PlacedLetter letter, float x, float y, float top, float bottom, uint above, uint below, uint extra)
    {
        if (top <= bottom) return;
        float size = letter.Size, v = (slot.V1 - slot.V0) / slot.Height;
        pen.Quad(x + letter.X + slot.Left * size, y + letter.Y + bottom * size, slot.Width * size, (top - bottom) * size,
            slot.U0, slot.V0 + (slot.Top - top) * v, slot.U1, slot.V0 + (slot.Top - bottom) * v, above, extra);
        if (above == below) return;
        var vertices = pen.Batch.Vertices;
        vertices[pen.Batch.Count - 1].Tint = vertices[pen.Batch.Count - 2].Tint = below;
    }
}
