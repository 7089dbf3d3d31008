using Morvale.IO;
using Morvale.Net;
using Morvale.Utils;
using TQ.ServerApis.Responses.Central;
using TQ.ServerApis.Responses.Game;

/// The game's start: a chain in which each step begins when the one before it is done. Where a server refuses, it ends there.
public sealed partial class TQRootV2
{
    const int Texts = 5;
    const float Step = 0.1f, AllBooks = 0.5f, BeforeServers = 4 * Step;

    bool _isInit;
    ITQRootV2InitDelegator? _initDelegator;
    ITQRootV2SigningDelegator? _signingDelegator;
    float _currentRatio;
    int _floorCounter;

    /// What the player should know of his own servers before he enters: the key of a text, and what it is about, in the language that he has then.
    public static (string Key, Func<string> What)? houseNews { get => news.Value; set => news.Value = value; }

    /// It may come before there is a root.
    static readonly PerApp<(string Key, Func<string> What)?> news = new(static () => null);

    /// Of his own records: when the copy was made that took their place, if there was one, and where they are now.
    public static void HearOfDamage(DateTime? copyTime, string aside) =>
        houseNews = copyTime is { } time ? ("HOUSE_RESTORED", () => MVDateUtil.DateToString(new DateTimeOffset(time).ToUnixTimeSeconds(), useUTC: false)) : ("HOUSE_LOST", () => aside);

    public bool IsInit => _isInit;

    /// With the answers that a new player gave.
    public void InitWithSettings(RequestVerifyPrivacyParam? privacyParams, ITQRootV2InitDelegator? initDelegator, ITQRootV2SigningDelegator? signingDelegator)
    {
        accountManager.privacyParams.Set(privacyParams);
        Init(initDelegator, signingDelegator);
    }

    public void Init(ITQRootV2InitDelegator? initDelegator, ITQRootV2SigningDelegator? signingDelegator)
    {
        (_initDelegator, _signingDelegator) = (initDelegator, signingDelegator);
        if (_isInit)
        {
            Log(MVLogger.LogType.Warning, "TQRootV2 는 이미 초기화 되어 있습니다.");
            OnComplete();
            return;
        }
        if (settings == null) throw new Exception("TQRootV2 초기화 실패. settings 가 null 입니다.");
        _logger = new(nameof(TQRootV2), settings.logTypes, settings.logOutputTypes);
        devConfigure.Init(settings);
        if (_useAutoOnDebugMode) ActiveDebugTools();
        backKeyHandler?.Init();
        notificationManager!.Init(OnInitedNotification);
    }

    /// As if somebody had signed in: for screens that open without servers.
    internal void StartOffline()
    {
        serverApiManager ??= new(settings.logTypes, settings.logOutputTypes);
        _isInit = true;
    }

    void OnInitedNotification()
    {
        adManager!.onNotAvailableAds += ShowNotAvailableAdsAlert;
        adManager.onShowedAd += OnShowedAd;
        adManager.onCloseAd += OnClosedAd;
        adManager.onLog += Log;
        signingManager!.onLog += Log;
        appsFlyerManager!.Init(settings);
        if (adManager.GetOptFlag() == TQ.Ads.TQAdManager.OptFlag.DENIED) appsFlyerManager.OptOut(); // in an earlier run
        MVServerTimeManager.Instance.onLog = Log;
        _currentRatio = 0;
        langType = MVLocalDataManager.GetLanguageType();
        MVLocalDataManager.SetLanguageType(langType);
        languageManager = languageManagerLocal;
        forbiddenWordsManager = forbiddenWordsManagerLocal;
        fontManagerStatic!.Load(langType, OnInitPhase1);
    }

    void OnInitPhase1()
    {
        DispatchProgress(Step);
        languageManager!.Load(langType, OnInitPhase2);
    }

    void OnInitPhase2()
    {
        DispatchProgress(Step);
        forbiddenWordsManager!.Load(OnInitPhase3);
    }

    void OnInitPhase3()
    {
        DispatchProgress(Step);
        gameDataManagerLocal!.LoadData(OnInitPhase4);
    }

    void OnInitPhase4()
    {
        DispatchProgress(Step);
        serverApiManager = new(settings.logTypes, settings.logOutputTypes);
        var (central, game) = (serverApiManager.central, serverApiManager.game);
        central.onRequest += OnRequestStart;
        central.onRequestDone += OnRequestDone;
        central.onServerFail += OnCentralServerFail;
        central.onServerError += OnCentralServerError;
        game.onRequest += OnRequestStart;
        game.onRequestDone += OnRequestDone;
        game.onServerFail += OnGameServerFail;
        game.onServerError += OnGameServerError;
        TellNews(AskServers);
    }

    /// From here the start begins again when a server did not answer, as often as the player wants to try.
    void AskServers()
    {
        _currentRatio = BeforeServers;
        serverApiManager.central.GetAppVersion(settings, OnGetAppVersionSuccess, OnGetAppVersionFail, OnGetAppVersionError);
    }

