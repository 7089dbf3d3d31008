using Engine;
using Engine.Desktop;
using Morvale.Debugging;
using Servers;
using TQ.ServerApis.Responses.Entities;

namespace Dev;

/// `./dev open Night-3`: a scene in a window, as developers of a test stage see it. Servers of its own run beside it.
static class OpenCommand
{
    public static int Run(string[] arguments)
    {
        if (arguments.Length != 1)
        {
            Console.Error.WriteLine("./dev open SCENE");
            return 2;
        }
        var host = new Host { Content = Folders.Content, Data = Path.Combine(Path.GetTempPath(), "morvale-open") };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        ServerHost? servers = null;
        int result = Window.Show(arguments[0], host, app =>
        {
            servers = Task.Run(() => ServerHost.Start(SettingsOf(app))).GetAwaiter().GetResult();
            QuickStart.Open(app, TQLanguageType.EN, arguments[0]);
            app.SceneLoaded += Begin;

            void Begin(Scene first)
            {
                app.SceneLoaded -= Begin;
                TQRootV2.Instance.settings.centralUrl = servers.CentralUrl;
                UseTools();
            }
        }, icon: "icon_bed");
        servers?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        return result;
    }

    /// As on a stage that is not the players' own.
    public static void UseTools()
    {
        TQRootV2.Instance.settings.SetCurrentServerStage(TQServerStage.DEV);
        TQRootV2.Instance.ActiveDebugTools();
    }

    static ServerSettings SettingsOf(App app)
    {
        using var turn = app.Use();
        return new()
        {
            Folder = Path.Combine(app.Host.Data, "servers"), Books = EmbeddedBooks.ForServers(), AppVersion = "0.1.0",
            Constants = Json.Read<List<EntityGameConstant>>(app.Assets.Load<string>("constants/constants")!)!
        };
    }
}
