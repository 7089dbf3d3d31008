/*
 * Carries one level of a tier; the last level has neither a nextCostId nor a nextReqCardCount.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SKILL_CARD_TIER")]
public sealed class SkillCardTierJsonData
{
    public int tier, lv;
    [Refers("COST")] public int nextCostId;
    /// <summary>
    /// The total is that of the row above plus this row's count: after 1, a count of 4 makes 5.
    /// </summary>
    public int nextReqCardCount, totalNextReqCardCount;
    [Refers("REWARD")] public int upgradeRewardId;
}
