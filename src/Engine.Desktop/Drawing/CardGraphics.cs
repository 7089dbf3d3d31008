using System.Buffers;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Engine.Desktop;

/// Draws the engine's batches with MonoGame: one program and one call for each.
public sealed class CardGraphics : IGraphics, IDisposable
{
    /// Bytes of one upload. Larger pictures go in strips, so that no copy of a whole page is made.
    const int Strip = 1 << 20;

    /// Both colours need the usage Color: only so they arrive as 0 to 1.
    static readonly VertexDeclaration layout = new(
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(16, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(20, VertexElementFormat.Color, VertexElementUsage.Color, 1));

    static readonly BlendState multiply = new()
    {
        ColorSourceBlend = Microsoft.Xna.Framework.Graphics.Blend.DestinationColor,
        ColorDestinationBlend = Microsoft.Xna.Framework.Graphics.Blend.Zero,
        AlphaSourceBlend = Microsoft.Xna.Framework.Graphics.Blend.Zero,
        AlphaDestinationBlend = Microsoft.Xna.Framework.Graphics.Blend.One,
    };

    readonly GraphicsDevice device;
    readonly RenderTarget2D? canvas;
    readonly Effect effect;
    readonly EffectPass pass;
    readonly EffectParameter view, page, glyphs;
    readonly Texture2D white;
    readonly short[] indices = new short[Batch.Capacity * 6];
    bool toWindow;

    /// With a size, everything that is meant for the window goes to a picture of that size, which Read returns.
    public CardGraphics(GraphicsDevice device, int width = 0, int height = 0)
    {
        this.device = device;
        if (width > 0) canvas = new(device, width, height, false, SurfaceFormat.Color, DepthFormat.None);
        effect = new(device, ShaderFile.Pack(Code("sprite.vert.glsl"), Code("sprite.frag.glsl")));
        pass = effect.CurrentTechnique.Passes[0];
        view = effect.Parameters["View"];
        page = effect.Parameters["Page"];
        glyphs = effect.Parameters["Glyphs"];
        white = new(device, 1, 1);
        white.SetData([Color.White]);
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < indices.Length; i++) indices[i] = (short)(i / 6 * 4 + corners[i % 6]);
    }

    public void Dispose()
    {
        effect.Dispose();
        white.Dispose();
        canvas?.Dispose();
    }

    public int Width => canvas?.Width ?? device.PresentationParameters.BackBufferWidth;
    public int Height => canvas?.Height ?? device.PresentationParameters.BackBufferHeight;

    /// While set, nothing is drawn into the window; targets still are. For frames that nobody will see.
    public bool Blind { get; set; }

    /// While set, nothing is drawn at all.
    internal bool Asleep { get; set; }

    public long TextureBytes { get; internal set; }

    public Texture Create(int width, int height, PixelKind kind, int levels = 1) =>
        new CardTexture(new(device, width, height, levels > 1, kind == PixelKind.Alpha ? SurfaceFormat.Alpha8 : SurfaceFormat.Color), this);

    public Texture CreateTarget(int width, int height) =>
        new CardTexture(new RenderTarget2D(device, width, height, false, SurfaceFormat.Color, DepthFormat.None), this);

    public void Write(Texture texture, int level, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        var inner = ((CardTexture)texture).Inner;
        int row = width * (inner.Format == SurfaceFormat.Alpha8 ? 1 : 4), rows = Math.Clamp(Strip / row, 1, height);
        byte[] strip = ArrayPool<byte>.Shared.Rent(row * rows);
        for (int top = 0; top < height; top += rows)
        {
            int here = Math.Min(rows, height - top);
            pixels.Slice(top * row, here * row).CopyTo(strip);
            inner.SetData(level, new Rectangle(x, y + top, width, here), strip, 0, here * row);
        }
        ArrayPool<byte>.Shared.Return(strip);
    }

    public void Begin(Texture? target, uint colour)
    {
        toWindow = target == null;
        if (Asleep || toWindow && Blind) return;
        device.SetRenderTarget(target == null ? canvas : (RenderTarget2D)((CardTexture)target).Inner);
        device.Clear(new Color(colour));
    }

    public void Draw(Vertex[] vertices, int count, Texture? page, Texture? glyphs, Blend blend, System.Numerics.Vector4 view)
    {
        if (Asleep || toWindow && Blind) return;
        device.BlendState = blend == Blend.Multiply ? multiply : BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        device.SamplerStates[0] = device.SamplerStates[1] = Smooth;
        this.view.SetValue(new Vector4(view.X, view.Y, view.Z, view.W));
        this.page.SetValue(Inner(page));
        this.glyphs.SetValue(Inner(glyphs));
        pass.Apply();
        device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, vertices, 0, count, indices, 0, count / 2, layout);
    }

    public byte[] Read()
    {
        if (canvas != null) return Read(new CardTexture(canvas));
        byte[] pixels = new byte[Width * Height * 4];
        device.GetBackBufferData(pixels);
        return pixels;
    }

    /// A target's picture, RGBA and premultiplied. Ends drawing into it.
    public byte[] Read(Texture target)
    {
        byte[] pixels = new byte[target.Width * target.Height * 4];
        device.SetRenderTarget(null);
        ((CardTexture)target).Inner.GetData(pixels);
        return pixels;
    }

    /// Pages have three baked levels. Those below them hold rubbish and must never be read.
    static SamplerState Smooth { get; } = new()
    {
        Filter = TextureFilter.Linear, AddressU = TextureAddressMode.Clamp, AddressV = TextureAddressMode.Clamp, MaxMipLevel = 2,
    };

    /// Plain fills work without any page.
    Texture2D Inner(Texture? texture) => ((CardTexture?)texture)?.Inner ?? white;

    static string Code(string name)
    {
        using var stream = typeof(CardGraphics).Assembly.GetManifestResourceStream(name)!;
        return new StreamReader(stream).ReadToEnd();
    }
}
