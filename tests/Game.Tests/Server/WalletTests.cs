/*
 * Checks the player's wallet from opening through linking, refreshing and collecting to cutting
 * the link. The constructor fills the table rows, opens the wallet, binds it to the player and
 * connects the game API to a loopback server that answers by path. Replies with wallet data send
 * the known body, so a test changes what the server says by changing that object. Popups, toasts
 * and reward icons reach events through the Onlooker, in one order with the callbacks.
 */
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Server;

public sealed class WalletTests : ServerStage
{
    readonly TQPlayer player;

    /// What the server says of the wallet.
    readonly WalletBody known = new() { playerWallet = new() { address = "0x1", verifiedTime = 5 }, playerNftList = [Nft("COLIN", 2), Nft("COLIN", 5)] };
    /// <summary>
    /// One time for all replies of a test; the refresh countdown is checked against it.
    /// </summary>
    readonly long now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    public WalletTests()
    {
        player = TQRootV2.Instance.player;
        var onlooker = new SceneObject("onlooker").Add<Onlooker>();
        onlooker.Notes = events;
        // BISCUIT 3 has a limit of 0, so it can be the highest of its hero and still pay nothing.
        WalletNftDataManager.Instance.Fill(Row("COLIN", 2), Row("COLIN", 5), Row("BISCUIT", 1), Row("BISCUIT", 3, limit: 0));
        Open("Y", 3);
        player.Wallet.Set(player);
        TQRootV2.Instance.serverApiManager.game.Connect(server.Address, 10);
        server.Answer = asked => asked.Path switch
        {
            "wallet/getinfo" => server.Send(asked.Path, new ResponseWalletGetInfo { header = Fine, body = known }),
            "wallet/verifyotp" => server.Send(asked.Path, new ResponseWalletVerifyOtp { header = Fine, body = known }),
            "wallet/disconnect" => server.Send(asked.Path, new ResponseWalletDisconnect { header = Fine }),
            _ => server.Send(asked.Path, new ResponseWalletReceiveGoods
            {
                header = Fine,
                body = { effectToPlayer = new() { currency = new() { freeCash = 9 } }, itemDetails = [new() { itemId = 3, amount = 9 }], playerNft = Nft("COLIN", 5, 1) }
            })
        };
    }

    ResponseGameHeader Fine => new() { result = ResponseGameHeader.Result.Success, serverTimestamp = now };

    static EntityWalletNft Nft(string hero, int rank, int taken = 0) => new() { hero = hero, rank = rank, actionRecordValue = taken };

    static TQ.DataAsset.RawData.WalletNftJsonData Row(string hero, int rank, int limit = 1) => new() { hero = hero, rank = rank, actionRecordLimit = limit };

    void Open(string active, int wonNights)
    {
        // The wallet opens when the flag is exactly Y and the player's highest campaign has
        // reached 3. A refresh is due after 60 seconds.
        TQRootV2.Instance.constManager.Setup([new() { Key = "WALLET_ACTIVE", Value = active }, new() { Key = "WALLET_ACTIVATED_CAMPAIGN_ID", Value = "3" }, new() { Key = "WALLET_NFT_REFRESH_SEC", Value = "60" }]);
        player.CurrentCampaign.Set(player, new() { maxCampaignId = wonNights });
    }

    [Theory]
    [InlineData("Y", 3, true)]
    [InlineData("Y", 2, false)]
    [InlineData("y", 3, false)]
    public void ItOpensAfterSomeNights(string active, int wonNights, bool isOpen)
    {
        Open(active, wonNights);
        player.Wallet.Update(known.playerWallet, known.playerNftList);
        Assert.Equal((isOpen, isOpen), (player.Wallet.IsAvailableWalletSystem, player.Wallet.HasRewardable));
        // A closed wallet sends no request.
        player.Wallet.GetInfo(null, onBackground: true);
        Until(() => server.Requests.Count == (isOpen ? 1 : 0));
    }

