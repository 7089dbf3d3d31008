using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Engine;

/// PNG pictures of 8 bits a channel, as straight (not premultiplied) RGBA.
public static class Png
{
    /// More pixels than that are no picture of ours, but a broken file.
    const long MostPixels = 1 << 28;

    static readonly byte[] signature = [137, 80, 78, 71, 13, 10, 26, 10];
    static readonly uint[] checks = MakeChecks();

    public static void Write(Stream to, int width, int height, ReadOnlySpan<byte> rgba, CompressionLevel level = CompressionLevel.Fastest)
    {
        var head = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), height);
        (head[8], head[9]) = (8, 6);
        var data = new MemoryStream();
        using (var packed = new ZLibStream(data, level, leaveOpen: true))
        {
            var row = new byte[1 + width * 4];
            for (int y = 0; y < height; y++)
            {
                Subtract(rgba.Slice(y * width * 4, width * 4), y == 0 ? [] : rgba.Slice((y - 1) * width * 4, width * 4), row);
                packed.Write(row);
            }
        }
        to.Write(signature);
        WriteChunk(to, "IHDR", head);
        WriteChunk(to, "IDAT", data.GetBuffer().AsSpan(0, (int)data.Length));
        WriteChunk(to, "IEND", []);
    }

    /// Throws InvalidDataException for what is no such picture.
    public static byte[] Read(ReadOnlySpan<byte> file, out int width, out int height)
    {
        if (!file.StartsWith(signature)) throw new InvalidDataException("This is no PNG picture.");
        (width, height) = (0, 0);
        int channels = 0;
        byte[] palette = [], clear = [];
        var data = new MemoryStream();
        for (int at = 8; at + 12 <= file.Length;)
        {
            uint length = BinaryPrimitives.ReadUInt32BigEndian(file[at..]);
            if (length > file.Length - at - 12) throw new InvalidDataException("The PNG picture is cut short.");
            var chunk = file.Slice(at + 8, (int)length);
            switch (Encoding.ASCII.GetString(file.Slice(at + 4, 4)))
            {
                case "IHDR": (width, height, channels) = ReadHead(chunk); break;
                case "PLTE": palette = chunk.ToArray(); break;
                case "tRNS": clear = chunk.ToArray(); break;
                case "IDAT": data.Write(chunk); break;
            }
            at += 12 + (int)length;
        }
        if (channels == 0) throw new InvalidDataException("The PNG picture has no size.");
        data.Position = 0;
        using var unpacked = new ZLibStream(data, CompressionMode.Decompress);
        try { return ReadRows(unpacked, width, height, channels & 7, (channels & 8) != 0, palette, clear); }
        catch (EndOfStreamException) { throw new InvalidDataException("The PNG picture is cut short."); }
    }

    /// The channels of a pixel; 9 for one that points into the palette.
    static (int Width, int Height, int Channels) ReadHead(ReadOnlySpan<byte> head)
    {
        if (head.Length != 13 || head[8] != 8 || head[12] != 0)
            throw new InvalidDataException("Only PNG pictures of 8 bits a channel, not interlaced, can be read.");
        int width = BinaryPrimitives.ReadInt32BigEndian(head), height = BinaryPrimitives.ReadInt32BigEndian(head[4..]);
        if (width <= 0 || height <= 0 || (long)width * height > MostPixels) throw new InvalidDataException($"A PNG picture of {width} x {height}.");
        return (width, height, head[9] switch { 0 => 1, 2 => 3, 3 => 9, 4 => 2, 6 => 4, _ => throw new InvalidDataException("Unknown kind of PNG picture.") });
    }

    static byte[] ReadRows(Stream from, int width, int height, int channels, bool indexed, byte[] palette, byte[] clear)
    {
        byte[] pixels = new byte[width * height * 4], row = new byte[1 + width * channels], above = new byte[1 + width * channels];
        for (int y = 0; y < height; y++)
        {
            from.ReadExactly(row);
            Restore(row.AsSpan(1), above.AsSpan(1), row[0], channels);
            var to = pixels.AsSpan(y * width * 4, width * 4);
            for (int x = 0; x < width; x++)
            {
                var pixel = row.AsSpan(1 + x * channels, channels);
                var result = to.Slice(x * 4, 4);
                result[3] = 255;
                if (indexed)
                {
                    if (pixel[0] * 3 + 3 > palette.Length) throw new InvalidDataException("A colour that the PNG's palette lacks.");
                    palette.AsSpan(pixel[0] * 3, 3).CopyTo(result);
                    if (pixel[0] < clear.Length) result[3] = clear[pixel[0]];
                }
                else if (channels >= 3) pixel.CopyTo(result);
                else
                {
                    result[..3].Fill(pixel[0]);
                    if (channels == 2) result[3] = pixel[1];
                }
            }
            (row, above) = (above, row);
        }
        return pixels;
    }

    /// Writes a row as differences from the one above it, which pack well and are quick.
    static void Subtract(ReadOnlySpan<byte> row, ReadOnlySpan<byte> above, Span<byte> to)
    {
        to[0] = 2;
        if (above.IsEmpty) row.CopyTo(to[1..]);
        else for (int i = 0; i < row.Length; i++) to[i + 1] = (byte)(row[i] - above[i]);
    }

    /// Turns differences back into bytes: from the pixel to the left, from the one above, from their mean or their nearest.
    static void Restore(Span<byte> row, ReadOnlySpan<byte> above, byte filter, int channels)
    {
        if (filter > 4) throw new InvalidDataException("Unknown filter in a PNG picture.");
        for (int i = 0; i < row.Length && filter > 0; i++)
        {
            int left = i < channels ? 0 : row[i - channels], up = above[i], corner = i < channels ? 0 : above[i - channels];
            row[i] += (byte)(filter switch { 1 => left, 2 => up, 3 => (left + up) / 2, _ => Nearest(left, up, corner) });
        }
    }

    static int Nearest(int left, int up, int corner)
    {
        int toLeft = Math.Abs(up - corner), toUp = Math.Abs(left - corner), toCorner = Math.Abs(left + up - corner * 2);
        return toLeft <= toUp && toLeft <= toCorner ? left : toUp <= toCorner ? up : corner;
    }

    static void WriteChunk(Stream to, string name, ReadOnlySpan<byte> content)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, content.Length);
        to.Write(number);
        var kind = Encoding.ASCII.GetBytes(name);
        to.Write(kind);
        to.Write(content);
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Check(Check(uint.MaxValue, kind), content));
        to.Write(number);
    }

    static uint Check(uint check, ReadOnlySpan<byte> bytes)
    {
        foreach (byte one in bytes) check = checks[(byte)(check ^ one)] ^ check >> 8;
        return check;
    }

    static uint[] MakeChecks()
    {
        var table = new uint[256];
        for (uint i = 0; i < 256; i++)
        {
            uint value = i;
            for (int bit = 0; bit < 8; bit++) value = (value & 1) != 0 ? 0xEDB88320 ^ value >> 1 : value >> 1;
            table[i] = value;
        }
        return table;
    }
}
