using Shared;

namespace TQ.DataAsset.RawData;

[Book("SKILL_CARD")]
public sealed class SkillCardJsonData
{
    public int id, tier;
    public string resourceBg = "", resourceIcon = "", locName = "", isHidden = "";
}
