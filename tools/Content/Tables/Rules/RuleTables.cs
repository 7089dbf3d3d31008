namespace Content;

/// How rules look at tables.
static class RuleTables
{
    /// As the game reads them, with their lines. None where the table is missing.
    public static IEnumerable<(int Line, T Row)> Rows<T>(this IReadOnlyDictionary<string, DataTable> tables, string book) =>
        tables.TryGetValue(book, out var table) ? table.Entries.Select(entry => (entry.Line, (T)entry.Row)) : [];

    /// Also where the other table is missing.
    public static bool Has(this IReadOnlyDictionary<string, DataTable> tables, string book, int id) =>
        !tables.TryGetValue(book, out var table) || table.HasKey(id.ToString());

    public static void Add(this Report report, IReadOnlyDictionary<string, DataTable> tables, string book, int line, string what) =>
        report.Add(tables[book].File, line, what);

    /// Where the tables are.
    public static string? Content(this IReadOnlyDictionary<string, DataTable> tables) =>
        tables.Values.FirstOrDefault() is { } table ? Path.GetDirectoryName(Path.GetDirectoryName(table.File)) : null;
}
