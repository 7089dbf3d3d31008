[Saved]
public sealed class TQSettingsAds
{
    [Saved]
    public class AdUnitId
    {
        public string interstitialAdUnitId = "", rewardedAdUnitId = "";
    }

    [Saved]
    public sealed class DirectAdsInfo : AdUnitId
    {
        public string gameId = "";
    }

    /// Shows an advertisement of the game's own instead of asking a network.
    public bool useDummyView;
    public SceneObject? dummyView;
    /// In seconds. A dummy that loads longer than the fail time has failed.
    public float dummyAdLoadingSec = 3, dummyAdLoadedFailTimeSec = 2, dummyAdDurationSec = 30;
    public AdUnitId adMobInfoAndroid = new(), adMobInfoIos = new();
    public bool directAdsTestMode;
    public DirectAdsInfo directAdsInfoAndroid = new(), directAdsInfoIos = new();

    public string GetAdMobInterstitialAdUnitId() => adMobInfoAndroid.interstitialAdUnitId;
    public string GetAdMobRewardedAdUnitId() => adMobInfoAndroid.rewardedAdUnitId;
    public bool GetDirectAdsTestMode() => directAdsTestMode;
    public string GetDirectAdsGameId() => directAdsInfoAndroid.gameId;
    public string GetDirectAdsInterstitialAdUnitId() => directAdsInfoAndroid.interstitialAdUnitId;
    public string GetDirectAdsRewardedAdUnitId() => directAdsInfoAndroid.rewardedAdUnitId;
}
