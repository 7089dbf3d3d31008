/*
 * Puts a picture into the pen's batch. Draw takes its rectangle from Room and picks one way to
 * fill it: a texture, a plain shape, the parts of a drawing, tiles, a nine-slice or one stretched
 * patch. The right texture or atlas page has to be in use before pieces are added, because their
 * coordinates refer to it. Room and Natural are worked out anew at each draw, so changed fields
 * show without further notice.
 */
namespace Engine;

public sealed partial class Picture
{
    protected internal override void Draw(Pen pen)
    {
        if (amount <= 0) return;
        var area = Room;
        if (area.Width <= 0 || area.Height <= 0) return;
        if (Texture != null)
        {
            pen.Batch.Use(Texture);
            BrushFor(pen, area).Piece(area, 0, 0, 1, 1);
            pen.Batch.Use(pen.Atlases.AnyPage); // plain fills need a page with a white block
        }
        else if (sprite == null) DrawShape(pen, area);
        else
        {
            pen.Batch.Use(pen.Atlases.Pages[sprite.Page]);
            // The order decides: parts win over tiling and shifting, and those over slices. A
            // nine-slice filled clockwise falls through to the plain stretch, since only straight
            // ways can be shown by a shorter rectangle.
            if (sprite.Parts.Length > 0) DrawParts(pen, area);
            else if (tiled || shift != default) DrawTiles(pen, area);
            else if (sprite.Slice > 0 && way < FillWay.Clock) DrawSlices(pen, Brush.Part(area, way, MathF.Min(amount, 1)));
            else BrushFor(pen, area).Piece(Stretched(sprite.Whole, Natural, area), sprite.Whole);
        }
    }

    /// The object's rectangle, in its own units.
    Area Room
    {
        get
        {
            // The window's rectangle is taken back through the inverse of the object's place, as
            // drawing is in the object's units. Without a place or an inverse the box counts.
            if (spills && Canvas.PlaceOf(Object) is { } place && Matrix3x2.Invert(place, out var back) && App.Host.Graphics is { } graphics)
                return new Area(0, 0, graphics.Width, graphics.Height).In(back);
            if (Object.Box is { } box) return Area.Of(box);
            // Without box and sprite the area is empty, and Draw stops there.
            return sprite != null ? Natural : default;
        }
    }

    Brush BrushFor(Pen pen, in Area area) => new(pen, area, colour, corners, flash, grey, glow, way, amount);

    /// Where a patch of a drawing lies after the drawing was stretched over a rectangle.
    static Area Stretched(in Patch patch, in Area from, in Area to)
    {
        // A drawing from -5 to 5 stretched over 0 to 20 gives x = 2: a patch at 0, 3 wide, lands
        // at 10 to 16.
        float x = to.Width / from.Width, y = to.Height / from.Height;
        float left = to.Left + (patch.X - from.Left) * x, bottom = to.Bottom + (patch.Y - from.Bottom) * y;
        return new(left, bottom, left + patch.Width * x, bottom + patch.Height * y);
    }

    /// All outlines, then all fills: one outline round the whole figure.
    void DrawParts(Pen pen, in Area area)
    {
        var natural = Natural;
        // Natural is empty if no part shows; Stretched would divide by zero.
        if (natural.Width <= 0 || natural.Height <= 0) return;
        var brush = BrushFor(pen, area);
        foreach (var piece in sprite!.Parts)
            if (!piece.Ink.IsEmpty && Shows(piece)) brush.Piece(Stretched(piece.Ink, natural, area), piece.Ink);
        foreach (var piece in sprite.Parts)
            if (!piece.Fill.IsEmpty && Shows(piece)) brush.Piece(Stretched(piece.Fill, natural, area), piece.Fill);
    }

    void DrawTiles(Pen pen, in Area area)
    {
        // Shifted but not tiled, one tile is as large as the area, so the picture wraps round
        // within it.
        var size = tiled ? sprite!.Size : area.Size;
        if (size.X <= 0 || size.Y <= 0) return;
        var brush = BrushFor(pen, area);
        var whole = sprite!.Whole;
        // Only the fraction counts, also below zero: -0.25 becomes 0.75.
        var gone = size * new Vector2(shift.X - MathF.Floor(shift.X), shift.Y - MathF.Floor(shift.Y));
        float u = (whole.U1 - whole.U0) / size.X, v = (whole.V1 - whole.V0) / size.Y;
        // Starts up to one tile above the area: with tiles 10 high and 3 gone, the first top is 7
        // above, leaving a strip of 3.
        for (float top = area.Top + (gone.Y > 0 ? size.Y - gone.Y : 0); top > area.Bottom; top -= size.Y)
            for (float left = area.Left - gone.X; left < area.Right; left += size.X)
            {
                var tile = new Area(left, top - size.Y, left + size.X, top);
                var cut = tile.Within(area);
                // Coordinates shrink by what was cut off, so edge tiles are cropped and not
                // squeezed; v grows downwards.
                brush.Piece(cut, whole.U0 + (cut.Left - tile.Left) * u, whole.V0 + (tile.Top - cut.Top) * v,
                    whole.U1 - (tile.Right - cut.Right) * u, whole.V1 - (cut.Bottom - tile.Bottom) * v);
            }
    }

    /// Corners keep their size, unless the rectangle is too small for them. A bar becomes shorter and keeps its round end.
    void DrawSlices(Pen pen, in Area area)
    {
        var patch = sprite!.Whole;
        var natural = Natural;
        float scale = border, slice = sprite.Slice;
        // Margins between patch and natural edges grow with the border, not with the rectangle.
        var outer = new Area(
            area.Left + (patch.X - natural.Left) * scale, area.Bottom + (patch.Y - natural.Bottom) * scale,
            area.Right + (patch.X + patch.Width - natural.Right) * scale, area.Top + (patch.Y + patch.Height - natural.Top) * scale);
        // At most half the shorter side, so opposite corners never cross: slice 12 at scale 1 in a
        // height of 16 gives 8, and the middle row, now without height, is skipped.
        float edge = MathF.Min(slice * scale, MathF.Min(outer.Width, outer.Height) / 2);
        float u = (patch.U1 - patch.U0) * slice / patch.Width, v = (patch.V1 - patch.V0) * slice / patch.Height;
        Span<float> xs = [outer.Left, outer.Left + edge, outer.Right - edge, outer.Right], us = [patch.U0, patch.U0 + u, patch.U1 - u, patch.U1];
        Span<float> ys = [outer.Top, outer.Top - edge, outer.Bottom + edge, outer.Bottom], vs = [patch.V0, patch.V0 + v, patch.V1 - v, patch.V1];
        // Full amount, because Draw has already shortened the area.
        var brush = new Brush(pen, outer, colour, corners, flash, grey, glow, FillWay.Right, 1);
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                if (xs[column + 1] <= xs[column] || ys[row] <= ys[row + 1]) continue;
                // Between the corners it is flat: squeezing those bands would sample a coarser, blurred picture.
                var (u0, u1) = column == 1 ? Middle(us) : (us[column], us[column + 1]);
                var (v0, v1) = row == 1 ? Middle(vs) : (vs[row], vs[row + 1]);
                brush.Piece(new(xs[column], ys[row + 1], xs[column + 1], ys[row]), u0, v0, u1, v1);
            }

        static (float, float) Middle(Span<float> places) => ((places[1] + places[2]) / 2, (places[1] + places[2]) / 2);
    }
}
