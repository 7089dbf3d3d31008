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
        var content = new byte[ContentLength(bytes)];
        using var gzip = Open(bytes);
        Fill(content, gzip);
        CheckEnd(gzip);
        return content;
    }

    public static string ZipBytesToContentsString(byte[] bytes) => Encoding.UTF8.GetString(ZipBytesToContents(bytes));

    /// Base64.
    public static string ContentsToZipString(string text) => Convert.ToBase64String(ContentsToZipBytes(text));

    public static string ZipStringToContents(string text) => ZipBytesToContentsString(Convert.FromBase64String(text));

    /// Unpacks 128 KB a frame.
    public static Steps ZipBytesToContentsAsync(byte[] bytes, Action<byte[]> onComplete)
    {
        var content = new byte[ContentLength(bytes)];
        using var gzip = Open(bytes);
        for (int done = 0; done < content.Length; done += READ_SIZE)
        {
            Fill(content.AsSpan(done, Math.Min(READ_SIZE, content.Length - done)), gzip);
            yield return Wait.Frame;
        }
        CheckEnd(gzip);
        onComplete(content);
    }

    /// It stands at the end of the stream. No stream unpacks to more than some thousand times its own length.
    static int ContentLength(byte[] bytes)
    {
        if (bytes.Length < Nothing.Length - 2 || bytes[0] != 0x1F || bytes[1] != 0x8B) throw new InvalidDataException("This is no gzip stream.");
        uint length = BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(^4..));
        return length <= Math.Min(bytes.Length * 1100L, Array.MaxLength) ? (int)length : throw Damaged();
    }

    static GZipStream Open(byte[] bytes) => new(new MemoryStream(bytes, writable: false), CompressionMode.Decompress);

    static void Fill(Span<byte> content, GZipStream gzip)
    {
        if (gzip.ReadAtLeast(content, content.Length, throwOnEndOfStream: false) < content.Length) throw Damaged();
    }

    static void CheckEnd(GZipStream gzip)
    {
        if (gzip.ReadByte() >= 0) throw Damaged();
    }

    static InvalidDataException Damaged() => new("The gzip stream is damaged or cut short.");
}
