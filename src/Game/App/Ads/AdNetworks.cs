namespace TQ.Ads;

/// An advertisement that a network has loaded.
public interface INetworkAd
{
    bool CanShow { get; }

    /// The second hears of a reward. The third hears once when it is gone, with a reason when it could not be opened.
    void Show(Action<string> log, Action<double, string>? onReward, Action<string?> onClosed);
    void Destroy();
}

/// A network that also asks others for advertisements, and asks the player whether he minds.
public interface IAdMediation
{
    bool CanRequestAds { get; }
    bool IsConsentSettled { get; }
    bool NeedsPrivacyOptions { get; }
    string ConsentStatus { get; }

    /// Each gives the reason of its failure, or none.
    void UpdateConsent(bool isUnderAge, Action<string?> onUpdated);
    void ShowConsentFormIfRequired(Action<string?> onDismissed);
    void ShowPrivacyOptionsForm(Action<string?> onDismissed);
    void ResetConsent();

    /// Tells which of the others are ready. May answer from another thread.
    void Initialize(Action<IReadOnlyDictionary<string, bool>> onReady);
    void SetConsent(string key, bool isOptIn);
    void Load(bool isRewarded, string adUnitId, IReadOnlyDictionary<string, string> extras, Action<INetworkAd?, string?> onLoaded);
}

public interface IDirectAdsInitializationListener
{
    void OnInitializationComplete();
    void OnInitializationFailed(string error, string message);
}

public interface IDirectAdsLoadListener
{
    void OnDirectAdsAdLoaded(string placementId);
    void OnDirectAdsFailedToLoad(string placementId, string error, string message);
}

public enum DirectAdsShowState { SKIPPED, COMPLETED, UNKNOWN }

public interface IDirectAdsShowListener
{
    void OnDirectAdsShowFailure(string placementId, string error, string message);
    void OnDirectAdsShowStart(string placementId);
    void OnDirectAdsShowClick(string placementId);
    void OnDirectAdsShowComplete(string placementId, DirectAdsShowState showCompletionState);
}

/// A network that is asked without anybody between.
public interface IDirectAds
{
    void Initialize(string gameId, bool testMode, IDirectAdsInitializationListener listener);
    void SetMetaData(string category, string key, string value);
    void Load(string placementId, IDirectAdsLoadListener listener);
    void Show(string placementId, IDirectAdsShowListener listener);
}

/// A desktop has no such network: all begins well, and no advertisement ever comes.
public sealed class NoAdNetwork : IAdMediation, IDirectAds
{
    const string Reason = "There is no network for advertisements.";

    bool IAdMediation.CanRequestAds => true;
    bool IAdMediation.IsConsentSettled => false;
    bool IAdMediation.NeedsPrivacyOptions => false;
    string IAdMediation.ConsentStatus => "NotRequired";

    void IAdMediation.UpdateConsent(bool isUnderAge, Action<string?> onUpdated) => onUpdated(null);
    void IAdMediation.ShowConsentFormIfRequired(Action<string?> onDismissed) => onDismissed(null);
    void IAdMediation.ShowPrivacyOptionsForm(Action<string?> onDismissed) => onDismissed(null);
    void IAdMediation.ResetConsent() { }
    void IAdMediation.Initialize(Action<IReadOnlyDictionary<string, bool>> onReady) => onReady(new Dictionary<string, bool>());
    void IAdMediation.SetConsent(string key, bool isOptIn) { }

    void IAdMediation.Load(bool isRewarded, string adUnitId, IReadOnlyDictionary<string, string> extras, Action<INetworkAd?, string?> onLoaded) => onLoaded(null, Reason);

    void IDirectAds.Initialize(string gameId, bool testMode, IDirectAdsInitializationListener listener) => listener.OnInitializationComplete();
    void IDirectAds.SetMetaData(string category, string key, string value) { }
    void IDirectAds.Load(string placementId, IDirectAdsLoadListener listener) => listener.OnDirectAdsFailedToLoad(placementId, "NO_FILL", Reason);
    void IDirectAds.Show(string placementId, IDirectAdsShowListener listener) => listener.OnDirectAdsShowFailure(placementId, "NOT_READY", Reason);
}
