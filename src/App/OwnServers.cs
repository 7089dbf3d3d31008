using System.Net;
using Engine;
using Morvale.Enc;
using Morvale.Language;
using Servers;
using TQ.ServerApis.Responses.Entities;

namespace Morvale;

/// The game's servers: beside the window for one player, or alone for several.
static class OwnServers
{
    /// To be called on the application's thread.
    public static ServerSettings SettingsOf(App app, IPAddress? address = null, int port = 0, string? publicUrl = null, HouseCertificate? certificate = null)
    {
        using var turn = app.Use();
        return new()
        {
            Folder = Path.Combine(app.Host.Data, "servers"), Books = EmbeddedBooks.ForServers(),
            BookVersions = EmbeddedBooks.Versions(), BookFault = RowKind.Fault, LangPacks = LanguagePack.All,
            Constants = Engine.Json.Read<List<EntityGameConstant>>(app.Assets.Load<string>("constants/constants")!)!,
            ForbiddenWords = app.Assets.Load<string>(TQForbiddenWordsManager_Local.BuiltIn) ?? "",
            AppVersion = app.Prefabs.Load("settings").Own<TQSettingsPack>()!.settingsProduction.version,
            Address = address ?? IPAddress.Loopback, Port = port, PublicUrl = publicUrl, Certificate = certificate, Log = Log.Warning
        };
    }

    /// Their address, once they stand. The player is told what became of damaged records.
    public static async Task<string> Enter(App app, Task<ServerHost> starting)
    {
        var servers = await starting;
        if (servers.Rescue is { } rescue)
            app.Post(() => TQRootV2.Instance.HearOfDamage(rescue.CopyTime, rescue.Aside));
        return servers.CentralUrl;
    }

    /// Whether an account was made here.
    public static bool Know(App app, string accountId) => Operator.Knows(SettingsOf(app), accountId);

    /// Until the process is told to end. The words: what an operator wants done instead.
    public static int Serve(Host host, string? address, string? port, string? publicUrl, string? certificate, string[] words)
    {
        using var app = new App(host);
        var settings = SettingsOf(app, address == null ? null : IPAddress.Parse(address), port == null ? 0 : int.Parse(port), publicUrl, certificate == null ? null : new(certificate));
        if (words.Length > 0)
        {
            Console.WriteLine(Operator.Run(settings, words));
            return 0;
        }
        var servers = ServerHost.Start(settings).GetAwaiter().GetResult();
        using var end = new ManualResetEventSlim();
        Console.CancelKeyPress += (_, signal) => (signal.Cancel, _) = (true, Set(end));
        AppDomain.CurrentDomain.ProcessExit += (_, _) => end.Set();
        Console.WriteLine($"Players reach this house at {servers.GuestUrl}");
        end.Wait();
        servers.DisposeAsync().AsTask().GetAwaiter().GetResult();
        return 0;
    }

    static bool Set(ManualResetEventSlim end)
    {
        end.Set();
        return true;
    }
}
