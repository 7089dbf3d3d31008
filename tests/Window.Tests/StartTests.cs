using Dev;
using Morvale.Debugging;
using Servers;
using ZP.Game.Common;

namespace WindowTests;

/// From the first scene to the lobby, with the real tables and servers.
public sealed class StartTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("start").FullName;
    readonly List<string> faults = [];
    readonly Haste clock = new();
    readonly DirectHost servers;

    static StartTests() => Prefabs.Know(typeof(GalleryWard).Assembly);

    public StartTests()
    {
        Assert.NotEmpty(Repository.Content);
        servers = new(OwnHouse.Settings(Path.Combine(folder, "servers"), faults.Add, clock));
    }

    public void Dispose()
    {
        servers.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void ANewPlayerAgreesSignsInAndIsKnownTheNextTime()
    {
        string publicId;
        using (var app = Start(DirectHost.CentralUrl))
        {
            Until(app, () => app.Only<PopupTerms>() != null);
            var terms = app.Only<PopupTerms>()!;
            terms.OnConfirm(); // not without having read them
            Assert.False(TQRootV2.Instance.IsInit);
            terms.OnSelectAll();
            terms.OnConfirm();
            var scene = app.Only<TQPreloadScene>()!;
            Until(app, () => scene.signUpLayer.Active);
            scene.OnSignUpGuest();
            Until(app, () => app.Scenes.Any(one => one.Name == "TQMainScene"));
            publicId = TQRootV2.Instance.player.publicId;
            Assert.NotEqual("", publicId);
        }
        using (var app = Start(DirectHost.CentralUrl))
        {
            Until(app, () => app.Scenes.Any(one => one.Name == "TQMainScene"));
            Assert.Equal(publicId, TQRootV2.Instance.player.publicId);
        }
        Assert.Empty(faults);
    }

    /// Whoever follows the hand into his first night and plays it well finds the next one open.
    [Fact]
    public void TheHandLeadsThroughTheFirstNightAndBack()
    {
        using var app = Start(DirectHost.CentralUrl, withLobby: true);
        SignUp(app);
        Until(app, () => app.Only<TQMainScene>() != null);
        Follow(app, () => BaseBattleHandler.Instance is { isInit: true });
        Dev.Person.Come<Dev.Person>();
        for (int i = 0; i < 60_000 && app.Only<PopupBattleResult>() == null; i++)
        {
            app.Frame(1.0 / 60);
            clock.Ahead += TimeSpan.FromSeconds(1.0 / 60); // nobody wins a night in seconds
        }
        Until(app, () => TQRootV2.Instance.player.currentCampaign.maxCampaignId == 1);
        Until(app, () =>
        {
            if (app.Only<PopupBattleResult>() is { } result) Dev.Pupil.Press(result.Object.All<Button>().Last(static button => button.Object.ActiveInTree).Object);
            else if (app.Only<TQRewardGettingLayer>() is { cover.Active: true } gifts) gifts.OnTouchBackground();
            return TQRootV2.Instance.player.currency.chip > 200;
        });
        Assert.DoesNotContain(faults, static fault => !fault.Contains("TQRootV2") && fault != "Badage Activated"); // the system's own remarks
    }

    /// By a touch of the language that is chosen already, by its button, and by the back key, which agrees to nothing below it.
    [Fact]
    public void TheListOfLanguagesCanBeLeftWithoutAnotherLanguage()
    {
        using var app = new App(new Host { Content = Repository.Content, Data = folder, Network = new DirectNetwork(servers) }) { Logged = Hear };
        using var turn = app.Use();
        QuickStart.Play(app, TQLanguageType.KO, "TQPreloadScene", Task.FromResult(DirectHost.CentralUrl));
        Until(app, () => app.Only<UIPreloadWarningLayer>() != null);
        var layer = app.Only<UIPreloadWarningLayer>()!;
        layer.Select(TQLanguageType.KO);
        Button? close = null;
        foreach (var leave in (Action[])[() => Dev.Pupil.Press(Chosen().Object), () => Dev.Pupil.Press((close = layer.toggleContainer.All<Button>().Single()).Object), () => app.GoBack()])
        {
            app.Frame(0.02);
            Dev.Pupil.Press(layer.selectedLangStatus);
            Until(app, () => layer.toggleContainer.Active);
            app.Frame(0.02);
            leave();
            Until(app, () => !layer.toggleContainer.Active);
            Assert.Equal((true, TQLanguageType.KO), (layer.selectedLangStatus.ActiveInTree, Morvale.IO.MVLocalDataManager.GetLanguageType()));
        }

        Assert.Equal("amber", close!.tone); // as the row that opens it

        Toggle Chosen() => layer.toggleContainer.All<UIPreloadWarningLayerToggle>().Single(static one => one.langType == TQLanguageType.KO).toggle;
    }

    /// It is offered in the settings.
    [Fact]
    public void ALanguageThatOnlyTheHouseSpeaksStaysChosen()
    {
        var settings = OwnHouse.Settings(Path.Combine(folder, "others"), faults.Add, clock);
        string pack = Path.Combine(settings.Folder, "downloads", "LangPack", "DE", "DE_1.txt");
        Directory.CreateDirectory(Path.GetDirectoryName(pack)!);
        File.WriteAllText(pack, "COM37,Gut");
        using (var before = new App(new Host { Content = Repository.Content, Data = folder }))
        using (before.Use()) Morvale.IO.MVLocalDataManager.SetLanguageType(TQLanguageType.DE);
        using var others = new DirectHost(settings);
        using var app = Start(DirectHost.CentralUrl, at: others);
        SignUp(app);
        Until(app, () => app.Scenes.Any(one => one.Name == "TQMainScene"));
        Assert.Equal("Gut", "COM37".GetML());
        Assert.True(TQRootV2.Instance.HasTexts(TQLanguageType.DE));
    }

    /// On a full disk, for example.
    [Fact]
    public void WhoseAccountCannotBeKeptHereIsToldBeforeHePlays()
    {
        using var app = Start(DirectHost.CentralUrl);
        Directory.CreateDirectory(Path.Combine(folder, Morvale.IO.MVLocalDataManager.GetFilePath(new Morvale.IO.MVLocalDataStorage("", "TQAccountInfo").GetFilePath("instance")))); // where its file should lie
        SignUp(app);
        Until(app, () => PopupManager.Instance.popupItems is [.., PopupConfirm]);
        Assert.Equal("ACCOUNT_UNSAVED".GetML(), ((PopupConfirm)PopupManager.Instance.popupItems[^1]).txtContent.Value);
        PopupManager.Instance.CloseLastPopupForce();
        Until(app, () => app.Scenes.Any(one => one.Name == "TQMainScene"));
    }

    /// Whoever can't reach the servers is told so, nothing goes on behind it, and he may try again until they answer.
    [Fact]
    public void WithoutServersThePlayerIsToldAndTriesAgain()
    {
        using var app = Start("http://127.0.0.1:9/");
        Agree(app);
        foreach (string next in (string[])["http://127.0.0.1:9/", DirectHost.CentralUrl])
        {
            Until(app, () => app.Only<PopupConfirm>() != null);
            Assert.False(TQRootV2.Instance.IsInit);
            TQRootV2.Instance.settings.centralUrl = next;
            app.Only<PopupConfirm>()!.OnConfirm();
            Until(app, () => app.Only<PopupConfirm>() == null);
        }
        Until(app, () => app.Only<TQPreloadScene>()!.signUpLayer.Active);
        app.Only<TQPreloadScene>()!.OnSignUpGuest();
        Until(app, () => app.Scenes.Any(one => one.Name == "TQMainScene"));
    }

    /// It says why it lets nobody in, and how to change that: then its guests play with its tables, texts and words.
    [Fact]
    public void AHouseWithOtherTablesSaysSoUntilItPublishesThem()
    {
        var settings = OwnHouse.Settings(Path.Combine(folder, "others"), faults.Add, clock, tables: 1);
        using (var others = new DirectHost(settings))
        using (var app = Start(DirectHost.CentralUrl, at: others))
        {
            SignUp(app);
            Until(app, () => app.Only<PopupConfirm>() != null);
            Assert.StartsWith("This house plays another version.", app.Only<PopupConfirm>()!.txtContent.Value);
            app.Only<PopupConfirm>()!.OnConfirm();
            Assert.True(app.Quits);
        }
        faults.Clear();
        Assert.Contains("tables 54, languages 2, forbidden names 1", Operator.Run(settings, "publish"));
        Assert.StartsWith("Players have all of it", Operator.Run(settings, "publish"));
        using (var others = new DirectHost(settings))
        using (var app = Start(DirectHost.CentralUrl, at: others))
        {
            Agree(app);
            Until(app, () => app.Scenes.Any(one => one.Name == "TQMainScene"));
            Assert.Equal(54, TQRootV2.Instance.gameDataManagerRemote!.bookDataTotalVersion);
            Assert.True(TQRootV2.Instance.languageManagerRemote!.HasContent);
        }
        Assert.Empty(faults);
    }

    /// He is told after the first that does not come, and has all of them before he plays.
    [Fact]
    public void WhoLosesTheHouseWhileItsTablesComeTriesAgain()
    {
        var settings = OwnHouse.Settings(Path.Combine(folder, "others"), faults.Add, clock, tables: 1);
        Operator.Run(settings, "publish");
        using var others = new DirectHost(settings);
        var way = new Way(new DirectNetwork(others));
        using var app = Start(DirectHost.CentralUrl, by: way);
        SignUp(app);
        Until(app, () => app.Only<PopupConfirm>() != null);
        Assert.Equal((1, false), (way.Lost, TQRootV2.Instance.IsInit));
        way.IsOpen = true;
        app.Only<PopupConfirm>()!.OnConfirm();
        Until(app, () => app.Scenes.Any(one => one.Name == "TQMainScene"));
    }

    /// What he has loaded is no longer theirs, and only a new start loads again: no other version of the game would help.
    [Fact]
    public void WhoTriesAgainAtAHouseThatHasChangedItsTablesIsToldToStartAnew()
    {
        var settings = OwnHouse.Settings(Path.Combine(folder, "others"), faults.Add, clock);
        Operator.Run(settings, "publish");
        var before = new DirectHost(settings);
        var way = new Way(new DirectNetwork(before), "/auth/login");
        using (var app = Start(DirectHost.CentralUrl, by: way))
        {
            SignUp(app);
            Until(app, () => app.Only<PopupConfirm>() != null);
            before.Dispose();
            Directory.Delete(Path.Combine(settings.Folder, "downloads"), recursive: true);
            using var after = new DirectHost(settings);
            (way.To, way.IsOpen) = (new DirectNetwork(after), true);
            app.Only<PopupConfirm>()!.OnConfirm();
            Until(app, () => app.Only<PopupConfirm>() != null);
            Assert.StartsWith("The game has been updated.", app.Only<PopupConfirm>()!.txtContent.Value);
            app.Only<PopupConfirm>()!.OnConfirm();
            Assert.True(app.Quits);
        }
        using var house = new DirectHost(settings);
        using var again = Start(DirectHost.CentralUrl, at: house);
        Agree(again);
        Until(again, () => again.Scenes.Any(one => one.Name == "TQMainScene"));
    }

    /// To a house that says nothing more when it is asked for what lies there.
    sealed class Way(INetwork to, string stop = "/TOWER") : INetwork
    {
        public INetwork To { get; set; } = to;
        public bool IsOpen { get; set; }
        public int Lost { get; private set; }

        public bool Reaches(string address) => To.Reaches(address);
        public ISocket Connect(Uri address, string cookies, byte[] pulse, int most) => To.Connect(address, cookies, pulse, most);

        public async Task<HttpResponseMessage> Send(HttpRequestMessage message, CancellationToken end)
        {
            if (IsOpen || !message.RequestUri!.AbsolutePath.Contains(stop)) return await To.Send(message, end);
            Lost++;
            await Task.Delay(Timeout.Infinite, end);
            throw new HttpRequestException();
        }
    }

    /// Agrees to the house rules at once.
    App Start(string centralUrl, bool withLobby = false, DirectHost? at = null, INetwork? by = null)
    {
        var app = new App(new Host { Content = Repository.Content, Data = folder, Network = by ?? new DirectNetwork(at ?? servers) }) { Logged = Hear };
        using var turn = app.Use();
        QuickStart.Play(app, TQLanguageType.EN, "TQPreloadScene", Task.FromResult(centralUrl));
        if (!withLobby) app.SceneMakers["TQMainScene"] = static () => { };
        Until(app, () => app.Only<UIPreloadWarningLayer>() != null);
        app.Frame(0.02);
        app.Only<UIPreloadWarningLayer>()!.Agree();
        return app;
    }

    void Agree(App app)
    {
        Until(app, () => app.Only<PopupTerms>() != null);
        app.Only<PopupTerms>()!.OnSelectAll();
        app.Only<PopupTerms>()!.OnConfirm();
    }

    /// Agrees to the terms, as a guest.
    void SignUp(App app)
    {
        Agree(app);
        Until(app, () => app.Only<TQPreloadScene>()!.signUpLayer.Active);
        app.Only<TQPreloadScene>()!.OnSignUpGuest();
    }

    /// Clicks wherever the hand rests.
    static void Follow(App app, Func<bool> done)
    {
        for (int i = 0; i < 6000 && !done(); i++)
        {
            if (i % 60 == 0 && app.Only<UITutorialCursor>() is { Object.ActiveInTree: true } hand) Dev.Pupil.Press(hand.Object);
            app.Frame(1.0 / 60);
        }
        Assert.True(done());
    }

    void Hear(LogLevel level, string text)
    {
        if (level != LogLevel.Info) faults.Add(text);
    }

    void Until(App app, Func<bool> done)
    {
        using var turn = app.Use();
        for (int i = 0; i < 4000 && !done(); i++) app.Frame(0.02);
        Assert.True(done(), "It never came.\n" + string.Join("\n", faults));
    }

    sealed class Haste : TimeProvider
    {
        public TimeSpan Ahead { get; set; }

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
    }
}
