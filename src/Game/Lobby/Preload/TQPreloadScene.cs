using Morvale.IO;
using ZP.Game.Common;

/// The game's first scene: the player's language, what he agrees to, and how far the start is. The lobby follows.
public sealed class TQPreloadScene : TQScene, ITQRootV2InitDelegator, ITQRootV2SigningDelegator
{
    const string Next = "TQMainScene";

    /// Parts of the intro.
    const float StartsAt = 0.2f, TermsAt = 0.9f, OverAt = 0.98f;

    int confirmedTosVersion;
    bool isInitTQRoot, isConfirmPolicy, isConfirmedTermPopup, isSceneMoving;

    /// The start that waits for the player's consent, where it has begun without.
    Action? waiting;

    public SceneObject mainLayer;
    public Text txtAppVersion;
    public UIPreloadSceneIntro introView;
    public UIProgressBar preloader;

    /// Where the start is done and the intro is not.
    public SceneObject startableView;
    public SceneObject signUpLayer;
    /// Why the last sign-in came to nothing.
    public SceneObject unsigned;
    public Text txtUnsigned;
    public Button signUpAppleId, signUpGooglePlayGames;
    public UIPreloadWarningLayer warningLayer;

    static TQRootV2 Root => TQRootV2.Instance;

    protected override void Started()
    {
        base.Started();
        SoundManager.Instance?.PlayBGM(BGMType.Preload);
        warningLayer.Object.Active = true;
        warningLayer.Play(OnAgreeWarning);
        signUpLayer.Active = preloader.Object.Active = startableView.Active = false;
        introView.Stop();
        mainLayer.Active = false;
    }

    protected override void Frame()
    {
        if (isSceneMoving || !isConfirmPolicy || !isInitTQRoot) return;
        if (isConfirmedTermPopup || introView.currentTime > OverAt) OnMoveMainScene();
        else if (!startableView.Active) startableView.Active = true;
    }

    public override bool OnBackKey()
    {
        if (!warningLayer.Object.Active) return false;
        if (warningLayer.toggleContainer.Active) warningLayer.OnClose(); else warningLayer.Agree();
        return true;
    }

    public void OnInitProgress(float ratio, string message) => (preloader.progress, preloader.text) = (ratio, message);

    public void OnComparedAppVersion() => txtAppVersion.Value = Root.settings.GetDisplayVersion();

    public void OnInitAds() { }

    public void OnInit()
    {
        MVLocalDataManager.SetTermVersion(Root.settings.sharedInfo.tosVersion);
        isConfirmPolicy = true;
        (preloader.progress, preloader.text) = (1, "");
        preloader.Object.Active = false;
        isInitTQRoot = true;
    }

    public void OnSigning()
    {
        preloader.Object.Active = false;
        signUpLayer.Active = true;
    }

    /// Said where he looks: the bar lies behind the buttons.
    public void OnSigningError(int errorType, string errorMessage)
    {
        OnSigning();
        unsigned.Active = true;
        txtUnsigned.Value = (errorType == (int)TQSigning.ErrorType.IsFaulted ? "COM76" : "PRELOADING_PROGRESS_UNSIGNED").GetML();
    }

    public void OnSignUpFirebase()
    {
        Root.Log("OnSignUpFirebase()");
        HideSigning();
        Root.Signing();
    }

    public void OnSignUpGuest()
    {
        Root.Log("OnSignUpGuest()");
        HideSigning();
        Root.SignUpGuest();
    }

    public void OnMet(Action goOn)
    {
        if (isConfirmedTermPopup || HasAgreed())
        {
            goOn();
            return;
        }
        waiting = goOn;
        AskConsent();
    }

    void HideSigning() => (preloader.Object.Active, signUpLayer.Active, unsigned.Active) = (true, false, false);

    void OnAgreeWarning()
    {
        warningLayer.Object.Active = false;
        isInitTQRoot = isConfirmPolicy = isConfirmedTermPopup = isSceneMoving = false;
        txtAppVersion.Value = Root.settings.GetDisplayVersion();
        preloader.Object.Active = startableView.Active = false;
        var platform = Root.settings.GetCurrentPlatform();
        signUpAppleId.Object.Active = platform == TQPlatformType.IOS;
        signUpGooglePlayGames.Object.Active = platform == TQPlatformType.AOS;
        var language = MVLocalDataManager.GetLanguageType();
        Root.fontManagerStatic!.Load(language, () =>
        {
            Root.languageManager = Root.languageManagerLocal;
            Root.languageManager!.Load(language, OnLanguage);
        });
    }

    void OnLanguage()
    {
        isConfirmPolicy = HasAgreed();
        mainLayer.Active = true;
        introView.AddTriggerInfo(StartsAt, OnIntroInit);
        introView.AddTriggerInfo(TermsAt, OnIntroComplete);
        introView.Play();
    }

    /// To the terms of the house where he is. Who has no account there is asked again, whatever was agreed to before.
    bool HasAgreed()
    {
        var account = Root.accountManager.authInfo;
        account.LoadFromStorage();
        confirmedTosVersion = account.accountId == "" ? 0 : MVLocalDataManager.GetTermVersion();
        return account.accountId != "" && confirmedTosVersion >= Root.settings.sharedInfo.tosVersion;
    }

    void OnIntroInit()
    {
        if (isConfirmPolicy) StartTQRoot(null);
    }

    void OnIntroComplete()
    {
        if (!isConfirmPolicy) AskConsent();
    }

    void AskConsent()
    {
        PopupManager.Instance.CloseAllPopup();
        PopupManager.Instance.OpenPopup<PopupTerms>().Show(OnTermsConfirm);
    }

    void OnTermsConfirm(bool marketingPush, bool nightPush)
    {
        Root.Log($"OnTermsConfirm() marketingPush= {marketingPush}, nightPush= {nightPush}");
        int news = marketingPush ? 1 : 0;
        isConfirmedTermPopup = true;
        var answers = new RequestVerifyPrivacyParam
        {
            agreeToTermsAndConditions = (int)EntityPrivacy.Status.Agree, pushNightTimeConsent = nightPush ? 1 : 0, marketingConsent = news, pushConsent = news
        };
        if (waiting == null)
        {
            StartTQRoot(answers);
            return;
        }
        Root.accountManager.privacyParams.Set(answers);
        waiting();
    }

    void StartTQRoot(RequestVerifyPrivacyParam? privacyParams)
    {
        preloader.Object.Active = true;
        Root.InitWithSettings(privacyParams, this, this);
    }

    void OnMoveMainScene()
    {
        isSceneMoving = true;
        App.LoadScene(Next);
    }
}
