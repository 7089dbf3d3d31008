using Shared;

namespace Content;

/// Units, towers and orbs are cloned from the prefabs that their rows name. Without one, nobody comes.
public sealed class Templates : ITableRule
{
    static readonly (string Book, string Field, string Folder)[] named =
        [("CHARACTER", "prefabName", "Units"), ("TOWER", "towerPrefabName", "Towers"), ("ORB_GROUP", "prefabName", "Orbs")];

    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        foreach (var (book, name, folder) in named)
        {
            string prefabs = Path.Combine(tables.Content() ?? "", "prefabs", folder);
            if (!tables.TryGetValue(book, out var table) || !Directory.Exists(prefabs)) continue;
            var field = table.Kind.Fields.First(one => one.Name == name);
            foreach (var entry in table.Entries)
                if ((string)field.GetValue(entry.Record)! is var prefab && !Raw.IsNoneOrEmpty(prefab) && !File.Exists(Path.Combine(prefabs, prefab + ".xml")))
                    report.Add(table.File, entry.Line, $"{name}: there is no prefabs/{folder}/{prefab}.xml");
        }
    }
}
