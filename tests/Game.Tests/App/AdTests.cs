using TQ.Ads;

namespace Game.Tests;

public sealed class AdTests : IDisposable
{
    readonly List<string> heard = [];
    readonly App app = new() { Logged = static (_, _) => { } };
    readonly TQAdManager ads;
    readonly TQSettingsAds settings = new() { useDummyView = true, dummyAdLoadingSec = 1, dummyAdLoadedFailTimeSec = 5, dummyAdDurationSec = 3 };

    public AdTests()
    {
        ads = new SceneObject("ads").Add<TQAdManager>();
        settings.dummyView = new SceneObject("view") { Active = false };
        settings.dummyView.Add<TQAdDummyView>(view => (view.txtLabel, view.txtButtonLabel) = (new SceneObject("a").Add<Text>(), new SceneObject("b").Add<Text>()));
        ads.onShowedAd += () => heard.Add("pause");
        ads.onCloseAd += () => heard.Add("resume");
        ads.onNotAvailableAds += () => heard.Add("none");
    }

    public void Dispose() => app.Dispose();

    /// A second wish while the first is being fulfilled is none.
    [Fact]
    public void WhoWatchesToTheEndIsRewardedOnce()
    {
        Begin(TQAdManager.ModuleType.DIRECT_ADS);
        Show("first");
        Pass(0.5);
        Show("second");
        Pass(1);
        var view = View();
        view.OnConfirm(); // too early
        Pass(3);
        Assert.Equal("COM35", view.txtButtonLabel.Value);
        view.OnConfirm();
        Pass(0.1);
        Assert.Equal(["pause", "resume", "first rewarded"], heard);
        Assert.Equal(1, ads.rewardedAdViewCount);

        heard.Clear();
        Show("third");
        Pass(1.5);
        View().OnClose();
        Pass(0.1);
        Assert.Equal(["pause", "resume", "third closed"], heard);
    }

    /// It pays nothing, and whoever shows it waits for its end.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void BetweenNightsTheGameGoesOnHoweverAnAdvertisementEnds(bool isWatched)
    {
        Begin(TQAdManager.ModuleType.DIRECT_ADS);
        ads.LoadAndShowInterstitialAd(() => heard.Add("goes on"));
        Pass(4.5);
        if (isWatched) View().OnConfirm(); else View().OnClose();
        Pass(0.1);
        Assert.Equal(["pause", "resume", "goes on"], heard);
    }

    [Theory]
    [InlineData(TQAdManager.ModuleType.DISABLED, true)]
    [InlineData((TQAdManager.ModuleType)7, true)]
    [InlineData(TQAdManager.ModuleType.ADMOB, false)] // no network here ever has one
    [InlineData(TQAdManager.ModuleType.DIRECT_ADS, false)]
    [InlineData(TQAdManager.ModuleType.DIRECT_ADS, true)] // loads longer than it may
    public void WithoutAnAdvertisementThePlayerHearsSoAndGoesOn(TQAdManager.ModuleType module, bool isDummy)
    {
        (settings.useDummyView, settings.dummyAdLoadedFailTimeSec) = (isDummy, 0.5f);
        Begin(module);
        Show("it");
        Pass(2);
        Assert.Equal(["none", "it closed"], heard.Where(one => one != "resume"));
        Assert.Equal(0, ads.rewardedAdViewCount);
    }

    /// A network that has none right now may have one later.
    [Fact]
    public void WhatWasRefusedAtOnceIsAskedForAgain()
    {
        settings.useDummyView = false;
        var log = new List<string>();
        ads.onLog += log.Add;
        Begin(TQAdManager.ModuleType.DIRECT_ADS);
        for (int i = 0; i < 2; i++)
        {
            ads.LoadRewardedAd();
            Pass(0.1);
        }
        Assert.Equal(2, log.Count(static line => line.Contains("CreateAd")));
    }

    [Fact]
    public void ConsentIsKeptAndTold()
    {
        Begin(TQAdManager.ModuleType.DIRECT_ADS);
        Assert.True(ads.IsOptIn());
        ads.OptOut();
        var next = new SceneObject("ads").Add<TQAdManager>();
        Assert.Equal(TQAdManager.OptFlag.DENIED, next.GetOptFlag());
    }

    void Begin(TQAdManager.ModuleType module)
    {
        bool ready = false;
        ads.Init(settings, module, null, _ => ready = true);
        Pass(0.05);
        Assert.True(ready);
    }

    void Show(string name) => ads.LoadAndShowRewardedAd(() => heard.Add($"{name} rewarded"), () => heard.Add($"{name} closed"));

    TQAdDummyView View() => app.All<TQAdDummyView>().Single(view => view.Object.Active);

    void Pass(double seconds)
    {
        for (double t = 0; t < seconds; t += 0.05) app.Frame(0.05);
    }
}
