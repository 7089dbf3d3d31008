using System.Globalization;
using System.Reflection;

namespace Content;

/// A table of the game. Its columns are the fields of its raw record, and the game's own row class judges each row.
public sealed class DataTable
{
    /// Record: as the file has it. Row: as the game reads it.
    public sealed record Entry(int Line, object Record, object Row);

    readonly Dictionary<string, int> seen = [];
    readonly HashSet<string> firstKeys = [];

    public string File { get; }
    public RowKind Kind { get; }
    public List<Entry> Entries { get; } = [];

    public DataTable(Table table, RowKind kind, Report report)
    {
        (File, Kind) = (table.File, kind);
        var fields = table.Columns.Select(column => kind.Fields.FirstOrDefault(field => field.Name == column)).ToArray();
        foreach (string column in table.Columns.Where((_, i) => fields[i] == null)) report.Add(File, 1, $"{kind.Record.Name} has no field '{column}'");
        foreach (var field in kind.Fields.Except(fields)) report.Add(File, 1, $"there is no column '{field!.Name}'");
        foreach (var row in table.Rows)
            if (Read(row, fields, report) is { } entry) Entries.Add(entry);
    }

    /// Whether a row has it as its first key.
    public bool HasKey(string key) => firstKeys.Contains(key);

    Entry? Read(Table.Row cells, FieldInfo?[] fields, Report report)
    {
        object record = Activator.CreateInstance(Kind.Record)!;
        bool sound = true;
        for (int i = 0; i < fields.Length; i++)
        {
            if (fields[i] is not { } field) continue;
            if (Value(field.FieldType, cells.Cells[i]) is { } value) field.SetValue(record, value);
            else sound = Fault($"{field.Name}: '{cells.Cells[i]}' is not {(field.FieldType == typeof(float) ? "a number" : "a whole number")}");
        }
        if (!sound) return null;
        object row;
        try { row = Kind.MakeRow(record); }
        catch (Exception error)
        {
            Fault(error.Message);
            return null;
        }
        string[] keys = Kind.Keys(row);
        string all = string.Join(' ', keys);
        firstKeys.Add(keys[0]);
        if (!seen.TryAdd(all, cells.Line)) Fault($"'{all}' is there already, in line {seen[all]}");
        return new(cells.Line, record, row);

        bool Fault(string what)
        {
            report.Add(File, cells.Line, what);
            return false;
        }
    }

    static object? Value(Type type, string cell)
    {
        var plain = CultureInfo.InvariantCulture;
        if (type == typeof(string)) return cell;
        if (type == typeof(int)) return int.TryParse(cell, NumberStyles.AllowLeadingSign, plain, out int whole) ? whole : null;
        if (type == typeof(long)) return long.TryParse(cell, NumberStyles.AllowLeadingSign, plain, out long large) ? large : null;
        if (type == typeof(float)) return float.TryParse(cell, NumberStyles.Float, plain, out float number) && float.IsFinite(number) ? number : null;
        throw new NotSupportedException($"Raw records have no fields of the type {type.Name}.");
    }
}
