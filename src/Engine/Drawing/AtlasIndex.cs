using System.Text;

namespace Engine;

/// What the content builder tells about its pictures: the pages' files, and every drawing with its sprites.
public sealed record AtlasIndex(List<string> Pages, List<AtlasIndex.Drawing> Drawings)
{
    /// Variables: each with its default. A sprite's name tells only what differs from the defaults, in this order.
    public sealed record Drawing(string Name, (string Name, string Default)[] Variables, Sprite[] Sprites);

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        WriteAll(writer, Pages, writer.Write);
        WriteAll(writer, Drawings, drawing =>
        {
            writer.Write(drawing.Name);
            WriteAll(writer, drawing.Variables, variable =>
            {
                writer.Write(variable.Name);
                writer.Write(variable.Default);
            });
            WriteAll(writer, drawing.Sprites, sprite => Write(writer, sprite));
        });
    }

    public static AtlasIndex Read(Stream stream)
    {
        using var reader = new BinaryReader(stream);
        return new([.. ReadAll(reader, reader.ReadString)], [.. ReadAll(reader, () => new Drawing(
            reader.ReadString(),
            ReadAll(reader, () => (reader.ReadString(), reader.ReadString())),
            ReadAll(reader, () => ReadSprite(reader))))]);
    }

    static void Write(BinaryWriter writer, Sprite sprite)
    {
        writer.Write(sprite.Name);
        writer.Write(sprite.Page);
        Write(writer, sprite.Whole);
        Write(writer, sprite.Size);
        Write(writer, sprite.Origin);
        writer.Write(sprite.Slice);
        WriteAll(writer, sprite.Parts, part =>
        {
            writer.Write(part.Name);
            writer.Write(part.Look);
            Write(writer, part.Pivot);
            Write(writer, part.Ink);
            Write(writer, part.Fill);
        });
    }

    static Sprite ReadSprite(BinaryReader reader) => new()
    {
        Name = reader.ReadString(), Page = reader.ReadInt32(), Whole = ReadPatch(reader),
        Size = ReadPoint(reader), Origin = ReadPoint(reader), Slice = reader.ReadSingle(),
        Parts = ReadAll(reader, () => new SpritePart(reader.ReadString(), reader.ReadString(), ReadPoint(reader), ReadPatch(reader), ReadPatch(reader))),
    };

    static void Write(BinaryWriter writer, Patch patch)
    {
        foreach (float number in (ReadOnlySpan<float>)[patch.U0, patch.V0, patch.U1, patch.V1, patch.X, patch.Y, patch.Width, patch.Height])
            writer.Write(number);
    }

    static Patch ReadPatch(BinaryReader reader) => new(
        reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(),
        reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    static void Write(BinaryWriter writer, Vector2 point)
    {
        writer.Write(point.X);
        writer.Write(point.Y);
    }

    static Vector2 ReadPoint(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());

    static void WriteAll<T>(BinaryWriter writer, IReadOnlyCollection<T> items, Action<T> write)
    {
        writer.Write(items.Count);
        foreach (var item in items) write(item);
    }

    static T[] ReadAll<T>(BinaryReader reader, Func<T> read)
    {
        var items = new T[reader.ReadInt32()];
        for (int i = 0; i < items.Length; i++) items[i] = read();
        return items;
    }
}
