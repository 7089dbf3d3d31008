using System.IO.Compression;

namespace Engine;

/// Glyphs that the content builder drew: their measures, and each picture packed by itself.
public sealed class GlyphPack
{
    const int Mark = 0x31594C47;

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
        var pixels = new byte[entry.Width * entry.Height];
        if (pixels.Length > 0 && !BrotliDecoder.TryDecompress(data.AsSpan(entry.At, entry.Length), pixels, out _)) return null;
        return new(entry.Left, entry.Top, entry.Width, entry.Height, pixels);
    }

    /// In the order of their numbers, so that the same glyphs give the same bytes.
    public static void Write(string file, IReadOnlyDictionary<int, GlyphField> glyphs)
    {
        var sorted = glyphs.OrderBy(pair => pair.Key).ToArray();
        var packed = sorted.AsParallel().AsOrdered().Select(pair => Pack(pair.Value.Pixels)).ToArray();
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

    static byte[] Pack(byte[] pixels)
    {
        if (pixels.Length == 0) return [];
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(pixels.Length)];
        if (!BrotliEncoder.TryCompress(pixels, packed, out int length, quality: 9, window: 16)) throw new InvalidOperationException("A glyph did not pack.");
        return packed[..length];
    }

    readonly record struct Entry(short Left, short Top, short Width, short Height, int At, int Length);
}
