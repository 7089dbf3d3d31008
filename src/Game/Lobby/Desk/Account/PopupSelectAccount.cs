using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// The sign-in belongs to another account already: the player keeps one of the two.
public sealed class PopupSelectAccount : PopupItem
{
    public Text txtAccountPre, txtAccountCurrent;

    int loginType;

    /// The one that has the sign-in, and the one that plays here.
    string accountIdPre = "", accountIdCurrent = "";

    public override bool isCloseableFromOutSideClick => false;

    public override void Dispose() => accountIdPre = accountIdCurrent = "";

    public void Show(ResponseLinkFirebase.Body body)
    {
        loginType = body.loginType;
        accountIdPre = body.linkedAccount!.accountId;
        accountIdCurrent = body.currentAccount!.accountId;
        txtAccountPre.Value = "COM83".GetML("COM85".GetML(), DeskNotices.GetLocalTime(body.linkedAccount.recentAccessedTime));
        txtAccountCurrent.Value = "COM83".GetML("COM86".GetML(), DeskNotices.GetLocalTime(body.currentAccount.recentAccessedTime));
    }

    public void OnSelectPre()
    {
        string chosen = accountIdPre;
        Ask("COM85", "COM86", () => Keep(chosen));
    }

    /// The other one is gone then.
    public void OnSelectCurrent()
    {
        var (type, chosen, other) = (loginType, accountIdCurrent, accountIdPre);
        Ask("COM86", "COM85", () => TQRootV2.Instance.serverApiManager.game.LinkFirebaseSwitch(type, chosen, other, static reply => Keep(reply.body.aliveAccountId)));
    }

    void Ask(string keptKey, string lostKey, Action onConfirm)
    {
        OnClose();
        PopupManager.Instance.OpenPopup<PopupDelayConfirm>().Show("COM79".GetML(), "COM81".GetML(keptKey.GetML(), lostKey.GetML()), onConfirm, useCheck: false, delaySec: 5);
    }

    static void Keep(string accountId) => DeskNotices.Keep(TQRootV2.Instance.accountManager.authInfo, accountId);
}
