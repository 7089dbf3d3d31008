namespace Content;

/// How far every pixel is from the nearest solid one: exact, as far as it matters.
static class Distances
{
    /// Solid: 255 where a pixel counts. Pixels farther than the reach get any number above it.
    public static float[] Measure(byte[] solid, int width, int height, int reach)
    {
        int far = reach + 2;
        var above = new int[width * height];
        for (int i = 0; i < width; i++) above[i] = solid[i] > 127 ? 0 : far;
        for (int i = width; i < above.Length; i++) above[i] = solid[i] > 127 ? 0 : Math.Min(above[i - width] + 1, far);
        for (int i = above.Length - width - 1; i >= 0; i--) above[i] = Math.Min(above[i], above[i + width] + 1);

        var result = new float[width * height];
        int[] at = new int[width];
        float[] from = new float[width + 1];
        for (int y = 0; y < height; y++) MeasureRow(above.AsSpan(y * width, width), result.AsSpan(y * width, width), at, from, far);
        return result;
    }

    /// Each pixel of the row is a parabola over it, as high as its vertical distance squared: the lowest one counts.
    static void MeasureRow(ReadOnlySpan<int> above, Span<float> result, int[] at, float[] from, int far)
    {
        int count = 0;
        for (int x = 0; x < above.Length; x++)
        {
            if (above[x] >= far) continue;
            float height = above[x] * above[x] + (float)x * x, start = float.NegativeInfinity;
            while (count > 0)
            {
                int last = at[count - 1];
                start = (height - (above[last] * above[last] + (float)last * last)) / (2f * (x - last));
                if (start > from[count - 1]) break;
                count--;
                start = float.NegativeInfinity;
            }
            at[count] = x;
            from[count++] = start;
        }
        if (count == 0)
        {
            result.Fill(far);
            return;
        }
        from[count] = float.PositiveInfinity;
        for (int x = 0, k = 0; x < result.Length; x++)
        {
            while (from[k + 1] < x) k++;
            int across = x - at[k], down = above[at[k]];
            result[x] = MathF.Sqrt(across * across + down * down);
        }
    }
}
