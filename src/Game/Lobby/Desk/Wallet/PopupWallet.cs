using System.Globalization;
using Morvale.Net;
using Morvale.UI;
using Morvale.Utils;
using ZP.Game.Common;

/// The wallet of another service that the player linked, and the best heroes in it.
public sealed class PopupWallet : PopupItem
{
    const int LeastRows = 5;

    static readonly Colour waits = new(0.5f, 0.5f, 0.5f);

    public UIWalletHelpButton btnGuide;
    public SceneObject btnVerify, btnRefresh;
    public Picture btnRefreshImage;
    public Text txtRefreshTimer;
    public SceneObject btnDisconnect;
    public Text txtAddress, txtReloadedTime;

    /// The list's row, which says how many heroes stand in one.
    public UIPlayerWalletNftItem nftListItemSample;
    public MVList nftList;
    public SceneObject openedLayer, closedLayer;

    /// Seconds, as last shown.
    int shown;

    public override bool isCloseableFromOutSideClick => false;

    static TQRootV2 Root => TQRootV2.Instance;
    static PopupManager Popups => PopupManager.Instance;
    static TQPlayerWallet Wallet => Root.player.wallet;

    /// Between linking and parting.
    internal static float CoolDays => Root.constManager.GetFloat("WALLET_DISCONNECT_COOLDAY", 0);

    /// The look into the wallet that follows each sign-in may have got no answer.
    public void Show()
    {
        Draw();
        if (Wallet.reloadedTimeMillisecond == 0) Wallet.GetInfo(Draw, onBackground: true);
    }

    public void OnWalletVerify()
    {
        if (Root.accountManager.authInfo.linkInfo?.isLinked == true) Popups.OpenPopup<PopupWalletVerify>().Show(Draw);
        else Popups.OpenConfirm("MENU_WALLET".GetML(), "WALLET_INVALID_AUTH".GetML(), static () => Popups.OpenPopup<PopupConfigure>().Show(), static () => { });
    }

    public void OnRefresh()
    {
        if (Wallet.RefreshRemainTimeSec > 0) DeskNotices.Toast(ToastMessageType.WARNING, "WALLET_INVALID_REFRESH_TIME".GetML());
        else Wallet.GetInfo(Draw, onBackground: false);
    }

    public void OnWalletDisconnect()
    {
        float days = CoolDays, seconds = days * 24 * 60 * 60;
        if (seconds > (MVServerTimeManager.Instance.ServerTimeMilliseconds - Wallet.verifiedTime) / 1000)
        {
            Popups.OpenConfirm("MENU_WALLET".GetML(), "WALLET_VERIFY_WARNING".GetML(days.ToString(CultureInfo.CurrentCulture), (days * 24).ToString(CultureInfo.CurrentCulture))
                + "\n\n" + "WALLET_VERIFIED_TIME".GetML(DeskNotices.GetLocalTime(Wallet.verifiedTime))
                + "\n" + "WALLET_DISCONNECTABLE_TIME".GetML(MVDateUtil.DateToString(Wallet.verifiedTime / 1000 + (double)seconds, useUTC: false)) + "\n");
            return;
        }
        Popups.OpenPopup<PopupDelayConfirm>().Show("MENU_WALLET".GetML(), "WALLET_DISCONNECT_CONFIRM".GetML(),
            () => Wallet.Disconnect(() => Popups.OpenConfirm("MENU_WALLET".GetML(), "WALLET_DISCONNECT_SUCCESS".GetML(), Draw)), useCheck: false, delaySec: 5);
    }

    protected override void Frame()
    {
        if (!btnRefresh.Active) return;
        int left = Math.Max(0, Wallet.RefreshRemainTimeSec);
        if (left == shown) return;
        shown = left;
        txtRefreshTimer.Value = left == 0 ? "" : MVDateUtil.RemainMinTime(left, wideStyle: false);
        btnRefreshImage.Colour = left == 0 ? Colour.White : waits;
    }

    void Draw()
    {
        if (IsGone) return;
        string address = Wallet.address;
        bool isLinked = address != "";
        btnVerify.Active = !isLinked;
        btnRefresh.Active = isLinked;
        btnDisconnect.Active = isLinked;
        (openedLayer.Active, closedLayer.Active) = (isLinked, !isLinked);
        txtAddress.Value = isLinked ? $"{address[..Math.Min(6, address.Length)]}****{address[Math.Max(0, address.Length - 4)..]}" : "MENU_WALLET".GetML();
        txtReloadedTime.Value = isLinked ? "WALLET_SYNCED_TIME".GetML(DeskNotices.GetLocalTime((long)Wallet.reloadedTimeMillisecond)) : "";
        shown = -1;
        nftList.SetData(isLinked ? GetRows() : null);
        if (isLinked) btnGuide.ShowAuto();
    }

    /// The first one is a heading. There are enough to fill the list.
    List<object> GetRows()
    {
        int width = nftListItemSample.slotList.Length;
        List<object> rows = [new UIPlayerWalletNftData(), .. Wallet.nftList.Where(static nft => nft.isOwnedMaxRank).Chunk(width).Select(static chunk => new UIPlayerWalletNftData(chunk))];
        while (rows.Count < LeastRows) rows.Add(new UIPlayerWalletNftData());
        return rows;
    }
}
