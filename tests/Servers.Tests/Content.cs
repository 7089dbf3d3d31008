using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;

namespace Servers.Tests;

/// The game's own tables, rules and tuning values, read as they are written.
public static class Content
{
    static readonly string folder = Path.Combine(Root(), "content");

    static readonly Dictionary<string, Type> records = typeof(BookAttribute).Assembly.GetTypes()
        .Where(type => type.IsDefined(typeof(BookAttribute))).ToDictionary(type => type.GetCustomAttribute<BookAttribute>()!.Id);

    public static Tables Tables { get; } = new(Book, Constants());

    /// A table as the JSON of its book.
    public static string? Book(string id)
    {
        string? file = new[] { "tables", "rules" }.Select(place => Path.Combine(folder, place, id + ".tsv")).FirstOrDefault(File.Exists);
        if (file == null) return null;
        var rows = Rows(file).ToArray();
        var texts = rows[0].Select(name => records[id].GetField(name)!.FieldType == typeof(string)).ToArray();
        return new JsonObject
        {
            ["Items"] = new JsonArray([.. rows.Skip(1).Select(row => new JsonObject(row.Select((cell, i) =>
                KeyValuePair.Create(rows[0][i], texts[i] ? JsonValue.Create(cell) : JsonNode.Parse(cell)))))])
        }.ToJsonString();
    }

    static IEnumerable<EntityGameConstant> Constants() =>
        Rows(Path.Combine(folder, "constants.tsv")).Skip(1).Select(row => new EntityGameConstant { Key = row[0], Value = row[1] });

    static IEnumerable<string[]> Rows(string file) =>
        File.ReadLines(file).Where(line => line.Length > 0 && !line.StartsWith("//")).Select(line => line.Split('\t'));

    static string Root([CallerFilePath] string file = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "../.."));
}
