namespace TQ.Ads;

/// Asks one network, without anybody between.
public sealed class TQAdModuleDirectAds : TQAdModule, IDirectAdsInitializationListener
{
    TQAdModuleDirectAdsFormat_Interstitial? _interstitial;
    TQAdModuleDirectAdsFormat_Rewarded? _rewarded;

    public bool isInited { get; private set; }

    TQAdModuleDirectAdsFormat_Interstitial Interstitial => _interstitial ??= new(this);
    TQAdModuleDirectAdsFormat_Rewarded Rewarded => _rewarded ??= new(this);

    public override void Init(TQAdManager owner, TQConstManager? constManager, Action? onInit)
    {
        base.Init(owner, constManager, onInit);
        var settings = owner.adSettings;
        Log($"InitDirectAds() gameId: {settings.GetDirectAdsGameId()}, testMode: {settings.GetDirectAdsTestMode()}");
        owner.directAds.Initialize(settings.GetDirectAdsGameId(), settings.GetDirectAdsTestMode(), this);
    }

    public override void Update()
    {
        _interstitial?.OnUpdate();
        _rewarded?.OnUpdate();
    }

    public override void SetOpt(bool isOptIn)
    {
        string value = isOptIn ? "true" : "false";
        owner.directAds.SetMetaData("gdpr", "consent", value);
        owner.directAds.SetMetaData("privacy", "consent", value);
    }

    public override void LoadRewardedAd()
    {
        Log("LoadRewardedAd()");
        Rewarded.Load();
    }

    public override void LoadAndShowRewardedAd(Action? onComplete, Action? onClosed)
    {
        Log("LoadAndShowRewardedAd()");
        Rewarded.LoadAndShow(onComplete, onClosed);
    }

    public override void LoadInterstitialAd()
    {
        Log("LoadInterstitialAd()");
        Interstitial.Load();
    }

    public override void LoadAndShowInterstitialAd(Action? onClosed)
    {
        Log("LoadAndShowInterstitialAd()");
        Interstitial.LoadAndShow(null, onClosed);
    }

    public override void ShowPrivacyOptionsForm(Action? onComplete) { }
    public override void ResetConsentInformation() { }

    public void NotAvailableAds() => owner.OnNotAvailableAds();

    public void OnInitializationComplete()
    {
        Log("OnInitializationComplete()");
        isInited = true;
        OnInited();
    }

    public void OnInitializationFailed(string error, string message)
    {
        Log($"OnInitializationFailed() - error: {error}, message: {message}");
        isInited = false;
    }
}

public sealed class TQAdModuleDirectAdsFormat_Interstitial(TQAdModuleDirectAds parent) : TQAdModuleAdFormat
{
    public override TQAdManager owner => parent.owner;
    public override TQSettingsAds adSetting => owner.adSettings;
    public override string GetAdUnitId() => adSetting.GetDirectAdsInterstitialAdUnitId();
    public override ITQAdWrapper CreateAd() => new TQAdModuleDirectAdsObject(this);
    public override void IncreaseAdCount() => owner.IncreaseInterstitialAdViewCount();
}

public sealed class TQAdModuleDirectAdsFormat_Rewarded(TQAdModuleDirectAds parent) : TQAdModuleAdFormat
{
    public override TQAdManager owner => parent.owner;
    public override TQSettingsAds adSetting => owner.adSettings;
    public override string GetAdUnitId() => adSetting.GetDirectAdsRewardedAdUnitId();
    public override ITQAdWrapper CreateAd() => new TQAdModuleDirectAdsObject(this);
    public override void IncreaseAdCount() => owner.IncreaseRewardedAdViewCount();
}

/// Hears how one advertisement fares.
public sealed class TQAdModuleDirectAdsObject : ITQAdWrapper, IDirectAdsLoadListener, IDirectAdsShowListener
{
    readonly IDirectAds network;
    TQAdModuleAdFormat? _caller;
    volatile bool _isLoadedFail, _isLoaded;

    public bool IsLoaded => _isLoaded;
    public bool IsLoadedFail => _isLoadedFail;

    public TQAdModuleDirectAdsObject(TQAdModuleAdFormat caller)
    {
        (_caller, network) = (caller, caller.owner.directAds);
        network.Load(caller.GetAdUnitId(), this);
    }

    public void Play() => network.Show(_caller!.GetAdUnitId(), this);

    public void Destroy() => (_caller, _isLoadedFail, _isLoaded) = (null, false, false);

    public void OnDirectAdsAdLoaded(string placementId)
    {
        Log($"OnDirectAdsAdLoaded(): placementId: {placementId}");
        _isLoaded = true;
    }

    public void OnDirectAdsFailedToLoad(string placementId, string error, string message)
    {
        Log($"OnDirectAdsFailedToLoad(): placementId: {placementId}, error: {error}, message: {message}");
        _isLoadedFail = true;
    }

    public void OnDirectAdsShowFailure(string placementId, string error, string message)
    {
        Log($"OnDirectAdsShowFailure(): placementId: {placementId}, error: {error}, message: {message}");
        _caller?.triggeredClosed.Trigger();
    }

    public void OnDirectAdsShowStart(string placementId) => Log($"OnDirectAdsShowStart(): placementId: {placementId}");

    public void OnDirectAdsShowClick(string placementId) => Log($"OnDirectAdsShowClick(): placementId: {placementId}");

    /// Who skips it gets nothing.
    public void OnDirectAdsShowComplete(string placementId, DirectAdsShowState showCompletionState)
    {
        Log($"OnDirectAdsShowComplete(): placementId: {placementId}, showCompletionState: {showCompletionState}");
        if (showCompletionState == DirectAdsShowState.COMPLETED) _caller?.triggeredSuccess.Trigger();
        _caller?.triggeredClosed.Trigger();
    }

    void Log(string message) => _caller?.Log(message);
}
