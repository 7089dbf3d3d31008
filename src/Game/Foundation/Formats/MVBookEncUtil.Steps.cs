using System.Text;
using Morvale.IO;

namespace Morvale.BookEnc;

public static partial class MVBookEncUtil
{
    /// Reads a book over several frames.
    public static Steps DecryptAsync(byte[] bytes, byte[] key, Action<string> onComplete) => DecryptAsync_V2(bytes, key, onComplete);

    public static Steps DecryptAsync_V1(byte[] bytes, byte[] key, Action<string> onComplete) => JoinAsync(PartsOfV1, bytes, key, onComplete);

    public static Steps DecryptAsync_V2(byte[] bytes, byte[] key, Action<string> onComplete) => JoinAsync(PartsOfV2, bytes, key, onComplete);

    static Steps JoinAsync(Func<byte[], Parts> cut, byte[] book, byte[] key, Action<string> onComplete)
    {
        var parts = cut(book);
        using var packed = new MemoryStream(book.Length);
        packed.Write(decrypt(parts.Head, key));
        yield return Wait.Frame;
        for (int done = 0; done < parts.Middle.Count; done += READ_SIZE)
        {
            packed.Write(parts.Middle.AsSpan(done, Math.Min(READ_SIZE, parts.Middle.Count - done)));
            yield return Wait.Frame;
        }
        packed.Write(decrypt(parts.Tail, key));
        yield return Wait.For(MVZipUtil.ZipBytesToContentsAsync(packed.ToArray(), content => onComplete(Encoding.UTF8.GetString(content))));
    }
}
