/*
 * Runs the start of the shared TQRootV2 with consents taken from fields, and passes itself along
 * as the delegator whose callbacks report progress. The first component writes callbacks and log
 * lines to a TestApiView, loads fonts and language once OnInit comes, and can add buttons for ads
 * and privacy. The second sends the log to the console and lets the callbacks pass. Both listen to
 * the static log event from Started until they are destroyed.
 */
using Morvale.Utils;
using TQ.ServerApis.Responses.Game;

/// The game's start, step by step, on the console.
public sealed class TestTQRootV2 : Component, ITQRootV2InitDelegator
{
    public TestApiView testApiView;

    /// 1 agrees, 0 refuses.
    public int agreeToTermsAndConditions = 1, optInOutConsent = 1, pushConsent = 1, marketingConsent = 1, pushNightTimeConsent = 1;

    public TQLanguageType langType = TQLanguageType.EN;
    public string langId = "COM1";
    public Text txtMessage;

    static TQRootV2 Root => TQRootV2.Instance;

    protected override void Started()
    {
        testApiView.ClearLog(nameof(TestTQRootV2));
        // Subscribed before the start begins, so that lines logged during InitWithSettings are
        // shown too.
        MVLogger.onLog += OnLog;
        Root.InitWithSettings(new()
        {
            agreeToTermsAndConditions = agreeToTermsAndConditions, optInOutConsent = optInOutConsent, pushConsent = pushConsent,
            marketingConsent = marketingConsent, pushNightTimeConsent = pushNightTimeConsent
        }, this, null);
    }

    /// <summary>
    /// The event is static and would otherwise keep this component reachable after its scene is
    /// gone.
    /// </summary>
    protected override void Destroyed() => MVLogger.onLog -= OnLog;

    public void OnInitProgress(float ratio, string message) => testApiView.Log($"OnInitProgress(): {ratio} / {message}");
    public void OnComparedAppVersion() => testApiView.Log("OnComparedAppVersion()");
    public void OnInitAds() => testApiView.Log("OnInitAds()");

    public void OnInit()
    {
        testApiView.Log("OnInit()");
        // The callbacks are nested to keep an order: the font first, then the language, and only
        // then the lookup of langId, which needs the loaded texts.
        Root.fontManagerStatic!.Load(langType, () => Root.languageManager!.Load(langType, () =>
        {
            txtMessage.Value = langId.GetML();
            testApiView.Log("[onComplete]");
        }));
    }

    public void AddAdButtons()
    {
        // Read when the buttons are made, not when they are pressed, so the ad manager must exist
        // by the time this is called.
        var ads = Root.adManager!;
        testApiView.AddButton(new("Opt in", ads.OptIn) { colorHex = "#80B980" });
        testApiView.AddButton(new("Opt out", ads.OptOut) { colorHex = "#80B980" });
        testApiView.AddButton(new("Reward Add", () => ads.LoadAndShowRewardedAd(
            () => testApiView.Log("OnRewardedAd() -> Success()"), () => testApiView.Log("OnRewardedAd() -> Closed()"))) { colorHex = "#FFF57C" });
    }

    public void AddPrivacyButtons()
    {
        Add(1, 1, 0, 0, 0);
        Add(1, 0, 1, 0, 1);
        Add(0, 1, 0, 1, 1);

        // The label shows the five numbers in the order in which UpdatePrivacy takes them; the
        // request goes out on a press, not here.
        void Add(int terms, int opt, int push, int marketing, int night) => testApiView.AddButton(new($"privacy/update : {terms}, {opt}, {push}, {marketing}, {night}",
            () => Root.serverApiManager.game.UpdatePrivacy(terms, opt, push, marketing, night, OnUpdated)));
    }

    /// <summary>
    /// Takes over what the server answered rather than what was sent.
    /// </summary>
    static void OnUpdated(ResponsePrivacy reply) => Root.accountManager.privacy.Set(reply.body.privacy);

    /// Loggers speak on any thread.
    void OnLog(MVLogger.LogType level, string line) => App.Post(() =>
    {
        // Checked inside the posted action, because the component can be destroyed between the
        // posting and the run.
        if (!IsGone) testApiView.Log(level, line);
    });
}

/// The same without a console.
public sealed class TestTQRootV2Starter : Component, ITQRootV2InitDelegator
{
    public int agreeToTermsAndConditions = 1, optInOutConsent = 1, pushConsent = 1, marketingConsent = 1, pushNightTimeConsent = 1;

    protected override void Started()
    {
        MVLogger.onLog += MVLogger.LogToConsole;
        TQRootV2.Instance.InitWithSettings(new()
        {
            agreeToTermsAndConditions = agreeToTermsAndConditions, optInOutConsent = optInOutConsent, pushConsent = pushConsent,
            marketingConsent = marketingConsent, pushNightTimeConsent = pushNightTimeConsent
        }, this, null);
    }

    protected override void Destroyed() => MVLogger.onLog -= MVLogger.LogToConsole;

    /// <summary>
    /// Empty because the interface demands the callbacks and the log already goes to the console.
    /// </summary>
    public void OnInitProgress(float ratio, string message) { }
    public void OnInit() { }
    public void OnComparedAppVersion() { }
    public void OnInitAds() { }
}
