using System.Runtime.InteropServices;

namespace Engine;

/// 24 bytes. Tint and Extra are premultiplied RGBA, red in the lowest byte; the sprite shader tells what they do.
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public float X, Y, U, V;
    public uint Tint, Extra;
}

/// Over also adds, where a tint has alpha 0. Multiply is for the light map.
public enum Blend { Over, Multiply }

/// Colour: premultiplied RGBA, 4 bytes a pixel. Alpha: 1 byte a pixel.
public enum PixelKind { Colour, Alpha }

/// Pixels in the graphics card's memory.
public abstract class Texture : IDisposable
{
    public abstract int Width { get; }
    public abstract int Height { get; }
    public abstract void Dispose();
}

/// What the engine needs of a graphics card. The window has one; the headless host has one that only counts.
public interface IGraphics
{
    /// The window's inner size in pixels. Read it every frame: it may have changed.
    int Width { get; }
    int Height { get; }

    /// False where nobody will ever see a picture: then there is only the window's size, and nothing is unpacked or drawn.
    bool IsSeen => true;

    /// Bytes of all textures that it holds, or -1 where nobody counts them.
    long TextureBytes => -1;

    Texture Create(int width, int height, PixelKind kind, int levels = 1);
    void Write(Texture texture, int level, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);
    Texture CreateTarget(int width, int height);

    /// Everything drawn from now on goes to this target, or to the window where it is null. Clears it.
    /// Targets come first in a frame: going back to the window wipes it.
    void Begin(Texture? target, uint colour);

    /// Quads of four vertices each, upper left corner first, clockwise. View turns positions into clip space:
    /// x * view.X + view.Z, y * view.Y + view.W.
    void Draw(Vertex[] vertices, int count, Texture? page, Texture? glyphs, Blend blend, Vector4 view);

    /// The window's picture, RGBA, as it stands before it is shown.
    byte[] Read();
}