    /// Without servers there is no way on.
    void TellNews(Action goOn)
    {
        if (houseNews is not var (key, what)) goOn();
        else Popups.OpenConfirm("COM31".GetML(), key.GetML(what()), settings.centralUrl == "" ? Quit : goOn);
        houseNews = null;
    }

    void OnGetAppVersionSuccess(TQVersionUtil.CompareResult result)
    {
        DispatchProgress(Step, "PRELOADING_PROGRESS_CHECK_VERSION".GetML());
        _initDelegator?.OnComparedAppVersion();
        AppVersionCompare(result, () =>
        {
            if (_signingDelegator != null) _signingDelegator.OnMet(OnGetAppVersionSuccessProcess);
            else OnGetAppVersionSuccessProcess();
        });
    }

    void OnGetAppVersionFail(ResponseCentralHeader header) => Log($"OnGetAppVersionFail() -> {header.result}");

    void OnGetAppVersionError(TQHttpError error) => Log($"OnGetAppVersionError() -> {error.message}");

    void AppVersionCompare(TQVersionUtil.CompareResult result, Action onConfirm)
    {
        var popups = ZP.Game.Common.PopupManager.Instance;
        switch (result)
        {
            case TQVersionUtil.CompareResult.HARD_UPDATE:
                popups.OpenConfirm("COM_TITLE".GetML(), "APPVERISON_HARD_UPDATE".GetML(), OpenStore);
                break;
            case TQVersionUtil.CompareResult.SOFT_UPDATE_WITH_NOTI:
                popups.OpenConfirm("COM_TITLE".GetML(), "APPVERISON_SOFT_UPDATE_WITH_NOTI".GetML(), () =>
                {
                    OpenStore();
                    onConfirm();
                }, onConfirm);
                break;
            case TQVersionUtil.CompareResult.NOT_AVAILABLE:
                popups.OpenConfirm("COM_TITLE".GetML(), "APPVERISON_NOT_AVAILABLE".GetML(), Quit);
                break;
            default:
                onConfirm();
                break;
        }
    }

    void OpenStore() => WebPage.Open(settings.sharedInfo.playStoreURL);

    void OnGetAppVersionSuccessProcess()
    {
        accountManager.authInfo.LoadFromStorage();
        if (accountManager.authInfo.accountId == "") OfferSigning();
        else serverApiManager.central.VerifyGuest(accountManager.authInfo.accountId, accountManager.privacyParams, OnVerifyGuestSuccess, OnVerifyFail, OnErrorApi);
    }

    /// What the house says may not fit this game. Then the player is told: nobody waits before a bar that stands still.
    void Take<T>(T res, Action<T> how)
    {
        try { how(res); }
        catch (Exception error)
        {
            Engine.Log.Error("The start could not take what the servers sent", error);
            Popups.OpenApiFail("OTHER_VERSION", Quit);
        }
    }

    void OnVerifyGuestSuccess(ResponseVerifyAccount res)
    {
        DispatchProgress(Step, "PRELOADING_PROGRESS_VERIFIED".GetML());
        Take(res, reply => OnVerifyProcess(TQAccountAuthInfo.AuthType.Guest, reply));
    }

    void OnVerifyFirebaseSuccess(ResponseVerifyAccount res)
    {
        DispatchProgress(Step, "PRELOADING_PROGRESS_VERIFIED".GetML());
        var authType = settings.GetCurrentPlatform() switch
        {
            TQPlatformType.AOS => TQAccountAuthInfo.AuthType.FirebaseGooglePlayGames,
            TQPlatformType.IOS => TQAccountAuthInfo.AuthType.FirebaseAppleId,
            _ => TQAccountAuthInfo.AuthType.Guest
        };
        Take(res, reply => OnVerifyProcess(authType, reply));
    }

    void OnVerifyProcess(TQAccountAuthInfo.AuthType authType, ResponseVerifyAccount res)
    {
        TQAppsFlyer.Create(TQAppsFlyerEventName.af_login);
        cloudFrontAccessInfo = res.cloudFrontAccessInfo;
        bookDataVersions = res.bookDataVersions ?? [];
        langPackVersions = res.langPackVersions ?? [];
        assetBundleContentVersions = res.assetBundleContentVersions ?? [];
        forbiddenWordsVersion = res.forbiddenWordsVersion;
        var account = accountManager.authInfo;
        account.authType = authType;
        account.accountId = res.accountId;
        account.linkInfo = res.accountLink;
        bool isLost = !account.SaveToStorage() && authType == TQAccountAuthInfo.AuthType.Guest; // others sign in by name again
        accountManager.privacy.Set(res.privacy);
        constManager.Setup(res.gameConstants);
        serverApiManager.game.Connect(res.gameServerUrl, settings.httpTimout);
        appsFlyerManager!.SetIgnoreEvents(constManager.GetString("TRACKING_IGNORE_EVENTS").Split('|'));
        adManager!.Init(settings.ads, (TQ.Ads.TQAdManager.ModuleType)constManager.GetInt("AD_MODULE_TYPE", 0), constManager, _ =>
        {
            Log("TQAdManager.Init() Complete!!! at TQRootV2");
            _initDelegator?.OnInitAds();
        });
        gameDataManagerRemote!.Initialization(settings, cloudFrontAccessInfo, bookDataVersions);
        if (isLost) Popups.OpenConfirm("COM31".GetML(), "ACCOUNT_UNSAVED".GetML(), LoadTables);
        else LoadTables();

        void LoadTables() => gameDataManagerRemote.Load(OnRemoteDataBookProgress, OnRemoteDataComplete);
    }

