/*
 * Reports towers whose own numbers stop them from working, and upgrade lines that do not join up.
 * Check first maps ids to rows, then hands each row to Faults, which asks Gap about the next step
 * and adds its own tests. StaysPut and Grounded are shared with UnitRules, so towers and monsters
 * are held to the same rule for bullets.
 */
namespace Content;

/// Rows of towers that would stop a tower or a bot, or leave a gap in a line of steps.
public sealed class TowerRules : ITableRule
{
    internal const string Grounded = "bulletMoveType: a bullet flies straight or in a curve; with both it stays where it is";

    /// <summary>
    /// Values up to MOVE_LINE pass the first test. MOVE_CURVE alone passes the second, because
    /// nothing is left once its bits are taken away; above MOVE_LINE, any other bit makes this
    /// true.
    /// </summary>
    internal static bool StaysPut(BulletMove move) => move > BulletMove.MOVE_LINE && (move & ~BulletMove.MOVE_CURVE) != 0;

    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        // The first row of an id counts; a second one would make ToDictionary throw.
        var steps = tables.Rows<TowerData>("TOWER").DistinctBy(row => row.Row.id).ToDictionary(row => row.Row.id, row => row.Row);
        var seen = new HashSet<TOWER_CATEGORY>();
        // Add returns true only the first time a towerType comes, so isFirst follows the order of
        // rows in the table, not ids or levels.
        foreach (var (line, tower) in tables.Rows<TowerData>("TOWER"))
            foreach (string what in Faults(tower, steps, seen.Add(tower.towerType))) report.Add(tables, "TOWER", line, what);
    }

    static IEnumerable<string> Faults(TowerData tower, Dictionary<int, TowerData> steps, bool isFirst)
    {
        if (Gap(tower, steps) is { } gap) yield return gap;
        if (tower.towerStats.hp < 1) yield return "hp: a tower without health does nothing";
        if (isFirst && tower is { level: not 1, towerType: TOWER_CATEGORY.ATTACK or TOWER_CATEGORY.PHARMACY or TOWER_CATEGORY.PRODUCE })
            yield return "level: bots build the first row of the category, so it must be step 1";
        // One shared bit makes a tower a turret here, and one of the three values at 0 or below is
        // enough for the report.
        if ((tower.towerType & TOWER_CATEGORY.TOTAL_ATTACK_TOWER) != 0 && tower.towerStats is not { atkspd: > 0, atkrange: > 0, acc: > 0 })
            yield return "atkSpd, atkRange, acc: a turret needs all three to hit anything";
        if (StaysPut(tower.bulletMoveType)) yield return Grounded;
        if (tower is { towerType: TOWER_CATEGORY.DOOR, maxbuildcount: >= 0 }) yield return "maxbuildcount: a door needs -1, or bots never mend it and do nothing else";
        if (tower is { towerType: TOWER_CATEGORY.NONE, maxbuildcount: > 0 }) yield return "maxbuildcount: bots would build this";
        // All three must hold: a tower in a menu passes if it has a linked card or a maxbuildcount
        // above 0.
        if (tower is { menuGroup: >= 0, linkedSkillCardId: <= 0, maxbuildcount: <= 0 }) yield return "maxbuildcount: the build menu leaves this out";
        if (tower is { menuGroup: >= 0, costGold: <= 0, costEnergy: <= 0 }) yield return "costGold: it can be built for nothing";
        if (tower is { id: (int)SpecialTowerType.Sterilizer, buffId: not -1 }) yield return "buffId: it would also slow its owner's turrets, so it must be -1";
    }

    /// Ids and levels of a line rise, since what an upgrade needs is "this id or a later one".
    static string? Gap(TowerData tower, Dictionary<int, TowerData> steps)
    {
        // The tests run in this order and the first fault is returned, so a row gets one report
        // about its line at most. The later ones need the next row, which the second line fetches.
        if (tower.nextTowerId == -1) return null;
        // An id above 0 without a row gives no fault here, while 0 or -5 gets the message, since
        // -1 is the sign for the end.
        if (!steps.TryGetValue(tower.nextTowerId, out var next)) return tower.nextTowerId > 0 ? null : "nextTowerId: the last step has -1";
        if (next.level != tower.level + 1) return $"nextTowerId: {next.id} has level {next.level} after {tower.level}";
        // && binds before ||, so a SAFE_BOX may change its effectValue from step to step but not
        // its effectProb. Towers of level 0 may change both.
        if (tower.level > 0 && (next.effectProb != tower.effectProb || tower.towerType != TOWER_CATEGORY.SAFE_BOX && next.effectValue != tower.effectValue))
            return $"nextTowerId: {next.id} promises another effect, but a gadget keeps that of its first step";
        if (next.originTowerId != tower.originTowerId) return $"nextTowerId: {next.id} belongs to another line";
        // Tower 12 at level 2 followed by 11 is reported; at level 0 the order of ids is free.
        return next.id <= tower.id && tower.level > 0 ? $"nextTowerId: ids must rise, but {next.id} comes after {tower.id}" : null;
    }
}
