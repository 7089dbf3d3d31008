using Engine;
using Morvale.Utils;
using Servers;

namespace Dev;

/// A stage that is not the players' own: it has the debug tools, tells more, and its servers are those of an OwnHouse.
static class TestStage
{
    /// Before the first scene.
    public static void Prepare(App app)
    {
        app.SceneLoaded += Begin;

        void Begin(Scene first)
        {
            app.SceneLoaded -= Begin;
            var root = TQRootV2.Instance;
            root.settings.centralUrl = DirectHost.CentralUrl;
            root.settings.logTypes = MVLogger.LogType.Debug | MVLogger.LogType.Warning | MVLogger.LogType.Error;
            root.settings.debugTools = app.Prefabs.Load("debug-tools");
            root.settings.SetCurrentServerStage(TQServerStage.DEV);
            root.ActiveDebugTools();
        }
    }
}
