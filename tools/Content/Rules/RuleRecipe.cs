using System.Reflection;
using Engine;
using Shared;
using Shared.Rules;

namespace Content;

/// The servers' own rules, which name rows of the tables: checked like these, and written as JSON that the servers read.
public sealed class RuleRecipe : Recipe
{
    /// With the number of their first fields that make a row the only one.
    static readonly RowKind[] kinds =
    [
        RowKind.Of<ProductLimit>(1), RowKind.Of<SupplyContent>(4), RowKind.Of<AdUse>(1), RowKind.Of<GameEvent>(1), RowKind.Of<Announcement>(1), RowKind.Of<Mailing>(1)
    ];

    public override string Name => "rules";

    public override IEnumerable<string> Inputs(string content) =>
        [.. Files(content, "rules"), .. Files(content, "tables"), .. Files(content, "texts"), typeof(BookAttribute).Assembly.Location, typeof(CoreDataManager<,>).Assembly.Location];

    public override void Build(string content, string results, Report report)
    {
        var books = kinds.ToDictionary(kind => kind.Record.GetCustomAttribute<BookAttribute>()!.Id);
        var rules = new Dictionary<string, DataTable>();
        foreach (string file in Files(content, "rules"))
            if (books.TryGetValue(Path.GetFileNameWithoutExtension(file), out var kind)) rules[Path.GetFileNameWithoutExtension(file)] = new(new(file, report), kind, report);
            else report.Add(file, 1, $"the servers have no rules of the kind '{Path.GetFileNameWithoutExtension(file)}'");
        // The tables' own faults are told when they are built.
        var tables = TableRecipe.Read(content, new());
        var texts = new ServerTexts(Files(content, "texts"));
        new RuleCheck(rules, tables, texts, report).Check();
        foreach (string old in Directory.GetFiles(results)) File.Delete(old);
        foreach (var (book, table) in rules) Write(book, table.Entries.Select(entry => entry.Record));
        Write("SERVER_TEXT", texts.Used);

        void Write(string book, IEnumerable<object> rows) => File.WriteAllText(Path.Combine(results, book + ".json"), $$"""{"Items":{{Json.Write(rows.ToArray())}}}""");
    }

    static string[] Files(string content, string folder) =>
        Directory.Exists(Path.Combine(content, folder)) ? [.. Directory.GetFiles(Path.Combine(content, folder), "*.tsv").Order(StringComparer.Ordinal)] : [];
}
