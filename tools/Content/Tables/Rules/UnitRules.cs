/*
 * Reports units and levels with numbers that would break a fight. Check gathers the levels by id
 * first, because Faults judges each character by the whole list its levelTableId names. Units that
 * can be acquired get one test for health, the others the tests for monsters, with the bullet rule
 * taken from TowerRules. Enemy skills are checked last and on their own.
 */
namespace Content;

/// Rows of monsters and their skills that would leave them standing, or let nobody win.
public sealed class UnitRules : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        var levels = new Dictionary<int, List<EnemyLevelData>>();
        foreach (var (line, level) in tables.Rows<EnemyLevelData>("ENEMY_LEVEL"))
        {
            // The new list is assigned to rows while it is added, so the next line works for old
            // and new ids alike.
            if (!levels.TryGetValue(level.id, out var rows)) levels.Add(level.id, rows = []);
            rows.Add(level);
            // The row is already in the list, so the count is the level it must have: the third
            // row of an id needs level 3, even if rows of other ids stand between.
            if (level.level != rows.Count) report.Add(tables, "ENEMY_LEVEL", line, $"level: {rows.Count} must stand here");
            if (level.stats is not { hp: > 0, mov: > 0, acc: > 0 }) report.Add(tables, "ENEMY_LEVEL", line, "hp, mov, acc: a unit needs all three");
        }
        // A unit whose levelTableId has no rows yields nothing here. So Faults always gets at
        // least one level and may read levels[0].
        foreach (var (line, unit) in tables.Rows<CharacterData>("CHARACTER"))
            foreach (string what in levels.TryGetValue(unit.levelTableId, out var rows) ? Faults(unit, rows) : [])
                report.Add(tables, "CHARACTER", line, what);
        // targetCategory can hold several categories, and the BED bit among others is enough for a
        // report.
        foreach (var (line, skill) in tables.Rows<EnemyActiveSkillData>("ENEMY_ACTIVE_SKILL"))
            if ((skill.targetCategory & TOWER_CATEGORY.BED) != 0) report.Add(tables, "ENEMY_ACTIVE_SKILL", line, "targetCategory: nothing may take a bed from under its sleeper");
    }

    /// Patients can be won or bought. The others come out of the staff room.
    static IEnumerable<string> Faults(CharacterData unit, List<EnemyLevelData> levels)
    {
        if (unit.acquireType != CHARACTER_ACQUIRE_TYPE.NONE)
        {
            // Only the first level counts: 100 health passes, 101 is reported. Nothing below
            // applies to these units.
            if (levels[0].stats.hp > 100) yield return "levelTableId: a broken bed takes 100 health, which a patient must not survive";
            yield break;
        }
        if (TowerRules.StaysPut(unit.bulletMoveType)) yield return TowerRules.Grounded;
        if (unit.enemyAiType == EnemyAIType.NONE) yield return "enemyAiType: this monster would not move";
        // basicLevel counts from 1: with 5 levels, 1 and 5 pass while 0 and 6 are reported.
        if (unit.basicLevel < 1 || unit.basicLevel > levels.Count) yield return $"basicLevel: there are levels 1 to {levels.Count}";
        if (unit.enemyAiType == EnemyAIType.HIT_AND_RUN && levels.Exists(level => level.pocketGold > 0))
            yield return "levelTableId: a thief who brings gold runs home at once, so pocketGold must be 0";
        // A single weak level is enough, even one that the unit does not start with.
        if (levels.Exists(level => level.stats is not { atk: > 0, atkspd: > 0, atkrange: >= 1 })) yield return "levelTableId: a monster needs atk, atkSpd and an atkRange of 1 or more";
        if (unit.runHPRateMin > unit.runHPRateMax || unit.targetChangeRateMin > unit.targetChangeRateMax) yield return "runHPRateMin, targetChangeRateMin: above the maximum";
    }
}
