/*
 * Looks for the prefab file behind each row of the books listed in named. Check finds the column
 * by its name, reads the raw record for the file's name and the typed row for the kind of unit.
 * Thieves, the HIT_AND_RUN units, must also have a certain object in their prefab.
 */
using Shared;

namespace Content;

/// Units, towers, orbs and stages are cloned from the prefabs that their rows name. Without one, nobody comes.
public sealed class Templates : ITableRule
{
    /// <summary>
    /// Field must be spelled just as in the table's record, or First below throws.
    /// </summary>
    static readonly (string Book, string Field, string Folder)[] named =
    [
        ("CHARACTER", "prefabName", "Units"), ("TOWER", "towerPrefabName", "Towers"), ("ORB_GROUP", "prefabName", "Orbs"),
        ("CAMPAIGN", "mapFileName", "Campaign"), ("CHALLENGE", "mapFileName", "Campaign")
    ];

    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        foreach (var (book, name, folder) in named)
        {
            string prefabs = Path.Combine(tables.Content() ?? "", "prefabs", folder);
            // Without the table or the folder the whole book is passed over, instead of reporting
            // each row.
            if (!tables.TryGetValue(book, out var table) || !Directory.Exists(prefabs)) continue;
            var field = table.Kind.Fields.First(one => one.Name == name);
            // The object is sought as plain text, so the prefab must write the id with double
            // quotes and no spaces around the equals sign.
            foreach (var entry in table.Entries)
                if ((string)field.GetValue(entry.Record)! is var prefab && !Raw.IsNoneOrEmpty(prefab) && !File.Exists(Path.Combine(prefabs, prefab + ".xml")))
                    report.Add(table.File, entry.Line, $"{name}: there is no prefabs/{folder}/{prefab}.xml");
                else if (entry.Row is CharacterData { enemyAiType: EnemyAIType.HIT_AND_RUN } && !File.ReadAllText(Path.Combine(prefabs, prefab + ".xml")).Contains("id=\"extraObject\""))
                    report.Add(table.File, entry.Line, $"{name}: a thief needs an object 'extraObject', or nobody sees that it carries gold");
        }
    }
}
