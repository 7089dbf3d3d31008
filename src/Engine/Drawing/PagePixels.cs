using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Engine;

/// A page unpacked, in all its sizes: premultiplied RGBA. It lies outside the collected heap: it may take 85 MB, for a moment only.
sealed unsafe class PagePixels : IDisposable
{
    const int Levels = AtlasPage.Levels, Gap = AtlasPage.Gap, Block = AtlasPage.Block;

    readonly AtlasPage page;
    readonly int[] starts = new int[Levels + 1];
    uint* pixels;

    public PagePixels(AtlasPage page)
    {
        this.page = page;
        for (int level = 0; level < Levels; level++) starts[level + 1] = starts[level] + (page.Width >> level) * (page.Height >> level);
        pixels = (uint*)NativeMemory.AllocZeroed((nuint)starts[Levels], 4);
        try
        {
            for (int level = 0; level < Levels; level++)
                for (int y = 0; y < Block >> level; y++) new Span<uint>(At(level, 0, y), Block >> level).Fill(uint.MaxValue);
            Parallel.ForEach(page.Pictures, Place);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public void Dispose()
    {
        NativeMemory.Free(pixels);
        pixels = null;
    }

    /// From the upper edge down.
    public ReadOnlySpan<byte> Rows(int level, int first, int count) => new(At(level, 0, first), (page.Width >> level) * count * 4);

    uint* At(int level, int x, int y) => pixels + starts[level] + y * (page.Width >> level) + x;

    void Place(PackedPicture picture)
    {
        if (picture.Width == 0) return;
        using var inflate = new DeflateStream(new MemoryStream(picture.Data), CompressionMode.Decompress);
        for (int level = 0; level < Levels; level++)
        {
            int stride = page.Width >> level, width = picture.Width >> level, height = picture.Height >> level, gap = Gap >> level;
            uint* corner = At(level, picture.X >> level, picture.Y >> level);
            for (int y = 0; y < height; y++)
            {
                var row = new Span<uint>(corner + y * stride, width);
                inflate.ReadExactly(MemoryMarshal.AsBytes(row));
                if (!picture.Repeats) continue;
                new Span<uint>(corner + y * stride - gap, gap).Fill(row[0]);
                new Span<uint>(corner + y * stride + width, gap).Fill(row[^1]);
            }
            if (!picture.Repeats) continue;
            var first = new Span<uint>(corner - gap, width + gap * 2);
            var last = new Span<uint>(corner + (height - 1) * stride - gap, width + gap * 2);
            for (int y = 1; y <= gap; y++)
            {
                first.CopyTo(new(corner - gap - y * stride, first.Length));
                last.CopyTo(new(corner - gap + (height - 1 + y) * stride, last.Length));
            }
        }
    }
}
