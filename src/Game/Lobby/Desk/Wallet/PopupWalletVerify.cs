using System.Globalization;
using ZP.Game.Common;

/// Links a wallet by its address and a code that its service gave.
public sealed class PopupWalletVerify : PopupItem
{
    const int LeastAddress = 40, LeastCode = 6;

    public TextField txtAddress, txtOtp;
    public Text txtNotice;

    Action? _onConfirm;

    public override bool isCloseableFromOutSideClick => false;

    static PopupManager Popups => PopupManager.Instance;
    static TQPlayerWallet Wallet => TQRootV2.Instance.player.wallet;

    public override void Dispose() => _onConfirm = null;

    public void Show(Action? onConfirm)
    {
        _onConfirm = onConfirm;
        txtAddress.Text = txtOtp.Text = "";
        txtNotice.Value = "WALLET_VERIFY_NOTICE_1".GetML() + "\n" + "WALLET_VERIFY_NOTICE_2".GetML() + "\n" + "WALLET_VERIFY_NOTICE_3".GetML();
    }

    public void OnConfirm()
    {
        if (Read(txtAddress, LeastAddress) is not { } address) DeskNotices.Toast(ToastMessageType.WARNING, "WALLET_INVALID_ADDRESS".GetML());
        else if (Read(txtOtp, LeastCode) is not { } code) DeskNotices.Toast(ToastMessageType.WARNING, "WALLET_INVALID_OTP".GetML());
        else Popups.OpenConfirm("WALLET_VERIFY".GetML(), "WALLET_VERIFY_WARNING".GetML(Plain(PopupWallet.CoolDays), Plain(PopupWallet.CoolDays * 24)),
            () => Verify(address, code), static () => { }, useCheck: true);
    }

    public void OnAmbrethWalletGuide() => Popups.OpenPopup<PopupAmbrethWalletGuide>().Show();

    /// A service that refused leaves the wallet without an address, and says why by itself.
    void Verify(string address, string code)
    {
        var tell = _onConfirm; // also when the player does not wait for the answer
        Wallet.Verify(address, code, () =>
        {
            if (Wallet.address == "") return;
            Popups.OpenConfirm("WALLET_VERIFY".GetML(), "WALLET_VERIFY_SUCCESS".GetML(), () =>
            {
                tell?.Invoke();
                if (!IsGone) OnClose();
            });
        });
    }

    static string? Read(TextField field, int least)
    {
        string text = field.Text = field.Text.Trim();
        return text.Length < least || text.Any(char.IsWhiteSpace) ? null : text;
    }

    static string Plain(float number) => number.ToString("0.##", CultureInfo.CurrentCulture);
}