    [Fact]
    public void OnlyTheHighestOfAHeroPays()
    {
        // Six go in and five come out: NOBODY has no table row. Both COLIN 5 are the highest of
        // their hero, but the second has used 1 of 1 and no longer pays. BISCUIT 3 is highest with
        // a limit of 0, and the lower ranks are not considered.
        player.Wallet.Update(known.playerWallet, [Nft("COLIN", 5), Nft("BISCUIT", 3), Nft("NOBODY", 1), Nft("COLIN", 2), Nft("COLIN", 5, 1), Nft("BISCUIT", 1)]);
        Assert.Equal([("COLIN", 5, true, true), ("BISCUIT", 3, true, false), ("COLIN", 2, false, false), ("COLIN", 5, true, false), ("BISCUIT", 1, false, false)],
            player.Wallet.nftList.Select(nft => (nft.info.hero, nft.info.rank, nft.isOwnedMaxRank, nft.isRewadable)));
        Assert.Same(player.Wallet.nftList[0], player.Wallet.Find("COLIN", 5));

        // Without a wallet the update is ignored, and the empty list does not clear the five. With
        // one, the new list replaces the old and BISCUIT 1 becomes the highest.
        player.Wallet.Update(null, []);
        Assert.Equal(5, player.Wallet.nftList.Count);
        player.Wallet.Update(known.playerWallet, [Nft("BISCUIT", 1)]);
        Assert.True(Assert.Single(player.Wallet.nftList).isOwnedMaxRank);
        Assert.Null(player.Wallet.Find("COLIN", 5));
    }

    [Fact]
    public void ALinkIsMadeLookedAtAndCut()
    {
        (known.walletServerError, known.walletServerErrorCode) = (true, "ASLEEP");
        var wallet = player.Wallet;
        // The callback comes before the popup about the server's error, and it already sees the
        // new address and both entries.
        wallet.Verify("0x1", "123456", () => events.Add($"linked {wallet.address} {wallet.nftList.Count}"));
        Until(() => events.Count == 2);
        // About 60 seconds from the reply, with room for a slow run and for rounding.
        Assert.InRange(wallet.RefreshRemainTimeSec, 50, 61);
        // In the background the server's error stays silent; the same error shows a popup when
        // asked by hand.
        wallet.GetInfo(() => events.Add("looked"), onBackground: true);
        // Dropped while the first is on its way, callback included, so the count stops at 3.
        wallet.GetInfo(() => events.Add("looked by hand"), onBackground: false); // the same call: it is not sent twice
        Until(() => events.Count == 3);
        wallet.GetInfo(() => events.Add("looked by hand"), onBackground: false);
        Until(() => events.Count == 5);
        // Address and count are written side by side: with no address left and no entries, this
        // reads "cut 0".
        wallet.Disconnect(() => events.Add($"cut {wallet.address}{wallet.nftList.Count}"));
        Until(() => events.Count == 6);
        Assert.Equal(["linked 0x1 2", "popup ASLEEP", "looked", "looked by hand", "popup ASLEEP", "cut 0"], events);
        Assert.True(wallet.RefreshRemainTimeSec < 0);
    }

    [Fact]
    public void AHeroPaysOnceAndIsThenDone()
    {
        player.Wallet.Update(known.playerWallet, known.playerNftList);
        var colin = player.Wallet.Find("COLIN", 5)!;
        colin.RecieveGoods(() => events.Add("seen"));
        // The icons are the first event. The caller's callback waits until they are closed, but
        // the money is already booked.
        Until(() => events.Count == 1);
        Assert.Equal((9, false), (player.Currency.freeCash, colin.isRewadable));
        app.Only<Onlooker>()!.Close!();
        // The limit of 1 is used up, so this ends in a toast, with no request and no callback.
        colin.RecieveGoods(() => events.Add("never"));
        Assert.Equal(["icons: 9 x 3", "seen", "toast INFO WALLET_RECEIVED_ALREADY"], events);
        Assert.Single(server.Requests);
    }
}
