using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// A page of pictures in three sizes, each half as large as the one before and drawn for that size.
public sealed record AtlasPage(int Width, int Height, List<PackedPicture> Pictures)
{
    public const int Levels = 3;

    /// Texels around each picture that stay free, or repeat its border: the smallest level then still has one.
    public const int Gap = 4;

    /// Texels of the white block in the upper left corner.
    public const int Block = 16;

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(Width);
        writer.Write(Height);
        writer.Write(Pictures.Count);
        foreach (var picture in Pictures) picture.Write(writer);
    }

    public static AtlasPage Read(Stream stream)
    {
        using var reader = new BinaryReader(stream);
        var page = new AtlasPage(reader.ReadInt32(), reader.ReadInt32(), []);
        for (int count = reader.ReadInt32(); count > 0; count--) page.Pictures.Add(PackedPicture.Read(reader));
        return page;
    }

    public Texture Upload(IGraphics graphics)
    {
        var texture = graphics.Create(Width, Height, PixelKind.Colour, Levels);
        Unpack((level, pixels) => graphics.Write(texture, level, 0, 0, Width >> level, Height >> level, pixels));
        return texture;
    }

    /// The page as pixels, premultiplied RGBA.
    public unsafe void Unpack(Action<int, ReadOnlySpan<byte>> use)
    {
        // Outside the collected heap: a page may take 85 MB, for a moment only.
        int* levels = stackalloc int[Levels + 1];
        for (int level = 0; level < Levels; level++) levels[level + 1] = levels[level] + (Width >> level) * (Height >> level);
        uint* pixels = (uint*)NativeMemory.AllocZeroed((nuint)levels[Levels], 4);
        try
        {
            for (int level = 0; level < Levels; level++)
                for (int y = 0; y < Block >> level; y++)
                    new Span<uint>(pixels + levels[level] + y * (Width >> level), Block >> level).Fill(uint.MaxValue);
            Parallel.ForEach(Pictures, picture => Place(picture, pixels, levels));
            for (int level = 0; level < Levels; level++)
                use(level, new ReadOnlySpan<byte>(pixels + levels[level], (levels[level + 1] - levels[level]) * 4));
        }
        finally { NativeMemory.Free(pixels); }
    }

    unsafe void Place(PackedPicture picture, uint* pixels, int* levels)
    {
        if (picture.Width == 0) return;
        using var inflate = new DeflateStream(new MemoryStream(picture.Data), CompressionMode.Decompress);
        for (int level = 0; level < Levels; level++)
        {
            int stride = Width >> level, width = picture.Width >> level, height = picture.Height >> level, gap = Gap >> level;
            uint* corner = pixels + levels[level] + (picture.Y >> level) * stride + (picture.X >> level);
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
