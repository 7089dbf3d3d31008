using Shared;
using Shared.Rules;

namespace Content;

/// The game's texts in all languages, for the few that the servers say themselves.
sealed class ServerTexts(IEnumerable<string> files)
{
    readonly Dictionary<string, ServerText[]> all = Read(files);
    readonly HashSet<string> used = [];

    public IEnumerable<ServerText> Used => used.Order(StringComparer.Ordinal).SelectMany(key => all[key]);

    public bool Has(string key) => all.ContainsKey(key);

    /// The servers will say it.
    public void Use(string key) => used.Add(key);

    static Dictionary<string, ServerText[]> Read(IEnumerable<string> files)
    {
        var texts = new Dictionary<string, ServerText[]>();
        foreach (string file in files)
        {
            // Faults of the texts are told when they are built.
            var table = new Table(file, new());
            foreach (var (_, cells) in table.Rows)
                texts.TryAdd(cells[0], [.. cells.Skip(1).Select((text, i) => new ServerText { key = cells[0], language = Number(table.Columns[i + 1]), text = text })]);
        }
        return texts;
    }

    static int Number(string language) => Enum.TryParse(language.ToUpperInvariant(), out TQServerLanguageType number) ? (int)number : 0;
}
