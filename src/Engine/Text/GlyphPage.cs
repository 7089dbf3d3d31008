using System.Collections.Concurrent;

namespace Engine;

/// The glyphs in the graphics card's memory: one page of distance fields, of which changed rows are uploaded once a frame.
/// Glyphs that the content builder drew are there at once, others as soon as a worker has drawn them. A full page drops
/// those used longest ago.
sealed class GlyphPage(FontBook book, int length = GlyphPage.Side)
{
    internal const int Side = 2048;

    /// Columns that stay empty: vertices of plain fills point there.
    const int Edge = 2;

    /// Part of a full page that is kept when it is packed anew.
    const float Kept = 0.6f;

    readonly Dictionary<int, GlyphSlot> slots = [];
    readonly ConcurrentQueue<(GlyphSlot Slot, GlyphField Field)> drawn = new();
    readonly List<(GlyphSlot Slot, GlyphField Field)> waiting = [];
    readonly List<Shelf> shelves = [];
    readonly int side = length;
    byte[] pixels = new byte[length * length];
    Texture? texture;
    int frame = 1, shelfEnd, firstChanged, lastChanged = length;

    /// Glyphs that have a place now.
    internal int Count { get; private set; }

    internal GlyphSlot Get(int glyph)
    {
        if (slots.TryGetValue(glyph, out var slot)) return slot;
        slots[glyph] = slot = new(glyph) { Used = frame };
        Load(slot);
        return slot;
    }

    /// True when the glyph can be drawn. It counts as used in this frame.
    internal bool Touch(GlyphSlot slot)
    {
        slot.Used = frame;
        if (slot.State == GlyphState.Dropped) Load(slot);
        return slot.State == GlyphState.Ready;
    }

    /// Before anything of a frame is drawn: places move only here.
    internal Texture Prepare(IGraphics graphics)
    {
        while (drawn.TryDequeue(out var one)) Place(one.Slot, one.Field);
        if (waiting.Count > 0) MakeRoom();
        frame++;
        texture ??= graphics.Create(side, side, PixelKind.Alpha);
        if (lastChanged > firstChanged)
            graphics.Write(texture, 0, 0, firstChanged, side, lastChanged - firstChanged, pixels.AsSpan(firstChanged * side, (lastChanged - firstChanged) * side));
        (firstChanged, lastChanged) = (side, 0);
        return texture;
    }

    void Load(GlyphSlot slot)
    {
        slot.State = GlyphState.Coming;
        if (book.Drawn.Find(slot.Glyph) is { } field) { Place(slot, field); return; }
        ThreadPool.UnsafeQueueUserWorkItem(static job => job.Page.Draw(job.Slot), (Page: this, Slot: slot), preferLocal: false);
    }

    /// On a worker thread.
    void Draw(GlyphSlot slot)
    {
        var field = GlyphField.Empty;
        try { field = book.Faces[slot.Glyph >> 16].Draw(slot.Glyph & 0xFFFF); }
        catch (Exception error) { Log.Error($"Glyph {slot.Glyph:X} cannot be drawn", error); }
        drawn.Enqueue((slot, field));
    }

    void Place(GlyphSlot slot, GlyphField field)
    {
        if (field.Width == 0) { slot.State = GlyphState.Blank; return; }
        if (!FindRoom(field.Width, field.Height, out int x, out int y)) { waiting.Add((slot, field)); return; }
        for (int row = 0; row < field.Height; row++) field.Pixels.AsSpan(row * field.Width, field.Width).CopyTo(pixels.AsSpan((y + row) * side + x));
        slot.Put(field, x, y, side);
        Count++;
        firstChanged = Math.Min(firstChanged, y);
        lastChanged = Math.Max(lastChanged, y + field.Height);
    }

    /// Shelves of similar heights, filled from the left.
    bool FindRoom(int width, int height, out int x, out int y)
    {
        int best = -1, rounded = (height + 7) & ~7;
        for (int i = 0; i < shelves.Count; i++)
            if (shelves[i].Height >= height && shelves[i].Height <= rounded + 8 && shelves[i].End + width <= side && (best < 0 || shelves[i].Height < shelves[best].Height))
                best = i;
        (x, y) = (0, 0);
        if (best < 0)
        {
            if (shelfEnd + rounded > side || Edge + width > side) return false;
            best = shelves.Count;
            shelves.Add(new(shelfEnd, rounded, Edge));
            shelfEnd += rounded;
        }
        var shelf = shelves[best];
        (x, y) = (shelf.End, shelf.Top);
        shelves[best] = shelf with { End = shelf.End + width };
        return true;
    }

    /// Packs anew: first what found no room, then what was used last, until a good part is full again. The rest is asked for
    /// when it is next drawn.
    void MakeRoom()
    {
        var late = waiting.ToArray();
        waiting.Clear();
        var ready = slots.Values.Where(slot => slot.State == GlyphState.Ready).OrderByDescending(slot => slot.Used).ToArray();
        bool helps = ready.Length > 0 && ready[^1].Used < frame;
        var old = pixels;
        if (helps)
        {
            pixels = new byte[side * side];
            shelves.Clear();
            shelfEnd = 0;
            Count = 0;
            firstChanged = 0;
            lastChanged = side;
        }
        foreach (var (slot, field) in late) Place(slot, field);
        float room = side * side * Kept;
        for (int i = 0; helps && i < ready.Length; i++)
        {
            var field = ready[i].Take(old, side);
            room -= field.Pixels.Length;
            if (room > 0 || ready[i].Used == frame) Place(ready[i], field);
            else ready[i].State = GlyphState.Dropped;
        }
        foreach (var (slot, _) in waiting) slot.State = GlyphState.Dropped;
        waiting.Clear();
    }

    readonly record struct Shelf(int Top, int Height, int End);
}

enum GlyphState : byte { Coming, Ready, Blank, Dropped }

/// One glyph's place on the page. It stays the same object while its place changes.
sealed class GlyphSlot(int glyph)
{
    /// In ems, from the glyph's origin, y up.
    internal float Left, Top, Width, Height;

    /// Texture place, with the 2 that tells the shader that this is a glyph.
    internal float U0, V0, U1, V1;

    internal int Used;
    internal GlyphState State;
    int x, y;
    GlyphField field = GlyphField.Empty;

    internal int Glyph => glyph;

    internal void Put(GlyphField drawn, int left, int top, float side)
    {
        const float em = GlyphField.Em;
        x = left;
        y = top;
        field = drawn with { Pixels = [] };
        State = GlyphState.Ready;
        Left = drawn.Left / em;
        Top = drawn.Top / em;
        Width = drawn.Width / em;
        Height = drawn.Height / em;
        U0 = 2 + left / side;
        V0 = top / side;
        U1 = 2 + (left + drawn.Width) / side;
        V1 = (top + drawn.Height) / side;
    }

    /// The field as it lies on a page that is about to be left.
    internal GlyphField Take(byte[] page, int side)
    {
        var pixels = new byte[field.Width * field.Height];
        for (int row = 0; row < field.Height; row++) page.AsSpan((y + row) * side + x, field.Width).CopyTo(pixels.AsSpan(row * field.Width));
        return field with { Pixels = pixels };
    }
}
