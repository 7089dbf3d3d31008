using System.Security.Cryptography;
using System.Text;
using Morvale.BookEnc;
using Morvale.IO;
using Morvale.Utils;

namespace Game.Tests;

public class BookTests
{
    static readonly byte[] key = Encoding.ASCII.GetBytes(KnownBooks.Key);

    [Fact]
    public void BooksOfOtherProgramsAreRead()
    {
        Assert.Equal(KnownBooks.ShortText, MVBookEncUtil.Decrypt(Convert.FromBase64String(KnownBooks.ShortV2), key));
        Assert.Equal(KnownBooks.LongText, MVBookEncUtil.Decrypt(Convert.FromBase64String(KnownBooks.LongV2), key));
        Assert.Equal(KnownBooks.ShortText, MVBookEncUtil.Decrypt_V1(Convert.FromBase64String(KnownBooks.ShortV1), key));
        Assert.Equal(KnownBooks.LongText, MVBookEncUtil.Decrypt_V1(Convert.FromBase64String(KnownBooks.LongV1), key));
    }

    /// Length of the gzip stream; then for both versions the size flag and the lengths of the tail's and the head's blocks.
    [Theory]
    [InlineData(150, "S", 48, 32, "S", 80)]
    [InlineData(200, "S", 48, 32, "S", 96)]
    [InlineData(201, "S", 48, 32, "N", 128)]
    [InlineData(300, "S", 48, 32, "N", 128)]
    [InlineData(301, "N", 208, 144, "N", 128)]
    public void TheLayoutFollowsTheLengthOfTheStream(int packed, string flag, int tail, int head, string flagV1, int block)
    {
        byte[] content = ContentOf(packed);
        byte[] book = MVBookEncUtil.Encrypt(content, key), old = MVBookEncUtil.Encrypt_V1(content, key);
        int plain = flag == "S" ? 30 : 300, end = flagV1 == "S" ? packed / 3 : 100;
        Assert.Equal("D800FFE010FF4D244624" + Hex(flag), Convert.ToHexString(book, 0, 11));
        Assert.Equal(packed - plain + tail + head + 19, book.Length);
        Assert.Equal($"{tail:X8}{head:X8}", Convert.ToHexString(book, book.Length - 8, 8));
        Assert.Equal($"FFD8FFE000104D2446{Hex(flagV1)}{block:X8}{block + packed - 2 * end:X8}", Convert.ToHexString(old, 0, 18));
        Assert.Equal(18 + 2 * block + packed - 2 * end, old.Length);
        string text = Encoding.UTF8.GetString(content);
        Assert.Equal((text, text), (MVBookEncUtil.Decrypt(book, key), MVBookEncUtil.Decrypt_V1(old, key)));

        static string Hex(string flag) => Convert.ToHexString(Encoding.ASCII.GetBytes(flag));
    }

    [Fact]
    public void DamagedBooksAreErrorsAndNothingElse()
    {
        byte[] book = Convert.FromBase64String(KnownBooks.LongV2);
        Assert.Throws<CryptographicException>(() => MVBookEncUtil.Decrypt(book, "0123456789abcdeF"u8.ToArray()));
        for (int length = 0; length < book.Length; length++) Assert.ThrowsAny<Exception>(() => MVBookEncUtil.Decrypt(book[..length], key));
        foreach (byte high in (byte[])[0x7F, 0x80, 0xFF])
        {
            byte[] wrong = [.. book];
            wrong[^8] = high;
            Assert.Throws<InvalidDataException>(() => MVBookEncUtil.Decrypt(wrong, key));
            wrong = Convert.FromBase64String(KnownBooks.LongV1);
            wrong[10] = high;
            Assert.Throws<InvalidDataException>(() => MVBookEncUtil.Decrypt_V1(wrong, key));
        }
        byte[] changed = [.. book];
        changed[400] ^= 1;
        Assert.Throws<InvalidDataException>(() => MVBookEncUtil.Decrypt(changed, key));
        book.AsSpan(0, 11).Clear();
        Assert.Equal(KnownBooks.LongText, MVBookEncUtil.Decrypt(book, key));
        Assert.Throws<ArgumentException>(() => MVBookEncUtil.Encrypt("", key));
    }

    [Fact]
    public void StepsReadTheSameOverSeveralFrames()
    {
        byte[] content = [.. Enumerable.Range(0, 300_000).Select(i => (byte)('!' + System.Random.Shared.Next(90)))];
        byte[] book = MVBookEncUtil.Encrypt(content, key);
        int middle = (book.Length - 19 - 208 - 144 + MVBookEncUtil.READ_SIZE - 1) / MVBookEncUtil.READ_SIZE;
        string? text = null;
        using var app = new App();
        var work = MVCoroutineUtil.StartCoroutine(MVBookEncUtil.DecryptAsync(book, key, read => text = read))!;
        int frames = 0;
        for (; work.Running && frames < 100; frames++) app.Frame(0.01);
        Assert.Equal(Encoding.UTF8.GetString(content), text);
        Assert.Equal(1 + middle + 3, frames);

        MVCoroutineUtil.WaitCoroutine(MVBookEncUtil.DecryptAsync_V1(Convert.FromBase64String(KnownBooks.LongV1), key, read => text = read));
        Assert.Equal(KnownBooks.LongText, text);
    }

    [Fact]
    public void NothingIsAlsoAStream()
    {
        byte[] packed = MVZipUtil.ContentsToZipBytes("");
        Assert.Equal(20, packed.Length);
        Assert.Empty(MVZipUtil.ZipBytesToContents(packed));
        byte[]? content = null;
        using var work = MVZipUtil.ZipBytesToContentsAsync(packed, bytes => content = bytes);
        Assert.False(work.MoveNext());
        Assert.Empty(content!);
    }

    [Fact]
    public void CutStreamsAreErrors()
    {
        Assert.Equal("침대", MVZipUtil.ZipStringToContents("H4sIAAAAAAACA3uzc8XrngYA80p1mgYAAAA="));
        Assert.Equal("침대", MVZipUtil.ZipStringToContents(MVZipUtil.ContentsToZipString("침대")));
        byte[] packed = MVZipUtil.ContentsToZipBytes(KnownBooks.LongText);
        for (int length = 0; length < packed.Length; length++)
        {
            Assert.Throws<InvalidDataException>(() => MVZipUtil.ZipBytesToContents(packed[..length]));
            using var work = MVZipUtil.ZipBytesToContentsAsync(packed[..length], _ => Assert.Fail("It must not complete."));
            Assert.Throws<InvalidDataException>(() => { while (work.MoveNext()) ; });
        }
    }

    /// Letters that pack into a stream of exactly that length.
    static byte[] ContentOf(int packed)
    {
        var random = new System.Random(packed);
        var letters = new List<byte>();
        for (int attempt = 0; attempt < 100_000; attempt++)
        {
            int length = MVZipUtil.ContentsToZipBytes([.. letters]).Length;
            if (length == packed) return [.. letters];
            if (length > packed) letters.Clear();
            letters.Add((byte)('!' + random.Next(90)));
        }
        throw new InvalidOperationException($"No content packs into {packed} bytes.");
    }
}
