/*
 * Draws a tree of nodes on a Skia canvas, following SVG's rules with some additions of its own.
 * Draw calls itself for the children of groups and hands down two things: the inherited style, and
 * the matrix from the parent's units to the drawing's. A plain shape goes on to Paint, one with a
 * ramp to Shade. Clips and gradients are looked up by id among the drawing's defs. Each element
 * leaves the canvas as it found it, and what cannot be understood throws a fault that names the
 * node.
 */
using System.Globalization;
using SkiaSharp;

namespace Content;

/// Draws elements on a canvas. A shape with v="ramp" gets shade, light, mid and an edge, lit from the upper left.
sealed class Brush(SKCanvas canvas, Node drawing)
{
    /// In units of the drawing: how far the light copy lies from the shape, and the mid copy from it.
    static readonly SKPoint Light = new(-4.5f, -6.5f), Mid = new(2.6f, 3.8f);
    /// <summary>
    /// The width of the edge where ln gives none. The line is centred on the contour, so 1.3 of it
    /// lie outside the shape.
    /// </summary>
    const float Edge = 2.6f;

    /// Brightness alone, a little blue: what grey="1" makes of a group.
    static readonly float[] Grey = [.25f, .49f, .09f, 0, 0, .28f, .55f, .10f, 0, 0, .34f, .67f, .12f, 0, 0, 0, 0, 0, 1, 0];

    /// <summary>
    /// Draw throws on an attribute that is not listed, so a misspelt one cannot go unnoticed. A new
    /// attribute has to be added here, even if only other classes read it.
    /// </summary>
    static readonly HashSet<string> Known =
    [
        "id", "d", "x", "y", "width", "height", "rx", "ry", "cx", "cy", "r", "x1", "y1", "x2", "y2", "points", "transform", "opacity",
        "fill", "stroke", "stroke-width", "stroke-linecap", "stroke-linejoin", "stroke-dasharray", "fill-opacity", "stroke-opacity",
        "fill-rule", "clip-path", "v", "vs", "vh", "ln", "data-p", "data-ol", "data-ground", "grey", "rim",
    ];

    /// <summary>
    /// Only defs directly under the root count. Children without an id are passed over, and an id
    /// that is there twice throws.
    /// </summary>
    readonly Dictionary<string, Node> named = drawing.Children.Where(child => child.Name == "defs")
        .SelectMany(defs => defs.Children).Where(child => child["id"] != null).ToDictionary(child => child["id"]!);

    /// Everything that a group hands on to its children.
    readonly record struct Style(string Fill, string Stroke, float Width, string Cap, string Join, float[] Dash, float FillOpacity, float StrokeOpacity)
    {
        /// <summary>
        /// The initial values of SVG: filled black, without a stroke.
        /// </summary>
        public static readonly Style First = new("#000000", "none", 1, "butt", "miter", [], 1, 1);

        /// <summary>
        /// A node's value replaces the inherited one, opacities too: .5 within .5 stays .5. The
        /// plain opacity is not in here, because it applies to a group as a whole and not to each
        /// child.
        /// </summary>
        public Style With(Node node) => new(node["fill"] ?? Fill, node["stroke"] ?? Stroke, node.Number("stroke-width", Width),
            node["stroke-linecap"] ?? Cap, node["stroke-linejoin"] ?? Join, node["stroke-dasharray"] == null ? Dash : node.Numbers("stroke-dasharray"),
            node.Number("fill-opacity", FillOpacity), node.Number("stroke-opacity", StrokeOpacity));
    }

    /// <summary>
    /// Starts from the identity: what the caller has set on the canvas, such as a scale for the
    /// picture's size, stays out of the matrix that Shade turns back.
    /// </summary>
    public void Draw(Node node) => Draw(node, SKMatrix.Identity, Style.First);

