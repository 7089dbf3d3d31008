using System.Text;

namespace Shared;

/// A word of the relay and its values, which keep their types: nothing, bool, int, long, float, text, lists of them and maps by text.
public readonly record struct RelayMessage(RelayWord Word, params object?[] Values)
{
    /// Bytes of the longest.
    public const int Most = 1 << 16;

    /// Members number what they make: from their own number times this on.
    public const int ThingsEach = 1_000_000;

    /// Bytes in which it came; 0 for our own.
    public int Length { get; init; }

    const int Deepest = 4;

    enum Kind : byte { None, False, True, Int, Long, Float, Text, List, Map }

    public byte[] ToBytes()
    {
        var bytes = new MemoryStream(64);
        using var writer = new BinaryWriter(bytes, Encoding.UTF8);
        writer.Write((byte)Word);
        foreach (object? value in Values) Write(writer, value);
        return bytes.ToArray();
    }

    /// Throws an InvalidDataException for what is no message.
    public static RelayMessage Read(ReadOnlyMemory<byte> bytes)
    {
        try
        {
            using var stream = new MemoryStream(bytes.ToArray(), writable: false);
            using var reader = new BinaryReader(stream, Encoding.UTF8);
            var word = (RelayWord)reader.ReadByte();
            var values = new List<object?>();
            while (stream.Position < stream.Length) values.Add(Read(reader, 0));
            return new(word, [.. values]) { Length = bytes.Length };
        }
        catch (Exception error) when (error is IOException or FormatException or ArgumentException) { throw new InvalidDataException("It is cut off.", error); }
    }

    /// The value at a place, as what the word promises there.
    public T Get<T>(int at) => at < Values.Length && Values[at] is T value ? value : throw new InvalidDataException($"{Word} has no {typeof(T).Name} at {at}.");

    static void Write(BinaryWriter writer, object? value)
    {
        switch (value)
        {
            case null: writer.Write((byte)Kind.None); break;
            case bool flag: writer.Write((byte)(flag ? Kind.True : Kind.False)); break;
            case int number: writer.Write((byte)Kind.Int); writer.Write(number); break;
            case long number: writer.Write((byte)Kind.Long); writer.Write(number); break;
            case float number: writer.Write((byte)Kind.Float); writer.Write(number); break;
            case string text: writer.Write((byte)Kind.Text); writer.Write(text); break;
            case Dictionary<string, object?> map:
                writer.Write((byte)Kind.Map);
                writer.Write7BitEncodedInt(map.Count);
                foreach (var (key, one) in map)
                {
                    writer.Write(key);
                    Write(writer, one);
                }
                break;
            case object?[] list:
                writer.Write((byte)Kind.List);
                writer.Write7BitEncodedInt(list.Length);
                foreach (object? one in list) Write(writer, one);
                break;
            default: throw new ArgumentException($"{value.GetType()} cannot be sent.");
        }
    }

    static object? Read(BinaryReader reader, int depth)
    {
        if (depth > Deepest) throw new InvalidDataException("It is too deep.");
        switch ((Kind)reader.ReadByte())
        {
            case Kind.None: return null;
            case Kind.False: return false;
            case Kind.True: return true;
            case Kind.Int: return reader.ReadInt32();
            case Kind.Long: return reader.ReadInt64();
            case Kind.Float: return reader.ReadSingle();
            case Kind.Text: return reader.ReadString();
            case Kind.List:
                var list = new object?[Count(reader)];
                for (int i = 0; i < list.Length; i++) list[i] = Read(reader, depth + 1);
                return list;
            case Kind.Map:
                var map = new Dictionary<string, object?>();
                for (int left = Count(reader); left > 0; left--) map[reader.ReadString()] = Read(reader, depth + 1);
                return map;
            default: throw new InvalidDataException("There is no such kind of value.");
        }
    }

    /// Each value takes a byte at least.
    static int Count(BinaryReader reader) =>
        reader.Read7BitEncodedInt() is >= 0 and var count && count <= reader.BaseStream.Length - reader.BaseStream.Position ? count : throw new InvalidDataException("It promises too much.");
}
