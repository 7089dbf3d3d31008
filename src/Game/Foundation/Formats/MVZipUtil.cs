using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Morvale.IO;

/// Gzip for bytes and texts. What is no whole gzip stream is an InvalidDataException.
public static class MVZipUtil
{
    const int READ_SIZE = 131072;

    /// The platform writes nothing at all for no content; this is the stream that others expect.
    static ReadOnlySpan<byte> Nothing => [0x1F, 0x8B, 8, 0, 0, 0, 0, 0, 0, 3, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0];

    public static byte[] ContentsToZipBytes(string text) => ContentsToZipBytes(Encoding.UTF8.GetBytes(text));

    public static byte[] ContentsToZipBytes(byte[] bytes)
    {
        if (bytes.Length == 0) return Nothing.ToArray();
        var packed = new MemoryStream(bytes.Length / 4);
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true)) gzip.Write(bytes);
        return packed.ToArray();
    }

    public static byte[] ZipBytesToContents(byte[] bytes)
    {
        using var gzip = Open(bytes);
        var content = new MemoryStream(bytes.Length * 4);
        gzip.CopyTo(content, READ_SIZE);
        CheckEnd(bytes, content);
        return content.ToArray();
    }

    public static string ZipBytesToContentsString(byte[] bytes) => Encoding.UTF8.GetString(ZipBytesToContents(bytes));

    /// Base64.
    public static string ContentsToZipString(string text) => Convert.ToBase64String(ContentsToZipBytes(text));

    public static string ZipStringToContents(string text) => ZipBytesToContentsString(Convert.FromBase64String(text));

    /// Unpacks 128 KB a frame.
    public static Steps ZipBytesToContentsAsync(byte[] bytes, Action<byte[]> onComplete)
    {
        using var gzip = Open(bytes);
        using var content = new MemoryStream();
        var buffer = new byte[READ_SIZE];
        for (int count; (count = gzip.ReadAtLeast(buffer, READ_SIZE, throwOnEndOfStream: false)) > 0;)
        {
            content.Write(buffer, 0, count);
            yield return Wait.Frame;
        }
        CheckEnd(bytes, content);
        onComplete(content.ToArray());
    }

    static GZipStream Open(byte[] bytes)
    {
        if (bytes.Length < Nothing.Length - 2 || bytes[0] != 0x1F || bytes[1] != 0x8B) throw new InvalidDataException("This is no gzip stream.");
        return new(new MemoryStream(bytes, writable: false), CompressionMode.Decompress);
    }

    /// A stream ends with the length of its content. The platform takes a cut one for a short one.
    static void CheckEnd(byte[] bytes, MemoryStream content)
    {
        if (BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(^4..)) != (uint)content.Length) throw new InvalidDataException("The gzip stream is cut short.");
    }
}
