namespace Engine;

/// The flows: over each other, rows, columns and cells. Inside a parent everything counts right and down.
static partial class Layout
{
    /// Units above and below what grew, together: titles stick out.
    const float Edge = 100;

    /// The size that a box asks for in a room.
    internal static Vector2 Measure(Box box, float roomWidth, float roomHeight)
    {
        if (box.Remembers(roomWidth, roomHeight, out var known)) return known;
        var style = box.Style;
        if (style.Hold == Hold.Placed) return new(style.Width.Value, style.Height.Value);
        float width = style.Width.Of(roomWidth), height = style.Height.Of(roomHeight);
        var pad = style.Pad;
        var needs = width >= 0 && height >= 0 && !style.IsContent ? default : MeasureInside(box,
            (width >= 0 ? width : MathF.Min(roomWidth, style.MaxWidth)) - pad.Wide, (height >= 0 ? height : roomHeight) - pad.High);
        if (style.Flow == Flow.Picture) needs = FitPicture(needs, width - pad.Wide, height - pad.High, width >= 0, height >= 0);
        return box.Remember(roomWidth, roomHeight, new(
            Within(width >= 0 ? width : needs.X + pad.Wide, style.MinWidth, style.MaxWidth),
            Within(height >= 0 ? height : needs.Y + pad.High, style.MinHeight, style.MaxHeight)));
    }

    /// Gives a box its rectangle. Stops where neither size nor inside changed.
    internal static void Arrange(Box box, float left, float top, Vector2 size)
    {
        if (!box.Take(left, top, size)) return;
        var (style, pad) = (box.Style, box.Style.Pad);
        float width = size.X - pad.Wide, height = size.Y - pad.High;
        Count(box);
        switch (style.Flow)
        {
            case Flow.Row: ArrangeRow(box, pad.Left, pad.Top, width, height); break;
            case Flow.Column: ArrangeColumn(box, pad.Left, pad.Top, width, height); break;
            case Flow.Grid: Cells(box, pad.Left, pad.Top, width, place: true); break;
            case Flow.Wrap: Lines(box, pad.Left, pad.Top, width, place: true); break;
            default:
                foreach (var child in box.Object.ChildList)
                    if (child.Box is { Counts: true } kid) Hang(kid, pad.Left, pad.Top, width, height);
                break;
        }
        foreach (var child in box.Object.ChildList)
        {
            if (child.Box is not { Counts: false } kid || !child.Active) continue;
            if (kid.Style.Hold != Hold.Flow && IsThere(kid)) Hang(kid, 0, 0, size.X, size.Y);
            else kid.Vanish();
        }
    }

    /// Places a box on a rectangle of its parent.
    static void Hang(Box box, float left, float top, float width, float height)
    {
        var style = box.Style;
        if (style.Hold == Hold.Placed) { Arrange(box, style.X, style.Y, new(style.Width.Value, style.Height.Value)); return; }
        if (style.Hold == Hold.Anchored)
        {
            var room = new Vector2(width, height);
            var span = (style.AnchorMax - style.AnchorMin) * room;
            var full = Vector2.Max(Vector2.Zero, span + style.Delta);
            var origin = style.AnchorMin * room + span * box.Pivot;
            Arrange(box, origin.X - full.X * box.Pivot.X, height - origin.Y - full.Y * (1 - box.Pivot.Y), full);
            return;
        }
        var size = FullSize(box, width, height);
        if (style.Scale > 0)
            box.Grow(style.Height.Kind == LengthKind.Content && size.Y > 0 ? MathF.Min(style.Scale, MathF.Max(height - Edge, 1) / size.Y) : style.Scale);
        Arrange(box, left + (width - size.X) * style.AnchorMin.X + style.X, top + (height - size.Y) * (1 - style.AnchorMin.Y) + style.Y, size);
    }

    /// Places a box in its parent's flow. It may come from a wide window, where it hung and was larger.
    static void Seat(Box box, float left, float top, Vector2 size)
    {
        if (box.Style.Scale > 0) box.Grow(box.Style.Scale);
        Arrange(box, left, top, size);
    }

    static Vector2 MeasureInside(Box box, float width, float height)
    {
        var style = box.Style;
        if (style.IsContent) return box.Content?.Measure(width, height) ?? default;
        int count = Count(box);
        float gaps = style.Gap * Math.Max(0, count - 1), wide = 0, high = 0;
        if (style.Flow == Flow.Grid) return new(width, Cells(box, 0, 0, width, place: false));
        if (style.Flow == Flow.Wrap) return new(width, Lines(box, 0, 0, width, place: false));
        if (style.Flow == Flow.Row) ShareRow(box, width, gaps, height);
        foreach (var child in box.Object.ChildList)
        {
            if (child.Box is not { Counts: true } kid) continue;
            var needs = style.Flow == Flow.Row ? kid.Ask : Measure(kid, width, style.Flow == Flow.Column ? Endless : height);
            wide = style.Flow == Flow.Row ? wide + needs.X : MathF.Max(wide, needs.X);
            high = style.Flow == Flow.Column ? high + needs.Y : MathF.Max(high, needs.Y);
        }
        return new(wide + (style.Flow == Flow.Row ? gaps : 0), high + (style.Flow == Flow.Column ? gaps : 0));
    }

