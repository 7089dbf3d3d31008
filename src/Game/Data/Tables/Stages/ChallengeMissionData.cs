using TQ.DataAsset.RawData;

/// What a wave of a challenge asks for.
public sealed class ChallengeMissionData : IAbstractSubData<ChallengeMissionJsonData, int, int>
{
    /// Waves count from 0.
    public int id, waveId;

    public ChallengeMissionType missionType;

    /// In seconds. -1: no limit.
    public int missionTime;

    /// Seconds before it begins.
    public int missionWaitTime;

    /// What it counts: a tower, a monster or a resource. -1: every kill.
    public int missionTarget;

    public int missionGoalValue;

    /// Rows of buffs for the monsters, and of rewards from which the player chooses.
    public List<int>? missionEnemyBuffIds, missionRewards;

    /// Of these, some come by chance every so many seconds.
    public List<int> spawnEnemyIds = [];
    public int spawnEnemyMinCount, spawnEnemyMaxCount, spawnCoolTime;

    public int rewardId;
    public string locMissionExplain = "";
    public string[]? locMissionExplainParams;

    /// As players count.
    public int waveNo => waveId + 1;

    public void Initialization(ChallengeMissionJsonData source)
    {
        id = source.id;
        waveId = source.waveId;
        missionType = Raw.Enum<ChallengeMissionType>(source.missionType);
        (missionTime, missionWaitTime) = (source.missionTime, source.missionWaitTime);
        (missionTarget, missionGoalValue) = (source.missionTarget, source.missionGoalValue);
        missionEnemyBuffIds = Raw.IsNone(source.missionEnemyBuffIds) ? null : [.. Raw.Ints(source.missionEnemyBuffIds)];
        missionRewards = Raw.IsNone(source.missionRewards) ? null : [.. Raw.Ints(source.missionRewards)];
        spawnEnemyIds = [.. Raw.Ints(source.spawnEnemyIds)];
        spawnEnemyMinCount = source.spawnEnemyMinCount;
        spawnEnemyMaxCount = source.spawnEnemyMaxCount;
        spawnCoolTime = source.spawnCoolTime;
        (rewardId, locMissionExplain) = (source.rewardId, source.locMissionExplain);
        locMissionExplainParams = Raw.IsNone(source.locMissionExplainParams) ? null : Raw.Texts(source.locMissionExplainParams);
    }

    public int GetDataID() => id;
    public int GetSubID() => waveId;
    public string GetMissionExplainText() => locMissionExplain.GetML(locMissionExplainParams);
}

public sealed class ChallengeMissionDataManager : AbstractSubDataManager<ChallengeMissionDataManager, ChallengeMissionJsonData, ChallengeMissionData, int, int>;

public sealed class ChallengeMissionDataAsset : MVDataAsset<ChallengeMissionJsonData>;
