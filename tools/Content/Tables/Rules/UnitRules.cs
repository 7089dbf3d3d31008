namespace Content;

/// Rows of monsters and their skills that would leave them standing, or let nobody win.
public sealed class UnitRules : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        var levels = new Dictionary<int, List<EnemyLevelData>>();
        foreach (var (level, fault) in tables.Of<EnemyLevelData>("ENEMY_LEVEL", report))
        {
            if (!levels.TryGetValue(level.id, out var rows)) levels.Add(level.id, rows = []);
            rows.Add(level);
            if (level.level != rows.Count) fault($"level: {rows.Count} should come here, without a gap from 1");
            if (level.stats is not { hp: > 0, mov: > 0, acc: > 0 }) fault("hp, mov, acc: a unit needs all three");
        }
        foreach (var (unit, fault) in tables.Of<CharacterData>("CHARACTER", report))
            if (levels.TryGetValue(unit.levelTableId, out var rows)) Unit(unit, rows, fault);
            else fault($"levelTableId: no levels {unit.levelTableId}");
        foreach (var (skill, fault) in tables.Of<EnemyActiveSkillData>("ENEMY_ACTIVE_SKILL", report))
            if ((skill.targetCategory & TOWER_CATEGORY.BED) != 0) fault("targetCategory: nothing may take a bed from under its sleeper");
    }

    /// Those who can be hired are patients. The others come out of the staff room.
    static void Unit(CharacterData unit, List<EnemyLevelData> levels, Action<string> fault)
    {
        if (unit.acquireType != CHARACTER_ACQUIRE_TYPE.NONE)
        {
            if (levels[0].stats.hp > 100) fault("levelTableId: a patient whose bed breaks loses 100 health, and must not survive it");
            return;
        }
        if (unit.enemyAiType == EnemyAIType.NONE) fault("enemyAiType: this monster would not move");
        if (unit.basicLevel < 1 || unit.basicLevel > levels.Count) fault($"basicLevel: there are levels 1 to {levels.Count}");
        if (unit.enemyAiType == EnemyAIType.HIT_AND_RUN && levels.Exists(level => level.pocketGold > 0))
            fault("levelTableId: a thief who brings gold runs home at once, so pocketGold must be 0");
        if (levels.Exists(level => level.stats is not { atk: > 0, atkspd: > 0, atkrange: >= 1 })) fault("levelTableId: a monster needs atk, atkSpd and an atkRange of 1 or more");
        if (unit.runHPRateMin > unit.runHPRateMax || unit.targetChangeRateMin > unit.targetChangeRateMax) fault("runHPRateMin, targetChangeRateMin: above the maximum");
    }
}
