namespace Engine;

/// What holds for a whole group of quads. It is applied to those collected when the group ends, or before they are drawn:
/// so a scrolling list and a grey row stay in the batch.
public sealed partial class Batch
{
    /// First vertex that neither Clip nor Grey has changed yet.
    int fresh;

    /// Quads are cut to this rectangle of the view.
    public Area Clip
    {
        get;
        set
        {
            if (value == field) return;
            Settle();
            field = value;
        }
    } = Area.Endless;

    /// Quads lose their colour.
    public bool Grey
    {
        get;
        set
        {
            if (value == field) return;
            Settle();
            field = value;
        }
    }

    /// Any convex shape of four corners. Corners may coincide.
    public void Quad(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        if (Count == vertices.Length) Flush();
        vertices[Count] = a;
        vertices[Count + 1] = b;
        vertices[Count + 2] = c;
        vertices[Count + 3] = d;
        Count += 4;
    }

    void Settle()
    {
        if (fresh < Count && Clip != Area.Endless) Cut();
        if (fresh < Count && Grey) TurnGrey();
        fresh = Count;
    }

    void Cut()
    {
        int kept = fresh;
        var area = Clip;
        for (int i = fresh; i < Count; i += 4)
        {
            Vertex a = vertices[i], b = vertices[i + 1], c = vertices[i + 2], d = vertices[i + 3];
            float left = Least(a.X, b.X, c.X, d.X), right = -Least(-a.X, -b.X, -c.X, -d.X);
            float bottom = Least(a.Y, b.Y, c.Y, d.Y), top = -Least(-a.Y, -b.Y, -c.Y, -d.Y);
            if (right <= area.Left || left >= area.Right || top <= area.Bottom || bottom >= area.Top) continue;
            bool whole = left >= area.Left && right <= area.Right && bottom >= area.Bottom && top <= area.Top;
            if (!whole && (a.X != d.X || b.X != c.X || a.Y != b.Y || d.Y != c.Y))
            {
                (kept, i) = CutTurned(kept, i, area);
                continue;
            }
            if (!whole)
            {
                float l = Part(a.X, b.X, area.Left, area.Right, 0), r = Part(a.X, b.X, area.Left, area.Right, 1);
                float t = Part(a.Y, d.Y, area.Bottom, area.Top, 0), e = Part(a.Y, d.Y, area.Bottom, area.Top, 1);
                Vertex upperLeft = Mix(a, b, l), upperRight = Mix(a, b, r), lowerLeft = Mix(d, c, l), lowerRight = Mix(d, c, r);
                (a, d) = (Mix(upperLeft, lowerLeft, t), Mix(upperLeft, lowerLeft, e));
                (b, c) = (Mix(upperRight, lowerRight, t), Mix(upperRight, lowerRight, e));
            }
            vertices[kept] = a;
            vertices[kept + 1] = b;
            vertices[kept + 2] = c;
            vertices[kept + 3] = d;
            kept += 4;
        }
        Count = kept;
    }

    /// A turned quad may keep up to eight corners, and so become three. Makes room for them when they need more than was there.
    (int Kept, int At) CutTurned(int kept, int at, in Area area)
    {
        Span<Vertex> shape = stackalloc Vertex[9], next = stackalloc Vertex[9];
        vertices.AsSpan(at, 4).CopyTo(shape);
        int corners = 4;
        for (int side = 0; side < 4 && corners > 0; side++)
        {
            int count = 0;
            for (int i = 0; i < corners; i++)
            {
                Vertex from = shape[i], to = shape[(i + 1) % corners];
                float here = Inside(from, side, area), there = Inside(to, side, area);
                if (here >= 0) next[count++] = from;
                if (here > 0 && there < 0 || here < 0 && there > 0) next[count++] = Mix(from, to, here / (here - there));
            }
            corners = count;
            next[..count].CopyTo(shape);
        }
        if (corners < 3) return (kept, at);
        int needs = (corners - 1) / 2 * 4, more = kept + needs - (at + 4);
        if (more > 0)
        {
            if (Count + more > vertices.Length) return (kept, at);
            Array.Copy(vertices, at + 4, vertices, at + 4 + more, Count - at - 4);
            Count += more;
            at += more;
        }
        for (int i = 1; i < corners - 1; i += 2)
        {
            (vertices[kept], vertices[kept + 1]) = (shape[0], shape[i]);
            (vertices[kept + 2], vertices[kept + 3]) = (shape[i + 1], shape[Math.Min(i + 2, corners - 1)]);
            kept += 4;
        }
        return (kept, at);
    }

    void TurnGrey()
    {
        for (int i = fresh; i < Count; i++)
        {
            ref var vertex = ref vertices[i];
            uint tint = vertex.Tint;
            uint light = ((tint & 255) * 77 + (tint >> 8 & 255) * 151 + (tint >> 16 & 255) * 28) >> 8;
            vertex.Tint = tint & 0xFF000000 | light * 0x010101;
            if (vertex.U < 2) vertex.Extra |= 0xFF000000;
        }
    }

    /// Where a line that runs from one place to another enters the range, or with 'end' leaves it, as a part of its length.
    static float Part(float from, float to, float low, float high, int end)
    {
        if (from == to) return end;
        float at = end == 0 == from < to ? low : high;
        return Math.Clamp((at - from) / (to - from), 0, 1);
    }

    static float Inside(in Vertex vertex, int side, in Area area) => side switch
    {
        0 => vertex.X - area.Left,
        1 => area.Right - vertex.X,
        2 => vertex.Y - area.Bottom,
        _ => area.Top - vertex.Y
    };

    static float Least(float a, float b, float c, float d) => MathF.Min(MathF.Min(a, b), MathF.Min(c, d));

    static Vertex Mix(in Vertex a, in Vertex b, float part) => part == 0 ? a : part == 1 ? b : new()
    {
        X = a.X + (b.X - a.X) * part, Y = a.Y + (b.Y - a.Y) * part, U = a.U + (b.U - a.U) * part, V = a.V + (b.V - a.V) * part,
        Tint = Mix(a.Tint, b.Tint, part), Extra = Mix(a.Extra, b.Extra, part)
    };

    internal static uint Mix(uint a, uint b, float part)
    {
        if (a == b) return a;
        uint mixed = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            float from = a >> shift & 255, to = b >> shift & 255;
            mixed |= (uint)(from + (to - from) * part + 0.5f) << shift;
        }
        return mixed;
    }
}
