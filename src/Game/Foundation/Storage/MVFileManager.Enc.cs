using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Morvale.IO;

public sealed partial class MVFileManager
{
    public enum CompressMode { GZIP = 0, FASTBLOCK = 1 }

    /// They only shift the length of the head, so that it does not stand in the file as it is.
    const int keyFaction = 7, keyFaction2 = 1931;
    const int HeadModulus = 61;

    /// A compressed text with its mode hidden in it: key code, head, mode, rest.
    public void WriteEnc(PathType pathType, string path, string text, CompressMode mode) => Guard("WriteEnc", () =>
    {
        byte[] packed = mode == CompressMode.GZIP ? MVZipUtil.ContentsToZipBytes(text) : PackFast(Encoding.UTF8.GetBytes(text));
        int head = packed.Length % HeadModulus;
        AtomicFile.Write(GetLocalPath(pathType, path), [.. Bytes(EncryptKeyCode(head)), .. packed[..head], .. Bytes((int)mode), .. packed[head..]]);
    });

    /// None for an unknown mode.
    public string? ReadEnc(PathType pathType, string path) => Guard("ReadEnc", () =>
    {
        byte[] file = AtomicFile.Read(GetLocalPath(pathType, path), File.ReadAllBytes);
        int head = file.Length < 8 ? -1 : DecryptKeyCode(BinaryPrimitives.ReadInt32LittleEndian(file));
        if (head < 0 || head > file.Length - 8) throw new InvalidDataException("This is no enciphered text, or it is cut short.");
        byte[] packed = [.. file[4..(4 + head)], .. file[(8 + head)..]];
        return (CompressMode)BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(4 + head)) switch
        {
            CompressMode.GZIP => MVZipUtil.ZipBytesToContentsString(packed),
            CompressMode.FASTBLOCK => Encoding.UTF8.GetString(UnpackFast(packed)),
            _ => null
        };
    });

    public static int EncryptKeyCode(int head) => head * keyFaction + keyFaction2;

    public static int DecryptKeyCode(int code) => (code - keyFaction2) / keyFaction;

    static byte[] PackFast(byte[] content)
    {
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(content.Length)];
        if (!BrotliEncoder.TryCompress(content, packed, out int length, quality: 1, window: 22)) throw new InvalidDataException("The text could not be compressed.");
        return packed[..length];
    }

    static byte[] UnpackFast(byte[] packed)
    {
        using var brotli = new BrotliStream(new MemoryStream(packed), CompressionMode.Decompress);
        var content = new MemoryStream();
        brotli.CopyTo(content);
        return content.ToArray();
    }

    static byte[] Bytes(int number)
    {
        var bytes = new byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, number);
        return bytes;
    }
}
