using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Lobby.Desk;

public sealed class WalletPopupTests : DeskStage
{
    static readonly string address = "0x" + new string('a', 38);

    static TQPlayerWallet Wallet => Root.player.wallet;

    public WalletPopupTests()
    {
        WalletNftDataManager.Instance.Fill([.. Enumerable.Range(0, 9).SelectMany(static hero => new[] { Row($"H{hero}", 1), Row($"H{hero}", 2) })]);
        Root.constManager.Setup([new() { Key = "WALLET_DISCONNECT_COOLDAY", Value = "0.5" }]);
        Root.accountManager.authInfo.linkInfo = new() { hasFirebaseGooglePlayGamesId = true };
    }

    static WalletNftJsonData Row(string hero, int rank) => new() { hero = hero, rank = rank, tribe = 1, actionRecordLimit = 1, rewardId = 0, resourceUri = "" };

    [Fact]
    public void TheBestOfEachStandInRows()
    {
        App.Preferences.Set("DONT_SHOW_NFT_HELP@ANN", "N");
        Wallet.Update(new() { address = address }, Enumerable.Range(0, 9).SelectMany(static hero => new EntityWalletNft[] { new() { hero = $"H{hero}", rank = 1 }, new() { hero = $"H{hero}", rank = 2 } }));
        var popup = Open<PopupWallet>(static one => one.Show());
        Assert.Equal([0, 4, 4, 1, 0], popup.nftList.GetDatas()!.Select(static row => ((UIPlayerWalletNftData)row).datas.Count));
        Assert.Equal(("0xaaaa****aaaa", popup), (popup.txtAddress.Value, Top));
    }

    [Fact]
    public void ALinkThatNobodyToldOfIsAskedFor()
    {
        Root.constManager.Setup([new() { Key = "WALLET_ACTIVE", Value = "Y" }, new() { Key = "WALLET_ACTIVATED_CAMPAIGN_ID", Value = "0" }]);
        answers["wallet/getinfo"] = new ResponseWalletGetInfo { header = Header(), body = { playerWallet = new() { address = address } } };
        var popup = Open<PopupWallet>(static one => one.Show());
        Until(() => popup.openedLayer.Active);
        Assert.Equal("0xaaaa****aaaa", popup.txtAddress.Value);
    }

    [Fact]
    public void ItExplainsItselfOnce()
    {
        Wallet.Update(new() { address = address }, []);
        Open<PopupWallet>(static one => one.Show());
        Assert.IsType<PopupContentNotice>(Top).OnClose();
        Assert.IsType<PopupWallet>(Open<PopupWallet>(static one => one.Show()));
        Assert.IsType<PopupWallet>(Top);
    }

    [Theory]
    [InlineData(39, 6, "WALLET_INVALID_ADDRESS")]
    [InlineData(40, 5, "WALLET_INVALID_OTP")]
    [InlineData(40, 6, "")]
    public void AddressAndCodeHaveTheirLengths(int letters, int digits, string said)
    {
        var popup = Open<PopupWalletVerify>(static one => one.Show(null));
        popup.txtAddress.Text = " " + new string('a', letters);
        popup.txtOtp.Text = new string('1', digits) + " ";
        popup.OnConfirm();
        Assert.Equal((said, said == "" ? "WALLET_VERIFY_WARNING" : ""), (Said, Question));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void OnlyALinkedWalletIsWelcomed(bool succeeds, bool waits)
    {
        answers["wallet/verifyotp"] = new ResponseWalletVerifyOtp
        {
            header = Header(), body = { playerWallet = succeeds ? new() { address = address } : new(), walletServerError = !succeeds, walletServerErrorCode = succeeds ? "" : "WALLET_WRONG_CODE" }
        };
        bool linked = false;
        var popup = Open<PopupWalletVerify>(one => one.Show(() => linked = true));
        (popup.txtAddress.Text, popup.txtOtp.Text) = (address, "123456");
        popup.OnConfirm();
        hub.Screen.Wait(0.3);
        var question = (PopupConfirm)Top!;
        question.checkToggle.On = true;
        question.OnConfirm();
        if (!waits) popup.OnClose();
        Until(() => Question != "");
        Assert.Equal(succeeds ? "WALLET_VERIFY_SUCCESS" : "API_ERR_WALLET_WRONG_CODE", Question);
        Popups.CloseLastPopupForce();
        Assert.Equal((succeeds, !succeeds), (linked, Popups.popupItems.Contains(popup)));
    }
}
