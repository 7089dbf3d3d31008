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
Host host;
Options options;
string? elsewhere = null;
try
{
    options = isServing ? new(args.AsSpan(1), "--address", "--port", "--url", "--certificate", "--data") : new(args, "--house", "--certificate", "--data", "--scene", "--picture");
    host = new() { Content = Folders.Content, Data = options["--data"] ?? Folders.Data };
    if (host.Content == "") throw new FormatException("The game's content is missing: it belongs in a folder named 'content' beside the program.");
    Prefabs.Know(typeof(GalleryWard).Assembly);
    if (isServing) return OwnServers.Serve(host, options);
    if (options.Words is [var word, ..]) throw new FormatException($"The game does not know the word '{word}'. Only 'serve' or an option can stand there.");
    var open = OwnServers.Open(host);
    string? certificate = options["--certificate"];
    elsewhere = options["--house"] is { } house ? House.AddressOf(house, isSafe: certificate != null) : open?.url;
    if (certificate != null) host = host with { Network = new Internet(X509CertificateLoader.LoadCertificateFromFile(certificate)) };
    else if (open?.certificate is { } own) host = host with { Network = new Internet(X509CertificateLoader.LoadCertificate(Convert.FromBase64String(own))) };
}
catch (Exception error) when (error is FormatException or CryptographicException or IOException or UnauthorizedAccessException)
{
    string reason = error is CryptographicException && args.Contains("--certificate") ? $"The file given as --certificate is missing, or holds no certificate{(isServing ? " with its key" : "")}." : error.Message;
    if (isServing) Log.Error(reason);
    else OwnConsole.Explain(reason);
    return 1;
}

OwnConsole.Close();
Task<ServerHost>? servers = null;
int result = Window.Show("Morvale: Strict Bed Rest", host, app =>
{
    if (OperatingSystem.IsLinux()) TQNotificationManager.Offered.Value = new DesktopNotices(host.Data);
    var language = MVLocalDataManager.GetLanguageType();
    if (options["--scene"] is { } scene) QuickStart.Open(app, language, scene);
    else
    {
        if (elsewhere == null) servers = ServerHost.Start(OwnServers.SettingsOf(app));
        else if (!OwnServers.AreAt(host, elsewhere)) Visits.Begin(elsewhere, id => OwnServers.Know(app, id));
        QuickStart.Play(app, language, "TQPreloadScene", servers == null ? Task.FromResult(elsewhere!) : OwnServers.Enter(app, servers));
    }
    Overlay.Offer(app);
    app.Post(() => app.Post(() => Rehearsal.Begin(host.Content))); // behind the first picture
    if (options["--picture"] is { } file) app.SceneLoaded += _ => new SceneObject("picture").Add<FirstPicture>(one => one.file = file);
}, icon: QuickStart.Icon);
if (servers is { IsCompletedSuccessfully: true }) await servers.Result.DisposeAsync();
return result;
