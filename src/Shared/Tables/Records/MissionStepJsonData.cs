/*
 * Carries one step of a mission: the value it requires and the REWARD row it gives.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("MISSION_STEP")]
public sealed class MissionStepJsonData
{
    [Refers("MISSION")] public string missionId = "";
    public int step;
    public long requiredValue;
    [Refers("REWARD")] public int rewardId;
    public string locDesc = "", locDescParams = "";
}
