using StbTrueTypeSharp;

namespace Engine;

/// Corrects a distance field beside the glyph's edge, where the raster knows it only to a tenth of a texel: very large texts
/// would waver. Measures to the outline itself.
static unsafe class GlyphOutline
{
    /// Texels from the edge up to which distances are corrected.
    const float Reach = 1.5f;

    /// Where both ways to measure differ by more, the outline runs inside the glyph, as of strokes that overlap.
    const float Doubt = 0.4f;

    const int Steps = 6;

    /// Left and top: the field's corner from the glyph's origin, in texels, y down. Scale: texels in one of the font's units.
    internal static void Correct(StbTrueType.stbtt_fontinfo font, int glyph, float scale, int left, int top, int width, float[] distances)
    {
        var nearest = new float[distances.Length];
        Array.Fill(nearest, float.MaxValue);
        StbTrueType.stbtt_vertex* points;
        int count = StbTrueType.stbtt_GetGlyphShape(font, glyph, &points);
        var pen = Vector2.Zero;
        for (int i = 0; i < count; i++)
        {
            Vector2 from = pen, end = At(points[i].x, points[i].y), bend = At(points[i].cx, points[i].cy), second = At(points[i].cx1, points[i].cy1);
            switch (points[i].type)
            {
                case StbTrueType.STBTT_vline: Line(from, end); break;
                case StbTrueType.STBTT_vcurve:
                    for (int k = 1; k <= Steps; k++)
                    {
                        float t = k / (float)Steps;
                        Line(pen, Vector2.Lerp(Vector2.Lerp(from, bend, t), Vector2.Lerp(bend, end, t), t));
                    }
                    break;
                case StbTrueType.STBTT_vcubic:
                    for (int k = 1; k <= Steps; k++)
                    {
                        float t = k / (float)Steps;
                        Vector2 a = Vector2.Lerp(from, bend, t), b = Vector2.Lerp(bend, second, t), c = Vector2.Lerp(second, end, t);
                        Line(pen, Vector2.Lerp(Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), t));
                    }
                    break;
            }
            pen = end;
        }
        StbTrueType.stbtt_FreeShape(font, points);
        for (int i = 0; i < distances.Length; i++)
        {
            if (nearest[i] > Reach * Reach) continue;
            float exact = MathF.CopySign(MathF.Sqrt(nearest[i]), distances[i]);
            // Beside the edge the raster may be wrong about the side: then the outline is closer than it can tell.
            if (MathF.Abs(exact - distances[i]) < Doubt) distances[i] = exact;
        }

        Vector2 At(int x, int y) => new(x * scale - left - 0.5f, -y * scale - top - 0.5f);

        void Line(Vector2 a, Vector2 b)
        {
            pen = b;
            var way = b - a;
            float length = way.LengthSquared();
            if (length < 1e-9f) return;
            int x0 = Math.Max(0, (int)(MathF.Min(a.X, b.X) - Reach)), x1 = Math.Min(width - 1, (int)(MathF.Max(a.X, b.X) + Reach + 1));
            int y0 = Math.Max(0, (int)(MathF.Min(a.Y, b.Y) - Reach)), y1 = Math.Min(distances.Length / width - 1, (int)(MathF.Max(a.Y, b.Y) + Reach + 1));
            for (int y = y0; y <= y1; y++)
                for (int x = x0; x <= x1; x++)
                {
                    var to = new Vector2(x, y) - a;
                    float away = (to - way * Math.Clamp(Vector2.Dot(to, way) / length, 0, 1)).LengthSquared();
                    ref float best = ref nearest[y * width + x];
                    if (away < best) best = away;
                }
        }
    }
}
