using System.Net;

namespace Servers;

/// What the servers need to know of whoever starts them.
public sealed record ServerSettings
{
    /// Where players' data are kept, and the keys. Made when it isn't there.
    public required string Folder { get; init; }

    /// The tables that the build brings, by the ids of their books, as JSON.
    public required Func<string, string?> Books { get; init; }

    /// Their numbers, by the same ids: whoever has other tables is sent away.
    public IReadOnlyDictionary<string, long> BookVersions { get; init; } = new Dictionary<string, long>();

    /// What keeps a table from being used, given the id of its book and its rows as JSON, or none.
    public Func<string, string, string?> BookFault { get; init; } = static (_, _) => null;

    /// The texts that the build brings, by the names of their languages: lines of keys and texts with a comma between them. Asked for on the thread that publishes.
    public Func<IReadOnlyDictionary<string, string>> LangPacks { get; init; } = static () => new Dictionary<string, string>();

    public required IEnumerable<EntityGameConstant> Constants { get; init; }

    /// Lines of words between tabs, which no name may contain.
    public string ForbiddenWords { get; init; } = "";

    /// Of this build.
    public required string AppVersion { get; init; }

    /// Newer content than the build brings, under the names by which clients ask for it. None: the folder "downloads" in Folder.
    public string? Downloads { get; init; }

    /// By it clients find their relay.
    public string ServerInfo { get; init; } = "morvale.asia";

    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// 0: one that is free.
    public int Port { get; init; }

    /// Under which others reach the servers, where that is not the address itself.
    public string? PublicUrl { get; init => field = value == null ? null : value.TrimEnd('/') + "/"; }

    /// With it they speak https alone.
    public HouseCertificate? Certificate { get; init; }

    /// Whoever vouches for players that sign in. None: the servers' own service.
    public IIdentity? Identity { get; init; }

    /// Gets a line for each fault. It holds nothing secret.
    public Action<string> Log { get; init; } = _ => { };

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// All that players have.
    internal string Records => Path.Combine(Folder, "server.db");

    internal string DownloadsFolder => Downloads ?? Path.Combine(Folder, "downloads");

    internal Publications Published() => new(DownloadsFolder, BookFault, Log);

    /// Only their owner reads the players' data.
    internal Store Open()
    {
        Directory.CreateDirectory(Folder);
        Secrets.Create(Records);
        return new(Records);
    }

    /// With the newest tables that there are.
    internal GameServer GameServer(Store store, Publications publications, IIdentity? identity) =>
        new(new(id => publications.Book(id) ?? Books(id), Constants), store, Clock) { ServerInfo = ServerInfo, Identity = identity, ForbiddenWords = ForbiddenWords };
}
