using Shared;

namespace TQ.DataAsset.RawData;

[Book("CAMPAIGN")]
public sealed class CampaignJsonData
{
    public int id, mode;
    public string mapStyle = "";
    public int objectMapId;
    public string mapFileName = "";
    public int playTimeSec, allyCount;
    [Refers("AI_PLAYER")] public string allyAITypes = "";
    [Refers("CHARACTER")] public string allyCharacterIds = "";
    public int allyCharacterLevel;
    [Refers("BUFF")] public int allyBuffId;
    [Refers("BUFF")] public string enemyBuffIds = "";
    [Refers("CHARACTER")] public string enemyIds = "";
    public string enemySpawnTimes = "", enemySpawnCounts = "";
    [Refers("SUPPLY_BOX")] public int supplyBoxId;
    [Refers("REWARD")] public int firstVictoryRewardId, victoryRewardId, victoryAdRewardId, defeatRewardId, defeatAdRewardId;
    public int reqStamina, stageNo;
    [Refers("CHARACTER")] public int mainBossId;
    [Sprite] public string stageThumbName = "";
    public string introScenePrefab = "", outroScenePrefab = "";
}
