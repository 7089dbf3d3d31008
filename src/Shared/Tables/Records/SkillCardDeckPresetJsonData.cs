/*
 * Carries one SKILL_CARD_DECK_PRESET row, whose two references name a CAMPAIGN and a COST row.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SKILL_CARD_DECK_PRESET")]
public sealed class SkillCardDeckPresetJsonData
{
    public int slot;
    [Refers("CAMPAIGN")] public int nextReqMaxCampaignId;
    [Refers("COST")] public int nextCostId;
}
