using ZP.Game.Common;

/// What several of these popups say.
static class DeskNotices
{
    static TQRootV2 Root => TQRootV2.Instance;

    internal static string GetLocalTime(long milliseconds) => Morvale.Utils.MVDateUtil.DateToString(milliseconds / 1000, useUTC: false);

    internal static void Toast(ToastMessageType type, string message) => ToastMessageManager.Instansce.ToastMessage(type, message);

    /// The account or the language changes with the next start only. Every way out quits.
    internal static void AskRestart() => PopupManager.Instance.OpenConfirm("COM_TITLE".GetML(), "COM84".GetML(), Root.Quit);

    /// The next start plays another account. How the player signs in stays as it was.
    internal static void Recover(string code) => Root.serverApiManager.central.RecoveryCode(code, static reply =>
    {
        var stored = new TQAccountAuthInfo();
        stored.LoadFromStorage();
        Keep(stored, reply.accountId);
    }, null, null);

    /// Nothing else may lead to this account: a code works only once. So whoever has a full disk tries again until it is saved.
    internal static void Keep(TQAccountAuthInfo stored, string accountId)
    {
        stored.accountId = accountId;
        if (stored.SaveToStorage()) AskRestart();
        else PopupManager.Instance.OpenConfirm("COM31".GetML(), "ACCOUNT_NOT_KEPT".GetML(), () => Keep(stored, accountId));
    }

    /// For good: there is no account any more.
    internal static void DisableAccount() => Root.serverApiManager.game.Disable(static _ => PopupManager.Instance.OpenConfirm(
        "SIGN_OFF_COMPLETE_TITLE".GetML(), "SIGN_OFF_COMPLETE_COMMENT".GetML() + "\n" + "REQUIRED_RESTART".GetML(), Root.Quit));
}
