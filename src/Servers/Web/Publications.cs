using System.Text;
using System.Text.RegularExpressions;

namespace Servers;

/// Content that is newer than the build. Files lie in a folder under the names by which clients ask for them, but books as plain JSON
/// ("Book/TOWER/TOWER_3.json"). The folder is read once, and only what was found there can be asked for, also when it was taken out since.
/// A faulty table counts as none: one faulty row would lock everybody out.
public sealed partial class Publications
{
    readonly Dictionary<string, byte[]> files = [];
    readonly Dictionary<string, string> books = [];
    readonly Func<string, string, string?> fault;
    readonly Action<string> log;

    /// Fault: what is wrong with a table, given its id and rows, or none.
    public Publications(string folder, Func<string, string, string?> fault, Action<string> log)
    {
        (this.fault, this.log) = (fault, log);
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string name = Path.GetRelativePath(folder, file).Replace('\\', '/');
            try { Add(name, file); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { LeaveOut(name, error.Message); } // an editor may hold it
        }
    }

    /// The newest of each.
    public List<EntityBookDataVersion> Books { get; } = [];
    public List<EntityLangPackVersion> LangPacks { get; } = [];
    public List<EntityAssetBundleContentVersion> AssetBundles { get; } = [];
    public EntityForbiddenWordsVersion? ForbiddenWords { get; private set; }

    /// What clients that have all books say they have.
    public long BookVersions => Books.Sum(book => (long)book.version);

    /// The JSON of the newest one, or none.
    public string? Book(string id) => books.GetValueOrDefault(id);

    /// None: nothing was published under this name.
    public byte[]? Find(string name) => files.GetValueOrDefault(name);

    void LeaveOut(string name, string why) => log($"{name} is left out, and what was there before it stays: {why}");

    void Add(string name, string file)
    {
        string size = new FileInfo(file).Length.ToString();
        if (BookName().Match(name) is { Success: true } book)
        {
            string id = book.Groups["id"].Value;
            var version = new EntityBookDataVersion { stringId = id, version = int.Parse(book.Groups["version"].Value), dataSize = size };
            string rows = File.ReadAllText(file).Trim(); // editors end a file with a line of its own, at which games would stumble
            if (fault(id, rows) is { } wrong)
            {
                LeaveOut(name, wrong);
                return;
            }
            files[version.GetUrl("")] = Encoding.UTF8.GetBytes(TQEncryptUtil.GetAesEncryptedString(rows, TQEncryptUtil.ConvertEncryptKey(version.version + id)));
            if (Renew(Books, version, one => one.stringId == id, one => one.version)) books[id] = rows;
            return;
        }
        if (PackName().Match(name) is { Success: true } pack)
        {
            string language = pack.Groups["id"].Value;
            Renew(LangPacks, Fill(new EntityLangPackVersion { language = language }, pack), one => one.language == language, one => one.version);
        }
        else if (WordsName().Match(name) is { Success: true } words)
        {
            var version = Fill(new EntityForbiddenWordsVersion(), words);
            if (ForbiddenWords == null || ForbiddenWords.version < version.version) ForbiddenWords = version;
        }
        else if (BundleName().Match(name) is { Success: true } bundle)
        {
            var version = Fill(new EntityAssetBundleContentVersion { contentType = bundle.Groups["id"].Value, platform = bundle.Groups["platform"].Value }, bundle);
            Renew(AssetBundles, version, one => one.contentType == version.contentType && one.platform == version.platform, one => one.version);
        }

        T Fill<T>(T version, Match match) where T : EntityContentVersion
        {
            files[name] = File.ReadAllBytes(file);
            version.version = int.Parse(match.Groups["version"].Value);
            version.extension = match.Groups["extension"].Value;
            version.dataSize = size;
            return version;
        }
    }

    /// Whether it is the newest so far.
    static bool Renew<T>(List<T> all, T next, Predicate<T> same, Func<T, int> version)
    {
        int at = all.FindIndex(same);
        if (at < 0) all.Add(next);
        else if (version(all[at]) < version(next)) all[at] = next;
        else return false;
        return true;
    }

    [GeneratedRegex(@"^Book/(?<id>\w+)/\k<id>_(?<version>\d{1,9})\.json$")]
    private static partial Regex BookName();

    [GeneratedRegex(@"^LangPack/(?<id>\w+)/\k<id>_(?<version>\d{1,9})\.(?<extension>\w+)$")]
    private static partial Regex PackName();

    [GeneratedRegex(@"^ForbiddenWords/ForbiddenWords_(?<version>\d{1,9})\.(?<extension>\w+)$")]
    private static partial Regex WordsName();

    [GeneratedRegex(@"^AssetBundleContent/(?<id>\w+)/\k<id>_(?<version>\d{1,9})_(?<platform>[A-Z]+)\.(?<extension>\w+)$")]
    private static partial Regex BundleName();
}
