using Engine;
using Engine.Desktop;
using Morvale.Debugging;
using Morvale.IO;

var host = new Host { Content = Folders.Content, Data = Option("--data") ?? Folders.Data };
if (host.Content == "")
{
    Console.Error.WriteLine("The game's content is missing: it belongs into a folder 'content' beside the program.");
    return 1;
}
Prefabs.Know(typeof(GalleryWard).Assembly);
return Window.Show("Morvale: Strict Bed Rest", host, app =>
{
    var language = MVLocalDataManager.GetLanguageType();
    if (Option("--scene") is { } scene) QuickStart.Open(app, language, scene);
    else QuickStart.Play(app, language, NightEnd.Scene);
    Overlay.Offer(app);
    if (Option("--picture") is { } file) app.SceneLoaded += _ => new SceneObject("picture").Add<FirstPicture>(one => one.file = file);
}, icon: "icon_bed");

string? Option(string name)
{
    int at = Array.IndexOf(args, name);
    return at >= 0 && at + 1 < args.Length ? args[at + 1] : null;
}
