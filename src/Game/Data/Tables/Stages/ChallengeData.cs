/*
 * Lets a challenge be played as a stage. Rows are keyed by id and level and supply the time,
 * buffs, boss and starting cost. Where the base class asks for something that the row lacks, the
 * overrides give fixed answers, such as the mode, the map style and -1 for rewards.
 */
using TQ.DataAsset.RawData;
using ZP.Game.Battle.Logic;

/// A challenge at one of its levels. Its monsters come from its missions.
public sealed class ChallengeData : CampaignBasicData, IAbstractSubData<ChallengeJsonData, int, int>
{
    /// <summary>
    /// Nothing in this class fills it. It is there so that GetSpawnData returns an empty list
    /// instead of null, which GetUIEnemyData could not go through.
    /// </summary>
    readonly List<SpawnUnitData> _spawnData = [];
    TQCost? _startCost;

    public int id, level;
    public BattleMissionCategory battleCategory;
    public int challengeMissionId, playTimeSec;
    public string mapFileName = "";
    public List<int>? enemyBuffIds;
    public int firstVictoryRewardId, startCostId, mainBossId;
    public string loadingResource = "", smallLoadingResource = "";

    public void Initialization(ChallengeJsonData source)
    {
        id = source.id;
        level = source.level;
        battleCategory = Raw.Enum<BattleMissionCategory>(source.battleCategory);
        challengeMissionId = source.challengeMissionId;
        playTimeSec = source.playTimeSec;
        mapFileName = source.mapFileName;
        enemyBuffIds = Raw.IsNone(source.enemyBuffIds) ? null : [.. Raw.Ints(source.enemyBuffIds)];
        firstVictoryRewardId = source.firstVictoryRewardId;
        startCostId = source.startCostId;
        mainBossId = source.mainBossId;
        (loadingResource, smallLoadingResource) = (source.loadingResource, source.smallLoadingResource);
    }

    public int GetDataID() => id;
    public int GetSubID() => level;
    /// <summary>
    /// Looked up at the first call and then kept, so the cost table has to be ready by then but not
    /// while this one loads.
    /// </summary>
    public TQCost GetCost() => _startCost ??= CostDataManager.Instance.FindObject(startCostId, 1).GetCost();
    public override Mode GetMode() => Mode.MISSION_CAMPAIGN;
    public override MapStyle GetStyle() => MapStyle.STYLE_100;
    /// <summary>
    /// The level doubles as the stage number, so challenges with different ids can share one.
    /// </summary>
    public override int GetStageNo() => level;
    public override int GetMainBossId() => mainBossId;
    public override int GetObjectMapId() => -1;
    /// <summary>
    /// Code that knows only the base class sees no reward for a victory; firstVictoryRewardId has
    /// to be read from this type.
    /// </summary>
    public override int GetVictoryRewardId() => -1;
    public override int GetDefeatRewardId() => -1;
    public override List<int>? GetEnemyBuffIds() => enemyBuffIds;
    public override int GetPlayTimeSec() => playTimeSec;
    public override List<SpawnUnitData> GetSpawnData() => _spawnData;
}

public sealed class ChallengeDataManager : AbstractSubDataManager<ChallengeDataManager, ChallengeJsonData, ChallengeData, int, int>;

public sealed class ChallengeDataAsset : MVDataAsset<ChallengeJsonData>;
