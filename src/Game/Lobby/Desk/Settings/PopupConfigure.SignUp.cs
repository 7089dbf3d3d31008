using static TQAccountAuthInfo;

/// Links the account to a sign-in, so that it outlives the device.
public sealed partial class PopupConfigure : ITQSigningManagerLoginListener
{
    static EntityAccountLinkInfo? Links => Root.accountManager.authInfo.linkInfo;

    public void OnSignUp()
    {
        if (Root.settings.GetCurrentPlatform() == TQPlatformType.IOS ? Links?.hasFirebaseAppleId == true : Links?.hasFirebaseGooglePlayGamesId == true)
            DeskNotices.Toast(ToastMessageType.INFO, "COM78".GetML());
        else Root.signingManager!.Login(this);
    }

    public void OnSigningLoginRequest(string requestMessageLangCode, Action<bool> excutor) =>
        Popups.OpenConfirm("COM74".GetML(), requestMessageLangCode.GetML(), () => excutor(true), () => excutor(false));

    public void OnSigningLoginComplete(string firebaseToken)
    {
        var type = Root.settings.GetCurrentPlatform() == TQPlatformType.IOS ? AuthType.FirebaseAppleId : AuthType.FirebaseGooglePlayGames;
        Root.serverApiManager.game.LinkFirebase((int)type, firebaseToken, static reply =>
        {
            if (reply.body.isLinkSuccessful) Popups.OpenPopup<PopupSelectAccount>().Show(reply.body);
            else DeskNotices.AskRestart();
        });
    }

    public void OnSigningLoginError(TQSigning.ErrorType errorType, string errorMessage) =>
        Popups.OpenConfirm("COM74".GetML(), (Root.settings.GetCurrentPlatform() == TQPlatformType.IOS ? "COM75" : "COM76").GetML());

    void DrawSignUps()
    {
        bool isApple = Root.settings.GetCurrentPlatform() == TQPlatformType.IOS;
        (signUpAppleId.visible, signUpGooglePlayGames.visible) = (isApple, !isApple);
        signUpAppleId.isSigning = Links?.hasFirebaseAppleId == true;
        signUpGooglePlayGames.isSigning = Links?.hasFirebaseGooglePlayGamesId == true;
    }
}

/// Starts a sign-in, and shows that there is one already.
public sealed class UIButtonSignUp : Component
{
    /// Off in its file.
    public SceneObject activatedSigning;

    public bool visible { get => Object.Active; set => Object.Active = value; }
    public bool isSigning { get => activatedSigning.Active; set => activatedSigning.Active = value; }
}
