using Shared;

namespace TQ.DataAsset.RawData;

[Book("ACTIVE_SKILL")]
public sealed class ActiveSkillJsonData
{
    public string id = "", skillType = "";
    [Sprite] public string iconResource = "";
    [Refers("BUFF")] public string effectBuffId = "";
    public float effectValue, subEffectValue;
    public int effectTick, coolTime, useCount;
    public string succesComment = "", noTargetComment = "", processErrorComment = "", locExplain = "";
}
