using Engine;
using Morvale.Utils;
using Servers;
using TQ.ServerApis.Responses.Entities;

namespace Dev;

/// A stage that is not the players' own: it has the debug tools, tells more, and runs servers for itself.
sealed class TestStage : IDisposable
{
    readonly App app;
    readonly ServerHost servers;

    /// Before the first scene.
    public TestStage(App app)
    {
        this.app = app;
        var settings = SettingsOf(app);
        servers = Task.Run(() => ServerHost.Start(settings)).GetAwaiter().GetResult();
        app.SceneLoaded += Begin;
    }

    public void Dispose() => servers.DisposeAsync().AsTask().GetAwaiter().GetResult();

    void Begin(Scene first)
    {
        app.SceneLoaded -= Begin;
        var root = TQRootV2.Instance;
        root.settings.centralUrl = servers.CentralUrl;
        root.settings.logTypes = MVLogger.LogType.Debug | MVLogger.LogType.Warning | MVLogger.LogType.Error;
        root.settings.debugTools = app.Prefabs.Load("debug-tools");
        root.settings.SetCurrentServerStage(TQServerStage.DEV);
        root.ActiveDebugTools();
    }

    static ServerSettings SettingsOf(App app)
    {
        using var turn = app.Use();
        return new()
        {
            Folder = Path.Combine(app.Host.Data, "servers"), Books = EmbeddedBooks.ForServers(), BookVersions = EmbeddedBooks.Versions(),
            AppVersion = app.Prefabs.Load("settings").Own<TQSettingsPack>()!.settingsProduction.version,
            Constants = Json.Read<List<EntityGameConstant>>(app.Assets.Load<string>("constants/constants")!)!
        };
    }
}
