namespace TQ.Ads;

/// Asks the player first whether he minds, then a network that asks others.
public sealed class TQAdModuleAdMobMediation : TQAdModule
{
    sealed class ResultMobileAdsInit
    {
        public bool isInited;
    }

    /// Written by the network, taken up in the next frame.
    volatile ResultMobileAdsInit? _resultMobileAdsInit;

    TQAdModuleAdMobMediationFormat_Rewarded? _rewarded;
    TQAdModuleAdMobMediationFormat_Interstitial? _interstitial;

    /// Take the settings' place where the server named others.
    public TQSettingsAds.AdUnitId overridedAndroidAdUnitIds { get; } = new();
    public TQSettingsAds.AdUnitId overridedIOSAdUnitIds { get; } = new();

    IAdMediation Network => owner.mediation;
    TQAdModuleAdMobMediationFormat_Rewarded Rewarded => _rewarded ??= new(this);
    TQAdModuleAdMobMediationFormat_Interstitial Interstitial => _interstitial ??= new(this);

    public override void Init(TQAdManager owner, TQConstManager? constManager, Action? onInit)
    {
        base.Init(owner, constManager, onInit);
        Network.UpdateConsent(isUnderAge: false, OnConsentInfoUpdated);
    }

    public override void Update()
    {
        if (_resultMobileAdsInit is { isInited: true })
        {
            _resultMobileAdsInit = null;
            OverrideAdUnitIds();
            OnInited();
        }
        _interstitial?.OnUpdate();
        _rewarded?.OnUpdate();
    }

    public override void SetOpt(bool isOptIn)
    {
        Network.SetConsent("gdpr.consent", isOptIn);
        Network.SetConsent("privacy.consent", isOptIn);
    }

    public override void LoadRewardedAd() => Rewarded.Load();
    public override void LoadAndShowRewardedAd(Action? onComplete, Action? onClosed) => Rewarded.LoadAndShow(onComplete, onClosed);
    public override void LoadInterstitialAd() => Interstitial.Load();
    public override void LoadAndShowInterstitialAd(Action? onClosed) => Interstitial.LoadAndShow(null, onClosed);

    public override void ShowPrivacyOptionsForm(Action? onComplete) => Network.ShowPrivacyOptionsForm(error =>
    {
        if (error != null) Engine.Log.Error($"Error showing privacy options form with error:  {error}");
        TellStatus("ShowPrivacyOptionsForm() - ");
        onComplete?.Invoke();
    });

    public override void ResetConsentInformation() => Network.ResetConsent();

    void OnConsentInfoUpdated(string? consentError)
    {
        if (consentError != null)
        {
            Engine.Log.Error($"TQAdModuleAdMobMediation: OnConsentInfoUpdated(): {consentError}");
            return;
        }
        Network.ShowConsentFormIfRequired(formError =>
        {
            if (formError != null)
            {
                Engine.Log.Error($"- formError.Message: {formError}");
                return;
            }
            TellStatus("- ");
            isAccessableUpdatePrivacy = Network.IsConsentSettled && Network.NeedsPrivacyOptions;
            if (Network.CanRequestAds) InitAdMobMediation();
        });
    }

    void InitAdMobMediation()
    {
        _resultMobileAdsInit = null;
        Network.Initialize(adapters =>
        {
            Log("MobileAds.Initialize.");
            foreach (var (name, isReady) in adapters) Log($"Adapter: {name} {(isReady ? "is initialized" : "not ready")}.");
            _resultMobileAdsInit = new() { isInited = true };
        });
    }

    void OverrideAdUnitIds()
    {
        if (_constManager == null) return;
        foreach (var (ids, platform) in new[] { (overridedAndroidAdUnitIds, "AOS"), (overridedIOSAdUnitIds, "IOS") })
        {
            ids.interstitialAdUnitId = Named($"AD_ADMOB_ADUNITID_{platform}_INTERSTITIAL");
            ids.rewardedAdUnitId = Named($"AD_ADMOB_ADUNITID_{platform}_REWARDED");
        }
    }

    string Named(string key) => _constManager!.GetString(key) is { } id and not "N/A" ? id : "";

    void TellStatus(string before)
    {
        Engine.Log.Info($"{before}ConsentInformation.ConsentStatus: {Network.ConsentStatus}");
        Engine.Log.Info($"{before}ConsentInformation.PrivacyOptionsRequirementStatus: {(Network.NeedsPrivacyOptions ? "Required" : "NotRequired")}");
    }
}

public sealed class TQAdModuleAdMobMediationFormat_Interstitial(TQAdModuleAdMobMediation parent) : TQAdModuleAdFormat
{
    public override TQAdManager owner => parent.owner;
    public override TQSettingsAds adSetting => owner.adSettings;

    public override string GetAdUnitId() =>
        parent.overridedAndroidAdUnitIds.interstitialAdUnitId is { Length: > 0 } named ? named : adSetting.GetAdMobInterstitialAdUnitId();

    public override ITQAdWrapper CreateAd() => new TQInterstitialAd(this);
    public override void IncreaseAdCount() => owner.IncreaseInterstitialAdViewCount();

    public sealed class TQInterstitialAd(TQAdModuleAdFormat caller) : MediatedAd(caller, isRewarded: false);
}

public sealed class TQAdModuleAdMobMediationFormat_Rewarded(TQAdModuleAdMobMediation parent) : TQAdModuleAdFormat
{
    public override TQAdManager owner => parent.owner;
    public override TQSettingsAds adSetting => owner.adSettings;

    public override string GetAdUnitId() =>
        parent.overridedAndroidAdUnitIds.rewardedAdUnitId is { Length: > 0 } named ? named : adSetting.GetAdMobRewardedAdUnitId();

    public override ITQAdWrapper CreateAd() => new TQRewardedAd(this);
    public override void IncreaseAdCount() => owner.IncreaseRewardedAdViewCount();

    public sealed class TQRewardedAd(TQAdModuleAdFormat caller) : MediatedAd(caller, isRewarded: true);
}
