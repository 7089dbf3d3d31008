using System.Security.Cryptography;

namespace Servers;

/// Give an account back to a player who lost it. The operator hands them out; each works once, for some days.
public sealed class RecoveryCodes(Store store)
{
    const string Kind = "recovery", Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    const int Length = 12;

    static readonly TimeSpan life = TimeSpan.FromDays(3);

    public string Issue(string accountId, DateTimeOffset now)
    {
        string code = RandomNumberGenerator.GetString(Letters, Length);
        store.Write(Kind, Sessions.Hash(code), new Code { account = accountId, end = (now + life).ToUnixTimeMilliseconds() });
        return code;
    }

    /// The account that it was issued for.
    public string? Use(string code, DateTimeOffset now)
    {
        string id = Sessions.Hash(code.Trim().ToUpperInvariant());
        if (store.Read<Code>(Kind, id) is not { } found) return null;
        store.Remove(Kind, id);
        return found.end > now.ToUnixTimeMilliseconds() ? found.account : null;
    }

    sealed class Code
    {
        public string account = "";
        public long end;
    }
}
