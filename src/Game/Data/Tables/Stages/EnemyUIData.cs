/// Monsters that share a portrait.
public sealed class EnemyUIData
{
    public int groupId, spawnCount;

    /// Each once.
    public List<int> enemyIds = [];

    /// In the order in which they come.
    public static List<EnemyUIData> Group(IEnumerable<(int Id, int Count)> enemies)
    {
        // A list rather than a dictionary, because a group's position is that of its first
        // monster.
        var groups = new List<EnemyUIData>();
        foreach (var (id, count) in enemies)
        {
            var enemy = CharacterDataManager.Instance.FindObject(id);
            var group = groups.Find(group => group.groupId == enemy.portraitGroup);
            if (group == null) groups.Add(group = new() { groupId = enemy.portraitGroup });
            group.AddData(enemy, count);
        }
        return groups;
    }

    /// <summary>
    /// If monsters 1 and 2 share a portrait, the entries (1, 3), (2, 2) and (1, 4) give enemyIds 1
    /// and 2 and a spawnCount of 9: repeated ids are skipped, but their counts still add up.
    /// </summary>
    public void AddData(CharacterData enemy, int count)
    {
        if (!enemyIds.Contains(enemy.id)) enemyIds.Add(enemy.id);
        spawnCount += count;
    }
}