    /// Around: from the units of the element's parent to those of the drawing.
    void Draw(Node node, SKMatrix around, Style style)
    {
        if (node.Name is "defs" or "title" or "desc") return;
        foreach (var (name, _) in node.Attributes)
            if (!Known.Contains(name)) throw node.Fault($"unknown attribute '{name}'");
        style = style.With(node);
        var own = Shapes.Transform(node);
        using var path = Shapes.Path(node);
        if (path == null && node.Name != "g") throw node.Fault($"unknown element '{node.Name}'");

        int before = canvas.Save();
        float opacity = node.Number("opacity", 1);
        // A shape with only a fill or only a stroke can take the opacity into its paint, which
        // saves a layer. With both, or with a ramp, the parts overlap and would show through each
        // other, so they are drawn opaque into a layer that is then faded as one.
        bool isOne = path != null && node["v"] == null && (style.Fill == "none" || style.Stroke == "none");
        if (isOne) style = style with { FillOpacity = style.FillOpacity * opacity, StrokeOpacity = style.StrokeOpacity * opacity };
        else if (opacity < 1 || node["grey"] != null)
        {
            using var filter = node["grey"] != null ? SKColorFilter.CreateColorMatrix(Grey) : null;
            using var layer = new SKPaint { Color = SKColors.White.WithAlpha(Byte(opacity)), ColorFilter = filter };
            canvas.SaveLayer(layer);
        }
        // Comes before the canvas takes on the element's own matrix, since Clip puts that matrix
        // into its path itself.
        if (node["clip-path"] is { } clip) Clip(node, clip, own);
        if (path == null)
        {
            // The rim is drawn first, so that the group covers its inner part.
            if (node["rim"] is { } rim) Rim(node, rim.Split(' '), around, own, style);
            canvas.Concat(own);
            // The canvas and the matrix handed down must grow by the same step, or the light in
            // Shade would turn with the group.
            foreach (var child in node.Children) Draw(child, around.PreConcat(own), style);
        }
        else if (node["v"] is { } ramp) Shade(node, path, around, own, ramp.Split(' '));
        else Paint(node, path, own, style);
        // Takes back matrix, clip and layer together, whether or not a layer was opened.
        canvas.RestoreToCount(before);
    }

    /// A group's own outline, for figures within a picture: rim="$ink 4" is its colour and its width.
    void Rim(Node node, string[] rim, SKMatrix around, SKMatrix own, Style style)
    {
        const int copies = 20;
        if (rim.Length != 2 || !float.TryParse(rim[1], CultureInfo.InvariantCulture, out float width)) throw node.Fault("rim needs a colour and a width");
        // SrcIn keeps the coverage of what is drawn and replaces its colour, so the copies become
        // one flat silhouette.
        using var filter = SKColorFilter.CreateBlendMode(Colour(node, rim[0]), SKBlendMode.SrcIn);
        using var layer = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(layer);
        for (int i = 0; i < copies; i++)
        {
            // The copies stand in a circle, 18 degrees apart: the first straight down, the sixth
            // straight to the right. The shift is made before the group's own matrix, so the width
            // is in the parent's units and does not grow with the group.
            var (right, down) = MathF.SinCos(MathF.Tau * i / copies);
            canvas.Save();
            canvas.Translate(right * width, down * width);
            canvas.Concat(own);
            foreach (var child in node.Children) Draw(child, around.PreConcat(own), style);
            canvas.Restore();
        }
        canvas.Restore();
    }

    void Paint(Node node, SKPath path, SKMatrix own, Style style)
    {
        canvas.Concat(own);
        if (style.Fill != "none")
        {
            using var paint = Paint(node, path, style.Fill, style.FillOpacity);
            canvas.DrawPath(path, paint);
        }
        // The stroke follows the fill and covers it by half its width.
        if (style.Stroke == "none" || style.Width <= 0) return;
        using var line = Paint(node, path, style.Stroke, style.StrokeOpacity);
        line.Style = SKPaintStyle.Stroke;
        line.StrokeWidth = style.Width;
        line.StrokeCap = style.Cap switch { "round" => SKStrokeCap.Round, "square" => SKStrokeCap.Square, _ => SKStrokeCap.Butt };
        line.StrokeJoin = style.Join switch { "round" => SKStrokeJoin.Round, "bevel" => SKStrokeJoin.Bevel, _ => SKStrokeJoin.Miter };
        // Skia wants an even number of lengths. As in SVG, an odd list is doubled: 5 3 2 becomes 5
        // 3 2 5 3 2.
        if (style.Dash.Length > 0)
            line.PathEffect = SKPathEffect.CreateDash(style.Dash.Length % 2 == 0 ? style.Dash : [.. style.Dash, .. style.Dash], 0);
        canvas.DrawPath(path, line);
        line.PathEffect?.Dispose();
    }

