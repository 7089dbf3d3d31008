using Shared;

namespace TQ.DataAsset.RawData;

[Book("CHALLENGE_MODE")]
public sealed class ChallengeModeJsonData
{
    [Refers("CHALLENGE")] public int id;
    [Refers("ITEM")] public string sampleItemIds = "";
    [Sprite] public string thumbResource = "";
    public string locStageName = "", locStageNameParams = "", locExplainName = "", locExplainParams = "", locBattleComment = "";
}
