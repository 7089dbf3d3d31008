/*
 * Carries one slot of a card pack: the ITEM row of a card and its prob.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SKILL_CARD_PACK")]
public sealed class SkillCardPackJsonData
{
    public int id, slot;
    [Refers("ITEM")] public int cardItemId;
    public int prob;
}
