using System.Globalization;

namespace Servers;

/// Outside wallets, whose heroes bring something each day. Off unless the constant WALLET_ACTIVE says so.
public sealed partial class GameServer
{
    const string WrongCode = "WALLET_WRONG_CODE";

    public Wallets Wallets => field ??= new(Store);

    void AddWallet()
    {
        Add<RequestWalletGetInfo, ResponseWalletGetInfo>(turn => IsWalletOn ? new() { body = Tell(turn) } : throw new Refused(Refused.Invalid));
        Add<RequestWalletVerifyOtp, ResponseWalletVerifyOtp>(LinkWallet);
        Add<RequestWalletDisconnect, ResponseWalletDisconnect>(UnlinkWallet);
        Add<RequestWalletReceiveGoods, ResponseWalletReceiveGoods>(ReceiveGoods);
    }

    bool IsWalletOn => Text("WALLET_ACTIVE") == "Y";

    /// A wrong code is no refusal, because its try must count.
    ResponseWalletVerifyOtp LinkWallet(Turn turn, RequestWalletVerifyOtp asked)
    {
        if (!IsWalletOn || turn.Player.wallet.address != "") throw new Refused(Refused.Invalid);
        bool isLinked = Wallets.Link(asked.address, asked.otp, turn.Player.accountId, turn.Time);
        if (isLinked) turn.Player.wallet = new() { address = asked.address, verifiedTime = turn.Time };
        var body = Tell(turn);
        if (!isLinked) (body.walletServerError, body.walletServerErrorCode) = (true, WrongCode);
        return new() { body = body };
    }

    ResponseWalletDisconnect UnlinkWallet(Turn turn)
    {
        var wallet = turn.Player.wallet;
        double days = double.TryParse(Text("WALLET_DISCONNECT_COOLDAY"), CultureInfo.InvariantCulture, out double set) ? set : 0;
        if (wallet.address == "" || turn.Time < wallet.verifiedTime + days * TimeSpan.MillisecondsPerDay) throw new Refused(Refused.Invalid);
        Wallets.Unlink(wallet.address);
        turn.Player.wallet = EntityWallet.Empty;
        return new();
    }

    /// Only the highest of the same heroes brings something, so many times.
    ResponseWalletReceiveGoods ReceiveGoods(Turn turn, RequestWalletReceiveGoods asked)
    {
        var best = IsWalletOn ? Wallets.Heroes(turn.Player.wallet.address).Where(one => one.hero == asked.hero).MaxBy(one => one.rank) : null;
        if (best == null || Row(best) is not { } row) throw new Refused(Refused.Invalid);
        if (TimesReceived(turn, row) >= row.actionRecordLimit) throw new Refused("ALREADY_RECEIVED");
        turn.Grant(row.rewardId);
        turn.Count(Action(row));
        return new() { body = turn.Rewarded(new ResponseWalletReceiveGoods.Body { playerNft = Tell(turn, row) }) };
    }

    WalletBody Tell(Turn turn) => new()
    {
        playerWallet = turn.Player.wallet, playerNftList = [.. Wallets.Heroes(turn.Player.wallet.address).Select(Row).OfType<WalletNftJsonData>().Select(row => Tell(turn, row))]
    };

    static EntityWalletNft Tell(Turn turn, WalletNftJsonData row) => new() { hero = row.hero, rank = row.rank, actionRecordValue = TimesReceived(turn, row) };

    static int TimesReceived(Turn turn, WalletNftJsonData row) => turn.Player.counters.GetValueOrDefault(Action(row)) is not { } counter ? 0
        : (int)(row.resetPeriod == (int)ActionRecordResetPeriod.Daily ? counter.Today(turn.Day) : counter.total);

    static string Action(WalletNftJsonData row) => $"wallet {row.hero} {row.rank}";

    WalletNftJsonData? Row(EntityWalletNft one) => Tables.Find<WalletNftJsonData>(row => row.hero == one.hero && row.rank == one.rank);

    string Text(string constant) => Tables.Constants.FirstOrDefault(one => one.Key == constant)?.Value ?? "";
}
