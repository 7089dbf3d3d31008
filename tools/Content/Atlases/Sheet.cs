using SkiaSharp;

namespace Content;

/// A contact sheet: each drawing at twice its size, at the size of the game, and at 48 pixels a tile on three floors.
static class Sheet
{
    const int Columns = 4;
    const float Gap = 16;

    /// Names may carry variables, as in "door:lv=2", or end in "*": all drawings that begin so, in every variant.
    public static void Draw(string art, string target, IEnumerable<string> names)
    {
        var studio = new Studio(art);
        var baker = new Baker(studio.Palette);
        var cells = names.SelectMany(name => Find(studio, name)).AsParallel().AsOrdered()
            .Select(cell => new Cell(baker, cell.Name, cell.Figure)).ToList();
        var rows = cells.Chunk(Columns).ToList();
        float width = rows.Max(row => row.Sum(cell => cell.Width)), height = rows.Sum(row => row.Max(cell => cell.Height));

        using var surface = SKSurface.Create(new SKImageInfo((int)width, (int)height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColor.Parse(studio.Palette.Find("slate1")));
        float y = 0;
        foreach (var row in rows)
        {
            float x = 0;
            foreach (var cell in row)
            {
                cell.Draw(surface.Canvas, studio.Palette, x, y, row.Max(other => other.Height));
                x += cell.Width;
            }
            y += row.Max(cell => cell.Height);
        }
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(target);
        data.SaveTo(file);
    }

    static IEnumerable<(string Name, Figure Figure)> Find(Studio studio, string name)
    {
        if (name.EndsWith('*'))
        {
            foreach (string file in studio.Files.Keys.Where(file => file.StartsWith(name[..^1])))
            {
                var each = studio.Open(file);
                foreach (string[] values in each.Variants()) yield return (each.Title(file, values), new(each.Fill(values)));
            }
            yield break;
        }
        string[] words = name.Split(':', 2);
        if (!studio.Files.ContainsKey(words[0])) throw new FaultException(name, 0, "no such drawing");
        var drawing = studio.Open(words[0]);
        yield return (name, new(drawing.Fill(drawing.Values(words.Length > 1 ? words[1] : ""))));
    }

    sealed class Cell(Baker baker, string name, Figure figure)
    {
        readonly SKImage large = Bake(baker, figure, 1.5f), normal = Bake(baker, figure, .75f), small = Bake(baker, figure, .375f);

        public float Width => large.Width + Math.Max(normal.Width, small.Width * 3) + Gap * 3;
        public float Height => Math.Max(large.Height, normal.Height + small.Height + Gap) + Gap * 2 + 14;

        public void Draw(SKCanvas canvas, Palette palette, float x, float y, float height)
        {
            using var paint = new SKPaint { IsAntialias = true };
            float right = x + large.Width + Gap * 2, across = Width - large.Width - Gap * 2;
            paint.Color = SKColor.Parse(palette.Find("tile2"));
            canvas.DrawRect(right, y, across, height, paint);
            canvas.DrawImage(large, x + Gap, y + Gap, SKSamplingOptions.Default);
            canvas.DrawImage(normal, MathF.Round(right + (across - normal.Width) / 2), y + Gap, SKSamplingOptions.Default);
            string[] floors = ["night1", "teal2", "tile3"];
            float top = y + normal.Height + Gap * 2;
            for (int i = 0; i < floors.Length; i++)
            {
                paint.Color = SKColor.Parse(palette.Find(floors[i]));
                canvas.DrawRect(right + across / 3 * i, top, across / 3, y + height - top, paint);
                canvas.DrawImage(small, MathF.Round(right + across / 3 * (i + .5f) - small.Width / 2f), top + 4, SKSamplingOptions.Default);
            }
            using var font = new SKFont(SKTypeface.Default, 11);
            paint.Color = SKColors.White;
            canvas.DrawText(name, x + Gap, y + height - 6, SKTextAlign.Left, font, paint);
        }

        /// All parts at rest, in their first look: outlines first, fills second.
        static SKImage Bake(Baker baker, Figure figure, float scale)
        {
            var frame = Frame.Of(figure, scale);
            var shown = figure.Pieces.DistinctBy(piece => piece.Name).Select(piece => baker.Bake(figure, piece, frame)).ToList();
            byte[] all = new byte[frame.Width * frame.Height * 4];
            foreach (var (_, ink) in shown) if (ink != null) all = Baker.Join(ink, all);
            foreach (var (fill, _) in shown) all = Baker.Join(fill, all);
            return SKImage.FromPixelCopy(new SKImageInfo(frame.Width, frame.Height, SKColorType.Rgba8888, SKAlphaType.Premul), all, frame.Width * 4);
        }
    }
}
