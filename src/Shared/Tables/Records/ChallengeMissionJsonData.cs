using Shared;

namespace TQ.DataAsset.RawData;

[Book("CHALLENGE_MISSION")]
public sealed class ChallengeMissionJsonData
{
    public int id, waveId;
    public string missionType = "";
    public int missionTime, missionWaitTime, missionTarget, missionGoalValue;
    [Refers("BUFF")] public string missionEnemyBuffIds = "";
    [Refers("CHALLENGE_MISSION_REWARD")] public string missionRewards = "";
    [Refers("CHARACTER")] public string spawnEnemyIds = "";
    public int spawnEnemyMinCount, spawnEnemyMaxCount, spawnCoolTime;
    [Refers("REWARD")] public int rewardId;
    public string locMissionExplain = "", locMissionExplainParams = "";
}
