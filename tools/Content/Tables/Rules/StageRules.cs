/*
 * Reports stages whose numbers do not fit together and stages whose map file is missing. Check
 * goes through the tables one by one: the two Faults methods yield what is wrong with a night or a
 * round, and the shorter tests stand in the loops themselves. Maps then looks for the file of each
 * row in the three tables that name one.
 */
namespace Content;

/// Rows of nights, calls and shared wards that nobody could start, or win.
public sealed class StageRules : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        // Read once for all nights. Without the table the list is empty, and Faults then leaves
        // out the test for chapters.
        var chapters = tables.Rows<CampaignPartData>("CAMPAIGN_PART").Select(row => row.Row).ToList();
        foreach (var (line, night) in tables.Rows<CampaignData>("CAMPAIGN"))
            foreach (string what in Faults(night, chapters)) report.Add(tables, "CAMPAIGN", line, what);
        foreach (var (line, call) in tables.Rows<ChallengeData>("CHALLENGE"))
            if (call.playTimeSec != -1) report.Add(tables, "CHALLENGE", line, "playTimeSec: its rounds have the time, so it must be -1");
        foreach (var (line, round) in tables.Rows<ChallengeMissionData>("CHALLENGE_MISSION"))
            foreach (string what in Faults(round)) report.Add(tables, "CHALLENGE_MISSION", line, what);
        foreach (var (line, ward) in tables.Rows<MultiPlayCampaignData>("MULTIPLAY"))
            if (ward.enemyRndSpawnCountMin > ward.enemyRndSpawnCountMax) report.Add(tables, "MULTIPLAY", line, "enemyRndSpawnCountMin: above the maximum");
        Maps<CampaignData>(tables, report, "CAMPAIGN", night => night.mapFileName);
        Maps<ChallengeData>(tables, report, "CHALLENGE", call => call.mapFileName);
        Maps<MultiPlayCampaignData>(tables, report, "MULTIPLAY", ward => ward.mapFileName);
    }

    static IEnumerable<string> Faults(CampaignData night, List<CampaignPartData> chapters)
    {
        // The shorter list sets the limit: with 3 types but 2 ids, an allyCount of 3 is reported.
        if (Math.Min(night.allyAITypes.Count, night.allyCharacterIds.Count) < night.allyCount) yield return "allyCount: more allies than the lists have";
        // The pattern needs a first element, so a night without any spawns passes.
        if (night.spawnData is [{ spawnTime: not 0 }, ..]) yield return "enemySpawnTimes: the battle begins with the first monster, at 0";
        // Zip pairs each spawn with the one after it. Times 0, 5, 3 give the pairs 0, 5 and 5, 3,
        // and the second is reported; equal times pass.
        if (night.spawnData.Zip(night.spawnData.Skip(1)).Any(pair => pair.First.spawnTime > pair.Second.spawnTime)) yield return "enemySpawnTimes: who comes earlier must stand earlier";
        // Both ends belong to a chapter. With chapters 1 to 10 and 10 to 20, night 10 is counted
        // twice and reported, as is a night that no chapter holds.
        int count = chapters.Count(chapter => chapter.startCampaignId <= night.id && night.id <= chapter.endCampaignId);
        if (chapters.Count > 0 && count != 1) yield return $"id: {count} chapters have it";
    }

    /// What a round counts must still be possible when it begins.
    static IEnumerable<string> Faults(ChallengeMissionData round)
    {
        if (round.missionGoalValue < 1) yield return "missionGoalValue: it is over before it begins";
        if (round.spawnEnemyMinCount > round.spawnEnemyMaxCount) yield return "spawnEnemyMinCount: above the maximum";
        if (round is { waveId: > 0, missionType: ChallengeMissionType.BUILD or ChallengeMissionType.UPGRADE }) yield return "missionType: who did it before is stuck here";
        if (round.missionType == ChallengeMissionType.COLLECT) yield return "missionType: nothing counts what is collected";
        // A missionTarget of -1 names no single monster and passes; any other must be among the
        // round's own spawnEnemyIds.
        if (round is { missionType: ChallengeMissionType.KILL, missionTarget: not -1 } && !round.spawnEnemyIds.Contains(round.missionTarget))
            yield return $"missionTarget: {round.missionTarget} never comes";
    }

    /// <summary>
    /// T must be the type of the book's rows, since Rows casts each one to it.
    /// </summary>
    static void Maps<T>(IReadOnlyDictionary<string, DataTable> tables, Report report, string book, Func<T, string> read)
    {
        // Content is asked for only once a row is at hand, so there is at least one table from
        // whose path it can take the folder.
        foreach (var (line, row) in tables.Rows<T>(book))
            if (!File.Exists(Path.Combine(tables.Content()!, "maps", read(row) + ".txt"))) report.Add(tables, book, line, $"mapFileName: there is no map '{read(row)}'");
    }
}
