namespace Content;

/// A number that stands for a kind must be one that the game knows.
sealed class KnownKinds : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        foreach (var (book, table) in tables)
            foreach (var entry in table.Entries)
                foreach (var field in entry.Row.GetType().GetFields())
                    if (field.FieldType.IsEnum && !field.FieldType.IsDefined(typeof(FlagsAttribute), false) && field.GetValue(entry.Row) is { } kind && !Enum.IsDefined(field.FieldType, kind))
                        report.Add(tables, book, entry.Line, $"{field.Name}: {field.FieldType.Name} has no {kind}");
    }
}
