using System.CommandLine;
using Engine;
using Engine.Desktop;
using Morvale.Debugging;

namespace Dev;

/// `./dev open Night-3`: a scene in a window, on a test stage.
static class OpenCommand
{
    public static Command Make()
    {
        var scene = new Argument<string>("SCENE") { Description = "`./dev shot` lists them" };
        var command = new Command("open", "opens a scene in a window, with the debug tools; Test scenes try one service each") { scene };
        command.SetBuiltAction(line => Run(line.GetValue(scene)!));
        return command;
    }

    static int Run(string scene)
    {
        var host = new Host { Content = Folders.Content, Data = Path.Combine(Path.GetTempPath(), "morvale-open") };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        TestStage? stage = null;
        int result = Window.Show(scene, host, app =>
        {
            stage = new(app);
            QuickStart.Open(app, TQLanguageType.EN, scene);
            Overlay.Offer(app);
        }, icon: "icon_bed");
        stage?.Dispose();
        return result;
    }
}
