/*
 * Derives AES keys from texts and passes bytes through the AES helpers of MVNetUtils, holding no
 * state, so one instance can serve all callers.
 */
using System.Text;
using Morvale.Net;

namespace Morvale.IO;

/// Keys from texts, and the encrypted blocks of local files.
public sealed class MVLocalDataManagerDataSetEncryptor
{
    /// <summary>
    /// Both directions must use the same length, or files written earlier no longer decrypt.
    /// </summary>
    const int IvBytes = 16;

    public static byte[] CreateAESKey(string keyValue, int keyBytes) => AesKey.FromText(keyValue, keyBytes);

    public byte[] EncryptBytes(byte[] bytes, byte[] key) => MVNetUtils.AES128EncPostData(bytes, key, IvBytes);

    public byte[] DecryptBytes(byte[] bytes, byte[] key) => MVNetUtils.AES128DecPostData(bytes, key, IvBytes);

    /// Base64.
    public string EncryptContent(string text, byte[] key) => Convert.ToBase64String(EncryptBytes(Encoding.UTF8.GetBytes(text), key));

    public string DecryptContent(string text, byte[] key) => Encoding.UTF8.GetString(DecryptBytes(Convert.FromBase64String(text), key));
}
