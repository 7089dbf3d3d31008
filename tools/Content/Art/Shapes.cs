using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Content;

/// From the elements of a drawing to Skia's paths and matrices.
static partial class Shapes
{
    /// Null if the element is no shape.
    public static SKPath? Path(Node node)
    {
        var path = Outline(node);
        if (path != null && node["fill-rule"] == "evenodd") path.FillType = SKPathFillType.EvenOdd;
        return path;
    }

    static SKPath? Outline(Node node)
    {
        float cx = node.Number("cx"), cy = node.Number("cy");
        switch (node.Name)
        {
            case "path":
                return SKPath.ParseSvgPathData(node["d"] ?? throw node.Fault("path needs d")) ?? throw node.Fault("d: no path data");
            case "rect":
                float x = node.Number("x"), y = node.Number("y"), width = node.Number("width"), height = node.Number("height");
                float rx = node.Number("rx", node.Number("ry")), ry = node.Number("ry", rx);
                return Add(path => path.AddRoundRect(SKRect.Create(x, y, width, height), Math.Min(rx, width / 2), Math.Min(ry, height / 2)));
            case "circle":
                return Add(path => path.AddCircle(cx, cy, node.Number("r")));
            case "ellipse":
                return Add(path => path.AddOval(new(cx - node.Number("rx"), cy - node.Number("ry"), cx + node.Number("rx"), cy + node.Number("ry"))));
            case "line":
                return Add(path =>
                {
                    path.MoveTo(node.Number("x1"), node.Number("y1"));
                    path.LineTo(node.Number("x2"), node.Number("y2"));
                });
            case "polyline" or "polygon":
                float[] numbers = node.Numbers("points");
                if (numbers.Length < 4 || numbers.Length % 2 != 0) throw node.Fault("points: needs pairs of numbers");
                return Add(path => path.AddPoly(numbers.Chunk(2).Select(pair => new SKPoint(pair[0], pair[1])).ToArray(), node.Name == "polygon"));
            default:
                return null;
        }
    }

    public static SKMatrix Transform(Node node)
    {
        var all = SKMatrix.Identity;
        if (node["transform"] is not { } text) return all;
        foreach (Match match in Call().Matches(text))
        {
            float[] n = match.Groups[2].Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
                .Select(word => float.Parse(word, CultureInfo.InvariantCulture)).ToArray();
            all = all.PreConcat((match.Groups[1].Value, n.Length) switch
            {
                ("translate", 1 or 2) => SKMatrix.CreateTranslation(n[0], n.Length > 1 ? n[1] : 0),
                ("scale", 1 or 2) => SKMatrix.CreateScale(n[0], n[^1]),
                ("rotate", 1) => SKMatrix.CreateRotationDegrees(n[0]),
                ("rotate", 3) => SKMatrix.CreateRotationDegrees(n[0], n[1], n[2]),
                ("skewX", 1) => SKMatrix.CreateSkew(MathF.Tan(n[0] * MathF.PI / 180), 0),
                ("skewY", 1) => SKMatrix.CreateSkew(0, MathF.Tan(n[0] * MathF.PI / 180)),
                ("matrix", 6) => new SKMatrix(n[0], n[2], n[4], n[1], n[3], n[5], 0, 0, 1),
                _ => throw node.Fault($"transform: '{match.Value}' is unknown"),
            });
        }
        return all;
    }

    static SKPath Add(Action<SKPathBuilder> draw)
    {
        using var builder = new SKPathBuilder();
        draw(builder);
        return builder.Detach();
    }

    [GeneratedRegex(@"(\w+)\s*\(([^)]*)\)")]
    private static partial Regex Call();
}
