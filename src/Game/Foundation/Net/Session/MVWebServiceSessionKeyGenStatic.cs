/*
 * Picks a random key file from the game's assets, decrypts it and reads an RSA pair from its JSON.
 * The AES key for this is derived from the settings on first use and then kept in encryptor.
 * Encrypt and GetFileName are the counterparts for writing such files, and must stay in step with
 * what GenerateKey reads.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Morvale.BookEnc;
using Morvale.Enc;

namespace Morvale.Net.Http.Session;

/// One of the pairs that were made with the content and lie in it, encrypted.
public sealed partial class MVWebServiceSessionKeyGenStatic : MVWebServiceSessionKeyGen
{
    public const int KeyFiles = 300;
    const int Attempts = 9;

    static readonly PerApp<Aes?> encryptor = new();

    public override RSAParameters GenerateKey()
    {
        string json = "";
        // A file that is absent leaves json empty and leads to another draw, which may hit the
        // same number again. An exception from Decrypt is not caught and ends the search.
        for (int attempt = 0; attempt < Attempts && json == ""; attempt++)
        {
            string file = GetFileName(System.Random.Shared.Next(KeyFiles));
            if (App.Current.Assets.Load<byte[]>(file) is { } bytes) json = Decrypt(bytes);
            App.Current.Assets.Unload<byte[]>(file);
        }
        return MVRSASerializedParameters.FromJson(json).ToRSAParameters();
    }

    /// <summary>
    /// The number is hashed with its prefix, "R_SA_#7" for 7, so a change to either renames all key
    /// files.
    /// </summary>
    public static string GetFileName(int salt) => "TARN/V2/" + StableHash.Of($"R_SA_#{salt.ToString(CultureInfo.InvariantCulture)}").ToString(CultureInfo.InvariantCulture);

    /// Of the key files. Derived once.
    public static byte[] GetAesKey() => (encryptor.Value ??= MakeCipher()).Key;

    public static string Decrypt(byte[] bytes) => MVBookEncUtil.Decrypt(bytes, GetAesKey());

    public static byte[] Encrypt(string json) => MVBookEncUtil.Encrypt(json, GetAesKey());

    static Aes MakeCipher()
    {
        byte[] salt = Encoding.ASCII.GetBytes(Settings.KeyFileSalt);
        // 48 bytes: the first 32 become the key, the last 16 the IV. Another salt, phrase, count
        // or hash gives another key, and existing files no longer open.
        byte[] derived = Rfc2898DeriveBytes.Pbkdf2(Settings.KeyFilePhrase, salt, 1000, HashAlgorithmName.SHA1, 48);
        var aes = Aes.Create();
        (aes.Key, aes.IV) = (derived[..32], derived[32..]);
        return aes;
    }
}
