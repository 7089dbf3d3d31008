using Morvale.IO;
using Morvale.UI;
using Morvale.Utils;
using ZP.Game.Common;
using static Morvale.UI.MVToggle;

/// What the player prefers on this device, and what the account agreed to.
public sealed partial class PopupConfigure : PopupItem
{
    public MVToggle toggleBgm, toggleSfx, toggleVibrate, togglePush, togglePushMarketing;

    /// Asked only where the device speaks Korean: there the law wants it.
    public SceneObject containerPushMarketingNight;

    /// Only where there are notices at all.
    public SceneObject containerPush, containerPushMarketing;
    public MVToggle togglePushMarketingNight;

    public Text txtSelectedLang;
    [NotSaved] public TQLanguageType selectedLang;
    public SceneObject btnOptOut, btnOptIn;
    public UIButtonSignUp signUpAppleId, signUpGooglePlayGames;
    public SceneObject privacyOptions, btnResetConsent;
    public Text txtVersion, txtServerName;

    /// Values of EntityPrivacy.Status. The server hears of them when the popup closes.
    int _cachedPushConsent = -1, _cachedPushMarketingConsent = -1, _cachedPushNightTimeConsent = -1;

    bool isClosing;

    static TQRootV2 Root => TQRootV2.Instance;
    static TQAccountPrivacyInfo Privacy => Root.accountManager.privacy;
    static PopupManager Popups => PopupManager.Instance;

    public override void Init()
    {
        txtVersion.Value = Root.settings.GetDisplayVersion();
        txtServerName.Value = Root.player.GetDisplayServerDesc();
    }

    /// The lobby may stay open for hours, and a crash would take the choice back.
    public override void Dispose() => App.Preferences.Save();

    public void Show()
    {
        toggleBgm.State = StateOf(SoundManager.Instance?.MuteBGM != true);
        toggleSfx.State = StateOf(SoundManager.Instance?.MuteSFX != true);
        toggleVibrate.State = StateOf(!TQVibrateManager.Instance.MuteVibrate);
        (_cachedPushConsent, _cachedPushMarketingConsent, _cachedPushNightTimeConsent) =
            ((int)Privacy.pushConsent, (int)Privacy.marketingConsent, (int)Privacy.pushNightTimeConsent);
        bool hasNotices = Root.notificationManager?.service.IsAvailable == true;
        containerPush.Active = containerPushMarketing.Active = hasNotices;
        containerPushMarketingNight.Active = hasNotices && TQLanguageTypeUtil.GetDefaultLang() == TQLanguageType.KO;
        ApplyPushRules();
        selectedLang = Root.langType;
        txtSelectedLang.Value = TQLanguageTypeUtil.GetLanguageName(selectedLang);
        DrawOptButtons();
        DrawSignUps();
        privacyOptions.Active = Root.adManager is { isAccessableUpdatePrivacy: true };
        btnResetConsent.Active = false;
    }

    public void OnToggleBGM(MVToggle toggle, ToggleState state) => SoundManager.Instance?.SetMuteBGM(state == ToggleState.NORMAL);

    public void OnToggleSFX(MVToggle toggle, ToggleState state) => SoundManager.Instance?.SetMuteSFX(state == ToggleState.NORMAL);

    public void OnToggleVibrate(MVToggle toggle, ToggleState state)
    {
        TQVibrateManager.Instance.SetMuteVibrate(state == ToggleState.NORMAL);
        TQVibrateManager.Instance.Vibrate();
    }

    public void OnTogglePush(MVToggle toggle, ToggleState state) => _cachedPushConsent = Agreed(state);

    public void OnTogglePushMarketing(MVToggle toggle, ToggleState state)
    {
        _cachedPushMarketingConsent = Agreed(state);
        if (_cachedPushMarketingConsent == 0 && containerPushMarketingNight.Active && _cachedPushNightTimeConsent == 1)
            DeskNotices.Toast(ToastMessageType.INFO, "COM160".GetML());
        ApplyPushRules();
    }

    public void OnTogglePushNight(MVToggle toggle, ToggleState state)
    {
        _cachedPushNightTimeConsent = Agreed(state);
        if (_cachedPushNightTimeConsent == 1 && containerPushMarketingNight.Active && _cachedPushMarketingConsent == 0)
            DeskNotices.Toast(ToastMessageType.INFO, "COM161".GetML());
        ApplyPushRules();
    }

