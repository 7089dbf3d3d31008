namespace Content;

/// Rows that would freeze a bot.
public sealed class BotRules : ITableRule
{
    /// With these ids: lazy, room lover, hunter.
    const int Kinds = 3;

    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        var towers = tables.Of<TowerData>("TOWER", report).Select(one => one.Row).ToList();
        foreach (var (bot, fault) in tables.Of<AIPlayerData>("AI_PLAYER", report))
        {
            if (bot.sleep + bot.build + bot.upgrade < 1) fault("sleep, build, upgrade: the bot's bag is empty");
            if (bot.behaviorDelay <= 0) fault("behaviorDelay: it needs a pause");
            foreach (var category in bot.buildPriority)
            {
                if ((category & ~TOWER_CATEGORY.LEVELING_TOWER) == 0 && !bot.buildCount.ContainsKey(category)) fault($"buildCount: how many of {category}?");
                if (towers.Count > 0 && !towers.Exists(tower => (tower.towerType & category) != 0)) fault($"buildPriority: there is no {category}");
            }
            foreach (var kind in bot.specialTowerPriority)
                if (towers.Count > 0 && !towers.Exists(tower => tower.id == (int)kind && tower is { maxbuildcount: > 0, linkedSkillCardId: <= 0 }
                        && (tower.towerType & ~TOWER_CATEGORY.AI_BUILDABLE_SKILL_TOWER) == 0)) fault($"specialTowerPriority: no bot can build {kind}");
        }
        if (!tables.TryGetValue("AI_PLAYER", out var bots)) return;
        for (int id = 0; id < Kinds; id++)
            if (!bots.HasKey($"{id}")) report.Add(bots.File, 1, $"there is no bot {id}");
    }
}
