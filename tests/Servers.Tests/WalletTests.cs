/*
 * Links a wallet address to a player and collects what its heroes bring. Issue plays the side that
 * hands out a code for the address and a list of heroes, and Link sends a code back in a player's
 * name. The clock of the Night decides how long a code holds, when goods can be had again and when
 * the link may be undone.
 */
namespace Servers.Tests;

public sealed class WalletTests : IDisposable
{
    const string Address = "0x00112233445566778899aabbccddeeff00112233";

    readonly Night night = new(With("Y"));
    readonly string player;

    /// <summary>
    /// Builds new tables with one constant swapped. If the key were missing, it would not be added.
    /// </summary>
    static Tables With(string active) => new(Content.Book, Content.Tables.Constants.Select(one => one.Key == "WALLET_ACTIVE" ? new() { Key = one.Key, Value = active } : one));

    public WalletTests() => player = night.Player();

    public void Dispose() => night.Dispose();

    [Fact]
    public void TheHighestHeroBringsSomethingEachDay()
    {
        string code = Issue();
        Assert.Null(Link(player, code));
        var wallet = night.Ask<ResponseWalletGetInfo>("wallet/getinfo", player).body;
        Assert.Equal((Address, 3), (wallet.playerWallet!.address, wallet.playerNftList!.Length));

        Assert.Equal(6, Assert.Single(Receive().itemDetails!).amount);
        // Two of the linked heroes are called COLIN, but the name pays once a day.
        Assert.Equal("ALREADY_RECEIVED", night.Refusal("wallet/receivegoods", player, new { hero = "COLIN" }));
        Assert.Equal("INVALID_REQUEST", night.Refusal("wallet/receivegoods", player, new { hero = "NOBODY" }));
        night.Now += TimeSpan.FromDays(1);
        // Rank 3 shows that the higher COLIN counts. A reply without a hero gives the default and
        // fails.
        Assert.Equal((3, 1), Receive().playerNft is { } hero ? (hero.rank, hero.actionRecordValue) : default);

        Assert.Equal("INVALID_REQUEST", night.Refusal("wallet/disconnect", player));
        // One day after linking was too early to disconnect; seven, 1 + 6, are enough.
        night.Now += TimeSpan.FromDays(6);
        night.Ask<ResponseWalletDisconnect>("wallet/disconnect", player);
        Assert.Equal("INVALID_REQUEST", night.Refusal("wallet/receivegoods", player, new { hero = "COLIN" }));

        ResponseWalletReceiveGoods.Body Receive() => night.Ask<ResponseWalletReceiveGoods>("wallet/receivegoods", player, new { hero = "COLIN" }).body;
    }

    [Fact]
    public void ACodeHoldsForOnePlayerForAWhileAndForAFewTries()
    {
        string code = Issue(), other = night.Player();
        night.Now += TimeSpan.FromMinutes(10);
        Assert.Equal("WALLET_WRONG_CODE", Link(player, code));

        code = Issue();
        // The added digit makes the code surely wrong. Five such tries use it up, so that even the
        // right one fails afterwards.
        for (int i = 0; i < 5; i++) Assert.Equal("WALLET_WRONG_CODE", Link(player, code + "0"));
        Assert.Equal("WALLET_WRONG_CODE", Link(player, code));

        Assert.Null(Link(player, Issue()));
        // This code is fresh and right, but the address already belongs to the first player.
        Assert.Equal("WALLET_WRONG_CODE", Link(other, Issue()));
    }

    [Fact]
    public void ThereAreNoneUnlessTheyAreSwitchedOn()
    {
        using var plain = new Night(With("N"));
        string guest = plain.Player();
        Assert.Equal("INVALID_REQUEST", plain.Refusal("wallet/getinfo", guest));
        Assert.Equal("INVALID_REQUEST", plain.Refusal("wallet/verifyotp", guest, new { address = Address, otp = "123456" }));
    }

    string Issue() => night.Server.Wallets.Issue(Address, [new() { hero = "COLIN", rank = 1 }, new() { hero = "COLIN", rank = 3 }, new() { hero = "BISCUIT", rank = 2 }], night.Now);

    /// The error that the reply carries, if any.
    string? Link(string by, string code)
    {
        // A wrong code is answered with a regular reply that carries the error in its body, hence
        // Ask and not Refusal.
        var body = night.Ask<ResponseWalletVerifyOtp>("wallet/verifyotp", by, new { address = Address, otp = code }).body;
        return body.walletServerError ? body.walletServerErrorCode : null;
    }
}
