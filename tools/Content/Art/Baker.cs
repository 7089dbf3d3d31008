using SkiaSharp;

namespace Content;

/// Turns a piece of a drawing into pixels: premultiplied RGBA, the outline apart from the fill.
sealed class Baker(Palette palette)
{
    /// Every texel is the average of so many by so many. 3 take twice as long and nobody can tell them apart.
    const int Fine = 2;

    /// Rows of texels that are drawn at a time: large backdrops would need too much memory.
    const int Band = 128;

    /// The outline lies a little lower and to the right, so that it is heavier there. In drawing units.
    const float InkRight = .5f, InkDown = 1.1f;

    readonly SKColor ink = SKColor.Parse(palette.Find("ink")), night = SKColor.Parse(palette.Find("night1"));

    /// Ink is null where there is no outline.
    public (byte[] Fill, byte[]? Ink) Bake(Figure figure, Figure.Piece piece, Frame frame)
    {
        var (left, up, width, height, scaleX, scaleY) = frame;
        byte[] fill = new byte[width * height * 4];
        byte[]? solid = piece.Outline > 0 ? new byte[width * Fine * height * Fine] : null;
        using var surface = SKSurface.Create(new SKImageInfo(width * Fine, Math.Min(height, Band) * Fine, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var pixels = surface.PeekPixels();
        var canvas = surface.Canvas;
        var brush = new Brush(canvas, figure.Root);
        for (int top = 0; top < height; top += Band)
        {
            canvas.Clear();
            canvas.Save();
            canvas.Translate(0, -top * Fine);
            canvas.Scale(scaleX * Fine, scaleY * Fine);
            canvas.Translate(-left, -up);
            foreach (var node in piece.Nodes) brush.Draw(node);
            canvas.Restore();
            canvas.Flush();
            int rows = Math.Min(Band, height - top);
            var drawn = pixels.GetPixelSpan<byte>()[..(rows * Fine * width * Fine * 4)];
            Reduce(drawn, fill.AsSpan(top * width * 4), width, rows);
            for (int i = 0, to = top * Fine * width * Fine; solid != null && i < drawn.Length / 4; i++) solid[to + i] = drawn[i * 4 + 3];
        }
        if (piece.Ground > 0) Sink(fill, width, height, up, scaleY, piece.Ground);
        return (fill, solid == null ? null : Outline(solid, width, height, piece.Outline, (scaleX + scaleY) / 2));
    }

    /// Lays the fill over its outline.
    public static byte[] Join(byte[] fill, byte[]? ink)
    {
        if (ink == null) return fill;
        byte[] all = new byte[fill.Length];
        for (int i = 0; i < all.Length; i += 4)
        {
            int through = 255 - fill[i + 3];
            for (int c = i; c < i + 4; c++) all[c] = (byte)Math.Min(255, fill[c] + (ink[c] * through + 127) / 255);
        }
        return all;
    }

    static void Reduce(ReadOnlySpan<byte> from, Span<byte> to, int width, int height)
    {
        int stride = width * Fine * 4;
        for (int y = 0, at = 0; y < height; y++)
            for (int x = 0; x < width; x++, at += 4)
            {
                int r = 0, g = 0, b = 0, a = 0;
                for (int j = 0; j < Fine; j++)
                {
                    var row = from.Slice((y * Fine + j) * stride + x * Fine * 4, Fine * 4);
                    for (int i = 0; i < row.Length; i += 4)
                    {
                        r += row[i];
                        g += row[i + 1];
                        b += row[i + 2];
                        a += row[i + 3];
                    }
                }
                to[at] = Average(r);
                to[at + 1] = Average(g);
                to[at + 2] = Average(b);
                to[at + 3] = Average(a);
            }
    }

    /// What stands on the ground gets darker towards it: from 40 units above the origin to 40 below.
    void Sink(byte[] fill, int width, int height, float top, float scale, float ground)
    {
        for (int y = 0; y < height; y++)
        {
            float part = Math.Clamp((top + (y + .5f) / scale + 40) / 80, 0, 1) * ground;
            if (part == 0) continue;
            for (int i = y * width * 4; i < (y + 1) * width * 4; i += 4)
            {
                if (fill[i + 3] == 0) continue;
                float alpha = fill[i + 3] / 255f * part;
                fill[i] = (byte)(fill[i] * (1 - part) + night.Red * alpha + .5f);
                fill[i + 1] = (byte)(fill[i + 1] * (1 - part) + night.Green * alpha + .5f);
                fill[i + 2] = (byte)(fill[i + 2] * (1 - part) + night.Blue * alpha + .5f);
            }
        }
    }

    /// Lines of small pictures are a little thicker, those of large ones thinner.
    byte[] Outline(byte[] solid, int width, int height, float outline, float scale)
    {
        float radius = outline * scale * Fine * MathF.Pow(scale / .75f, -.25f);
        float right = InkRight * scale * Fine, down = InkDown * scale * Fine;
        int wide = width * Fine, high = height * Fine;
        float[] distance = Distances.Measure(solid, wide, high, (int)radius + 2);
        byte[] result = new byte[width * height * 4];
        for (int y = 0, at = 0; y < height; y++)
            for (int x = 0; x < width; x++, at += 4)
            {
                float sum = 0;
                for (int j = y * Fine; j < (y + 1) * Fine; j++)
                    for (int i = x * Fine; i < (x + 1) * Fine; i++)
                    {
                        byte covered = solid[j * wide + i];
                        sum += covered == 255 ? 1 : Math.Max(Math.Clamp(radius + 1 - Blend(distance, wide, i - right, j - down), 0, 1), covered / 255f);
                    }
                float cover = sum / (Fine * Fine);
                result[at] = (byte)(ink.Red * cover + .5f);
                result[at + 1] = (byte)(ink.Green * cover + .5f);
                result[at + 2] = (byte)(ink.Blue * cover + .5f);
                result[at + 3] = (byte)(255 * cover + .5f);
            }
        return result;
    }

    /// Between the four pixels around a place. All sizes of a picture then have their outline in the same place.
    static float Blend(float[] distance, int wide, float x, float y)
    {
        (x, y) = (Math.Max(x, 0), Math.Max(y, 0));
        int left = (int)x, top = (int)y, at = top * wide + left;
        int next = left + 1 < wide ? 1 : 0, below = at + wide < distance.Length ? wide : 0;
        float across = x - left, along = y - top;
        float upper = distance[at] + (distance[at + next] - distance[at]) * across;
        float lower = distance[at + below] + (distance[at + below + next] - distance[at + below]) * across;
        return upper + (lower - upper) * along;
    }

    static byte Average(int sum) => (byte)((sum + Fine * Fine / 2) / (Fine * Fine));
}
