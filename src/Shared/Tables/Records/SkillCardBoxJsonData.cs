/*
 * Carries one SKILL_CARD_BOX row; the cards come from the SKILL_CARD_PACK that cardPackId names.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SKILL_CARD_BOX")]
public sealed class SkillCardBoxJsonData
{
    public int id, hasChip;
    public long chipMin, chipMax;
    public int slotCount, cardCount;
    [Refers("SKILL_CARD_PACK")] public int cardPackId;
}
