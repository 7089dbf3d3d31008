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
            Folder = FolderOf(app.Host), Books = EmbeddedBooks.ForServers(),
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
    public static int Serve(Host host, Options options)
    {
        using var app = new App(host);
        string? certificate = options["--certificate"], publicUrl = options["--url"];
        if (publicUrl != null) publicUrl = House.BaseOf(publicUrl, isSafe: certificate != null);
        var settings = SettingsOf(app, options.Address("--address"), options.Port("--port"), publicUrl, certificate == null ? null : new(certificate));
        if (options.Words.Count > 0)
        {
            Console.WriteLine(Operator.Run(settings, [.. options.Words]));
            return 0;
        }
        using var light = HouseSign.Light(settings.Folder);
        var servers = Open(settings);
        SignOf(settings, servers).Hang(settings.Folder);
        using var end = new ManualResetEventSlim();
        using var signals = new EndSignals(end.Set);
        bool isClosed = IPAddress.IsLoopback(settings.Address) && publicUrl == null;
        Log.Info((isClosed ? "Only games on this machine reach this house (--address 0.0.0.0 opens it to others): " : "Players reach this house at ") + servers.GuestUrl);
        Log.Info("Start your own game now, or restart it if it is already open: only then does it play in this house, too.");
        end.Wait();
        servers.DisposeAsync().AsTask().GetAwaiter().GetResult();
        return 0;
    }

    /// Whether a player of this folder who goes to that address is at home: these servers stand open there. Those that are closed still
    /// have their place on this machine, unless others took it: he may have come before he opened them.
    public static bool AreAt(Host host, string centralUrl)
    {
        if (HouseSign.Of(FolderOf(host)) is not { } sign) return false;
        var address = new Uri(centralUrl);
        bool isHere = sign.ways.Contains(House.MarkOf(HouseSign.Local(centralUrl))) && IsThisMachine(address.IdnHost);
        bool isName = address.HostNameType == UriHostNameType.Dns; // a number may be somebody else's by now
        return HouseSign.IsLit(FolderOf(host)) ? isHere || (isName && sign.ways.Contains(House.MarkOf(centralUrl)))
            : isHere && IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().All(one => one.Port != address.Port);
    }

    /// Those that stand open for others now, or none. Their own player goes there, too: friends find nobody who plays beside them.
    public static HouseSign? Open(Host host) => HouseSign.IsLit(FolderOf(host)) ? HouseSign.Of(FolderOf(host)) : null;

    static ServerHost Open(ServerSettings settings)
    {
        try { return ServerHost.Start(settings).GetAwaiter().GetResult(); }
        catch (Exception error) when (error is SocketException or IOException { InnerException: not null })
        {
            string place = settings.Port == 0 ? $"{settings.Address}" : $"{new IPEndPoint(settings.Address, settings.Port)}";
            throw new FormatException($"The house cannot open at {place}: {error.GetBaseException().Message}");
        }
    }

    static HouseSign SignOf(ServerSettings settings, ServerHost servers)
    {
        string near = HouseSign.Local(servers.CentralUrl);
        bool isEverywhere = settings.Address.Equals(IPAddress.Any) || settings.Address.Equals(IPAddress.IPv6Any);
        return new()
        {
            ways = [House.MarkOf(servers.GuestUrl), House.MarkOf(near)], url = isEverywhere ? near : servers.CentralUrl,
            certificate = settings.Certificate == null ? null : Convert.ToBase64String(settings.Certificate.Shown)
        };
    }

    static string FolderOf(Host host) => Path.Combine(host.Data, "servers");

    /// By whichever of its names and addresses. The window stands still meanwhile: a name server that is silent for two seconds knows nobody.
    static bool IsThisMachine(string host)
    {
        try
        {
            var own = NetworkInterface.GetAllNetworkInterfaces().SelectMany(static one => one.GetIPProperties().UnicastAddresses).Select(static one => one.Address).ToHashSet();
            var found = Dns.GetHostAddressesAsync(host);
            return found.Wait(TimeSpan.FromSeconds(2)) && found.Result.Any(one => IPAddress.IsLoopback(one) || own.Contains(one));
        }
        catch (Exception error) when (error is AggregateException or NetworkInformationException) { return false; }
    }
}
