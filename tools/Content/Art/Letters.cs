using System.Globalization;
using Engine;
using SkiaSharp;

namespace Content;

/// Turns <letter of="aa" size="40"/> into the path of that character in the title font, standing on y = 0. A drawing whose
/// canvas has no width becomes as wide as its letter, with the same room at the right as at the left.
static class Letters
{
    static readonly Lazy<SKTypeface[]> faces = new(() => [.. FontFiles.All.Title.Select(font => SKTypeface.FromFile(FontFiles.All.Files[font]))]);

    internal static void Set(Node root)
    {
        float widest = 0;
        Set(root, ref widest);
        if (widest == 0 || root["viewBox"] is not { } text || text.Split(' ') is not [var left, var top, "0", var height]) return;
        float wide = widest - 2 * float.Parse(left, CultureInfo.InvariantCulture);
        root.Attributes[root.Attributes.FindIndex(one => one.Name == "viewBox")] = ("viewBox", string.Create(CultureInfo.InvariantCulture, $"{left} {top} {wide} {height}"));
    }

    static void Set(Node node, ref float widest)
    {
        for (int i = 0; i < node.Children.Count; i++)
        {
            var child = node.Children[i];
            if (child.Name != "letter") { Set(child, ref widest); continue; }
            char one = GlyphNames.Find(child["of"] ?? "") ?? throw child.Fault($"no character is named '{child["of"]}'");
            using var font = FontFor(one, child.Number("size", 40));
            // Running numbers would tremble if their digits had widths of their own.
            float own = font.MeasureText(one.ToString()), width = char.IsAsciiDigit(one) ? font.MeasureText("8") : own;
            using var path = font.GetGlyphPath(font.GetGlyph(one)) ?? new SKPath();
            path.Transform(SKMatrix.CreateTranslation((width - own) / 2, 0));
            var drawn = child.As("path");
            drawn.Attributes.RemoveAll(attribute => attribute.Name is "of" or "size");
            drawn.Attributes.Add(("d", path.ToSvgPathData()));
            node.Children[i] = drawn;
            widest = Math.Max(widest, width);
        }
    }

    /// The first font that has it.
    static SKFont FontFor(char one, float size)
    {
        SKFont Open(SKTypeface face) => new(face, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        foreach (var face in faces.Value)
        {
            var font = Open(face);
            if (font.ContainsGlyph(one)) return font;
            font.Dispose();
        }
        return Open(faces.Value[0]);
    }
}
