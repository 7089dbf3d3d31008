namespace Content;

/// Rows of towers that would stop a tower or a bot, or leave a gap in a line of steps.
public sealed class TowerRules : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        var towers = tables.Of<TowerData>("TOWER", report).ToList();
        var steps = new Dictionary<int, TowerData>();
        foreach (var (tower, _) in towers) steps.TryAdd(tower.id, tower);
        var seen = new HashSet<TOWER_CATEGORY>();
        foreach (var (tower, fault) in towers)
        {
            Steps(tower, steps, fault);
            if (tower.towerStats.hp < 1) fault("hp: a tower without health does nothing");
            if (seen.Add(tower.towerType) && IsBuiltByBots(tower) && tower.level != 1) fault("level: bots build the first row of the category, so it must be step 1");
            if ((tower.towerType & TOWER_CATEGORY.TOTAL_ATTACK_TOWER) != 0 && tower.towerStats is not { atkspd: > 0, atkrange: > 0, acc: > 0 })
                fault("atkSpd, atkRange, acc: a turret needs all three to hit anything");
            if (tower is { towerType: TOWER_CATEGORY.DOOR, maxbuildcount: >= 0 }) fault("maxbuildcount: a door needs -1, or bots never mend it and do nothing else");
            if (tower is { towerType: TOWER_CATEGORY.NONE, maxbuildcount: > 0 }) fault("maxbuildcount: bots would build this");
            if (tower is { menuGroup: >= 0, linkedSkillCardId: <= 0, maxbuildcount: <= 0 }) fault("maxbuildcount: without a card, the build menu only has towers with a number");
            if (tower is { menuGroup: >= 0, costGold: <= 0, costEnergy: <= 0 }) fault("costGold: it is in the build menu for nothing");
            if (tower is { id: (int)SpecialTowerType.Sterilizer, buffId: not -1 }) fault("buffId: it would also slow its owner's towers, so it must be -1");
        }
    }

    /// A line's ids and levels rise, since what an upgrade needs is "this id or a later one".
    static void Steps(TowerData tower, Dictionary<int, TowerData> steps, Action<string> fault)
    {
        if (tower.nextTowerId == -1) return;
        if (!steps.TryGetValue(tower.nextTowerId, out var next)) fault($"nextTowerId: there is no {tower.nextTowerId}; the last step has -1");
        else if (next.level != tower.level + 1) fault($"nextTowerId: {next.id} has level {next.level} after {tower.level}");
        else if (next.originTowerId != tower.originTowerId) fault($"originTowerId: {next.id} belongs to another line");
        else if (next.id <= tower.id && tower.level > 0) fault($"nextTowerId: ids must rise, but {next.id} comes after {tower.id}");
    }

    static bool IsBuiltByBots(TowerData tower) => tower.towerType is TOWER_CATEGORY.ATTACK or TOWER_CATEGORY.PHARMACY or TOWER_CATEGORY.PRODUCE;
}
