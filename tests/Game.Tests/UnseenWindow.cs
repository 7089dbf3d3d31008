namespace Game.Tests;

/// A window of any size, at which nobody looks.
sealed class UnseenWindow : IGraphics
{
    public int Width { get; set; } = 720;
    public int Height { get; set; } = 1280;
    public bool IsSeen => false;
    public Texture Create(int width, int height, PixelKind kind, int levels = 1) => throw new NotSupportedException();
    public Texture CreateTarget(int width, int height) => throw new NotSupportedException();
    public void Write(Texture texture, int level, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }
    public void Begin(Texture? target, uint colour) { }
    public void Draw(Vertex[] vertices, int count, Texture? page, Texture? glyphs, Blend blend, Vector4 view) { }
    public byte[] Read() => [];
}
