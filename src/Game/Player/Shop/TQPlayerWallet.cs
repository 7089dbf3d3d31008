using Morvale.Net;
using TQ.ServerApis.Responses.Game;

namespace TQ.Player;

/// A wallet of another service that the player linked, and the heroes in it, as the game server last saw them.
public sealed class TQPlayerWallet
{
    /// Empty without a link.
    public string address = "";

    /// As the server tells it, and 0 without a link.
    public long verifiedTime;

    /// Server time of the last look into the wallet, and 0 before.
    public double reloadedTimeMillisecond;

    public readonly List<TQPlayerWalletNft> nftList = [];

    /// By hero.
    public readonly Dictionary<string, List<TQPlayerWalletNft>> nftPool = [];

    TQPlayer? _owner;

    public bool IsAvailableWalletSystem => Constants.GetString("WALLET_ACTIVE") == "Y"
        && _owner?.CurrentCampaign.maxCampaignId >= Constants.GetInt("WALLET_ACTIVATED_CAMPAIGN_ID", 99999999);

    public bool HasRewardable => IsAvailableWalletSystem && nftList.Exists(static nft => nft.isRewadable);

    /// Until the player may look again. 0 or less: now.
    public int RefreshRemainTimeSec => (int)Math.Ceiling(Constants.GetFloat("WALLET_NFT_REFRESH_SEC", 0)
        - (MVServerTimeManager.Instance.ServerTimeSec - reloadedTimeMillisecond * 0.001));

    static TQConstManager Constants => TQRootV2.Instance.constManager;
    static TQServerApiGame Server => TQRootV2.Instance.serverApiManager.game;

    public void Set(TQPlayer owner)
    {
        _owner = owner;
        Update(EntityWallet.Empty, null);
    }

    /// Nothing changes without a wallet. A hero that this version of the game doesn't know is left out.
    public void Update(EntityWallet? wallet, IEnumerable<EntityWalletNft>? nftList)
    {
        if (wallet == null) return;
        (address, verifiedTime) = (wallet.address, wallet.verifiedTime);
        this.nftList.Clear();
        foreach (var sameHero in nftPool.Values) sameHero.Clear();
        foreach (var record in nftList ?? [])
            if (WalletNftDataManager.Instance.ContainsObject(record.hero, record.rank)) Add(new(record));
            else Log.Warning($"There is no hero {record.hero} of rank {record.rank}.");
        foreach (var sameHero in nftPool.Values)
            foreach (var nft in sameHero) nft.isOwnedMaxRank = sameHero.TrueForAll(other => other.info.rank <= nft.info.rank);
    }

    /// The first of several.
    public TQPlayerWalletNft? Find(string id, int rank) => nftList.Find(nft => nft.info.hero == id && nft.info.rank == rank);

    /// OnBackground: nobody asked for it, so nobody is told what the wallet's service has to complain about.
    public void GetInfo(Action? onComplete, bool onBackground)
    {
        if (IsAvailableWalletSystem) Server.WalletGetInfo(reply => Take(reply, reply.body, onComplete, tellsErrors: !onBackground));
    }

    public void Verify(string address, string otp, Action? onComplete) =>
        Server.WalletVerify(address, otp, reply => Take(reply, reply.body, onComplete, tellsErrors: true));

    public void Disconnect(Action? onComplete) => Server.WalletDisconnect(_ =>
    {
        Update(EntityWallet.Empty, null);
        reloadedTimeMillisecond = 0;
        onComplete?.Invoke();
    });

    void Take(ResponseGame reply, WalletBody body, Action? onComplete, bool tellsErrors)
    {
        Update(body.playerWallet, body.playerNftList);
        reloadedTimeMillisecond = reply.header.serverTimestamp;
        onComplete?.Invoke();
        if (body.walletServerError && tellsErrors) IPopups.Instance.OpenApiFail(body.walletServerErrorCode);
    }

    void Add(TQPlayerWalletNft nft)
    {
        nftList.Add(nft);
        if (!nftPool.TryGetValue(nft.info.hero, out var sameHero)) nftPool.Add(nft.info.hero, sameHero = []);
        sameHero.Add(nft);
    }
}
