namespace Content;

static class Rows
{
    /// The rows of a table as the game reads them, with their lines. None where the table is missing.
    public static IEnumerable<(T Row, Action<string> Fault)> Of<T>(this IReadOnlyDictionary<string, DataTable> tables, string book, Report report)
    {
        if (!tables.TryGetValue(book, out var table)) yield break;
        foreach (var entry in table.Entries) yield return ((T)entry.Row, what => report.Add(table.File, entry.Line, what));
    }
}
