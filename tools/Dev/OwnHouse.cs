using Engine;
using Engine.Desktop;
using Servers;
using TQ.ServerApis.Responses.Entities;

namespace Dev;

/// What servers need to know of this build.
static class OwnHouse
{
    public static ServerSettings Settings(string folder, Action<string>? log = null, TimeProvider? clock = null, params ReadOnlySpan<(string Key, string Value)> constants)
    {
        using var reader = new App(new Host { Content = Folders.Content });
        var all = Json.Read<List<EntityGameConstant>>(reader.Assets.Load<string>("constants/constants")!)!;
        foreach (var (key, value) in constants) all.Find(one => one.Key == key)!.Value = value;
        var packs = Morvale.Language.LanguagePack.All();
        return new()
        {
            Folder = folder, Books = EmbeddedBooks.ForServers(), BookVersions = EmbeddedBooks.Versions(), BookFault = RowKind.Fault, Constants = all, Log = log ?? (static _ => { }), Clock = clock ?? TimeProvider.System,
            LangPacks = () => packs, ForbiddenWords = reader.Assets.Load<string>(TQForbiddenWordsManager_Local.BuiltIn) ?? "",
            AppVersion = reader.Prefabs.Load("settings").Own<TQSettingsPack>()!.settingsProduction.version
        };
    }
}
