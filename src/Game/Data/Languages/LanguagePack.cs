using System.Security.Cryptography;
using System.Text;
using Morvale.Enc;
using Morvale.IO;

namespace Morvale.Language;

/// The messages of one language as they travel: a line for each, made of its id, a comma, and the text to the line's end.
/// The copies that are built into the game are encrypted.
public static class LanguagePack
{
    /// Under the built content. Each is named after its language.
    public const string Folder = "texts";

    static readonly MVLocalDataManagerDataSetEncryptor encryptor = new();

    /// Of the embedded copies.
    public static byte[] Key => Settings.EmbeddedKey("languages");

    public static string PathOf(TQLanguageType language) => $"{Folder}/{language}";

    /// A text within quotes loses them. What is no entry is logged and left out.
    public static IEnumerable<MVLanguageMessageJsonData> Read(string pack)
    {
        var lines = new StringReader(pack.TrimStart('\uFEFF')); // some editors put a mark there
        for (int number = 1; lines.ReadLine() is { } line; number++)
        {
            int comma = line.IndexOf(',');
            string text = line[(comma + 1)..];
            if (comma < 0 || text == "\"")
            {
                Log.Error($"[Parse Error] line: {line} as {number}");
                continue;
            }
            if (text.StartsWith('"') && text.EndsWith('"')) text = text[1..^1];
            yield return new() { langId = line[..comma].Trim(), message = text };
        }
    }

    /// All that are built in, by the names of their languages.
    public static IReadOnlyDictionary<string, string> All()
    {
        var packs = new Dictionary<string, string>();
        foreach (var language in TQLanguageTypeUtil.GetLangTypes())
            if (Load(PathOf(language)) is { } pack) packs[$"{language}"] = pack;
        return packs;
    }

    public static byte[] Encrypt(string pack) => encryptor.EncryptBytes(Encoding.UTF8.GetBytes(pack), Key);

    /// An embedded copy. None when it is missing or cannot be read.
    public static string? Load(string path)
    {
        if (App.Current.Assets.Bytes(path) is not { } copy) return null;
        try { return Encoding.UTF8.GetString(encryptor.DecryptBytes(copy, Key)); }
        catch (CryptographicException error)
        {
            Log.Error($"The embedded copy '{path}' cannot be read", error);
            return null;
        }
    }
}
