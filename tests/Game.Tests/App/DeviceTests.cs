using Morvale.Enc;
using ZP.Game.Common;

namespace Game.Tests;

public sealed class DeviceTests : IDisposable
{
    sealed class Eager : TQScene, IBattleUI
    {
        public bool Fights, Leaves;
        public int Asked;
        bool IBattleUI.OnBackKey() => Fights;

        public override bool OnBackKey()
        {
            Asked++;
            return Leaves;
        }
    }

    /// Answers what it is told to.
    sealed class Store : IStoreReviews
    {
        public ReviewError Request, Launch;
        public int Requests, Prompts;

        ReviewOperation IStoreReviews.Request()
        {
            Requests++;
            return new ReviewOperation().Finish(Request, "info");
        }

        ReviewOperation IStoreReviews.Launch(object? info)
        {
            if (info != null) Prompts++;
            return new ReviewOperation().Finish(Launch);
        }
    }

    readonly HubStage stage = new();

    App App => stage.App;
    static int Popups => PopupManager.Instance.popupItems.Count;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheBackKeyGoesToWhateverLiesOnTop()
    {
        var scene = stage.Open<Eager>();
        (scene.Fights, scene.Leaves) = (true, true);
        PopupManager.Instance.OpenConfirm("", "");
        var cover = TQLoadingLayer.Instance;
        cover.Show(TQLoadingLayer.ClipType.NETWORKING, 0, 5);
        Back();
        Assert.Equal(1, Popups);
        cover.Hide(TQLoadingLayer.ClipType.NETWORKING, force: false);
        Back();
        Assert.Equal((0, 0), (Popups, scene.Asked));
        Back();
        scene.Fights = false;
        Back();
        Assert.Equal((0, 1), (Popups, scene.Asked));
    }

    /// A night that began below it would never hear of its end, and whoever has watched it has earned what it pays.
    [Theory]
    [InlineData(2, "closed")]
    [InlineData(7, "rewarded")]
    public void AnAdvertisementTakesTheBackKeyAndOutlivesItsScene(double seconds, string end)
    {
        var root = TQRootV2.Instance;
        root.adManager!.Init(root.settings.ads, TQ.Ads.TQAdManager.ModuleType.DIRECT_ADS, null, null);
        PopupManager.Instance.OpenConfirm("", "");
        string heard = "";
        root.ShowRewardAd(0, () => heard += "rewarded", () => heard += "closed");
        stage.Screen.Wait(seconds);
        stage.Open<Eager>();
        Back();
        Assert.Equal((1, end), (Popups, heard));
    }

    /// Such as a notice that came meanwhile: nobody sees it yet.
    [Fact]
    public void ABattlesAnnouncementCoversPopups()
    {
        var canvas = new SceneObject("battle");
        canvas.Add<Canvas>();
        var announcement = App.Prefabs.Load("battle-preview").Clone(canvas).Get<BattlePreviewUILayerV2>();
        announcement.ShowPreview(BattleMode.MISSION, static () => { });
        PopupManager.Instance.OpenConfirm("", "");
        stage.Screen.Wait(0.3);
        Back();
        Assert.Equal(1, Popups);
        stage.Screen.Wait(1);
        Back();
        Assert.Equal((false, 0), (announcement.IsPlaying, Popups));
    }

    /// Only a tip that is seen takes it.
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void ATipThatWasTouchedAwayTakesNoBackKey(bool isAway, int left)
    {
        PopupManager.Instance.OpenConfirm("", "");
        TQTooltipManager.Instance.Show(new SceneObject("thing"), "", "what it is", 0, true);
        stage.Screen.Wait(1);
        Assert.NotNull(App.Only<TQTooltip>());
        if (isAway) App.Only<TQTooltip>()!.Hide();
        Back();
        Assert.Equal((left, null), (Popups, App.Only<TQTooltip>()));
    }

    [Fact]
    public void WhereNothingTakesItThePlayerIsAskedWhetherToQuit()
    {
        Back();
        Assert.Equal((1, false), (Popups, App.Quits));
        Back();
        Assert.Equal((0, false), (Popups, App.Quits));
        Back();
        ((PopupConfirm)PopupManager.Instance.popupItems[0]).OnConfirm();
        Assert.True(App.Quits);
    }

    [Fact]
    public void VibrationsNeedABreakAndCanBeSwitchedOffForGood()
    {
        var manager = TQVibrateManager.Instance;
        Assert.Equal([true, false, true], new[] { Felt(), Felt(), Felt() });
        manager.SetMuteVibrate(true);
        stage.Screen.Wait(0.5);
        Assert.False(Felt());
        Assert.Equal(1, EncryptPrefs.GetInt("MUTE_VIBRATE_20230616", 0));

        // 0.2 s each, and a vibration is over by then.
        bool Felt()
        {
            manager.Vibrate();
            bool felt = App.Vibrates;
            for (int i = 0; i < 4; i++) App.Frame(0.05);
            return felt;
        }
    }

    [Fact]
    public void ADamagedSwitchCountsAsMissing()
    {
        TQVibrateManager.Instance.SetMuteVibrate(true);
        foreach (string name in new[] { "MUTE_VIBRATE_20230616" })
            App.Preferences.Set(System.Text.Encoding.UTF8.GetString(System.Security.Cryptography.MD5.HashData(System.Text.Encoding.UTF8.GetBytes(name))), "rubbish");
        TQVibrateManager.Instance.Object.DestroyNow();
        Assert.False(TQVibrateManager.Instance.MuteVibrate);
    }

    [Theory]
    [InlineData(ReviewError.None, ReviewError.None, 2, 0)]
    [InlineData(ReviewError.None, ReviewError.NotAvailable, 2, 2)]
    [InlineData(ReviewError.NotAvailable, ReviewError.NotAvailable, 0, 4)]
    public void EachPromptAsksTheStoreAnewAndAnErrorOpensItsPage(ReviewError request, ReviewError launch, int prompts, int pages)
    {
        var (root, store) = (TQRootV2.Instance, new Store { Request = request, Launch = launch });
        var lines = new List<string>();
        root.settings.sharedInfo.playStoreURL = "file:///page"; // the browser refuses it and says so
        App.Logged = (_, text) => lines.Add(text);
        root.inAppReviewManager!.Reviews = store;
        for (int i = 0; i < 2; i++)
        {
            root.RateAndReview();
            App.Frame(0.02);
        }
        Assert.Equal((2, prompts, pages), (store.Requests, store.Prompts, lines.Count(line => line.Contains("file:///page"))));
    }

    [Fact]
    public void WithoutAStoreAQuestionLeadsToThePage()
    {
        TQRootV2.Instance.RateAndReview();
        App.Frame(0.02);
        Assert.Equal("REVIEW_MESSAGE", ((PopupConfirm)Assert.Single(PopupManager.Instance.popupItems)).txtContent.Value);
    }

    void Back()
    {
        App.Keys.Tap(Key.Escape);
        App.Frame(1 / 60.0);
    }
}
