using System.Reflection;
using Shared;

namespace Content;

/// Players would see the bare key of a text that nobody wrote. Fields whose names begin with "loc" hold such keys.
public sealed class Messages : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        if (tables.Count == 0 || Path.Combine(tables.Values.First().Content, "texts") is var folder && !Directory.Exists(folder)) return;
        var keys = Directory.EnumerateFiles(folder, "*.tsv").SelectMany(File.ReadLines).Select(line => line.Split('\t')[0]).ToHashSet();
        foreach (var table in tables.Values)
            foreach (var field in table.Kind.Fields.Where(field => IsKey(table, field)))
                foreach (var entry in table.Entries)
                    if (field.GetValue(entry.Record) is string key && !Raw.IsNoneOrEmpty(key) && !keys.Contains(key))
                        report.Add(table.File, entry.Line, $"{field.Name}: there is no text '{key}'");
    }

    /// Products have words of their own in two of these columns.
    static bool IsKey(DataTable table, FieldInfo field) =>
        field.Name == "messageId" || field.Name.StartsWith("loc") && !field.Name.Contains("Param") && !field.IsDefined(typeof(DrawingAttribute)) &&
        !(field.Name is "locAmount" or "locComment" && table.Kind.Record.Name.StartsWith("Product"));
}
