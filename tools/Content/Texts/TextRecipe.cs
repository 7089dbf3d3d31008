using System.Text;
using System.Text.RegularExpressions;

namespace Content;

/// Checks the texts and writes a file for each language: a line for each key, a tab, and its text.
/// Their tables have the key in the first column and then a column for each language, all the same ones.
public sealed partial class TextRecipe : Recipe
{
    public override string Name => "texts";

    public override IEnumerable<string> Inputs(string content) => Directory.EnumerateFiles(Path.Combine(content, "texts"), "*.tsv");

    public override void Build(string content, string results, Report report)
    {
        var tables = Inputs(content).Order(StringComparer.Ordinal).Select(file => new Table(file, report)).ToList();
        string[] languages = tables[0].Columns[1..];
        var keys = new Dictionary<string, string>();
        var texts = languages.ToDictionary(language => language, _ => new StringBuilder());
        foreach (var table in tables)
        {
            if (!table.Columns[1..].SequenceEqual(languages))
            {
                report.Add(table.File, 1, $"other languages than in {tables[0].File}: {string.Join(' ', languages)}");
                continue;
            }
            foreach (var row in table.Rows)
            {
                string key = row.Cells[0], place = $"{table.File}:{row.Line}";
                if (key == "" || key.Trim() != key) report.Add(table.File, row.Line, "the key is empty or has spaces around it");
                else if (!keys.TryAdd(key, place)) report.Add(table.File, row.Line, $"{key} is there already, at {keys[key]}");
                for (int i = 0; i < languages.Length; i++)
                {
                    if (Fault(row.Cells[i + 1], row.Cells[1]) is { } fault) report.Add(table.File, row.Line, $"{key} {languages[i]}: {fault}");
                    texts[languages[i]].Append(key).Append('\t').Append(row.Cells[i + 1]).Append('\n');
                }
            }
        }
        foreach (string old in Directory.GetFiles(results)) File.Delete(old);
        foreach (var (language, text) in texts) File.WriteAllText(Path.Combine(results, language + ".txt"), text.ToString());
    }

    /// First: the same text in the first language.
    static string? Fault(string text, string first)
    {
        if (text == "") return "is missing";
        if (text.Trim() != text) return "has spaces around it";
        if (text.Length > 1 && text[0] == '"' && text[^1] == '"') return "has quotes around it, as spreadsheets add them";
        if (Value().Replace(text, "").Contains('|')) return "has a | outside of braces";
        string own = Parameters(text), others = Parameters(first);
        return own == others ? null : $"has the parameters '{own}', not '{others}'";
    }

    /// Each kind once: a language may say a name twice.
    static string Parameters(string text) =>
        string.Join(' ', Parameter().Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{[^{}]*\}")]
    private static partial Regex Value();

    [GeneratedRegex(@"\{(P:)?\d+\}")]
    private static partial Regex Parameter();
}
