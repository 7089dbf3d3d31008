/*
 * Looks up game data from the command line and prints it, changing nothing. Each call reads the
 * tables afresh, then the argument count decides: none lists the tables with their row counts, a
 * name prints its rows, and a name with a key also prints the rows that refer to it. Texts are
 * loaded only once a row has matched. A failed lookup goes to the error stream with exit code 1.
 */
using System.CommandLine;
using System.Reflection;
using Content;
using Shared;

namespace Dev;

/// `./dev table TOWER 1204`: a row with its texts, and every row that names it.
static class TableCommand
{
    public static Command Make()
    {
        var names = new Argument<string[]>("BOOK [KEY]") { Description = "a table, and the key of a row; without them all tables", Arity = ArgumentArity.ZeroOrMore };
        var command = new Command("table", "prints a row with its texts and what refers to it") { names };
        command.SetBuiltAction(line => Run(line.GetValue(names) ?? []));
        return command;
    }

    static int Run(string[] arguments)
    {
        var tables = TableRecipe.Read(CheckCommand.Source, new Report());
        if (arguments.Length == 0)
        {
            foreach (var (book, all) in tables) Console.WriteLine($"{book,-28} {all.Entries.Count,5} rows");
            return 0;
        }
        // The table name may be typed in any case, but keys must match exactly.
        string name = arguments[0].ToUpperInvariant();
        if (!tables.TryGetValue(name, out var table)) return Fail($"There is no table '{name}'.");
        string[] keys = arguments[1..];
        // Keys match as a prefix: with none, every row passes; with one, all rows sharing that
        // first part do. More keys than the row has match nothing.
        var entries = table.Entries.Where(entry => table.Kind.Keys(entry.Row).Take(keys.Length).SequenceEqual(keys)).ToList();
        if (entries.Count == 0) return Fail($"{name} has no row '{string.Join(' ', keys)}'.");
        var texts = Texts();
        foreach (var entry in entries) Print(table, entry, texts);
        if (keys.Length > 0) PrintUses(tables, name, keys[0]);
        return 0;
    }

    /// Fields that hold nothing are left out.
    static void Print(DataTable table, DataTable.Entry entry, Dictionary<string, string> texts)
    {
        Console.WriteLine($"{table.File}:{entry.Line}");
        foreach (var field in table.Kind.Fields)
        {
            string value = $"{field.GetValue(entry.Record)}";
            // The test is on the printed form, so a number -1 is hidden too, while 0 is shown.
            if (value is "" or "N/A" or "-1") continue;
            Console.WriteLine($"  {field.Name,-28} {value}{(texts.TryGetValue(value, out string? words) ? "   " + words : "")}");
        }
    }

    /// <summary>
    /// Only the first key part is sought, in fields whose attribute names this book. A row is
    /// printed once per field that names the key.
    /// </summary>
    static void PrintUses(Dictionary<string, DataTable> tables, string book, string key)
    {
        foreach (var table in tables.Values)
            foreach (var field in table.Kind.Fields.Where(field => field.GetCustomAttribute<RefersAttribute>()?.Book == book))
                foreach (var entry in table.Entries.Where(entry => References.Names(field.GetValue(entry.Record)!).Contains(key)))
                    Console.WriteLine($"  named by {Path.GetFileNameWithoutExtension(table.File)} {string.Join(' ', table.Kind.Keys(entry.Row))}, {field.Name}");
    }

    static Dictionary<string, string> Texts()
    {
        var all = new Dictionary<string, string>();
        // `ID<tab>a<tab>b` becomes ID with "a | b"; a line without a tab is skipped, and the first
        // entry for an ID stays.
        foreach (string line in Directory.EnumerateFiles(Path.Combine(CheckCommand.Source, "texts"), "*.tsv").SelectMany(File.ReadLines))
            if (line.Split('\t') is { Length: > 1 } cells) all.TryAdd(cells[0], string.Join(" | ", cells[1..]));
        return all;
    }

    static int Fail(string what)
    {
        Console.Error.WriteLine(what);
        return 1;
    }
}
