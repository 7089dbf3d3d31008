using Morvale.Net;
using Morvale.Utils;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// What the whole application asks of its root.
public sealed partial class TQRootV2
{
    /// Beyond a request's own time.
    const float CoverSlack = 2, CoverDelay = 1;

    /// Server seconds by the reward's key.
    readonly Dictionary<int, double> rewardedAdViewRecentTimestampSec = [];

    /// The player has left the game alone; an advertisement covers it. It rests as long as either holds.
    bool isAway, isWatching;

    /// Before the next request.
    public bool requireReconnect;

    IReadOnlyDictionary<string, long>? builtTables;

    /// Which tables this game plays by, as one number.
    internal long TableVersions => (gameDataManagerRemote?.bookDataTotalVersion ?? 0)
        + BookVersions.Sum(builtTables ??= EmbeddedBooks.Versions(), gameDataManagerRemote?.HeldBooks ?? []);

    protected override void Paused(bool paused)
    {
        Log($"OnApplicationPause() {paused}");
        isAway = paused;
        if (!isWatching) PauseGame(paused);
    }

    public void Quit()
    {
        Log("TQRootV2.Quit();");
        RegisterNotification();
        App.Quit();
    }

    /// Built in, or from the servers.
    public bool HasTexts(TQLanguageType language) =>
        languageManagerLocal?.Has(language) == true || langPackVersions.Exists(pack => pack.language == language.ToString());

    public bool IsAppReviewMode() => settings.currentServerStage != TQServerStage.PRODUCTION && constManager.GetInt("APP_REVIEW_MODE", 0) == 1;

    /// Tells players who left when their strength is back.
    public void RegisterNotification()
    {
        if (accountManager.privacy.pushConsent != EntityPrivacy.Status.Agree || notificationManager == null || string.IsNullOrEmpty(player.publicId)) return;
        notificationManager.CancelNotification(TQNotificationManager.NotificationType.FULL_ID_CARD);
        var stamina = player.Stamina;
        if (stamina.remainChargeSec <= 0) return;
        long missing = constManager.GetInt("STAMINA_CHARGE_MAX_AMT", 0) - stamina.stamina - 1;
        double seconds = stamina.remainChargeSec + constManager.GetInt("STAMINA_CHARGE_PER_MIN", 0) * missing * 60;
        notificationManager.SendNotification(TQNotificationManager.NotificationType.FULL_ID_CARD, "NOTIMSG_FULL_ID_CARD".GetML(), "NOTIMSG_FULL_ID_CARD_EXP".GetML(), DateTime.UtcNow.AddSeconds(seconds).ToLocalTime());
    }

    public void UnregisterNotification() => notificationManager?.CancelNotification(TQNotificationManager.NotificationType.FULL_ID_CARD);

    public void ShowInterstitialAd(Action? onClose)
    {
        if (adManager?.currentModule == null) return;
        adManager.LoadAndShowInterstitialAd(() =>
        {
            onClose?.Invoke();
            TQAppsFlyer.Create(TQAppsFlyerEventName.af_ad_view).Add(TQAppsFlyerEventParams.af_adrev_ad_type, "inter").Add(TQAppsFlyerEventParams.tq_ad_module, adManager.module);
            adManager.LoadInterstitialAd();
        });
    }

    /// The caller then asks the server for the reward. Views under a key above 0 are remembered.
    public void ShowRewardAd(int key, Action? onRewarded, Action? onCanceled, IEnumerable<KeyValuePair<TQAppsFlyerEventParams, object>>? trackingParams = null)
    {
        if (adManager?.currentModule == null) return;
        adManager.LoadAndShowRewardedAd(() =>
        {
            if (key > 0) rewardedAdViewRecentTimestampSec[key] = MVServerTimeManager.Instance.ServerTimeSec;
            onRewarded?.Invoke();
            Report(0);
        }, () =>
        {
            onCanceled?.Invoke();
            Report(1);
        });

        void Report(int canceled)
        {
            TQAppsFlyer.Create(TQAppsFlyerEventName.af_ad_view, trackingParams).Add(TQAppsFlyerEventParams.af_adrev_ad_type, "reward")
                .Add(TQAppsFlyerEventParams.tq_ad_module, adManager.module).Add(TQAppsFlyerEventParams.tq_is_canceled, canceled);
            adManager.LoadRewardedAd();
        }
    }

    /// 0: none.
    public double GetRewardedAdViewRecentTimestampSec(int key) => key <= 0 ? 0 : rewardedAdViewRecentTimestampSec.GetValueOrDefault(key);

    public void ShowNotAvailableAdsAlert() => Popups.OpenConfirm("COM31".GetML(), "NOT_AVAILABLE_ADS".GetErrorML());

    public void OnShowedAd()
    {
        Log("OnShowedAd()");
        isWatching = true;
        PauseGame(true);
    }

    public void OnClosedAd()
    {
        Log("OnClosedAd()");
        isWatching = false;
        if (!isAway) PauseGame(false);
    }

    public void RateAndReview() => inAppReviewManager?.RateAndReview(this);

    /// Opens the player's mail program.
    public void SendCSEmail()
    {
        string body = $"Please Enter your message here\n\n\n\n________\n\nPlease Do Not Modify This\n\nPublic Id: {player.publicId}\nNickname: {player.nickname}\n" +
            $"Ver: {settings.GetDisplayVersion()}\nPlatform: {settings.GetCurrentPlatform()}\nStore: {MVPlatformUtil.GetMarketName()}\n" +
            $"Language: {System.Globalization.CultureInfo.CurrentUICulture.EnglishName}\nOS: {Environment.OSVersion}\nModel: {Environment.MachineName}\n" +
            $"TimeZone: {TimeZoneInfo.Local.DisplayName}\n________";
        string subject = $"[{settings.sharedInfo.productName}] Please enter a title.";
        WebPage.Open($"mailto:{settings.sharedInfo.GetCSEmail(langType)}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}");
    }

    /// When a new day begins. OnFail: before the player reads what went wrong.
    public void Reconnect(Action? onComplete, Action? onFail = null) =>
        serverApiManager.game.LoginGuest(accountManager.authInfo.accountId, langType, true, res =>
        {
            TakeLogin(res);
            Log("OnReconnect()");
            onComplete?.Invoke();
            player.Wallet.GetInfo(null, true);
        }, header =>
        {
            OnGameFailApi(header);
            onFail?.Invoke();
        }, error =>
        {
            OnErrorApi(error);
            onFail?.Invoke();
        });

    public bool IsActivableDebugTools() => !settings.isReal && settings.debugTools != null && TQDebugTools.Instance == null;

    public void ActiveDebugTools()
    {
        if (settings.debugTools == null) Log(MVLogger.LogType.Warning, "The settings have no template for the debug tools.");
        else if (IsActivableDebugTools()) settings.debugTools.Clone();
    }

    void OnRequestStart()
    {
        TQLoadingLayer.Instance.Show(TQLoadingLayer.ClipType.NETWORKING, CoverDelay, settings.httpTimout + CoverSlack);
        if (!requireReconnect) return;
        requireReconnect = false;
        Reconnect(null);
    }

    void OnRequestDone() => TQLoadingLayer.Instance.Hide(TQLoadingLayer.ClipType.NETWORKING, false);

    void PauseGame(bool pause)
    {
        var (clock, sounds) = (MVServerTimeManager.Instance, SoundManager.Instance);
        if (pause)
        {
            RegisterNotification();
            sounds?.Pause();
            clock.Pause();
        }
        else
        {
            clock.Resume();
            sounds?.Resume();
            UnregisterNotification();
        }
    }
}
