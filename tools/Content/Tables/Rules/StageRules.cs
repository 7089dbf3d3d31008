namespace Content;

/// Rows of nights, calls and shared wards that nobody could start, or win.
public sealed class StageRules : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        if (tables.Count == 0) return;
        string maps = Path.Combine(tables.Values.First().Content, "maps");
        var nights = tables.Of<CampaignData>("CAMPAIGN", report).ToList();
        var chapters = tables.Rows<CampaignPartData>("CAMPAIGN_PART").Select(chapter => chapter.Row).ToList();
        foreach (var (night, fault) in nights)
        {
            Map(night.mapFileName, fault);
            if (night.allyAITypes.Count < night.allyCount || night.allyCharacterIds.Count < night.allyCount) fault("allyCount: more allies than are listed");
            if (night.spawnData.Count > 0 && night.spawnData[0].spawnTime != 0) fault("enemySpawnTimes: the battle begins with the first monster, at 0");
            if (night.spawnData.Zip(night.spawnData.Skip(1)).Any(pair => pair.First.spawnTime > pair.Second.spawnTime)) fault("enemySpawnTimes: later ones wait behind it");
            int count = chapters.Count(chapter => chapter.startCampaignId <= night.id && night.id <= chapter.endCampaignId);
            if (chapters.Count > 0 && count != 1) fault($"it is in {count} chapters");
        }
        foreach (var (call, fault) in tables.Of<ChallengeData>("CHALLENGE", report))
        {
            Map(call.mapFileName, fault);
            if (call.playTimeSec != -1) fault("playTimeSec: its missions have the time, so it must be -1");
        }
        foreach (var (mission, fault) in tables.Of<ChallengeMissionData>("CHALLENGE_MISSION", report)) Mission(mission, fault);
        foreach (var (ward, fault) in tables.Of<MultiPlayCampaignData>("MULTIPLAY", report))
        {
            Map(ward.mapFileName, fault);
            if (ward.enemyRndSpawnCountMin > ward.enemyRndSpawnCountMax) fault("enemyRndSpawnCountMin: above the maximum");
        }

        void Map(string name, Action<string> fault)
        {
            if (Directory.Exists(maps) && !File.Exists(Path.Combine(maps, name + ".txt"))) fault($"mapFileName: there is no map '{name}'");
        }
    }

    /// What counts towards it must still be possible when it begins.
    static void Mission(ChallengeMissionData mission, Action<string> fault)
    {
        if (mission.missionGoalValue < 1) fault("missionGoalValue: it is over before it begins");
        if (mission.spawnEnemyMinCount > mission.spawnEnemyMaxCount) fault("spawnEnemyMinCount: above the maximum");
        switch (mission.missionType)
        {
            case ChallengeMissionType.BUILD or ChallengeMissionType.UPGRADE when mission.waveId > 0: fault("missionType: who did it before would wait for ever"); break;
            case ChallengeMissionType.KILL when mission.missionTarget != -1 && !mission.spawnEnemyIds.Contains(mission.missionTarget): fault("missionTarget: it never comes"); break;
            case ChallengeMissionType.COLLECT: fault("missionType: nothing counts what is collected"); break;
        }
    }
}
