namespace Content;

/// Rows that would freeze a bot.
public sealed class BotRules : ITableRule
{
    /// With these ids: lazy, room lover, hunter.
    const int Kinds = 3;

    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        var towers = tables.Rows<TowerData>("TOWER").Select(row => row.Row).ToList();
        foreach (var (line, bot) in tables.Rows<AIPlayerData>("AI_PLAYER"))
            foreach (string what in Faults(bot, towers)) report.Add(tables, "AI_PLAYER", line, what);
        for (int id = 0; id < Kinds; id++)
            if (!tables.Has("AI_PLAYER", id)) report.Add(tables, "AI_PLAYER", 1, $"there is no bot {id}");
    }

    static IEnumerable<string> Faults(AIPlayerData bot, List<TowerData> towers)
    {
        if (bot.sleep + bot.build + bot.upgrade < 1) yield return "sleep, build, upgrade: the bot's bag is empty";
        if (bot.behaviorDelay <= 0) yield return "behaviorDelay: it needs a pause";
        foreach (var category in bot.buildPriority)
        {
            if ((category & ~TOWER_CATEGORY.LEVELING_TOWER) == 0 && !bot.buildCount.ContainsKey(category)) yield return $"buildCount: how many of {category}?";
            if (towers.Count > 0 && !towers.Exists(tower => (tower.towerType & category) != 0)) yield return $"buildPriority: there is no {category}";
        }
        foreach (var kind in bot.specialTowerPriority)
            if (towers.Count > 0 && !towers.Exists(tower => tower.id == (int)kind && IsForBots(tower))) yield return $"specialTowerPriority: bots cannot build {kind}";
    }

    static bool IsForBots(TowerData tower) =>
        (tower.towerType & ~TOWER_CATEGORY.AI_BUILDABLE_SKILL_TOWER) == 0 && tower is { maxbuildcount: > 0, linkedSkillCardId: <= 0 };
}
