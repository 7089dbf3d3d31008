using Engine;

namespace Dev;

/// A card that takes everything and draws nothing: what is left is our own part of a frame.
sealed class NoCard(int width = 720, int height = 1280) : IGraphics
{
    public int Width { get; set; } = width;
    public int Height { get; set; } = height;
    public bool IsSeen { get; init; } = true;
    public Texture Create(int width, int height, PixelKind kind, int levels = 1) => new Nothing(width, height);
    public Texture CreateTarget(int width, int height) => new Nothing(width, height);
    public void Write(Texture texture, int level, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }
    public void Begin(Texture? target, uint colour) { }
    public void Draw(Vertex[] vertices, int count, Texture? page, Texture? glyphs, Blend blend, System.Numerics.Vector4 view) { }
    public byte[] Read() => [];

    sealed class Nothing(int width, int height) : Texture
    {
        public override int Width => width;
        public override int Height => height;
        public override void Dispose() { }
    }
}
