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

    /// Agrees to the house rules at once.
    App Start(string centralUrl)
    {
        var app = new App(new Host { Content = Repository.Content, Data = folder }) { Logged = Hear };
        using var turn = app.Use();
        QuickStart.Play(app, TQLanguageType.EN, "TQPreloadScene", Task.FromResult(centralUrl));
        app.SceneMakers["TQMainScene"] = static () => { };
        Until(app, () => app.Only<UIPreloadWarningLayer>() != null);
        app.Frame(0.02);
        app.Only<UIPreloadWarningLayer>()!.Agree();
        return app;
    }

    void Hear(LogLevel level, string text)
    {
        if (level != LogLevel.Info) faults.Add(text);
    }

    ServerSettings Settings()
    {
        using var app = new App(new Host { Content = Repository.Content });
        return new()
        {
            Folder = Path.Combine(folder, "servers"), Books = EmbeddedBooks.ForServers(),
            Constants = Json.Read<List<EntityGameConstant>>(app.Assets.Load<string>("constants/constants")!)!,
            AppVersion = app.Prefabs.Load("settings").Own<TQSettingsPack>()!.settingsProduction.version, Log = faults.Add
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
}
