using Shared;

namespace TQ.DataAsset.RawData;

[Book("CHALLENGE_MISSION_REWARD")]
public sealed class ChallengeMissionRewardJsonData
{
    public int Id;
    public string missionRewardType = "";
    public int missionRewardValue;
    [Sprite] public string rewardIconResource = "";
    public string locRewardExplain = "";
}
