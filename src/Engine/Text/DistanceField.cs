namespace Engine;

/// Turns a fine raster into distances from its edge: 128 is the edge, 0 and 255 lie a margin outside and inside.
/// Exact, after Felzenszwalb and Huttenlocher: first along the columns, then along those rows that are kept.
static class DistanceField
{
    /// Pixels of the raster along a texel. Odd, so that a pixel's centre is the texel's.
    internal const int Fine = 3;

    /// Texels around the glyph, and the furthest distance that is told apart.
    internal const int Margin = 12;

    const float Far = 1e9f;

    /// In texels, positive outside. Width and height of the raster are multiples of Fine.
    internal static float[] Measure(ReadOnlySpan<byte> raster, int width, int height)
    {
        int columns = width / Fine, rows = height / Fine;
        var outside = Distances(raster, width, height, inside: false);
        var within = Distances(raster, width, height, inside: true);
        var distances = new float[columns * rows];
        for (int i = 0; i < distances.Length; i++) distances[i] = (MathF.Sqrt(outside[i]) - MathF.Sqrt(within[i])) / Fine;
        return distances;
    }

    /// Grow: texels that the glyph gains on each side.
    internal static byte[] Pack(float[] distances, float grow)
    {
        var field = new byte[distances.Length];
        for (int i = 0; i < field.Length; i++) field[i] = (byte)Math.Clamp(255 * (0.5f - (distances[i] - grow) / (2 * Margin)) + 0.5f, 0, 255);
        return field;
    }

    /// Squared, in pixels of the raster, at the centre of each texel.
    static float[] Distances(ReadOnlySpan<byte> raster, int width, int height, bool inside)
    {
        int columns = width / Fine, rows = height / Fine, longest = Math.Max(width, height);
        var half = new float[rows * width];
        var result = new float[rows * columns];
        var line = new float[longest];
        var hull = new Hull(longest);
        for (int x = 0; x < width; x++)
        {
            for (int y = 0; y < height; y++) line[y] = Seed(raster[y * width + x], inside);
            hull.Measure(line.AsSpan(0, height), half.AsSpan(x), width);
        }
        for (int y = 0; y < rows; y++) hull.Measure(half.AsSpan(y * width, width), result.AsSpan(y * columns), 1);
        return result;
    }

    /// A pixel that the edge crosses lies as far from it as its cover tells.
    static float Seed(byte cover, bool inside)
    {
        float away = inside ? cover / 255f - 0.5f : 0.5f - cover / 255f;
        return away >= 0.5f ? Far : away <= 0 ? 0 : away * away;
    }

    /// The lower hull of parabolas that stand on the points of a line.
    readonly struct Hull(int longest)
    {
        readonly int[] feet = new int[longest];
        readonly float[] from = new float[longest + 1];

        /// Writes the distance at the centre of each texel.
        internal void Measure(ReadOnlySpan<float> line, Span<float> into, int step)
        {
            int count = 0;
            for (int q = 0; q < line.Length; q++)
            {
                if (line[q] >= Far) continue;
                float start = float.NegativeInfinity;
                while (count > 0)
                {
                    int r = feet[count - 1];
                    start = (line[q] + q * q - line[r] - r * r) / (2 * (q - r));
                    if (start > from[count - 1]) break;
                    count--;
                    start = float.NegativeInfinity;
                }
                feet[count] = q;
                from[count++] = start;
            }
            for (int q = Fine / 2, at = 0, k = 0; q < line.Length; q += Fine, at += step)
            {
                while (k + 1 < count && from[k + 1] < q) k++;
                into[at] = count == 0 ? Far : (q - feet[k]) * (q - feet[k]) + line[feet[k]];
            }
        }
    }
}
