namespace Engine;

/// A page on its way to the card: other threads unpack it, then the card takes it strip by strip.
sealed class PageLoad
{
    /// Bytes of a strip.
    const int Strip = 1 << 21;

    readonly IGraphics graphics;
    readonly Task<(AtlasPage, PagePixels)> unpacking;
    Texture? texture;
    int level, row;

    public PageLoad(string file, IGraphics graphics)
    {
        this.graphics = graphics;
        unpacking = Task.Run(() =>
        {
            using var stream = File.OpenRead(file);
            var page = AtlasPage.Read(new BufferedStream(stream, 1 << 16));
            return (page, new PagePixels(page));
        });
    }

    /// Hands over so many strips, once all is unpacked. Null while there is more to do.
    public Texture? Advance(int strips)
    {
        var (page, pixels) = unpacking.GetAwaiter().GetResult();
        texture ??= graphics.Create(page.Width, page.Height, PixelKind.Colour, AtlasPage.Levels);
        for (; level < AtlasPage.Levels; strips--)
        {
            if (strips == 0) return null;
            int width = page.Width >> level, height = page.Height >> level, rows = Math.Min(Strip / (width * 4), height - row);
            graphics.Write(texture, level, 0, row, width, rows, pixels.Rows(level, row, rows));
            row += rows;
            if (row == height) (level, row) = (level + 1, 0);
        }
        pixels.Dispose();
        return texture;
    }

    /// Nobody wants it any more.
    public void Drop()
    {
        texture?.Dispose();
        unpacking.ContinueWith(static done => { if (done.IsCompletedSuccessfully) done.Result.Item2.Dispose(); }, TaskScheduler.Default);
    }
}
