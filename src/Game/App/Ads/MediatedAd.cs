namespace TQ.Ads;

/// What the mediating network loads and shows. A reward counts once the advertisement is closed too.
public abstract class MediatedAd : ITQAdWrapper
{
    static readonly Dictionary<string, string> anything = [], impersonal = new() { ["npa"] = "1" };

    readonly TQAdModuleAdFormat _caller;
    readonly string kind;
    readonly bool isRewarded;
    volatile INetworkAd? ad;
    volatile bool _isLoadedFail;

    public bool IsLoaded => ad is { CanShow: true };
    public bool IsLoadedFail => _isLoadedFail;

    protected MediatedAd(TQAdModuleAdFormat caller, bool isRewarded)
    {
        (_caller, this.isRewarded, kind) = (caller, isRewarded, isRewarded ? "Rewarded" : "Interstitial");
        var extras = caller.owner.IsOptIn() ? anything : impersonal;
        caller.Log($"Create{kind}Ad() :: npa = {extras.GetValueOrDefault("npa", "none")}");
        caller.owner.mediation.Load(isRewarded, caller.GetAdUnitId(), extras, OnLoaded);
    }

    public void Play() => ad!.Show(what => _caller.Log($"{kind} ad {what}"), isRewarded ? OnReward : null, OnClosed);

    public void Destroy() => ad?.Destroy();

    void OnLoaded(INetworkAd? loaded, string? error)
    {
        if (loaded != null && error == null)
        {
            _caller.Log($"{kind} ad loaded.");
            ad = loaded;
            return;
        }
        _caller.LogError($"{(isRewarded ? "Rewarded" : "interstitial")} ad failed to load an ad with error : {error}");
        _isLoadedFail = true;
    }

    void OnReward(double amount, string type)
    {
        _caller.Log($"HandleRewardedAdRewarded event received for {amount} {type}");
        _caller.triggeredSuccess.Trigger();
    }

    void OnClosed(string? error)
    {
        if (error == null) _caller.Log($"{kind} ad full screen content closed.");
        else _caller.LogError($"{kind} ad failed to open full screen content with error : {error}");
        _caller.triggeredClosed.Trigger();
    }
}
