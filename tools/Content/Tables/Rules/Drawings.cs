using System.Reflection;
using Shared;

namespace Content;

/// Whatever a field marked [Drawing] names must be drawn. Doors also stand open.
public sealed class Drawings : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        SpriteNames? known = null;
        foreach (var table in tables.Values)
            foreach (var field in table.Kind.Fields)
            {
                if (field.GetCustomAttribute<DrawingAttribute>() is not { } drawing) continue;
                known ??= new(table.Content);
                foreach (var entry in table.Entries)
                {
                    string name = (string)field.GetValue(entry.Record)!;
                    if (Raw.IsNoneOrEmpty(name)) continue;
                    IEnumerable<string> endings = entry.Row is TowerData { towerType: TOWER_CATEGORY.DOOR } && field.Name == "towerResource" ? ["_open"] : drawing.Endings;
                    foreach (string ending in endings.Prepend(""))
                        if (!known.Knows(name + ending)) report.Add(table.File, entry.Line, $"{field.Name}: there is no drawing '{name + ending}'");
                }
            }
    }
}
