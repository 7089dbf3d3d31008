using Morvale.Debugging;
using Morvale.IO;
using Servers;
using TQ.ServerApis.Responses.Entities;

namespace WindowTests;

/// Starts the game without a window, with the real tables and servers.
public abstract class Entrance : IDisposable
{
    protected readonly string Folder = Directory.CreateTempSubdirectory("start").FullName;
    protected readonly List<string> Faults = [];
    protected readonly Haste Clock = new();

    static Entrance() => Prefabs.Know(typeof(GalleryWard).Assembly);

    public virtual void Dispose() => Directory.Delete(Folder, recursive: true);

    /// Agrees to the house rules at once. A house: a friend's, as the player writes it.
    protected App Start(string centralUrl, bool withLobby = false, string? house = null) => Start(_ =>
    {
        if (house != null) Visits.Begin(centralUrl = House.AddressOf(house), isFromHome: _ => true);
        return Task.FromResult(centralUrl);
    }, withLobby);

    protected App Start(Func<App, Task<string>> centralUrl, bool withLobby = false)
    {
        var app = new App(new Host { Content = Repository.Content, Data = Folder }) { Logged = Hear };
        using var turn = app.Use();
        Visits.Patience.Value = 300; // the game's time runs faster here than the servers'
        QuickStart.Play(app, TQLanguageType.EN, "TQPreloadScene", centralUrl(app));
        if (!withLobby) app.SceneMakers["TQMainScene"] = static () => { };
        Until(app, () => app.Only<UIPreloadWarningLayer>() != null);
        app.Frame(0.02);
        TQRootV2.Instance.settings.httpTimout = 300;
        app.Only<UIPreloadWarningLayer>()!.Agree();
        return app;
    }

    void Hear(LogLevel level, string text)
    {
        if (level != LogLevel.Info) Faults.Add(text);
    }

    /// Who has no account yet gets one.
    protected void Enter(App app)
    {
        Until(app, () => app.Only<PopupTerms>() != null || IsInLobby(app));
        if (IsInLobby(app)) return;
        app.Only<PopupTerms>()!.OnSelectAll();
        app.Only<PopupTerms>()!.OnConfirm();
        Until(app, () => app.Only<TQPreloadScene>() is { signUpLayer.Active: true });
        app.Only<TQPreloadScene>()!.OnSignUpGuest();
        Until(app, () => IsInLobby(app));
    }

    protected static bool IsInLobby(App app) => app.Scenes.Any(static one => one.Name == "TQMainScene");

    protected ServerSettings Settings(string house = "servers") => Dev.OwnHouse.Settings(Path.Combine(Folder, house), Faults.Add, Clock);

    protected void Until(App app, Func<bool> done)
    {
        using var turn = app.Use();
        for (int i = 0; i < 4000 && !done(); i++)
        {
            app.Frame(0.02);
            Thread.Sleep(i < 1000 ? 1 : 10); // servers on a busy machine are given half a minute
        }
        Assert.True(done(), "It never came.\n" + string.Join("\n", Faults));
    }

    protected sealed class Haste : TimeProvider
    {
        public TimeSpan Ahead { get; set; }

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
    }
}
