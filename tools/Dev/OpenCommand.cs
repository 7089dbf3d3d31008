using Engine;
using Engine.Desktop;
using Morvale.Debugging;

namespace Dev;

/// `./dev open Night-3`: a scene in a window, on a test stage.
static class OpenCommand
{
    public static int Run(string[] arguments)
    {
        if (arguments.Length != 1)
        {
            Console.Error.WriteLine("./dev open SCENE");
            return 2;
        }
        using var house = new House();
        var host = new Host { Content = Folders.Content, Data = Path.Combine(Path.GetTempPath(), "morvale-open"), Network = house.Network };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        return Window.Show(arguments[0], host, app =>
        {
            TestStage.Prepare(app);
            QuickStart.Open(app, TQLanguageType.EN, arguments[0]);
            Overlay.Offer(app);
        }, icon: "icon_bed");
    }
}
