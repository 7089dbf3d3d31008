using SkiaSharp;

namespace Content.Tests;

/// A graphics card made of plain code: it draws upright glyphs and fills as the sprite shader does, into a picture that
/// tests can read and people can look at.
sealed class PaperGraphics(int width, int height) : IGraphics
{
    readonly Vector4[] picture = new Vector4[width * height];

    public int Width => width;
    public int Height => height;

    /// Rows of glyphs uploaded since the start, for each upload.
    public List<int> Writes { get; } = [];

    public Texture Create(int wide, int high, PixelKind kind, int levels = 1) => kind == PixelKind.Alpha ? new Paper(wide, high) : new Card(wide, high);
    public Texture CreateTarget(int wide, int high) => throw new NotSupportedException();

    public void Write(Texture texture, int level, int x, int y, int wide, int high, ReadOnlySpan<byte> pixels)
    {
        if (texture is not Paper paper) return;
        Writes.Add(high);
        for (int row = 0; row < high; row++) pixels.Slice(row * wide, wide).CopyTo(paper.Pixels.AsSpan((y + row) * texture.Width + x));
    }

    public void Begin(Texture? target, uint colour) => Array.Fill(picture, Unpack(colour));

    public void Draw(Vertex[] vertices, int count, Texture? page, Texture? glyphs, Blend blend, Vector4 view)
    {
        for (int i = 0; i < count; i += 4) Draw(vertices.AsSpan(i, 4), (Paper?)glyphs, view);
    }

    public byte[] Read() => [.. picture.SelectMany(one => (byte[])[Byte(one.X), Byte(one.Y), Byte(one.Z), 255])];

    /// Red, green and blue, 0-255.
    public (int R, int G, int B) At(int x, int y)
    {
        var one = picture[y * width + x];
        return (Byte(one.X), Byte(one.Y), Byte(one.Z));
    }

    public void Save(string file)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Read().CopyTo(bitmap.GetPixelSpan());
        using var stream = File.Create(file);
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    void Draw(ReadOnlySpan<Vertex> quad, Paper? glyphs, Vector4 view)
    {
        float left = X(quad[0].X), right = X(quad[1].X), top = Y(quad[0].Y), bottom = Y(quad[2].Y);
        Vector4 high = Unpack(quad[0].Tint), low = Unpack(quad[3].Tint), extra = Unpack(quad[0].Extra);
        for (int y = Math.Max(0, (int)MathF.Ceiling(top - 0.5f)); y < Math.Min(height, bottom - 0.5f); y++)
            for (int x = Math.Max(0, (int)MathF.Ceiling(left - 0.5f)); x < Math.Min(width, right - 0.5f); x++)
            {
                float across = (x + 0.5f - left) / (right - left), down = (y + 0.5f - top) / (bottom - top);
                var tint = Vector4.Lerp(high, low, down);
                if (quad[0].U >= 2)
                {
                    float level = glyphs!.At(quad[0].U - 2 + (quad[1].U - quad[0].U) * across, quad[0].V + (quad[3].V - quad[0].V) * down);
                    tint *= Math.Clamp((level - extra.X) / (extra.Y * 0.25f) + 0.5f, 0, 1);
                }
                ref var pixel = ref picture[y * width + x];
                pixel = tint + pixel * (1 - tint.W);
            }

        float X(float x) => (x * view.X + view.Z + 1) / 2 * width;
        float Y(float y) => (1 - y * view.Y - view.W) / 2 * height;
    }

    static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);

    static Vector4 Unpack(uint colour) => new Vector4(colour & 255, colour >> 8 & 255, colour >> 16 & 255, colour >> 24) / 255;

    /// A page of pictures, of which only the white block is used here.
    sealed class Card(int wide, int high) : Texture
    {
        public override int Width => wide;
        public override int Height => high;
        public override void Dispose() { }
    }

    sealed class Paper(int wide, int high) : Texture
    {
        public readonly byte[] Pixels = new byte[wide * high];
        public override int Width => wide;
        public override int Height => high;
        public override void Dispose() { }

        /// Between the four nearest texels.
        public float At(float u, float v)
        {
            float x = u * wide - 0.5f, y = v * high - 0.5f;
            int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
            float across = x - left, down = y - top;
            return ((One(left, top) * (1 - across) + One(left + 1, top) * across) * (1 - down)
                + (One(left, top + 1) * (1 - across) + One(left + 1, top + 1) * across) * down) / 255;
        }

        float One(int x, int y) => Pixels[Math.Clamp(y, 0, high - 1) * wide + Math.Clamp(x, 0, wide - 1)];
    }
}

/// Shows everything in the scene: the origin is the window's upper left corner, y up, units times a scale.
sealed class PaperView : View
{
    public float unit = 1;

    protected internal override void Paint(Pen pen)
    {
        var graphics = App.Host.Graphics!;
        pen.Batch.Use(new Vector4(2 * unit / graphics.Width, 2 * unit / graphics.Height, -1, 1));
        pen.Pixels = unit;
        foreach (var looks in App.All<Looks>())
        {
            pen.Place = looks.Object.World;
            looks.Draw(pen);
        }
    }
}
