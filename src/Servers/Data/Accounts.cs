using System.Security.Cryptography;

namespace Servers;

/// All accounts, and which sign-in belongs to which.
public sealed class Accounts(Store store)
{
    const string Kind = "account", Identities = "identity";

    public Account Create(long time)
    {
        var account = new Account { id = NewId(), createdTime = time };
        Save(account);
        return account;
    }

    public Account? Find(string id) => store.Read<Account>(Kind, id);

    /// The one that this sign-in leads to.
    public Account? OfIdentity(int loginType, string subject) =>
        store.Read<Target>(Identities, $"{loginType}:{subject}") is { } link ? Find(link.account) : null;

    /// A sign-in leads to one account, and from then on to this one.
    public void Link(Account account, int loginType, string subject)
    {
        if (OfIdentity(loginType, subject) is { } old && old.id != account.id)
        {
            old.identities.Remove(loginType);
            Save(old);
        }
        account.identities[loginType] = subject;
        store.Write(Identities, $"{loginType}:{subject}", new Target { account = account.id });
        Save(account);
    }

    public void Save(Account account) => store.Write(Kind, account.id, account);

    /// 128 random bits.
    public static string NewId() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    sealed class Target
    {
        public string account = "";
    }
}
