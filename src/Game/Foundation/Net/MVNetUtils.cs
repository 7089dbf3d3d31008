using System.Security.Cryptography;
using System.Text;

namespace Morvale.Net;

/// The encrypted block that all local files and data books are made of: random bytes (the IV), then what AES in CBC mode with
/// PKCS#7 padding makes of the content. The length of the key chooses the cipher: 16, 24 or 32 bytes.
public static partial class MVNetUtils
{
    const int BlockBytes = 16;

    public static byte[] AES128EncPostData(string plainData, byte[] aesKey, int iv_length) =>
        AES128EncPostData(Encoding.UTF8.GetBytes(plainData), aesKey, iv_length);

    public static byte[] AES128EncPostData(byte[] dataArray, byte[] aesKey, int iv_length)
    {
        byte[] iv = GetRandomIV(iv_length), encrypted = AES128Encrypt(dataArray, aesKey, iv);
        var block = new byte[iv.Length + encrypted.Length];
        int position = 0;
        TCP.Utils.SetData(block, ref position, iv);
        TCP.Utils.SetData(block, ref position, encrypted);
        return block;
    }

    public static byte[] GetRandomIV(int iv_length) => RandomNumberGenerator.GetBytes(iv_length);

    public static byte[] AES128Encrypt(byte[] dataBytes, byte[] aesKey, byte[] dataIV)
    {
        using var aes = Cipher(aesKey);
        return aes.EncryptCbc(dataBytes, dataIV);
    }

    /// A wrong key or damaged data is a CryptographicException, but for one wrong key in some 256: that one gives nonsense.
    public static byte[] AES128Decrypt(byte[] dataBytes, byte[] aesKey, byte[] dataIV)
    {
        CheckLength(dataBytes);
        using var aes = Cipher(aesKey);
        return aes.DecryptCbc(dataBytes, dataIV);
    }

    public static byte[] AES128DecPostData(byte[] dataArray, byte[] aesKey, int iv_length)
    {
        var (iv, encrypted) = Split(dataArray, iv_length);
        return AES128Decrypt(encrypted, aesKey, iv);
    }

    /// The same, a piece each frame.
    public static Steps AES128DecPostDataAsync(byte[] dataArray, byte[] aesKey, Action<byte[]> onComplete, int iv_length)
    {
        var (iv, encrypted) = Split(dataArray, iv_length);
        return AES128DecryptAsync(encrypted, aesKey, iv, onComplete);
    }

    public static Steps AES128DecryptAsync(byte[] dataBytes, byte[] aesKey, byte[] dataIV, Action<byte[]> onComplete) =>
        new AES128DecryptAsyncObject(dataBytes, aesKey, dataIV, onComplete).Decrypt();

    static (byte[] IV, byte[] Encrypted) Split(byte[] block, int iv_length)
    {
        if (block.Length < iv_length) throw new CryptographicException("The encrypted block is shorter than its IV.");
        int position = 0;
        var iv = TCP.Utils.GetData(block, ref position, iv_length);
        return (iv, TCP.Utils.GetData(block, ref position, block.Length - position));
    }

    static void CheckLength(byte[] encrypted)
    {
        if (encrypted.Length == 0 || encrypted.Length % BlockBytes != 0)
            throw new CryptographicException($"{encrypted.Length} encrypted bytes: not whole blocks of {BlockBytes}.");
    }

    static Aes Cipher(byte[] aesKey)
    {
        var aes = Aes.Create();
        aes.Key = aesKey;
        return aes;
    }
}
