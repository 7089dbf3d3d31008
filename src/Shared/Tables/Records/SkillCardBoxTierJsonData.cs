/*
 * Carries one tier of a box; with a prob above 0, the box's pack needs a card of that tier.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SKILL_CARD_BOX_TIER")]
public sealed class SkillCardBoxTierJsonData
{
    [Refers("SKILL_CARD_BOX")] public int id;
    public int tier, slotMin, slotMax, slotCountMin, slotCountMax, prob;
}