    void OnRemoteDataBookProgress(string id, int currentIndex, int totalCount)
    {
        DispatchProgress(AllBooks / totalCount);
        Log($"[<color=#ff6600>RemoteDataBookProgress</color>] {id} ({currentIndex + 1}/{totalCount})");
    }

    /// Whoever lost the house on the way tries again, and whose game cannot read its tables is told so: he would see other prices than he pays.
    void OnRemoteDataComplete()
    {
        Log("OnRemoteDataComplete()");
        if (!gameDataManagerRemote!.isInit)
        {
            Popups.OpenConfirm("COM31".GetML(), "NETWORK_ISSUE".GetErrorML(), AskServers);
            return;
        }
        if (gameDataManagerRemote.IsOutdated)
        {
            Popups.OpenApiFail("OTHER_VERSION", Quit);
            return;
        }
        forbiddenWordsManagerRemote!.Initialization(settings, cloudFrontAccessInfo!, forbiddenWordsVersion!);
        forbiddenWordsManager = forbiddenWordsManagerRemote;
        forbiddenWordsManager.Load(OnForbiddenWordsRemote);
    }

    /// Without a list from far away the built-in one stays in force.
    void OnForbiddenWordsRemote()
    {
        if (!forbiddenWordsManagerRemote!.HasContent) forbiddenWordsManager = forbiddenWordsManagerLocal;
        fontManagerStatic!.Load(langType, OnRemoteFontComplete);
    }

    void OnRemoteFontComplete()
    {
        languageManagerRemote!.Local = languageManagerLocal;
        languageManagerRemote.Initialization(settings, cloudFrontAccessInfo!, langPackVersions);
        if (devConfigure.useLanguageLocal)
        {
            OnRemoteLanguageComplete();
            return;
        }
        languageManagerRemote.Load(langType, OnRemoteLanguageComplete); // until its texts are there, the game's own are seen
    }

    void OnRemoteLanguageComplete()
    {
        Log("OnRemoteLanguageComplete()");
        if (!devConfigure.useLanguageLocal && languageManagerRemote!.HasContent) languageManager = languageManagerRemote;
        var (account, game) = (accountManager.authInfo, serverApiManager.game);
        switch (account.authType)
        {
            case TQAccountAuthInfo.AuthType.Guest:
                game.LoginGuest(account.accountId, langType, false, OnLoginSuccess, OnGameFailApi, OnErrorApi);
                break;
            case TQAccountAuthInfo.AuthType.FirebaseGooglePlayGames or TQAccountAuthInfo.AuthType.FirebaseAppleId:
                game.LoginFirebase(account.firebaseToken, langType, false, OnLoginSuccess, OnGameFailApi, OnErrorApi);
                break;
        }
    }

    void OnLoginSuccess(ResponseLogin res) => Take(res, Begin);

    void Begin(ResponseLogin res)
    {
        TakeLogin(res);
        purchaseManager!.Init(this);
        if (!player.PassInfos.hasSkipAdPass)
        {
            adManager!.LoadInterstitialAd();
            adManager.LoadRewardedAd();
        }
        OnComplete();
        player.Wallet.GetInfo(null, true);
    }

    void TakeLogin(ResponseLogin res)
    {
        player.Setup(res);
        TQPlayerLocalSavedDataSet.GetInstance().Apply(player);
    }

    void OnComplete()
    {
        _isInit = true;
        var listener = _initDelegator;
        _initDelegator = null;
        listener?.OnInit();
    }

    /// Without a message it takes one of those that always fit. Chance here has nothing to do with any battle.
    void DispatchProgress(float ratioOffset, string? message = null)
    {
        _currentRatio = Math.Clamp(_currentRatio + ratioOffset, 0, 1);
        if (string.IsNullOrEmpty(message)) message = $"PRELOADING_PROGRESS_{Random.Shared.Next(Texts)}".GetML($"{++_floorCounter}");
        _initDelegator?.OnInitProgress(_currentRatio, message);
    }
}
