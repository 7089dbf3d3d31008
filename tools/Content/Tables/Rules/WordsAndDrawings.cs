/*
 * Looks up every text key and drawing that the tables name. Check collects the keys from the text
 * files and the drawings through SpriteNames, then goes through the string fields of each table. A
 * [Sprite] attribute makes a field a drawing, and IsKey tells by the field's name whether it holds
 * a key; other fields are left alone.
 */
using System.Reflection;
using Shared;

namespace Content;

/// Players would see the bare key of a text that nobody wrote, and nothing where a drawing is missing.
public sealed class WordsAndDrawings : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        // Without a texts folder nothing is checked, drawings included.
        if (tables.Content() is not { } content || !Directory.Exists(Path.Combine(content, "texts"))) return;
        var texts = Directory.EnumerateFiles(Path.Combine(content, "texts"), "*.tsv").SelectMany(File.ReadLines).Select(line => line.Split('\t')[0]).ToHashSet();
        var sprites = new SpriteNames(content);
        foreach (var table in tables.Values)
            foreach (var field in table.Kind.Fields.Where(field => field.FieldType == typeof(string)))
            {
                var sprite = field.GetCustomAttribute<SpriteAttribute>();
                // The attribute wins over the name. Otherwise messageId is a key, and so are names
                // that begin with loc and have no Param in them, except locAmount and locComment
                // in records whose name starts with Product.
                if (sprite == null && !IsKey(table, field)) continue;
                foreach (var entry in table.Entries)
                {
                    string name = (string)field.GetValue(entry.Record)!;
                    // A cell that is empty or stands for none names nothing, so it is no fault.
                    if (Raw.IsNoneOrEmpty(name)) continue;
                    if (sprite == null && !texts.Contains(name)) report.Add(table.File, entry.Line, $"{field.Name}: there is no text '{name}'");
                    // The bare name is always sought, then the name with each ending. A door with
                    // the towerResource gate needs gate and gate_open, whatever endings the
                    // attribute has.
                    foreach (string drawing in sprite == null ? [] : Drawings(name, field, sprite, entry.Row))
                        if (!sprites.Knows(drawing)) report.Add(table.File, entry.Line, $"{field.Name}: there is no drawing '{drawing}'");
                }
            }
    }

    /// Doors also stand open.
    static IEnumerable<string> Drawings(string name, FieldInfo field, SpriteAttribute sprite, object row) =>
        (row is TowerData { towerType: TOWER_CATEGORY.DOOR } && field.Name == "towerResource" ? ["_open"] : sprite.Endings).Prepend("").Select(ending => name + ending);

    /// Products have words of their own in two of these columns.
    static bool IsKey(DataTable table, FieldInfo field) =>
        field.Name == "messageId" || field.Name.StartsWith("loc") && !field.Name.Contains("Param") &&
        !(field.Name is "locAmount" or "locComment" && table.Kind.Record.Name.StartsWith("Product"));
}
