using ZP.Game.Common;

/// For whoever runs the servers: a way in while they rest.
public sealed class PopupAdmin : PopupItem
{
    /// The operator's secret, or a recovery code.
    public TextField inputCode;

    public void Show() { }

    public void OnCreateGuestSuper()
    {
        string secret = inputCode.Text.Trim();
        OnClose();
        TQRootV2.Instance.SignUpGuestSuper(secret);
    }

    public void OnRecoveryCode()
    {
        string code = inputCode.Text.Trim();
        if (code == "") DeskNotices.Toast(ToastMessageType.WARNING_RED, "Code is empty.");
        else DeskNotices.Recover(code);
    }
}
