using Shared;

namespace TQ.DataAsset.RawData;

[Book("AI_PLAYER")]
public sealed class AIPlayerJsonData
{
    public int id, startGold, startEnergy, sleep, build, upgrade;
    public float behaviorDelay;
    public string buildPriority = "", buildCount = "", specialTowerPriority = "", upgradePriority = "", emergencyDoorUpgrade = "";
}
