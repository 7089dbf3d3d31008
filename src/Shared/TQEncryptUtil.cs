using System.Security.Cryptography;
using System.Text;

namespace Shared;

/// The envelope of all that goes between client and servers: 16 random bytes and the AES-256-CBC cipher of the text, in Base64.
public static class TQEncryptUtil
{
    public const int CLIENT_KEY_SIZE = 32;

    const int IvBytes = 16;

    public static byte[] ConvertEncryptKey(string seed) => AesKey.FromSeed(seed);

    public static string GetAesEncryptedString(string targetString, byte[] publicKey)
    {
        using var aes = Aes.Create();
        aes.Key = publicKey;
        return Convert.ToBase64String([.. aes.IV, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(targetString), aes.IV)]);
    }

    /// Throws for a text that was not made with this key.
    public static string GetAesDecryptedString(string targetString, byte[] publicKey)
    {
        byte[] all = Convert.FromBase64String(targetString);
        using var aes = Aes.Create();
        aes.Key = publicKey;
        if (all.Length < IvBytes) throw new CryptographicException("It is too short.");
        byte[] plain = aes.DecryptCbc(all.AsSpan(IvBytes), all.AsSpan(0, IvBytes));
        using var reader = new StreamReader(new MemoryStream(plain), Encoding.UTF8);
        return reader.ReadToEnd();
    }
}

/// What changes texts so that only the other side reads them. Each path has its own key.
public interface ITQEncryptor
{
    string Encrypt(string api, string plainValue);
    string Decrypt(string api, string encValue);
}

public sealed class TQServerApiEncryptor : ITQEncryptor
{
    public byte[] ConvertKey(string api) => TQEncryptUtil.ConvertEncryptKey(api.StartsWith('/') ? api : "/" + api);

    public string Encrypt(string api, string plainValue) => TQEncryptUtil.GetAesEncryptedString(plainValue, ConvertKey(api));

    public string Decrypt(string api, string encValue) => TQEncryptUtil.GetAesDecryptedString(encValue, ConvertKey(api));
}

/// The envelope itself.
public sealed class ResponseEncrypted
{
    public string message = "";
}
