/*
 * Carries one MULTIPLAY row: the map, the monsters of a stage and the rewards for victory and
 * defeat.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("MULTIPLAY")]
public sealed class MultiPlayCampaignJsonData
{
    public int id, stageNo;
    public string mapFileName = "", practiceHide = "", playType = "";
    public int playerOrbSlots, mapRotation, battleReadyTime, playTimeSec;
    /// <summary>
    /// Text and not a number, because one stage may have several buffs.
    /// </summary>
    [Refers("BUFF")] public string enemyBuffIds = "";
    [Refers("CHARACTER")] public string enemyBasicSpawnIds = "";
    public string enemyBasicSpawnTimes = "", enemyBasicSpawnCounts = "";
    [Refers("BUFF")] public int enemyRndSpawnBuff;
    [Refers("CHARACTER")] public string enemyRndPool = "", enemyBossIds = "";
    /// <summary>
    /// The content check tells a minimum above the maximum: 1 beside a maximum of 0 is a fault.
    /// </summary>
    public int enemyRndSpawnCountMin, enemyRndSpawnCountMax;
    public float enemyRndSpawnInterval;
    [Refers("REWARD")] public int victoryRewardId, victoryAdRewardId, defeatRewardId, defeatAdRewardId;
    public string locStageName = "";
    [Sprite] public string resThumbnail = "", resMinimap = "";
}