    static void ArrangeRow(Box box, float left, float top, float width, float height)
    {
        var style = box.Style;
        float gaps = style.Gap * Math.Max(0, Counted(box) - 1);
        ShareRow(box, width, gaps, height);
        float used = gaps;
        foreach (var child in box.Object.ChildList)
            if (child.Box is { Counts: true } kid) used += kid.Ask.X;
        left += Spare(style.Pack, width - used);
        foreach (var child in box.Object.ChildList)
        {
            if (child.Box is not { Counts: true } kid) continue;
            if (kid.Style.Height.Weight > 0) kid.Ask.Y = Within(height, kid.Style.MinHeight, kid.Style.MaxHeight);
            Seat(kid, left, top + Spare(style.Align == Align.Stretch ? Align.Center : style.Align, height - kid.Ask.Y), kid.Ask);
            left += kid.Ask.X + style.Gap;
        }
    }

    static void ArrangeColumn(Box box, float left, float top, float width, float height)
    {
        var style = box.Style;
        float spare = height - style.Gap * Math.Max(0, Counted(box) - 1);
        foreach (var child in box.Object.ChildList)
        {
            if (child.Box is not { Counts: true } kid) continue;
            var own = kid.Style;
            // Without 'align' everything but a picture takes the column's width.
            bool full = own.Width.Weight > 0 || style.Align == Align.Stretch && own.Width.Kind == LengthKind.Content && own.Flow != Flow.Picture;
            kid.Ask.X = full ? Within(width, own.MinWidth, own.MaxWidth) : Measure(kid, width, Endless).X;
            kid.Ask.Y = Measure(kid, kid.Ask.X, own.Height.Kind == LengthKind.Part ? height : Endless).Y;
            if (own.Height.Weight == 0) spare -= kid.Ask.Y;
        }
        spare = Distribute(box, spare, upright: true);
        top += Spare(style.Pack, spare);
        foreach (var child in box.Object.ChildList)
        {
            if (child.Box is not { Counts: true } kid) continue;
            Seat(kid, left + Spare(style.Align == Align.Stretch ? Align.Center : style.Align, width - kid.Ask.X), top, kid.Ask);
            top += kid.Ask.Y + style.Gap;
        }
    }

    /// Lines of equal cells, each line as high as its highest. Gives the height of all.
    static float Cells(Box box, float left, float top, float width, bool place)
    {
        var (style, kids) = (box.Style, box.Object.ChildList);
        float rowGap = float.IsNaN(style.RowGap) ? style.Gap : style.RowGap;
        float cell = (width - style.Gap * (style.Columns - 1)) / style.Columns, at = top;
        for (int first = 0; first < kids.Count;)
        {
            float high = 0;
            int next = first;
            for (int count = 0; next < kids.Count && count < style.Columns; next++)
                if (kids[next].Box is { Counts: true } kid) { high = MathF.Max(high, Measure(kid, cell, Endless).Y); count++; }
            float x = left;
            bool any = false;
            for (; first < next; first++)
            {
                if (kids[first].Box is not { Counts: true } kid) continue;
                any = true;
                if (!place) continue;
                float wide = kid.Style.Width.Kind is LengthKind.Content or LengthKind.Share ? cell : Measure(kid, cell, Endless).X;
                Seat(kid, x + (cell - wide) / 2, at, new(wide, high));
                x += cell + style.Gap;
            }
            if (any) at += high + rowGap;
        }
        return MathF.Max(0, at - top - rowGap);
    }

    /// Each line takes as many as fit. Who asks for a share of the width has a line alone. Gives the height of all.
    static float Lines(Box box, float left, float top, float width, bool place)
    {
        var (style, kids) = (box.Style, box.Object.ChildList);
        float rowGap = float.IsNaN(style.RowGap) ? style.Gap : style.RowGap, at = top, high = 0;
        for (int first = 0, next; first < kids.Count; first = next)
        {
            float used = 0, line = 0;
            for (next = first; next < kids.Count; next++)
            {
                if (kids[next].Box is not { Counts: true } kid) continue;
                kid.Ask = Measure(kid, width, Endless);
                if (kid.Style.Width.Weight > 0) kid.Ask.X = width;
                if (used > 0 && used + kid.Ask.X > width + 0.01f) break;
                used += kid.Ask.X + style.Gap;
                line = MathF.Max(line, kid.Ask.Y);
            }
            float x = left + Spare(style.Pack, width - used + style.Gap);
            for (int i = first; place && i < next; i++)
            {
                if (kids[i].Box is not { Counts: true } kid) continue;
                Seat(kid, x, at, kid.Ask);
                x += kid.Ask.X + style.Gap;
            }
            high = at + line - top;
            at += line + rowGap;
        }
        return high;
    }
}
