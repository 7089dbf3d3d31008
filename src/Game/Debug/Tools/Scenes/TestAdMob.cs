/*
 * Tries the advertisement manager from a console of buttons. Started hooks the manager's messages
 * to the console and then initialises it with the settings of TQRootV2. The buttons for consent
 * and for showing advertisements are added only in OnInit, when the manager calls back, so they
 * can't be pressed earlier.
 */
using TQ.Ads;

/// Advertisements, without the rest of the game.
public sealed class TestAdMob : Component
{
    public TestApiView testApiView;
    public TQAdManager adManager;
    public TQAdManager.ModuleType moduleType = TQAdManager.ModuleType.ADMOB;

    protected override void Started()
    {
        var settings = TQRootV2.Instance.settings;
        testApiView.ClearLog(nameof(TestAdMob));
        testApiView.Log($"Initialization... With <color=#ff0000>{nameof(TQSettingsAds)}</color>");
        // Both handlers are attached before Init, so that what the manager reports while it
        // initialises reaches the console too.
        adManager.onNotAvailableAds += () => testApiView.Log("onNotAvailableAds!!!");
        adManager.onLog += testApiView.Log;
        adManager.Init(settings.ads, moduleType, null, _ => OnInit());
    }

    /// <summary>
    /// Each call adds the whole set of buttons again, so it relies on the manager calling back
    /// once.
    /// </summary>
    void OnInit()
    {
        testApiView.Log("OnInit()");
        testApiView.AddButton(new("Opt in", adManager.OptIn) { color = new(0, 1, 0) });
        testApiView.AddButton(new("Opt out", adManager.OptOut) { colorHex = "#80B980" });
        testApiView.AddButton(new("Interstitial Ad", () => adManager.LoadAndShowInterstitialAd(() => testApiView.Log("OnInterstitialAd() -> Closed()"))) { colorHex = "#EEF50C" });
        testApiView.AddButton(new("Rewarded Ad", () => adManager.LoadAndShowRewardedAd(
            () => testApiView.Log("OnRewardedAd() -> Success()"), () => testApiView.Log("OnRewardedAd() -> Closed()"))) { colorHex = "#FFF57C" });
        testApiView.AddButton(new("Clear Log", () => testApiView.ClearLog(nameof(TestAdMob))) { colorHex = "#FF7D73" });
    }
}
