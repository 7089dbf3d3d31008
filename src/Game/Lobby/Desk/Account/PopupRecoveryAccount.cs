using ZP.Game.Common;

/// Gets a lost account back by a code.
public sealed class PopupRecoveryAccount : PopupItem
{
    public TextField inputCode;
    public Text txtComment;

    public void Show() => txtComment.Value = "COM181".GetML(TQRootV2.Instance.player.nickname);

    public void OnRecoveryCode()
    {
        string code = inputCode.Text.Trim();
        if (code == "") DeskNotices.Toast(ToastMessageType.WARNING_RED, "COM178".GetML());
        else PopupManager.Instance.OpenPopup<PopupDelayConfirm>().Show("COM177".GetML(), txtComment.Value, () => DeskNotices.Recover(code), useCheck: false, delaySec: 5);
    }
}
