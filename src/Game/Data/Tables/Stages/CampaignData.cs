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
        (id, mode, mapStyle) = (source.id, (Mode)source.mode, Raw.Enum<MapStyle>(source.mapStyle));
        (objectMapId, mapFileName, playTimeSec) = (source.objectMapId, source.mapFileName, source.playTimeSec);
        (allyCount, allyCharacterLevel, allyBuffId) = (source.allyCount, source.allyCharacterLevel, source.allyBuffId);
        if (allyCount > 0) (allyAITypes, allyCharacterIds) = ([.. Raw.Ints(source.allyAITypes)], [.. Raw.Ints(source.allyCharacterIds)]);
        enemyBuffIds = Raw.IsNone(source.enemyBuffIds) ? null : [.. Raw.Ints(source.enemyBuffIds)];
        if (!Raw.IsNone(source.enemyIds)) spawnData = Schedule(source);
        (supplyBoxId, reqStamina, stageNo, mainBossId) = (source.supplyBoxId, source.reqStamina, source.stageNo, source.mainBossId);
        (firstVictoryRewardId, victoryRewardId, victoryAdRewardId) = (source.firstVictoryRewardId, source.victoryRewardId, source.victoryAdRewardId);
        (defeatRewardId, defeatAdRewardId, stageThumbName) = (source.defeatRewardId, source.defeatAdRewardId, source.stageThumbName);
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
    public override List<SpawnUnitData> GetSpawnData() => spawnData;

    static List<SpawnUnitData> Schedule(CampaignJsonData source)
    {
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
