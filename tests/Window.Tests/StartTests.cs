using Morvale.Debugging;
using Servers;
using TQ.ServerApis.Responses.Entities;
using ZP.Game.Common;

namespace WindowTests;

/// From the first scene to the lobby, with the real tables and servers.
public sealed class StartTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("start").FullName;
    readonly List<string> faults = [];
    readonly Haste clock = new();

    static StartTests() => Prefabs.Know(typeof(GalleryWard).Assembly);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task ANewPlayerAgreesSignsInAndIsKnownTheNextTime()
    {
        string publicId;
        await using var host = await ServerHost.Start(Settings());
        using (var app = Start(host.CentralUrl))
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
        using (var app = Start(host.CentralUrl))
        {
            Until(app, () => app.Scenes.Any(one => one.Name == "TQMainScene"));
            Assert.Equal(publicId, TQRootV2.Instance.player.publicId);
        }
        Assert.Empty(faults);
    }

    /// Whoever follows the hand into his first night and plays it well finds the next one open.
    [Fact]
    public async Task TheHandLeadsThroughTheFirstNightAndBack()
    {
        await using var host = await ServerHost.Start(Settings());
        using var app = Start(host.CentralUrl, withLobby: true);
        Until(app, () => app.Only<PopupTerms>() != null);
        app.Only<PopupTerms>()!.OnSelectAll();
        app.Only<PopupTerms>()!.OnConfirm();
        Until(app, () => app.Only<TQPreloadScene>()!.signUpLayer.Active);
        app.Only<TQPreloadScene>()!.OnSignUpGuest();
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

    /// Whoever can't reach the servers is told so, and nothing goes on behind it.
    [Fact]
    public void WithoutServersThePlayerIsTold()
    {
        using var app = Start("http://127.0.0.1:9/");
        Until(app, () => app.Only<PopupTerms>() != null);
        app.Only<PopupTerms>()!.OnSelectAll();
        app.Only<PopupTerms>()!.OnConfirm();
        Until(app, () => app.Only<PopupConfirm>() != null);
        Assert.False(TQRootV2.Instance.IsInit);
    }

    /// It says why it lets nobody in, and how to change that: then its guests play with its tables, texts and words.
    [Fact]
    public async Task AHouseWithOtherTablesSaysSoUntilItPublishesThem()
    {
        var settings = Settings(tables: 1);
        await using (var host = await ServerHost.Start(settings))
        using (var app = Start(host.CentralUrl))
        {
            Until(app, () => app.Only<PopupTerms>() != null);
            app.Only<PopupTerms>()!.OnSelectAll();
            app.Only<PopupTerms>()!.OnConfirm();
            Until(app, () => app.Only<TQPreloadScene>()!.signUpLayer.Active);
            app.Only<TQPreloadScene>()!.OnSignUpGuest();
            Until(app, () => app.Only<PopupConfirm>() != null);
            Assert.StartsWith("This house plays another version.", app.Only<PopupConfirm>()!.txtContent.Value);
            app.Only<PopupConfirm>()!.OnConfirm();
            Assert.True(app.Quits);
        }
        faults.Clear();
        Assert.StartsWith("54 tables, 2 languages and 1 lists of words", Operator.Run(settings, "publish"));
        Assert.StartsWith("Players have all of it", Operator.Run(settings, "publish"));
        await using (var host = await ServerHost.Start(settings))
        using (var app = Start(host.CentralUrl))
        {
            Until(app, () => app.Only<PopupTerms>() != null);
            app.Only<PopupTerms>()!.OnSelectAll();
            app.Only<PopupTerms>()!.OnConfirm();
            Until(app, () => app.Scenes.Any(one => one.Name == "TQMainScene"));
            Assert.Equal(54, TQRootV2.Instance.gameDataManagerRemote!.bookDataTotalVersion);
            Assert.True(TQRootV2.Instance.languageManagerRemote!.HasContent);
        }
        Assert.Empty(faults);
    }

    /// Agrees to the house rules at once.
    App Start(string centralUrl, bool withLobby = false)
    {
        var app = new App(new Host { Content = Repository.Content, Data = folder }) { Logged = Hear };
        using var turn = app.Use();
        QuickStart.Play(app, TQLanguageType.EN, "TQPreloadScene", Task.FromResult(centralUrl));
        if (!withLobby) app.SceneMakers["TQMainScene"] = static () => { };
        Until(app, () => app.Only<UIPreloadWarningLayer>() != null);
        app.Frame(0.02);
        TQRootV2.Instance.settings.httpTimout = 300; // the game's time runs faster here than the servers'
        app.Only<UIPreloadWarningLayer>()!.Agree();
        return app;
    }

    /// Clicks wherever the hand rests.
    static void Follow(App app, Func<bool> done)
    {
        for (int i = 0; i < 6000 && !done(); i++)
        {
            if (i % 60 == 0 && app.Only<UITutorialCursor>() is { Object.ActiveInTree: true } hand) Dev.Pupil.Press(hand.Object);
            app.Frame(1.0 / 60);
            Thread.Sleep(1);
        }
        Assert.True(done());
    }

    void Hear(LogLevel level, string text)
    {
        if (level != LogLevel.Info) faults.Add(text);
    }

    /// Tables: what sets the house's apart from the game's.
    ServerSettings Settings(int tables = 0)
    {
        using var app = new App(new Host { Content = Repository.Content });
        var packs = Morvale.Language.LanguagePack.All();
        return new()
        {
            BookFault = RowKind.Fault, LangPacks = () => packs, ForbiddenWords = app.Assets.Load<string>(TQForbiddenWordsManager_Local.BuiltIn)!,
            Folder = Path.Combine(folder, "servers"), Books = EmbeddedBooks.ForServers(), BookVersions = EmbeddedBooks.Versions().ToDictionary(one => one.Key, one => one.Value + tables),
            Constants = Json.Read<List<EntityGameConstant>>(app.Assets.Load<string>("constants/constants")!)!,
            AppVersion = app.Prefabs.Load("settings").Own<TQSettingsPack>()!.settingsProduction.version, Log = faults.Add, Clock = clock
        };
    }

    void Until(App app, Func<bool> done)
    {
        using var turn = app.Use();
        for (int i = 0; i < 4000 && !done(); i++)
        {
            app.Frame(0.02);
            Thread.Sleep(1);
        }
        Assert.True(done(), "It never came.\n" + string.Join("\n", faults));
    }

    sealed class Haste : TimeProvider
    {
        public TimeSpan Ahead { get; set; }

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
    }
}
