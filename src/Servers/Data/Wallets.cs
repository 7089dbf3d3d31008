using System.Security.Cryptography;
using System.Text;

namespace Servers;

/// Outside wallets and the heroes in them. There is no service behind them: whoever runs the servers enters them.
public sealed class Wallets(Store store)
{
    const string Kind = "wallet";
    const int Digits = 6, Tries = 5;

    static readonly TimeSpan life = TimeSpan.FromMinutes(10);

    /// Puts these heroes into a wallet, and gives the code with which a player shows that it is his.
    public string Issue(string address, IEnumerable<EntityWalletNft> heroes, DateTimeOffset now)
    {
        string code = RandomNumberGenerator.GetString("0123456789", Digits);
        var wallet = Find(address) ?? new();
        (wallet.heroes, wallet.code, wallet.end, wallet.tries) = ([.. heroes], Sessions.Hash(address + code), (now + life).ToUnixTimeMilliseconds(), Tries);
        store.Write(Kind, address, wallet);
        return code;
    }

    /// Whether it is the player's from now on. A code holds once, for a while and for a few tries, and a wallet has one player.
    public bool Link(string address, string code, string accountId, long time)
    {
        if (Find(address) is not { tries: > 0 } wallet || wallet.end <= time || wallet.owner != "" && wallet.owner != accountId) return false;
        bool isRight = CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(wallet.code), Encoding.ASCII.GetBytes(Sessions.Hash(address + code)));
        wallet.tries = isRight ? 0 : wallet.tries - 1;
        if (isRight) wallet.owner = accountId;
        store.Write(Kind, address, wallet);
        return isRight;
    }

    public void Unlink(string address)
    {
        if (Find(address) is not { } wallet) return;
        wallet.owner = "";
        store.Write(Kind, address, wallet);
    }

    public IReadOnlyList<EntityWalletNft> Heroes(string address) => Find(address)?.heroes ?? [];

    Wallet? Find(string address) => store.Read<Wallet>(Kind, address);

    sealed class Wallet
    {
        public string owner = "", code = "";
        public long end;
        public int tries;
        public List<EntityWalletNft> heroes = [];
    }
}
