using System.Globalization;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Engine;
using Engine.Desktop;
using Morvale;
using Morvale.Debugging;
using Morvale.IO;
using Servers;

if (args is ["notice", var notice]) return DesktopNotices.Wait(notice);
// Numbers are written as in the game's own texts, whatever the system's language is. That still chooses the first language.
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
bool isServing = args is ["serve", ..];
var host = new Host { Content = Folders.Content, Data = Option("--data") ?? Folders.Data };
if (host.Content == "")
{
    Console.Error.WriteLine("The game's content is missing: it belongs into a folder 'content' beside the program.");
    return 1;
}
Prefabs.Know(typeof(GalleryWard).Assembly);
string? elsewhere = null;
try
{
    string? certificate = Option("--certificate");
    if (isServing) return OwnServers.Serve(host, Option("--address"), Option("--port"), Option("--url"), certificate, [.. Words()]);
    elsewhere = Option("--house") is { } house ? House.AddressOf(house, isSafe: certificate != null) : null;
    if (certificate != null) host = host with { Network = new Internet(X509CertificateLoader.LoadCertificateFromFile(certificate)) };
}
catch (Exception error) when (error is FormatException or CryptographicException or IOException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

OwnConsole.Close();
Task<ServerHost>? servers = null;
int result = Window.Show("Morvale: Strict Bed Rest", host, app =>
{
    if (OperatingSystem.IsLinux()) TQNotificationManager.Offered.Value = new DesktopNotices(host.Data);
    var language = MVLocalDataManager.GetLanguageType();
    if (Option("--scene") is { } scene) QuickStart.Open(app, language, scene);
    else
    {
        elsewhere ??= OwnServers.Open(app);
        if (elsewhere == null) servers = ServerHost.Start(OwnServers.SettingsOf(app));
        else if (!OwnServers.AreAt(app, elsewhere)) Visits.Begin(elsewhere, id => OwnServers.Know(app, id));
        QuickStart.Play(app, language, "TQPreloadScene", servers == null ? Task.FromResult(elsewhere!) : OwnServers.Enter(app, servers));
    }
    Overlay.Offer(app);
    app.Post(() => app.Post(() => Rehearsal.Begin(host.Content))); // behind the first picture
    if (Option("--picture") is { } file) app.SceneLoaded += _ => new SceneObject("picture").Add<FirstPicture>(one => one.file = file);
}, icon: QuickStart.Icon);
if (servers is { IsCompletedSuccessfully: true }) await servers.Result.DisposeAsync();
return result;

string? Option(string name)
{
    int at = Array.IndexOf(args, name);
    return at >= 0 && at + 1 < args.Length ? args[at + 1] : null;
}

/// What is neither an option nor its value.
IEnumerable<string> Words()
{
    for (int i = 1; i < args.Length; i++)
        if (args[i].StartsWith("--")) i++;
        else yield return args[i];
}
