/*
 * Fills the cost, card, tier and level tables that a test needs before it gives a player skill
 * cards.
 */
using TQ.DataAsset.RawData;

namespace Game.Tests.Player;

/// Cards 101, 205 and 206 of a tier with two levels. The first needs 10 copies, the second 5 and 20 chips.
static class CardRows
{
    public static void Fill()
    {
        int[] ids = [101, 205, 206];
        CostDataManager.Instance.Fill(new CostJsonData { costId = 1, slot = 1, costType = 0 }, new CostJsonData { costId = 2, slot = 1, costType = 8, amount = 20 });
        SkillCardDataManager.Instance.Fill([.. ids.Select(id => new SkillCardJsonData { id = id, tier = 1 })]);
        // The totals are running sums, 10 and then 10 + 5 = 15, and must be kept in step with
        // nextReqCardCount. The row for level 2 names no next cost and so ends the tier.
        SkillCardTierDataManager.Instance.Fill(
            new() { tier = 1, lv = 0, nextCostId = 1, nextReqCardCount = 10, totalNextReqCardCount = 10 },
            new() { tier = 1, lv = 1, nextCostId = 2, nextReqCardCount = 5, totalNextReqCardCount = 15 },
            new() { tier = 1, lv = 2 });
        // Fill without rows hands back the manager, which then takes two levels for each card.
        var levels = SkillCardLevelDataManager.Instance.Fill();
        foreach (int id in ids)
            for (int level = 1; level <= 2; level++) levels.RegisterObject(new() { id = id, level = level });
    }
}
