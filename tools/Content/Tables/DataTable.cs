using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Content;

/// A table of the game. Its first row names the columns and their kinds: "name" is text, "hp:int" and "speed:number" are
/// numbers, "duplicate:bool" is True or False. The first column is the row's id, or all that begin with *, as in "*level:int".
public sealed class DataTable
{
    enum Kind { Text, Int, Number, Bool }

    static readonly JsonWriterOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly Kind[] kinds;
    readonly int[] ids;

    public string File { get; }
    public string Name => Path.GetFileNameWithoutExtension(File);
    public string[] Columns { get; }
    public List<Table.Row> Rows { get; }

    public DataTable(Table table, Report report)
    {
        File = table.File;
        Columns = table.Columns.Select(column => column.TrimStart('*').Split(':')[0]).ToArray();
        kinds = table.Columns.Select(column => KindOf(column, report)).ToArray();
        int[] marked = Enumerable.Range(0, Columns.Length).Where(i => table.Columns[i].StartsWith('*')).ToArray();
        ids = marked.Length > 0 ? marked : [0];
        var seen = new Dictionary<string, int>();
        Rows = table.Rows.Where(row => IsSound(row, seen, report)).ToList();
    }

    /// The cell under a column of that name.
    public string this[Table.Row row, string column] => row.Cells[Array.IndexOf(Columns, column)];

    /// An array of objects, the columns being their fields.
    public byte[] ToJson()
    {
        using var result = new MemoryStream();
        using (var json = new Utf8JsonWriter(result, plain))
        {
            json.WriteStartArray();
            foreach (var row in Rows)
            {
                json.WriteStartObject();
                for (int i = 0; i < Columns.Length; i++)
                {
                    json.WritePropertyName(Columns[i]);
                    if (kinds[i] == Kind.Text) json.WriteStringValue(row.Cells[i]);
                    else json.WriteRawValue(row.Cells[i].ToLowerInvariant());
                }
                json.WriteEndObject();
            }
            json.WriteEndArray();
        }
        return result.ToArray();
    }

    bool IsSound(Table.Row row, Dictionary<string, int> seen, Report report)
    {
        int faults = 0;
        for (int i = 0; i < Columns.Length; i++)
        {
            if (Fits(kinds[i], row.Cells[i])) continue;
            string wanted = kinds[i] switch { Kind.Int => "a whole number", Kind.Bool => "True or False", _ => "a number" };
            report.Add(File, row.Line, $"{Columns[i]}: '{row.Cells[i]}' is not {wanted}");
            faults++;
        }
        string id = string.Join(' ', ids.Select(i => row.Cells[i]));
        if (seen.TryAdd(id, row.Line)) return faults == 0;
        report.Add(File, row.Line, $"'{id}' is there already, in line {seen[id]}");
        return false;
    }

    Kind KindOf(string column, Report report)
    {
        string[] words = column.Split(':');
        if (words.Length == 1) return Kind.Text;
        if (Enum.TryParse<Kind>(words[1], ignoreCase: true, out var kind)) return kind;
        report.Add(File, 1, $"'{words[1]}' is no kind of column: int, number, bool or nothing");
        return Kind.Text;
    }

    /// As JSON writes numbers: no spaces, no leading zeros, no plus.
    static bool Fits(Kind kind, string cell) => kind switch
    {
        Kind.Int => long.TryParse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long whole)
            && whole.ToString(CultureInfo.InvariantCulture) == cell,
        Kind.Number => IsJsonNumber(cell),
        Kind.Bool => cell is "True" or "False",
        _ => true,
    };

    static bool IsJsonNumber(string cell)
    {
        try
        {
            using var document = JsonDocument.Parse(cell);
            return document.RootElement.ValueKind == JsonValueKind.Number && cell.Trim() == cell;
        }
        catch (JsonException) { return false; }
    }
}
