using Shared;

namespace TQ.DataAsset.RawData;

[Book("CHALLENGE")]
public sealed class ChallengeJsonData
{
    [Refers("CHALLENGE_MODE")] public int id;
    public int level;
    public string battleCategory = "";
    [Refers("CHALLENGE_MISSION")] public int challengeMissionId;
    public int playTimeSec;
    public string mapFileName = "";
    [Refers("BUFF")] public string enemyBuffIds = "";
    [Refers("REWARD")] public int firstVictoryRewardId;
    [Refers("COST")] public int startCostId;
    [Refers("CHARACTER")] public int mainBossId;
    [Sprite] public string loadingResource = "", smallLoadingResource = "";
}
