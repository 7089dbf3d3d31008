using System.Text.RegularExpressions;

namespace Content;

/// Fields whose names begin with "loc" hold keys of texts, which must be there. Whatever does not look like a key is shown as it is.
public sealed partial class Messages : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        if (tables.Count == 0) return;
        string folder = Path.Combine(tables.Values.First().Content, "texts");
        var keys = new HashSet<string>();
        foreach (string file in Directory.Exists(folder) ? Directory.GetFiles(folder, "*.tsv") : [])
            keys.UnionWith(File.ReadLines(file).Select(line => line.Split('\t')[0]));
        foreach (var table in tables.Values)
            foreach (var field in table.Kind.Fields.Where(field => field.Name.StartsWith("loc") && !field.Name.Contains("Param") && field.FieldType == typeof(string)))
                foreach (var entry in table.Entries)
                    if (field.GetValue(entry.Record) is string key && Key().IsMatch(key) && !keys.Contains(key))
                        report.Add(table.File, entry.Line, $"{field.Name}: there is no text '{key}'");
    }

    [GeneratedRegex("^[A-Z][A-Z0-9]*(_[A-Z0-9]+)+$")]
    private static partial Regex Key();
}
