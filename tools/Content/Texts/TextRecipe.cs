/*
 * Checks the translations and writes one encrypted pack per language. Build reads all text tables,
 * takes the languages from the first one, and collects for each language the lines of its pack
 * while it checks keys and cells. Fault judges one cell, with Code and Parameter finding what
 * stands in braces. Faults are reported, but the packs are written all the same.
 */
using System.Text;
using System.Text.RegularExpressions;
using Engine;
using Morvale.Language;

namespace Content;

/// Checks the texts and writes the pack of each language that is built into the game.
/// Their tables have the key in the first column and then a column for each language, all the same ones.
public sealed partial class TextRecipe : Recipe
{
    static readonly TQLanguageManagerPatternMap patterns = new();

    public override string Name => LanguagePack.Folder;

    /// The packs' key is there.
    public override string After => SettingsRecipe.Folder;

    public override IEnumerable<string> Inputs(string content) =>
        [.. Files(content), .. SettingsRecipe.Files(content), typeof(LanguagePack).Assembly.Location];

    public override void Build(string content, string results, Report report)
    {
        // The first file in ordinal order sets the languages for all others, so there must be at
        // least one file.
        var tables = Files(content).Order(StringComparer.Ordinal).Select(file => new Table(file, report)).ToList();
        string[] languages = tables[0].Columns[1..];
        // The column's name is put in capitals before it is compared, so en is sought as EN; the
        // pack's file name is made the same way.
        foreach (string language in languages.Where(language => !Enum.TryParse<TQLanguageType>(language.ToUpperInvariant(), out _)))
            report.Add(tables[0].File, 1, $"the game knows no language '{language}'");
        // keys remembers where each key was first seen, and hashes which key has a given KeyOf
        // number. Both span all tables, so a key may stand in one file only.
        var keys = new Dictionary<string, string>();
        var hashes = new Dictionary<int, string>();
        var texts = languages.ToDictionary(language => language, _ => new StringBuilder());
        foreach (var table in tables)
        {
            // The order counts too, because cells are matched to languages by position. A table
            // that differs is left out whole, or its texts would land in the wrong packs.
            if (!table.Columns[1..].SequenceEqual(languages))
            {
                report.Add(table.File, 1, $"other languages than in {tables[0].File}: {string.Join(' ', languages)}");
                continue;
            }
            foreach (var row in table.Rows)
            {
                string key = row.Cells[0], place = $"{table.File}:{row.Line}";
                // A pack's line is the key, a comma and the text, so a comma in the key would blur
                // where the key ends. The three tests form a chain: a key gets one report at most,
                // and its hash is entered only if the key is new.
                if (key == "" || key.Trim() != key || key.Contains(',')) report.Add(table.File, row.Line, "the key is empty, or has a comma or spaces around it");
                else if (!keys.TryAdd(key, place)) report.Add(table.File, row.Line, $"{key} is there already, at {keys[key]}");
                else if (!hashes.TryAdd(TQLanguageManager_Local.KeyOf(key), key))
                    report.Add(table.File, row.Line, $"the game takes {key} for {hashes[TQLanguageManager_Local.KeyOf(key)]}: rename one");
                // Cell 0 is the key, so language i stands in cell i + 1, and cell 1 is the first
                // language that the others are compared with.
                for (int i = 0; i < languages.Length; i++)
                {
                    if (Fault(row.Cells[i + 1], row.Cells[1]) is { } fault) report.Add(table.File, row.Line, $"{key} {languages[i]}: {fault}");
                    texts[languages[i]].Append(key).Append(',').Append(row.Cells[i + 1]).Append('\n');
                }
            }
        }
        // Packs of languages that are no longer in the tables must not stay behind.
        foreach (string old in Directory.GetFiles(results)) File.Delete(old);
        using var app = new App(new Host { Content = Path.GetDirectoryName(results)! });
        foreach (var (language, text) in texts)
            File.WriteAllBytes(Path.Combine(results, language.ToUpperInvariant() + ".bytes"), LanguagePack.Encrypt(text.ToString()));
    }

    static IEnumerable<string> Files(string content) => Directory.EnumerateFiles(Path.Combine(content, "texts"), "*.tsv");

    /// First: the same text in the first language.
    static string? Fault(string text, string first)
    {
        // The first fault found is returned, so a cell gets one report even if more is wrong.
        if (text == "") return "is missing";
        if (text.Trim() != text) return "has spaces around it";
        // The test for length keeps a text that is a single quote from being taken for a pair.
        if (text.Length > 1 && text[0] == '"' && text[^1] == '"') return "has quotes around it, as spreadsheets add them";
        // Codes are cut out first, so a | inside braces is allowed: {a|b} passes and a|b does not.
        if (Code().Replace(text, "").Contains('|')) return "contains |, which packs use as a sign of their own";
        // A brace that is never closed is matched as well, so {0 is found as a code though it is
        // no parameter.
        if (Code().Matches(text).FirstOrDefault(code => !IsKnown(code.Value)) is { } unknown) return $"has {unknown.Value}, which means nothing";
        // Parameters come back sorted and without repeats, so {1} {0} {1} equals {0} {1}. {P:0}
        // and {0} stay different, and a parameter that one side lacks is a fault.
        string own = Parameters(text), others = Parameters(first);
        return own == others ? null : $"has the parameters '{own}', not '{others}'";
    }

    /// Codes with a colon are parameters, or values that skills fill in.
    static bool IsKnown(string code) =>
        code.Contains(':') || code == TQLanguageManager.div || Parameter().IsMatch(code) || patterns.staticPatternMap.ContainsKey(code);

    /// Each kind once: a language may say a name twice.
    static string Parameters(string text) =>
        string.Join(' ', Parameter().Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));

    /// <summary>
    /// Digits in braces, with or without P: before them: {0}, {12} and {P:3} fit, {P:} and {x} do
    /// not.
    /// </summary>
    [GeneratedRegex(@"\{(P:)?\d+\}")]
    private static partial Regex Parameter();

    /// <summary>
    /// The last brace is optional so that unclosed codes are caught too. A match ends before the
    /// next opening brace, so {0{1} gives {0 and {1}.
    /// </summary>
    [GeneratedRegex(@"\{[^{}]*\}?")]
    private static partial Regex Code();
}
