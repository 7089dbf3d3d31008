/*
 * Reports each key named by a field marked [Refers] that the table it refers to does not have.
 * Check walks the marked fields of all loaded tables, and Names turns a field's value, a text or a
 * number, into the keys to look up.
 */
using System.Reflection;
using Shared;

namespace Content;

/// Whatever a field marked [Refers] names must be there.
public sealed class References : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        foreach (var table in tables.Values)
            foreach (var field in table.Kind.Fields)
            {
                // A field is also passed over when the table it refers to is not loaded, so one
                // missing table does not bring a report for every row.
                if (field.GetCustomAttribute<RefersAttribute>() is not { } refers || !tables.TryGetValue(refers.Book, out var other)) continue;
                foreach (var entry in table.Entries)
                    foreach (string key in Names(field.GetValue(entry.Record)!))
                        if (!other.HasKey(key)) report.Add(table.File, entry.Line, $"{field.Name}: {refers.Book} has no row '{key}'");
            }
    }

    /// The keys that a field names.
    public static IEnumerable<string> Names(object value) => value switch
    {
        string text => Raw.IsNoneOrEmpty(text) ? [] : Raw.Texts(text).Select(name => name.Trim()).Where(name => !int.TryParse(name, out int id) || id > 0),
        int id when id > 0 => [id.ToString()],
        _ => []
    };
}