    /// The light comes from the upper left of the drawing, however the shape is turned: so the shifts are turned back.
    void Shade(Node node, SKPath path, SKMatrix around, SKMatrix own, string[] ramp)
    {
        // vs and vh stretch the two shifts. A vh of 0 leaves out the mid copy, an ln of 0 the
        // edge.
        float light = node.Number("vs", 1), mid = node.Number("vh", 1), edge = node.Number("ln", Edge);
        // Only a matrix that flattens everything has no inverse, and then there is nothing to see.
        if (!around.TryInvert(out var back)) return;
        (back.TransX, back.TransY) = (0, 0);
        // Without its translation the inverse moves directions, not places. In a group scaled by 2
        // the light shift (-4.5, -6.5) becomes (-2.25, -3.25), which the canvas doubles again.
        var lightAt = back.MapPoint(new(Light.X * light, Light.Y * light));
        var midAt = back.MapPoint(new(Mid.X * mid, Mid.Y * mid));

        using var shape = new SKPath();
        // The shape's own matrix goes into its points and not onto the canvas, so that it cannot
        // turn the shifts.
        path.Transform(own, shape);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse(ramp[1]) };
        canvas.DrawPath(shape, paint);
        canvas.Save();
        // The clip is set before the shift and stays on the shape while the copy moves: the shade
        // remains visible at the lower right.
        canvas.ClipPath(shape, antialias: true);
        canvas.Translate(lightAt.X, lightAt.Y);
        // Without a mid copy the light one takes the mid colour, ramp[2], and the lightest is not
        // used.
        paint.Color = SKColor.Parse(ramp[mid > 0 ? 3 : 2]);
        canvas.DrawPath(shape, paint);
        if (mid > 0)
        {
            // The canvas is shifted by now, so this clip is the light copy: the mid one stays
            // inside it.
            canvas.ClipPath(shape, antialias: true);
            // The canvas already stands at the light shift, so only the difference is added: by
            // default (7.1, 10.3), which ends at Mid, measured from the shape.
            canvas.Translate(midAt.X - lightAt.X, midAt.Y - lightAt.Y);
            paint.Color = SKColor.Parse(ramp[2]);
            canvas.DrawPath(shape, paint);
        }
        canvas.Restore();
        if (edge <= 0) return;
        // The clip is gone, so the edge keeps its full width, and its line scales with the shape's
        // own matrix.
        canvas.Concat(own);
        paint.Color = SKColor.Parse(ramp[0]);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = edge;
        paint.StrokeJoin = SKStrokeJoin.Round;
        canvas.DrawPath(path, paint);
    }

    void Clip(Node node, string reference, SKMatrix own)
    {
        var shapes = Named(node, reference);
        using var builder = new SKPathBuilder();
        foreach (var child in shapes.Children)
        {
            using var path = Shapes.Path(child) ?? throw child.Fault($"'{child.Name}' cannot clip");
            // Each child's matrix applies first, then that of the clipped element. Together the
            // children form one path, so what any of them covers stays visible.
            builder.AddPath(path, Shapes.Transform(child).PostConcat(own));
        }
        using var all = builder.Detach();
        canvas.ClipPath(all, antialias: true);
    }

    SKPaint Paint(Node node, SKPath path, string colour, float opacity)
    {
        var paint = new SKPaint { IsAntialias = true };
        if (colour.StartsWith("url(")) paint.Shader = Gradient(Named(node, colour), path.TightBounds);
        else paint.Color = Colour(node, colour);
        // With a shader the paint's colour is still opaque black, and Skia multiplies the shader
        // by its alpha: so one line fades both kinds.
        paint.Color = paint.Color.WithAlpha((byte)(paint.Color.Alpha * opacity + .5f));
        return paint;
    }

    /// Places of gradients are parts of the shape's bounds, unless gradientUnits say otherwise.
    static SKShader Gradient(Node node, SKRect bounds)
    {
        var colours = node.Children.Select(stop => Colour(stop, stop["stop-color"] ?? "#000000").WithAlpha(Byte(stop.Number("stop-opacity", 1)))).ToArray();
        float[] places = node.Children.Select(stop => stop.Number("offset")).ToArray();
        // Stretches the unit square over the bounds: with a left of 10 and a width of 20, a place
        // of .5 lies at 20.
        var matrix = node["gradientUnits"] == "userSpaceOnUse" ? SKMatrix.Identity
            : new SKMatrix(bounds.Width, 0, bounds.Left, 0, bounds.Height, bounds.Top, 0, 0, 1);
        return node.Name switch
        {
            "linearGradient" => SKShader.CreateLinearGradient(new(node.Number("x1"), node.Number("y1")), new(node.Number("x2", 1), node.Number("y2")),
                colours, places, SKShaderTileMode.Clamp, matrix),
            "radialGradient" => SKShader.CreateRadialGradient(new(node.Number("cx", .5f), node.Number("cy", .5f)), node.Number("r", .5f),
                colours, places, SKShaderTileMode.Clamp, matrix),
            _ => throw node.Fault($"'{node.Name}' is no gradient"),
        };
    }

    /// <summary>
    /// "url(#sky)" is looked up as "sky". The node is the one that refers, so that a fault points
    /// to it.
    /// </summary>
    Node Named(Node node, string reference) =>
        named.GetValueOrDefault(reference.Replace("url(#", "").TrimEnd(')')) ?? throw node.Fault($"nothing in defs for {reference}");

    static SKColor Colour(Node node, string text) =>
        SKColor.TryParse(text, out var colour) ? colour : throw node.Fault($"'{text}' is no colour; write $mint2 or #8ADCC0");

    static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + .5f);
}
