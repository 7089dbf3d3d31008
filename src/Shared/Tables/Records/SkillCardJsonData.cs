/*
 * Carries one SKILL_CARD row, whose tier must exist in SKILL_CARD_TIER.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SKILL_CARD")]
public sealed class SkillCardJsonData
{
    public int id, tier;
    [Sprite] public string resourceBg = "", resourceIcon = "";
    public string locName = "", isHidden = "";
}
