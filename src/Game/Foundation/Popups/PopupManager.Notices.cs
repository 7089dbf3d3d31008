using TQ.ServerApis.Responses.Entities;

namespace ZP.Game.Common;

/// Popups that the whole application shares.
public sealed partial class PopupManager
{
    /// The texts are in the player's language already.
    public void OpenConfirm(string title, string content, Action? onConfirm = null, Action? onCancel = null, bool useCheck = false) =>
        OpenPopup<PopupConfirm>().Show(title, content, onConfirm, onCancel, useCheck);

    /// Yes can't be undone: whoever presses Enter again and again says no.
    public PopupConfirm OpenWarning(string title, string content, Action onConfirm)
    {
        var popup = OpenPopup<PopupConfirm>();
        popup.Show(title, content, onConfirm, static () => { }, useCheck: false);
        (popup.btnCancel.IsMain, popup.btnConfirm.IsMain) = (true, false);
        return popup;
    }

    public void OpenApiFail(string errorCode, Action? onConfirm = null) =>
        OpenConfirm("COM31".GetML(), errorCode.GetErrorML(), onConfirm);

    public void OpenUnderConstructor(EntityMaintenance maintenance) => OpenPopup<PopupMaintenance>().Show(maintenance);

    /// There is no way on from here: every way out quits.
    public void OpenBannedAccount() => Instance.OpenConfirm("COM_TITLE".GetML(), "API_ERR_BANNED_ACCOUNT".GetML(),
        static () =>
        {
            TQRootV2.Instance.SendCSEmail();
            TQRootV2.Instance.Quit();
        },
        static () => TQRootV2.Instance.Quit());
}
