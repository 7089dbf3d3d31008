using System.Security.Cryptography;
using Morvale.BookEnc;
using Morvale.Enc;

/// The tables that are built into the game, as JSON.
public static class EmbeddedBooks
{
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
