using Engine;
using Engine.Desktop;
using Morvale.Language;
using Servers;
using TQ.ServerApis.Responses.Entities;

namespace Dev;

/// What servers need to know of this build.
static class OwnHouse
{
    static OwnHouse() => Prefabs.Know(typeof(TQSettingsPack).Assembly);

    /// Tables: what sets the house's apart from the game's.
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
