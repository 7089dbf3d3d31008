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
        var host = new Host { Content = Folders.Content, Data = Path.Combine(Path.GetTempPath(), "morvale-open") };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        TestStage? stage = null;
        int result = Window.Show(arguments[0], host, app =>
        {
            stage = new(app);
            QuickStart.Open(app, TQLanguageType.EN, arguments[0]);
            Overlay.Offer(app);
        }, icon: "icon_bed");
        stage?.Dispose();
        return result;
    }
}
