/*
 * Builds a campaign row for the lobby tests, where id also serves as stage number and as the
 * number in the name, while the caller picks rotation, practice hiding and play type.
 */
using TQ.DataAsset.RawData;

namespace Game.Tests.Lobby;

static class Wards
{
    public static MultiPlayCampaignJsonData Row(int id, int rotation, bool practiceHide = false, PlayType type = PlayType.NORMAL) => new()
    {
        id = id, stageNo = id, mapRotation = rotation, practiceHide = practiceHide ? "True" : "False", playType = $"{type}", locStageName = $"WARD{id}", mapFileName = "ward",
        enemyBuffIds = "N/A", enemyBasicSpawnIds = "2001", enemyBasicSpawnTimes = "0", enemyBasicSpawnCounts = "1", enemyRndPool = "2001", enemyBossIds = "N/A"
    };
}
