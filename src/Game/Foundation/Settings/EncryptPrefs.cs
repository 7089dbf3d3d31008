using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Morvale.Enc;

/// Small settings of which the preference store shows neither names nor values. Each type has a key of its own: a value is read
/// back under the type under which it was written. A damaged value is an error of every getter: callers decide what it means.
public static class EncryptPrefs
{
    public enum SaveType { STRING = 0, INT = 1, FLOAT = 2, LONG = 3, BYTE = 4 }

    static string cryptedStringKey => PassPhrase("text");
    static string cryptedIntKey => PassPhrase("int");
    static string cryptedFloatKey => PassPhrase("float");
    static string cryptedLongKey => PassPhrase("long");
    static string cryptedByteKey => PassPhrase("bytes");

    public static void SetValue(string key, string value, SaveType type)
    {
        using var cipher = Cipher(type);
        byte[] encrypted = cipher.EncryptEcb(Encoding.UTF8.GetBytes(value), PaddingMode.PKCS7);
        App.Current.Preferences.Set(StoredName(key), Convert.ToBase64String(encrypted));
    }

    /// None when it is missing.
    public static string? GetValue(string key, SaveType type)
    {
        if (!HasKey(key)) return null;
        using var cipher = Cipher(type);
        byte[] encrypted = Convert.FromBase64String(App.Current.Preferences.Get(StoredName(key)));
        return Encoding.UTF8.GetString(cipher.DecryptEcb(encrypted, PaddingMode.PKCS7));
    }

    public static bool HasKey(string key) => App.Current.Preferences.Has(StoredName(key));

    public static void SetString(string key, string value) => SetValue(key, value, SaveType.STRING);

    public static string? GetString(string key) => GetValue(key, SaveType.STRING);

    public static void SetInt(string key, int value) => SetValue(key, Text(value), SaveType.INT);

    public static int GetInt(string key, int defaultValue) =>
        int.TryParse(GetValue(key, SaveType.INT), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : defaultValue;

    public static void SetFloat(string key, float value) => SetValue(key, Text(value), SaveType.FLOAT);

    public static float GetFloat(string key, float defaultValue) =>
        float.TryParse(GetValue(key, SaveType.FLOAT), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : defaultValue;

    public static void SetLong(string key, long value) => SetValue(key, Text(value), SaveType.LONG);

    public static long GetLong(string key, long defaultValue) =>
        long.TryParse(GetValue(key, SaveType.LONG), NumberStyles.Integer, CultureInfo.InvariantCulture, out long value) ? value : defaultValue;

    /// Only bytes that are UTF-8 come back unchanged.
    public static void SetByteArray(string key, byte[] value) => SetValue(key, Encoding.UTF8.GetString(value), SaveType.BYTE);

    /// An ArgumentNullException when it is missing.
    public static byte[] GetByteArray(string key) => Encoding.UTF8.GetBytes(GetValue(key, SaveType.BYTE)!);

    /// Whether it was there.
    public static bool DeleteKey(string key)
    {
        bool there = HasKey(key);
        App.Current.Preferences.Delete(StoredName(key));
        return there;
    }

    /// Also what others wrote into the store.
    public static void DeleteAllKey() => App.Current.Preferences.DeleteAll();

    /// A digest read as text: control characters and replacement characters belong to it.
    static string StoredName(string key) => Encoding.UTF8.GetString(Digest(key));

    /// Triple DES with two keys: the first half of the digest, the second, the first again.
    static TripleDES Cipher(SaveType type)
    {
        byte[] digest = Digest(type switch
        {
            SaveType.STRING => cryptedStringKey,
            SaveType.INT => cryptedIntKey,
            SaveType.FLOAT => cryptedFloatKey,
            SaveType.LONG => cryptedLongKey,
            SaveType.BYTE => cryptedByteKey,
            _ => ""
        });
        var cipher = TripleDES.Create();
        cipher.Key = [.. digest, .. digest.AsSpan(0, 8)];
        return cipher;
    }

    static byte[] Digest(string text) => MD5.HashData(Encoding.UTF8.GetBytes(text));

    static string PassPhrase(string type) => Settings.Player.Key($"preferences.{type}", 24);

    static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);
}
