using Engine;
using Engine.Desktop;
using Morvale.Language;
using Servers;
using TQ.ServerApis.Responses.Entities;

namespace Dev;

/// Servers for one game of the workshop or of a test, with nobody in them yet. They end with it.
sealed class OwnHouse : IDisposable
{
    static OwnHouse() => Prefabs.Know(typeof(TQSettingsPack).Assembly);

    readonly DirectHost servers;

    public OwnHouse()
    {
        Folder = Directory.CreateTempSubdirectory("house").FullName;
        servers = new(Settings(Path.Combine(Folder, "servers")));
        Network = new DirectNetwork(servers);
    }

    /// Also for the player's own files.
    public string Folder { get; }

    /// For the game's host.
    public INetwork Network { get; }

    public void Dispose()
    {
        servers.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    /// What servers need to know of this build. Tables: what sets the house's apart from the game's.
    public static ServerSettings Settings(string folder, Action<string>? log = null, TimeProvider? clock = null, int tables = 0, params ReadOnlySpan<(string Key, string Value)> constants)
    {
        using var reader = new App(new Host { Content = Folders.Content });
        var all = Json.Read<List<EntityGameConstant>>(reader.Assets.Load<string>("constants/constants")!)!;
        foreach (var (key, value) in constants) all.Find(one => one.Key == key)!.Value = value;
        var packs = LanguagePack.All();
        return new()
        {
            Folder = folder, Books = EmbeddedBooks.ForServers(), BookFault = RowKind.Fault, Constants = all,
            BookVersions = EmbeddedBooks.Versions().ToDictionary(static one => one.Key, one => one.Value + tables), LangPacks = () => packs,
            ForbiddenWords = reader.Assets.Load<string>(TQForbiddenWordsManager_Local.BuiltIn)!, Log = log ?? (static _ => { }), Clock = clock ?? TimeProvider.System,
            AppVersion = reader.Prefabs.Load("settings").Own<TQSettingsPack>()!.settingsProduction.version
        };
    }
}
