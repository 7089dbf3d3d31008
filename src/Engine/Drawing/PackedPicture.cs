using System.IO.Compression;

namespace Engine;

/// A picture as it lies in the file of its page. Lengths in texels of its largest level, all of them multiples of 4.
/// Key: what it was drawn from. Left and Top: where it lay on its drawing's canvas. Data: its levels, the largest first,
/// premultiplied and deflated.
public sealed record PackedPicture(UInt128 Key, int Left, int Top, int Width, int Height, bool Repeats, byte[] Data)
{
    /// Its place on the page.
    public int X { get; init; }
    public int Y { get; init; }

    public static byte[] Deflate(IEnumerable<byte[]> levels)
    {
        using var result = new MemoryStream();
        using (var deflate = new DeflateStream(result, CompressionLevel.Optimal))
            foreach (byte[] level in levels) deflate.Write(level);
        return result.ToArray();
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write((ulong)(Key >> 64));
        writer.Write((ulong)Key);
        foreach (int number in (ReadOnlySpan<int>)[Left, Top, Width, Height, X, Y, Data.Length]) writer.Write(number);
        writer.Write(Repeats);
        writer.Write(Data);
    }

    public static PackedPicture Read(BinaryReader reader)
    {
        var key = new UInt128(reader.ReadUInt64(), reader.ReadUInt64());
        int left = reader.ReadInt32(), top = reader.ReadInt32(), width = reader.ReadInt32(), height = reader.ReadInt32();
        int x = reader.ReadInt32(), y = reader.ReadInt32(), length = reader.ReadInt32();
        return new(key, left, top, width, height, reader.ReadBoolean(), reader.ReadBytes(length)) { X = x, Y = y };
    }
}
