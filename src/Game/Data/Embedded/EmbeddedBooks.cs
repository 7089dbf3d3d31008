using System.Security.Cryptography;
using Morvale.BookEnc;
using Morvale.Enc;

/// The tables that are built into the game, as JSON.
public static class EmbeddedBooks
{
    /// For servers in the same process, which read on threads of their own: these tables, and the rules that only servers know.
    public static Func<string, string?> ForServers()
    {
        var assets = App.Current.Assets;
        byte[] key = Settings.TableKey;
        return book => assets.Bytes($"tables/{book}.book") is { } bytes ? MVBookEncUtil.Decrypt(bytes, key)
            : assets.Bytes($"rules/{book}.json") is { } rules ? System.Text.Encoding.UTF8.GetString(rules) : null;
    }

    /// The number of each, by which a server knows whoever has others.
    public static IReadOnlyDictionary<string, long> Versions() =>
        App.Current.Assets.Load<string>($"tables/{BookVersions.File}") is { } numbers ? Engine.Json.Read<Dictionary<string, long>>(numbers)! : [];

    /// None where there is no such book. A damaged one is logged, and counts as missing.
    public static string? Read(string book)
    {
        if (App.Current.Assets.Bytes($"tables/{book}.book") is not { } bytes) return null;
        try { return MVBookEncUtil.Decrypt(bytes, Settings.TableKey); }
        catch (Exception error) when (error is CryptographicException or InvalidDataException)
        {
            Log.Error($"The book {book} cannot be read", error);
            return null;
        }
    }
}
