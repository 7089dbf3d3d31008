using System.Security.Cryptography;
using System.Text;

namespace Servers;

/// Who is logged in. A player has one session: a new one ends the old. Only hashes of their secrets are kept.
public sealed class Sessions(Store store)
{
    const string Kind = "session", Owners = "session.of";

    /// The secret is what the player's client shows from now on.
    public void Begin(string accountId, string secret)
    {
        End(accountId);
        string hash = Hash(secret);
        store.Write(Kind, hash, accountId);
        store.Write(Owners, accountId, hash);
    }

    public void End(string accountId)
    {
        if (store.Read<string>(Owners, accountId) is not { } hash) return;
        store.Remove(Kind, hash);
        store.Remove(Owners, accountId);
    }

    /// The account, or none when the session ended.
    public string? Find(string? secret) => secret == null ? null : store.Read<string>(Kind, Hash(secret));

    public static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
