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

    /// The page as pixels, premultiplied RGBA.
    public void Unpack(Action<int, ReadOnlySpan<byte>> use)
    {
        using var pixels = new PagePixels(this);
        for (int level = 0; level < Levels; level++) use(level, pixels.Rows(level, 0, Height >> level));
    }
}
