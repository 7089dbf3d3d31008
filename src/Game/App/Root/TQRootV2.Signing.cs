using TQ.ServerApis.Responses.Central;
using TQ.ServerApis.Responses.Game;

/// How a player comes to an account.
public sealed partial class TQRootV2 : ITQSigningManagerLoginListener
{
    /// With the platform's own account.
    public void Signing() => signingManager!.Login(this);

    public void SignUpGuest() => serverApiManager.central.CreateGuest(OnCreateGuestSuccess, OnCentralFailApi, OnErrorApi);

    /// An account that plays while the servers rest. They want to hear their operator's secret.
    public void SignUpGuestSuper(string secret) => serverApiManager.central.CreateGuestSuper(secret, OnCreateGuestSuccess, OnCentralFailApi, OnErrorApi);

    public void OnSigningLoginRequest(string requestMessageLangCode, Action<bool> excutor) =>
        ZP.Game.Common.PopupManager.Instance.OpenConfirm("COM74".GetML(), requestMessageLangCode.GetML(), () => excutor(true), () => excutor(false));

    public void OnSigningLoginComplete(string firebaseToken)
    {
        DispatchProgress(Step, "PRELOADING_PROGRESS_SIGNED".GetML());
        accountManager.authInfo.firebaseToken = firebaseToken;
        serverApiManager.central.VerifyFirebase(settings.GetCurrentPlatform(), firebaseToken, accountManager.privacyParams, OnVerifyFirebaseSuccess, OnCentralFailApi, OnErrorApi);
    }

    public void OnSigningLoginError(TQSigning.ErrorType errorType, string errorMessage)
    {
        Log("OnSigningLoginError()");
        Log($" - errorType: {(int)errorType}");
        Log($" - errorMessage: {errorMessage}");
        DispatchProgress(0, "PRELOADING_PROGRESS_UNSIGNED".GetML());
        if (_signingDelegator != null) _signingDelegator.OnSigningError((int)errorType, errorMessage);
        else SignUpGuest();
    }

    void OnCreateGuestSuccess(ResponseCreateAccount res) =>
        serverApiManager.central.VerifyGuest(res.accountId, accountManager.privacyParams, OnVerifyGuestSuccess, OnCentralFailApi, OnErrorApi);

    /// The stored account can't be used. Who is banned is told so, and gets no other.
    void OnVerifyFail(ResponseCentralHeader header)
    {
        if (header.result != ResponseCentralHeader.Status.BannedAccount) OfferSigning();
    }

    void OfferSigning()
    {
        if (accountManager.authInfo.isDamaged) Popups.OpenConfirm("COM31".GetML(), "ACCOUNT_DAMAGED".GetML());
        accountManager.authInfo.isDamaged = false;
        if (_signingDelegator != null) _signingDelegator.OnSigning();
        else Signing();
    }
}
