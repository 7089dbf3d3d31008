/*
 * Carries one SKILL_CARD_DECK_SLOT row, whose two references name a CAMPAIGN and a COST row.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SKILL_CARD_DECK_SLOT")]
public sealed class SkillCardDeckSlotJsonData
{
    public int slot;
    [Refers("CAMPAIGN")] public int nextReqMaxCampaignId;
    [Refers("COST")] public int nextCostId;
}
