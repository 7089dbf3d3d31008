/*
 * Turns the tab-separated tables into encrypted books, with a file of their versions beside them.
 * Build reads all tables, lets every ITableRule look at them, empties the results folder and
 * writes one book per table. Faults go to the report and do not stop the writing here.
 */
using Engine;
using Morvale.BookEnc;
using Morvale.Enc;
using Shared;

namespace Content;

/// Checks the tables and writes each as the book that is built into the game.
public sealed class TableRecipe : Recipe
{
    public override string Name => "tables";

    /// Their key is there.
    public override string After => SettingsRecipe.Folder;

    /// <summary>
    /// Texts, drawings and prefabs are inputs too, because rules look up there what the rows name.
    /// </summary>
    public override IEnumerable<string> Inputs(string content) =>
        [.. Files(content), .. Others(content, "texts", "*.tsv"), .. Others(content, "art", "*.svg"), .. Others(content, "prefabs", "*.xml"), .. SettingsRecipe.Files(content), typeof(BookAttribute).Assembly.Location, typeof(CoreDataManager<,>).Assembly.Location];

    public override void Build(string content, string results, Report report)
    {
        // All tables must be read before the first rule runs, since rules compare rows across
        // tables.
        var tables = Read(content, report);
        // Rules are found by reflection, so a new class that implements ITableRule runs without
        // being listed. It needs a public constructor without parameters and must not be abstract,
        // and it should not count on running before or after another.
        foreach (var type in typeof(ITableRule).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(ITableRule))))
            ((ITableRule)Activator.CreateInstance(type)!).Check(tables, report);
        // This keeps the book of a table that is gone from staying behind. The folder itself must
        // exist, or GetFiles throws.
        foreach (string old in Directory.GetFiles(results)) File.Delete(old);
        using var app = new App(new Host { Content = Path.GetDirectoryName(results)! });
        // Ordinal sorting makes the versions come out in the same order whatever the culture or
        // the order of reading.
        var versions = new SortedDictionary<string, long>(StringComparer.Ordinal);
        foreach (var (book, table) in tables)
        {
            // The version is taken from the plain JSON, the same text that is then encrypted.
            string rows = ToJson(table);
            versions[book] = BookVersions.Of(rows);
            File.WriteAllBytes(Path.Combine(results, book + ".book"), MVBookEncUtil.Encrypt(rows, Settings.TableKey));
        }
        File.WriteAllText(Path.Combine(results, BookVersions.File), Json.Write(versions));
    }

    /// All tables, by the ids of their books.
    public static Dictionary<string, DataTable> Read(string content, Report report)
    {
        var tables = new Dictionary<string, DataTable>();
        foreach (string file in Files(content))
        {
            // The file's name is the book's id: ITEM.tsv is looked up as ITEM. An unknown one is
            // reported and left out, so to the rules it does not exist.
            string book = Path.GetFileNameWithoutExtension(file);
            if (RowKind.All.TryGetValue(book, out var kind)) tables[book] = new(new(file, report), kind, report);
            else report.Add(file, 1, $"the game has no table '{book}'");
        }
        return tables;
    }

    static IEnumerable<string> Files(string content) =>
        Directory.EnumerateFiles(Path.Combine(content, "tables"), "*.tsv").Order(StringComparer.Ordinal);

    /// What rows name.
    static IEnumerable<string> Others(string content, string folder, string pattern) =>
        Directory.Exists(Path.Combine(content, folder)) ? Directory.EnumerateFiles(Path.Combine(content, folder), pattern, SearchOption.AllDirectories) : [];

    /// The object around the rows makes an empty table long enough for a book.
    static string ToJson(DataTable table) => $$"""{"Items":{{Json.Write(table.Entries.Select(entry => entry.Record).ToArray())}}}""";
}
