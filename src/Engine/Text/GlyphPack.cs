using System.Runtime.CompilerServices;

namespace Engine;

/// Glyphs that the content builder drew: their measures, and each picture packed by itself.
public sealed class GlyphPack
{
    const int Mark = 0x32594C47;

    /// Half bytes: what stands for a distance as foretold, and for one told in full.
    const int Middle = 7, Exception = 15;

    readonly Dictionary<int, Entry> entries = [];
    readonly byte[] data = [];

    public int Count => entries.Count;

    public GlyphPack() { }

    public GlyphPack(string file)
    {
        data = File.ReadAllBytes(file);
        using var reader = new BinaryReader(new MemoryStream(data));
        if (reader.ReadInt32() != Mark) throw new InvalidDataException($"'{file}' holds no glyphs.");
        int count = reader.ReadInt32(), at = 8 + count * 16;
        entries.EnsureCapacity(count);
        for (int i = 0; i < count; i++)
        {
            int glyph = reader.ReadInt32();
            var entry = new Entry(reader.ReadInt16(), reader.ReadInt16(), reader.ReadInt16(), reader.ReadInt16(), at, reader.ReadInt32());
            entries[glyph] = entry;
            at += entry.Length;
        }
    }

    public GlyphField? Find(int glyph)
    {
        if (!entries.TryGetValue(glyph, out var entry)) return null;
        return new(entry.Left, entry.Top, entry.Width, entry.Height, Unpack(data.AsSpan(entry.At, entry.Length), entry.Width, entry.Height));
    }

    /// In the order of their numbers, so that the same glyphs give the same bytes.
    public static void Write(string file, IReadOnlyDictionary<int, GlyphField> glyphs)
    {
        var sorted = glyphs.OrderBy(pair => pair.Key).ToArray();
        var packed = sorted.AsParallel().AsOrdered().Select(pair => Pack(pair.Value)).ToArray();
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write(Mark);
        writer.Write(sorted.Length);
        for (int i = 0; i < sorted.Length; i++)
        {
            var field = sorted[i].Value;
            writer.Write(sorted[i].Key);
            writer.Write(field.Left);
            writer.Write(field.Top);
            writer.Write(field.Width);
            writer.Write(field.Height);
            writer.Write(packed[i].Length);
        }
        foreach (var pixels in packed) writer.Write(pixels);
    }

    /// Distances hardly bend, so the neighbours to the left and above foretell the next one well: half a byte tells how far
    /// it is off, and the odd exception follows in a byte of its own.
    static byte[] Pack(GlyphField field)
    {
        var halves = new List<int>(field.Pixels.Length);
        for (int i = 0; i < field.Pixels.Length; i++)
        {
            int x = i % field.Width, above = i - field.Width;
            int left = x > 0 ? field.Pixels[i - 1] : 0, up = above >= 0 ? field.Pixels[above] : 0, corner = x > 0 && above >= 0 ? field.Pixels[above - 1] : 0;
            int off = field.Pixels[i] - (left + up - corner) + Middle;
            if (off is >= 0 and < Exception) halves.Add(off);
            else halves.AddRange([Exception, field.Pixels[i] & 15, field.Pixels[i] >> 4]);
        }
        var packed = new byte[(halves.Count + 1) / 2];
        for (int i = 0; i < halves.Count; i++) packed[i >> 1] |= (byte)(halves[i] << (i & 1) * 4);
        return packed;
    }

    /// A screen's worth of glyphs may be asked for in one frame, and early on, so this is compiled well from the start.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static byte[] Unpack(ReadOnlySpan<byte> packed, int width, int height)
    {
        var pixels = new byte[width * height];
        ReadOnlySpan<byte> above = new byte[width];
        int at = 0;
        for (int y = 0; y < height; y++)
        {
            var row = pixels.AsSpan(y * width, width);
            int left = 0, corner = 0;
            for (int x = 0; x < row.Length; x++)
            {
                int off = packed[at >> 1] >> (at & 1) * 4 & 15, up = above[x];
                at++;
                if (off != Exception) left += up - corner + off - Middle;
                else
                {
                    left = (packed[at >> 1] >> (at & 1) * 4 & 15) | (packed[at + 1 >> 1] >> (at + 1 & 1) * 4 & 15) << 4;
                    at += 2;
                }
                row[x] = (byte)left;
                corner = up;
            }
            above = row;
        }
        return pixels;
    }

    readonly record struct Entry(short Left, short Top, short Width, short Height, int At, int Length);
}