    public void OnChangeLang() => Popups.OpenPopup<PopupChangeLang>().Show(selectedLang, language =>
    {
        if (language == selectedLang) return;
        selectedLang = language;
        txtSelectedLang.Value = TQLanguageTypeUtil.GetLanguageName(language);
        OnClose();
    });

    public void OnSignOff() => Popups.OpenPopup<PopupSignOff>().Show();
    public void OnRecoveryCode() => Popups.OpenPopup<PopupRecoveryAccount>().Show();
    public void OnCSMail() => Root.SendCSEmail();

    public void OnOpenTerms()
    {
        if (Root.settings.sharedInfo.GetTos(Root.langType) is { } terms) WebPage.Open(Root.settings.AddressOf(terms.termUrl));
    }

    public void OnOptOut() => Popups.OpenConfirm("COM63".GetML(), "COM61".GetML(Root.settings.sharedInfo.companyName) + "\n\n" + "COM62".GetML(), () =>
    {
        Root.adManager?.OptOut();
        Root.appsFlyerManager?.OptOut();
        DrawOptButtons();
    }, static () => { });

    public void OnOptIn()
    {
        Root.adManager?.OptIn();
        Root.appsFlyerManager?.OptIn();
        DrawOptButtons();
    }

    public void OnShowPrivacy() => Root.adManager?.ShowPrivacyOptionsForm(static () => { });
    public void OnResetConsent() => Root.adManager?.ResetConsentInformation();

    /// Once: a second touch while the server thinks would send everything again.
    public override void OnClose()
    {
        if (isClosing) return;
        isClosing = true;
        new MVActionQueue().Add(SendPrivacy).Add(ApplyLanguage).Run(base.OnClose);
    }

    /// It closes whatever the server answers; what was refused shows its old value next time.
    void SendPrivacy(Action next)
    {
        if ((_cachedPushConsent, _cachedPushMarketingConsent, _cachedPushNightTimeConsent)
            == ((int)Privacy.pushConsent, (int)Privacy.marketingConsent, (int)Privacy.pushNightTimeConsent))
        {
            next();
            return;
        }
        Root.serverApiManager.game.UpdatePrivacy((int)Privacy.agreeToTermsAndConditions, (int)Privacy.optInOutConsent,
            _cachedPushConsent, _cachedPushMarketingConsent, _cachedPushNightTimeConsent, reply =>
            {
                Privacy.Set(reply.body.privacy);
                next();
            }, _ => next(), _ => next());
    }

    /// Another language ends the run: everything on the screen was made in the old one.
    void ApplyLanguage(Action next)
    {
        if (selectedLang == Root.langType)
        {
            next();
            return;
        }
        MVLocalDataManager.SetLanguageType(selectedLang);
        App.Preferences.Save();
        Root.langType = selectedLang;
        if (Root.languageManagerLocal?.Has(selectedLang) == true) Root.languageManager = Root.languageManagerLocal; // at once, also where the house is silent
        Root.fontManager!.Load(selectedLang, () => Root.languageManager!.Load(selectedLang, static () =>
            Popups.OpenConfirm("COM52".GetML(), "COM57".GetML() + "\n" + "REQUIRED_RESTART".GetML(), Root.Quit)));
    }

    /// No news at night without news by day. Where nobody asks about the night, it follows the day.
    void ApplyPushRules()
    {
        if (_cachedPushMarketingConsent == 0) _cachedPushNightTimeConsent = 0;
        if (!containerPushMarketingNight.Active) _cachedPushNightTimeConsent = _cachedPushMarketingConsent;
        Set(togglePush, _cachedPushConsent);
        Set(togglePushMarketing, _cachedPushMarketingConsent);
        Set(togglePushMarketingNight, _cachedPushNightTimeConsent);
    }

    void DrawOptButtons() => btnOptIn.Active = !(btnOptOut.Active = Root.adManager?.IsOptIn() == true);

    static void Set(MVToggle toggle, int consent)
    {
        if (toggle.State != StateOf(consent == 1)) toggle.State = StateOf(consent == 1);
    }

    static ToggleState StateOf(bool isOn) => isOn ? ToggleState.SELECTED : ToggleState.NORMAL;

    static int Agreed(ToggleState state) => state == ToggleState.SELECTED ? 1 : 0;
}
