/*
 * Checks three chains that must end in the right place. Check compares each passive stat's level
 * with the cost it names, looks up the steps of each mission, and sorts the tutorial to see which
 * lesson closes its category. The parts share no results, so each can change alone.
 */
namespace Content;

/// What stops players on their way: a lab that fails at its last level, a lesson that never ends, a task without steps.
public sealed class WaysToGrow : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        var costs = tables.Rows<CostData>("COST").DistinctBy(row => row.Row.costId).ToDictionary(row => row.Row.costId, row => row.Row);
        var stats = tables.Rows<PlayerPassiveStatData>("PLAYER_PASSIVE_STAT").ToList();
        foreach (var (line, stat) in stats)
        {
            // Last means that no row of the same stat has a higher level, wherever the rows stand
            // in the table.
            bool last = !stats.Any(other => other.Row.statId == stat.statId && other.Row.level > stat.level);
            // A cost of type None with an amount below 0 is the one nobody can pay. The last level
            // must have such a cost and the others must not, so amount 0 at the last level is
            // reported. A nextCostId without a row in COST is passed over here.
            if (stat.nextCostId <= 0) report.Add(tables, "PLAYER_PASSIVE_STAT", line, "nextCostId: every level has one; the last level's is one that nobody can pay");
            else if (costs.GetValueOrDefault(stat.nextCostId) is { } cost && last != (cost is { costType: TQCostType.None, amount: < 0 }))
                report.Add(tables, "PLAYER_PASSIVE_STAT", line, last ? "nextCostId: the last level can be paid for" : "nextCostId: nobody can pay it");
        }

        // Unlike Has, this takes a missing MISSION_STEP table as a fault of every mission.
        foreach (var (line, mission) in tables.Rows<MissionData>("MISSION"))
            if (!tables.TryGetValue("MISSION_STEP", out var steps) || !steps.HasKey(mission.missionId)) report.Add(tables, "MISSION", line, $"{mission.missionId} has no steps");

        // The order decides what Last finds below: the lesson with the highest no in its category,
        // whatever the order of rows.
        var lessons = tables.Rows<TutorialData>("TUTORIAL").OrderBy(lesson => lesson.Row.category).ThenBy(lesson => lesson.Row.no).ToList();
        foreach (var (line, lesson) in lessons)
            if (lesson.actionType == TutorialData.ActionType.BUILD_TOWER_ID && !(int.TryParse(lesson.actionValue, out int tower) && tables.Has("TOWER", tower)))
                report.Add(tables, "TUTORIAL", line, $"actionValue: TOWER has no row '{lesson.actionValue}'");
            else if (lesson.isFinal != (lesson == lessons.Last(other => other.Row.category == lesson.category).Row))
                report.Add(tables, "TUTORIAL", line, lesson.isFinal ? "isFinal: others come after it" : "isFinal: nothing comes after it");
    }
}
