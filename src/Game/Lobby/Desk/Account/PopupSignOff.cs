using ZP.Game.Common;

/// Deletes the account. The player writes his name to show that he means it.
public sealed class PopupSignOff : PopupItem
{
    public UISectionView warningContainer;
    public TextField txtInputNickname;

    readonly List<string> warningMessages = [];

    static TQRootV2 Root => TQRootV2.Instance;

    public void Show()
    {
        var links = Root.accountManager.authInfo.linkInfo;
        warningMessages.Clear();
        warningMessages.Add("SIGN_OFF_COMMENT01".GetML());
        if (links?.hasFirebaseAppleId == true) warningMessages.Add("SIGN_OFF_SIGNED_PLATFORM".GetML("Apple ID"));
        if (links?.hasFirebaseGooglePlayGamesId == true) warningMessages.Add("SIGN_OFF_SIGNED_PLATFORM".GetML("Google Play Games"));
        if (Root.player.wallet.address != "") warningMessages.Add("SIGN_OFF_WARNING_WALLET".GetML());
        warningContainer.Draw(new("COM31".GetML(), warningMessages));
    }

    public void OnConfirm()
    {
        if (txtInputNickname.Text.Trim() != Root.player.nickname)
        {
            PopupManager.Instance.OpenConfirm("SIGN_OFF".GetML(), "SIGN_OFF_WRITE_NICKNAME".GetML());
            return;
        }
        PopupManager.Instance.OpenPopup<PopupDelayConfirm>().Show("SIGN_OFF".GetML(), "SIGN_OFF_CONFIRM_COMMENT".GetML(), DeskNotices.DisableAccount, useCheck: true, delaySec: 5);
        OnClose();
    }
}
