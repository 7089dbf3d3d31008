using System.Buffers.Binary;
using System.Text;
using Morvale.IO;
using Morvale.Net;

namespace Morvale.BookEnc;

/// The container of data books: a gzip stream of which only the head and the tail are encrypted, which makes all of it
/// unreadable and costs little. It begins like a JPEG picture. Nothing in it names its version: the caller knows.
public static partial class MVBookEncUtil
{
    const int IvBytes = 16;

    /// Bytes of the middle that the steps copy in a frame.
    public const int READ_SIZE = 131072;

    static ReadOnlySpan<byte> StartV1 => [0xFF, 0xD8, 0xFF, 0xE0, 0x00, 0x10, 0x4D, 0x24, 0x46];
    static ReadOnlySpan<byte> StartV2 => [0xD8, 0x00, 0xFF, 0xE0, 0x10, 0xFF, 0x4D, 0x24, 0x46, 0x24];

    public static byte[] Encrypt(string text, byte[] key) => Encrypt(Encoding.UTF8.GetBytes(text), key);

    public static byte[] Encrypt(byte[] bytes, byte[] key) => Encrypt_V2(bytes, key);

    public static string Decrypt(byte[] bytes, byte[] key) => Decrypt_V2(bytes, key);

    /// Fixed bytes, size flag, tail, head, middle, length of the tail's block, length of the head's.
    public static byte[] Encrypt_V2(byte[] bytes, byte[] key)
    {
        var packed = MVZipUtil.ContentsToZipBytes(bytes);
        bool small = packed.Length <= 300;
        var (head, tail) = small ? (12, 18) : (120, 180);
        if (packed.Length < head + tail) throw new ArgumentException("The content is too short for a book.");
        byte[] headBlock = encrypt(copyOfRange(packed, 0, head), key), tailBlock = encrypt(copyOfRange(packed, packed.Length - tail, packed.Length), key);
        return
        [
            .. StartV2, Flag(small), .. tailBlock, .. headBlock, .. packed.AsSpan(head..^tail),
            .. convertIntToByte(tailBlock.Length), .. convertIntToByte(headBlock.Length)
        ];
    }

    public static string Decrypt_V2(byte[] bytes, byte[] key) => Join(PartsOfV2(bytes), key);

    /// Fixed bytes, size flag, length of the tail's block, length of the rest, tail, head, middle.
    public static byte[] Encrypt_V1(byte[] bytes, byte[] key)
    {
        var packed = MVZipUtil.ContentsToZipBytes(bytes);
        bool small = packed.Length <= 200;
        int end = small ? packed.Length / 3 : 100;
        byte[] headBlock = encrypt(copyOfRange(packed, 0, end), key), tailBlock = encrypt(copyOfRange(packed, packed.Length - end, packed.Length), key);
        return
        [
            .. StartV1, Flag(small), .. convertIntToByte(tailBlock.Length), .. convertIntToByte(headBlock.Length + packed.Length - 2 * end),
            .. tailBlock, .. headBlock, .. packed.AsSpan(end..^end)
        ];
    }

    public static string Decrypt_V1(byte[] bytes, byte[] key) => Join(PartsOfV1(bytes), key);

    internal static byte[] copyOfRange(byte[] bytes, int start, int end) => bytes[start..end];

    internal static byte[] encrypt(byte[] bytes, byte[] key) => MVNetUtils.AES128EncPostData(bytes, key, IvBytes);

    internal static byte[] decrypt(byte[] bytes, byte[] key) => MVNetUtils.AES128DecPostData(bytes, key, IvBytes);

    internal static byte[] convertIntToByte(int number)
    {
        var bytes = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(bytes, number);
        return bytes;
    }

    internal static int convertByteToInt(byte[] bytes) => BinaryPrimitives.ReadInt32BigEndian(bytes);

    static byte Flag(bool small) => (byte)(small ? 'S' : 'N');

    static string Join(in Parts parts, byte[] key) =>
        MVZipUtil.ZipBytesToContentsString([.. decrypt(parts.Head, key), .. parts.Middle, .. decrypt(parts.Tail, key)]);

    readonly record struct Parts(byte[] Head, ArraySegment<byte> Middle, byte[] Tail);

    static Parts PartsOfV2(byte[] book)
    {
        int start = StartV2.Length + 1, end = book.Length - 8;
        if (end < start) throw TooShort();
        return Cut(book, start, end, convertByteToInt(book[end..(end + 4)]), convertByteToInt(book[(end + 4)..]));
    }

    static Parts PartsOfV1(byte[] book)
    {
        int lengths = StartV1.Length + 1, start = lengths + 8;
        if (book.Length < start) throw TooShort();
        int block = convertByteToInt(book[lengths..(lengths + 4)]);
        return Cut(book, start, book.Length, block, block);
    }

    static Parts Cut(byte[] book, int start, int end, int tail, int head)
    {
        if (tail < 0 || head < 0 || (long)tail + head > end - start) throw TooShort();
        int middle = start + tail + head;
        return new(copyOfRange(book, start + tail, middle), new(book, middle, end - middle), copyOfRange(book, start, start + tail));
    }

    static InvalidDataException TooShort() => new("The book is shorter than the lengths in it say.");
}
