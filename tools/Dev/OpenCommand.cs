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
        using var house = new OwnHouse();
        var host = new Host { Content = Folders.Content, Data = Path.Combine(Path.GetTempPath(), "morvale-open"), Network = house.Network };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        return Window.Show(scene, host, app =>
        {
            TestStage.Prepare(app);
            QuickStart.Open(app, TQLanguageType.EN, scene);
            Overlay.Offer(app);
        }, icon: "icon_bed");
    }
}
