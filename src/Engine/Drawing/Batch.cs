using System.Runtime.CompilerServices;

namespace Engine;

/// Collects quads in drawing order. A batch ends only when the page, the blend, the target or the view changes.
public sealed partial class Batch(IGraphics graphics)
{
    /// Quads: as many as 16-bit indices reach.
    public const int Capacity = 16384;

    readonly Vertex[] vertices = new Vertex[Capacity * 4];
    Texture? page, glyphs;
    Blend blend;
    Vector4 view;

    /// Vertices so far. Remember it to change or cut a group afterwards: a flush in between sets it back to 0.
    public int Count { get; private set; }

    /// Of this frame.
    public int Calls { get; private set; }
    public int Quads { get; private set; }

    public Vertex[] Vertices => vertices;

    /// Moves everything, in clip space.
    internal Vector2 Nudge;

    /// The page of distance-field glyphs, which goes with every call.
    public Texture? Glyphs
    {
        get => glyphs;
        set
        {
            if (glyphs == value) return;
            Flush();
            glyphs = value;
        }
    }

    public void StartFrame() => (Calls, Quads, Count, fresh) = (0, 0, 0, 0);

    /// What the next quads are drawn with. Glyphs and plain fills go with any page.
    public void Use(Texture? texture)
    {
        if (texture == null || texture == page) return;
        if (page != null) Flush();
        page = texture;
    }

    public void Use(Blend next)
    {
        if (next == blend) return;
        Flush();
        blend = next;
    }

    /// From positions to clip space: scale x, scale y, move x, move y.
    public void Use(Vector4 next)
    {
        if (next == view) return;
        Flush();
        view = next;
    }

    /// From clip space, -1 to 1 over the whole window, to the positions of the current view.
    public Matrix3x2 FromClip
    {
        get
        {
            if (view.X == 0) Use(new Vector4(1, 1, 0, 0));
            return new(1 / view.X, 0, 0, 1 / view.Y, -view.Z / view.X, -view.W / view.Y);
        }
    }

    public void Begin(Texture? target, uint colour)
    {
        Flush();
        graphics.Begin(target, colour);
    }

    /// Any parallelogram: its upper left corner, then the ways along its upper and its left edge.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Quad(Vector2 corner, Vector2 right, Vector2 down, float u0, float v0, float u1, float v1, uint tint, uint extra = 0)
    {
        if (Count == vertices.Length) Flush();
        ref var q = ref vertices[Count];
        Set(ref q, corner.X, corner.Y, u0, v0, tint, extra);
        Set(ref Unsafe.Add(ref q, 1), corner.X + right.X, corner.Y + right.Y, u1, v0, tint, extra);
        Set(ref Unsafe.Add(ref q, 2), corner.X + right.X + down.X, corner.Y + right.Y + down.Y, u1, v1, tint, extra);
        Set(ref Unsafe.Add(ref q, 3), corner.X + down.X, corner.Y + down.Y, u0, v1, tint, extra);
        Count += 4;
    }

    /// Draws and forgets what was collected.
    public void Flush()
    {
        Settle();
        fresh = 0;
        if (Count == 0) return;
        graphics.Draw(vertices, Count, page, glyphs, blend, view + new Vector4(0, 0, Nudge.X, Nudge.Y));
        Calls++;
        Quads += Count / 4;
        Count = 0;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Set(ref Vertex vertex, float x, float y, float u, float v, uint tint, uint extra)
    {
        vertex.X = x;
        vertex.Y = y;
        vertex.U = u;
        vertex.V = v;
        vertex.Tint = tint;
        vertex.Extra = extra;
    }
}
