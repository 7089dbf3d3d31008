using System.Buffers.Binary;
using System.Text;

namespace Morvale.TCP;

/// Numbers, texts and bytes at a position that moves on, the most significant byte first.
public static class Utils
{
    public static void SetByte(byte[] array, ref int position, byte value) => array[position++] = value;

    public static byte GetByte(byte[] array, ref int position) => array[position++];

    /// Only the low 16 bits.
    public static void SetShort(byte[] array, ref int position, int value) =>
        BinaryPrimitives.WriteInt16BigEndian(Take(array, ref position, 2), unchecked((short)value));

    public static short GetShort(byte[] array, ref int position) => BinaryPrimitives.ReadInt16BigEndian(Take(array, ref position, 2));

    public static void SetInt(byte[] array, ref int position, int value) =>
        BinaryPrimitives.WriteInt32BigEndian(Take(array, ref position, 4), value);

    /// Leaves its four bytes reversed: a second read of the same place gives another number. byteToInt changes nothing.
    public static int GetInt(byte[] array, ref int position)
    {
        EndianConverter(array, position, 4);
        return BinaryPrimitives.ReadInt32LittleEndian(Take(array, ref position, 4));
    }

    public static void SetInt64(byte[] array, ref int position, long value) =>
        BinaryPrimitives.WriteInt64BigEndian(Take(array, ref position, 8), value);

    /// Leaves its eight bytes reversed, as GetInt does.
    public static long GetInt64(byte[] array, ref int position)
    {
        EndianConverter(array, position, 8);
        return BinaryPrimitives.ReadInt64LittleEndian(Take(array, ref position, 8));
    }

    public static int byteToInt(byte[] array, int index) => BinaryPrimitives.ReadInt32BigEndian(array.AsSpan(index, 4));

    public static long byteToLong(byte[] array, int index) => BinaryPrimitives.ReadInt64BigEndian(array.AsSpan(index, 8));

    /// UTF-8, without length or end.
    public static void SetString(byte[] array, ref int position, string text) => SetData(array, ref position, Encoding.UTF8.GetBytes(text));

    public static string GetString(byte[] array, ref int position, int size) => Encoding.UTF8.GetString(Take(array, ref position, size));

    public static void SetData(byte[] array, ref int position, byte[] bytes) => bytes.CopyTo(Take(array, ref position, bytes.Length));

    public static byte[] GetData(byte[] array, ref int position, int size) => Take(array, ref position, size).ToArray();

    /// Its length stands before it, in one byte.
    public static byte[] GetData(byte[] array, ref int position)
    {
        int size = GetByte(array, ref position);
        return GetData(array, ref position, size);
    }

    public static void EndianConverter(byte[] array, int start, int count) => Array.Reverse(array, start, count);

    public static void EndianConverter(byte[] array) => Array.Reverse(array);

    static Span<byte> Take(byte[] array, ref int position, int size)
    {
        var taken = array.AsSpan(position, size);
        position += size;
        return taken;
    }
}
