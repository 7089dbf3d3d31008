using TQ.DataAsset.RawData;

/// A stage that several players share.
public sealed partial class MultiPlayCampaignData : IAbstractData<MultiPlayCampaignJsonData, int>
{
    public int id, stageNo;
    public string mapFileName = "";

    /// Not for practice.
    public bool practiceHide;

    public PlayType playType;

    /// How much the dreams of one player may cost together.
    public int playerOrbSlots;

    /// Its place in the order of stages. Below 0: it takes no part in it.
    public int mapRotation;

    /// In seconds.
    public int battleReadyTime, playTimeSec;

    public List<int>? enemyBuffIds;

    /// Monsters that always come.
    public List<SpawnUnitData> spawnData = [];

    /// A buff that counts once for every wave that was drawn so far. 0 or less: none.
    public int enemyRndSpawnBuff;

    /// From which waves are drawn.
    public List<int> enemyRndPool = [];
    public List<int>? bossEnemyPool;

    /// How many monsters a wave has, both included, and how many seconds after its request it comes.
    public int enemyRndSpawnCountMin, enemyRndSpawnCountMax;
    public float enemyRndSpawnInterval;

    public int victoryRewardId, victoryAdRewardId, defeatRewardId, defeatAdRewardId;
    public string locStageName = "", resThumbnail = "", resMinimap = "";

    bool InLine => (playType & PlayType.ENEMY_RUN) != 0;

    public void Initialization(MultiPlayCampaignJsonData source)
    {
        (id, stageNo, mapFileName) = (source.id, source.stageNo, source.mapFileName);
        (practiceHide, playType) = (Raw.Bool(source.practiceHide), Raw.Enum<PlayType>(source.playType));
        (playerOrbSlots, mapRotation) = (source.playerOrbSlots, source.mapRotation);
        (battleReadyTime, playTimeSec) = (source.battleReadyTime, source.playTimeSec);
        enemyBuffIds = Raw.IsNone(source.enemyBuffIds) ? null : [.. Raw.Ints(source.enemyBuffIds)];
        spawnData = Schedule(source);
        (enemyRndSpawnBuff, enemyRndPool) = (source.enemyRndSpawnBuff, [.. Raw.Ints(source.enemyRndPool)]);
        bossEnemyPool = Raw.IsNoneOrEmpty(source.enemyBossIds) ? null : [.. Raw.Ints(source.enemyBossIds)];
        (enemyRndSpawnCountMin, enemyRndSpawnCountMax) = (source.enemyRndSpawnCountMin, source.enemyRndSpawnCountMax);
        enemyRndSpawnInterval = source.enemyRndSpawnInterval;
        (victoryRewardId, victoryAdRewardId) = (source.victoryRewardId, source.victoryAdRewardId);
        (defeatRewardId, defeatAdRewardId) = (source.defeatRewardId, source.defeatAdRewardId);
        locStageName = source.locStageName;
        resThumbnail = source.resThumbnail;
        resMinimap = source.resMinimap;
    }

    public int GetDataID() => id;
    public string GetStageName() => $"#{stageNo} {locStageName.GetML()}";

    /// The monsters as the stage's screens show them: first those that always come.
    public List<EnemyUIData> GetUIEnemyData() => EnemyUIData.Group(
        [.. spawnData.Select(entry => (entry.enemyId, entry.spawnCount)), .. enemyRndPool.Concat(bossEnemyPool ?? []).Select(id => (id, 1))]);

    List<SpawnUnitData> Schedule(MultiPlayCampaignJsonData source)
    {
        int[] ids = Raw.Ints(source.enemyBasicSpawnIds), times = Raw.Ints(source.enemyBasicSpawnTimes), counts = Raw.Ints(source.enemyBasicSpawnCounts);
        return [.. ids.SelectMany((id, i) => InLine ? Line(id, times[i], counts[i]) : [new() { enemyId = id, spawnTime = times[i], spawnCount = counts[i] }])];
    }
}

public sealed class MultiPlayCampaignDataManager : AbstractDataManager<MultiPlayCampaignDataManager, MultiPlayCampaignJsonData, MultiPlayCampaignData, int>;

public sealed class MultiPlayCampaignDataAsset : MVDataAsset<MultiPlayCampaignJsonData>;
