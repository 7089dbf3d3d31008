namespace TQ.Ads;

/// One way to get advertisements.
public abstract class TQAdModule
{
    protected TQConstManager? _constManager;
    protected Action? _onInit;

    public TQAdManager owner { get; private set; } = null!;

    /// The player can change what he agreed to.
    public bool isAccessableUpdatePrivacy { get; protected set; }

    public virtual void Init(TQAdManager owner, TQConstManager? constManager, Action? onInit) => (this.owner, _constManager, _onInit) = (owner, constManager, onInit);

    public abstract void Update();
    public abstract void SetOpt(bool isOptIn);
    public abstract void LoadRewardedAd();

    /// The first for a reward that was earned, else the second.
    public abstract void LoadAndShowRewardedAd(Action? onComplete, Action? onClosed);
    public abstract void LoadInterstitialAd();
    public abstract void LoadAndShowInterstitialAd(Action? onClosed);
    public abstract void ShowPrivacyOptionsForm(Action? onComplete);
    public abstract void ResetConsentInformation();

    protected void Log(string message) => owner.Log(message);

    protected void OnInited()
    {
        var onInit = _onInit;
        _onInit = null;
        onInit?.Invoke();
    }
}

/// Has none to show.
public sealed class TQAdModuleDisabled : TQAdModule
{
    public override void Init(TQAdManager owner, TQConstManager? constManager, Action? onInit)
    {
        base.Init(owner, constManager, onInit);
        OnInited();
    }

    public override void Update() { }
    public override void SetOpt(bool isOptIn) { }
    public override void ShowPrivacyOptionsForm(Action? onComplete) { }
    public override void ResetConsentInformation() { }

    public override void LoadRewardedAd() => Refuse("LoadRewardedAd()");
    public override void LoadInterstitialAd() => Refuse("LoadInterstitialAd()");

    public override void LoadAndShowRewardedAd(Action? onComplete, Action? onClosed)
    {
        Refuse("LoadAndShowRewardedAd()");
        onClosed?.Invoke();
    }

    public override void LoadAndShowInterstitialAd(Action? onClosed)
    {
        Refuse("LoadAndShowInterstitialAd()");
        onClosed?.Invoke();
    }

    void Refuse(string what)
    {
        Log($"{what} - isDisabled!");
        owner.OnNotAvailableAds();
    }
}
