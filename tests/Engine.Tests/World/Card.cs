namespace Engine.Tests.World;

/// A graphics card that keeps what it was asked to draw.
sealed class Card : IGraphics
{
    public readonly List<Call> calls = [];

    /// False while speed is measured.
    public bool keeps = true;

    public int Width { get; set; } = 720;
    public int Height { get; set; } = 1280;

    /// Target is null for the window.
    public sealed record Call(Texture? Target, Blend Blend, Texture? Page, Vertex[] Vertices, Vector4 View)
    {
        /// Corner of a quad in window pixels, y up.
        public Vector2 Pixel(int vertex, float width = 720, float height = 1280) => new(
            (Vertices[vertex].X * View.X + View.Z + 1) / 2 * width, (Vertices[vertex].Y * View.Y + View.W + 1) / 2 * height);
    }

    sealed class Memory(int width, int height) : Texture
    {
        public override int Width => width;
        public override int Height => height;
        public override void Dispose() { }
    }

    Texture? target;

    public Texture Create(int width, int height, PixelKind kind, int levels = 1) => new Memory(width, height);
    public Texture CreateTarget(int width, int height) => new Memory(width, height);
    public void Write(Texture texture, int level, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }
    public void Begin(Texture? next, uint colour) => target = next;
    public byte[] Read() => [];

    public void Draw(Vertex[] vertices, int count, Texture? page, Texture? glyphs, Blend blend, Vector4 view)
    {
        if (keeps) calls.Add(new(target, blend, page, vertices[..count], view));
    }
}
