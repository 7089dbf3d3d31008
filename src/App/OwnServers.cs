using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Engine;
using Engine.Desktop;
using Morvale.Enc;
using Morvale.IO;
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
            app.Post(() => TQRootV2.HearOfDamage(rescue.CopyTime, rescue.Aside));
        return servers.CentralUrl;
    }

    /// Whether an account was made here.
    public static bool Know(App app, string accountId) => Operator.Knows(SettingsOf(app), accountId);

    /// Until the process is told to end. The words: what an operator wants done instead.
    public static int Serve(Host host, string? address, string? port, string? publicUrl, string? certificate, string[] words)
    {
        using var app = new App(host);
        if (publicUrl != null) publicUrl = House.BaseOf(publicUrl, isSafe: certificate != null);
        var settings = SettingsOf(app, address == null ? null : IPAddress.Parse(address), port == null ? 0 : int.Parse(port), publicUrl, certificate == null ? null : new(certificate));
        if (words.Length > 0)
        {
            Console.WriteLine(Operator.Run(settings, words));
            return 0;
        }
        var servers = ServerHost.Start(settings).GetAwaiter().GetResult();
        using var sign = Hang(settings, servers);
        using var end = new ManualResetEventSlim();
        using var signals = new EndSignals(end.Set);
        Console.WriteLine($"Players reach this house at {servers.GuestUrl}");
        end.Wait();
        servers.DisposeAsync().AsTask().GetAwaiter().GetResult();
        return 0;
    }

    /// Whether a player of this folder who goes to that address is at home: these servers stand open there. Those that are closed still
    /// have their place on this machine, unless others took it: he may have come before he opened them.
    public static bool AreAt(App app, string centralUrl)
    {
        string sign = Sign(SettingsOf(app));
        if (!File.Exists(sign)) return false;
        string[] ways = File.ReadAllLines(sign);
        var address = new Uri(centralUrl);
        bool isHere = ways.Contains(House.MarkOf(Local(centralUrl))) && IsThisMachine(address.IdnHost);
        return IsHeld(sign + ".lock") ? isHere || ways.Contains(House.MarkOf(centralUrl))
            : isHere && IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().All(one => one.Port != address.Port);
    }

    /// Where these servers stand open for others now, or none. Their own player goes there, too: friends find nobody who plays beside them.
    public static string? Open(App app)
    {
        string sign = Sign(SettingsOf(app));
        return File.Exists(sign) && IsHeld(sign + ".lock") ? File.ReadAllLines(sign).FirstOrDefault(static way => way.StartsWith("http:", StringComparison.Ordinal)) : null;
    }

    static bool IsHeld(string file)
    {
        try
        {
            using var fallen = new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            return false;
        }
        catch (FileNotFoundException) { return false; }
        catch (IOException) { return true; }
    }

    /// The same way from this machine.
    static string Local(string url) => new UriBuilder(url) { Host = "localhost" }.ToString();

    /// By whichever of its names and addresses.
    static bool IsThisMachine(string host)
    {
        try
        {
            var own = NetworkInterface.GetAllNetworkInterfaces().SelectMany(static one => one.GetIPProperties().UnicastAddresses).Select(static one => one.Address).ToHashSet();
            return Dns.GetHostAddresses(host).Any(one => IPAddress.IsLoopback(one) || own.Contains(one));
        }
        catch (Exception error) when (error is SocketException or NetworkInformationException) { return false; }
    }

    /// Held for as long as others may come.
    static FileStream Hang(ServerSettings settings, ServerHost servers)
    {
        var held = new FileStream(Sign(settings) + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        string near = settings.Address.Equals(IPAddress.Any) || settings.Address.Equals(IPAddress.IPv6Any) ? Local(servers.CentralUrl) : servers.CentralUrl;
        string[] ways = [House.MarkOf(servers.GuestUrl), House.MarkOf(Local(servers.CentralUrl)), near];
        AtomicFile.Write(Sign(settings), System.Text.Encoding.UTF8.GetBytes(string.Join('\n', ways)), ownerOnly: true);
        return held;
    }

    static string Sign(ServerSettings settings) => Path.Combine(settings.Folder, "open");
}
