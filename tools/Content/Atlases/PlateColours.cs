using System.Collections.Concurrent;
using System.IO.Compression;
using Engine;

namespace Content;

/// The colour that each drawing of the built atlases has in its middle, where texts stand.
public sealed class PlateColours
{
    readonly string folder;
    readonly List<string> pages;
    readonly ConcurrentDictionary<int, AtlasPage> open = [];
    readonly ConcurrentDictionary<string, Colour> known = [];

    public PlateColours(string results)
    {
        folder = Path.Combine(results, "art");
        using var index = File.OpenRead(Path.Combine(folder, "index"));
        pages = AtlasIndex.Read(new BufferedStream(index)).Pages;
    }

    public Colour Of(Sprite sprite) => known.GetOrAdd(sprite.Name, _ => Read(sprite));

    Colour Read(Sprite sprite)
    {
        if (sprite.Page >= pages.Count || sprite.Whole.IsEmpty) return Colour.Clear;
        var page = open.GetOrAdd(sprite.Page, at => AtlasPage.Read(File.OpenRead(Path.Combine(folder, pages[at]))));
        float x = (sprite.Whole.U0 + sprite.Whole.U1) / 2 * page.Width, y = (sprite.Whole.V0 + sprite.Whole.V1) / 2 * page.Height;
        var picture = page.Pictures.Find(one => x >= one.X && x < one.X + one.Width && y >= one.Y && y < one.Y + one.Height);
        if (picture == null) return Colour.Clear;
        byte[] pixels = new byte[picture.Width * picture.Height * 4];
        using (var inflate = new DeflateStream(new MemoryStream(picture.Data), CompressionMode.Decompress)) inflate.ReadExactly(pixels);
        return Mean(pixels, picture.Width, picture.Height);
    }

    /// Of the middle half, each way. Pixels are premultiplied.
    static Colour Mean(byte[] pixels, int width, int height)
    {
        double r = 0, g = 0, b = 0, a = 0, count = 0;
        for (int y = height / 4; y <= height * 3 / 4; y++)
            for (int x = width / 4; x <= width * 3 / 4; x++, count++)
            {
                int at = (Math.Min(y, height - 1) * width + Math.Min(x, width - 1)) * 4;
                (r, g, b, a) = (r + pixels[at], g + pixels[at + 1], b + pixels[at + 2], a + pixels[at + 3]);
            }
        return a == 0 ? Colour.Clear : new((float)(r / a), (float)(g / a), (float)(b / a), (float)(a / count / 255));
    }
}
