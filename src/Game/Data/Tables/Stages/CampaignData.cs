/*
 * Gives a battle what the row of a night says. Initialization parses the raw row, and Schedule
 * joins its three lists about monsters into spawn entries. The overrides then serve the fields
 * through CampaignBasicData, so a battle can treat nights and challenges alike. What the base
 * class does not offer, such as allies, stamina and the rewards for a first victory or an ad, has
 * to be read from this type.
 */
using TQ.DataAsset.RawData;
using ZP.Game.Battle.Logic;

/// A night.
public sealed class CampaignData : CampaignBasicData, IAbstractData<CampaignJsonData, int>
{
    public int id;
    public Mode mode;
    public MapStyle mapStyle;
    public int objectMapId = -1;
    public string mapFileName = "";
    public int playTimeSec, allyCount;

    /// One each for every ally.
    public List<int> allyAITypes = [], allyCharacterIds = [];

    public int allyCharacterLevel, allyBuffId;
    public List<int>? enemyBuffIds;
    public List<SpawnUnitData> spawnData = [];
    public int supplyBoxId, firstVictoryRewardId, victoryRewardId, victoryAdRewardId, defeatRewardId, defeatAdRewardId;
    public int reqStamina, stageNo, mainBossId;
    public string stageThumbName = "";
    public string? introScenePrefab, outroScenePrefab;

    public void Initialization(CampaignJsonData source)
    {
        id = source.id;
        // Mode consists of flags, so one number can hold several: 6 is CAMPAIGN with
        // CHAPTER_INTRO. Test for a flag rather than for equality.
        mode = (Mode)source.mode;
        mapStyle = Raw.Enum<MapStyle>(source.mapStyle);
        objectMapId = source.objectMapId;
        mapFileName = source.mapFileName;
        playTimeSec = source.playTimeSec;
        allyCount = source.allyCount;
        allyCharacterLevel = source.allyCharacterLevel;
        allyBuffId = source.allyBuffId;
        // Without allies the two texts are not parsed and the lists stay empty. Otherwise their
        // lengths come from the texts, not from allyCount.
        if (allyCount > 0) (allyAITypes, allyCharacterIds) = ([.. Raw.Ints(source.allyAITypes)], [.. Raw.Ints(source.allyCharacterIds)]);
        // Null, not an empty list, says that there are no buffs, as GetEnemyBuffIds allows.
        enemyBuffIds = Raw.IsNone(source.enemyBuffIds) ? null : [.. Raw.Ints(source.enemyBuffIds)];
        // A night without monsters keeps the empty list, so GetSpawnData does not give null and
        // GetUIEnemyData can go through it.
        if (!Raw.IsNone(source.enemyIds)) spawnData = Schedule(source);
        supplyBoxId = source.supplyBoxId;
        reqStamina = source.reqStamina;
        stageNo = source.stageNo;
        mainBossId = source.mainBossId;
        firstVictoryRewardId = source.firstVictoryRewardId;
        victoryRewardId = source.victoryRewardId;
        victoryAdRewardId = source.victoryAdRewardId;
        defeatRewardId = source.defeatRewardId;
        defeatAdRewardId = source.defeatAdRewardId;
        stageThumbName = source.stageThumbName;
        introScenePrefab = Raw.IsNoneOrEmpty(source.introScenePrefab) ? null : source.introScenePrefab;
        outroScenePrefab = Raw.IsNoneOrEmpty(source.outroScenePrefab) ? null : source.outroScenePrefab;
    }

    public int GetDataID() => id;
    public override Mode GetMode() => mode;
    public override MapStyle GetStyle() => mapStyle;
    public override int GetStageNo() => stageNo;
    public override int GetMainBossId() => mainBossId;
    public override int GetObjectMapId() => objectMapId;
    public override int GetVictoryRewardId() => victoryRewardId;
    public override int GetDefeatRewardId() => defeatRewardId;
    public override List<int>? GetEnemyBuffIds() => enemyBuffIds;
    public override int GetPlayTimeSec() => playTimeSec;
    /// <summary>
    /// This is the row's own list, not a copy: a caller that changes it changes the night for later
    /// battles too.
    /// </summary>
    public override List<SpawnUnitData> GetSpawnData() => spawnData;

    static List<SpawnUnitData> Schedule(CampaignJsonData source)
    {
        // The three lists belong together by position: ids 101 and 102, times 5 and 20, counts 3
        // and 1 mean three of 101 at 5 and one of 102 at 20. Times and counts need at least as
        // many entries as ids, or the index throws; surplus ones are ignored. Entries keep the
        // row's order and are not sorted by time.
        var (ids, times, counts) = (Raw.Ints(source.enemyIds), Raw.Ints(source.enemySpawnTimes), Raw.Ints(source.enemySpawnCounts));
        return [.. ids.Select((id, i) => new SpawnUnitData { enemyId = id, spawnTime = times[i], spawnCount = counts[i] })];
    }
}

public sealed class CampaignDataManager : AbstractDataManager<CampaignDataManager, CampaignJsonData, CampaignData, int>
{
    /// -1 for an empty table.
    public int GetMaxCampaignId() => objectDic.Keys.DefaultIfEmpty(-1).Max();
}

public sealed class CampaignDataAsset : MVDataAsset<CampaignJsonData>;
