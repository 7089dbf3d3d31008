using TQ.DataAsset.RawData;

namespace Game.Tests.Lobby;

/// Cards 1 to 5 of the tiers 1, 1, 4, 2 and 2, of which 4 is hidden. Two copies unlock one, three more and 20 chips bring level 2, the last.
/// Four slots and three decks: the next slot needs night 2, the third deck night 5.
static class DeckRows
{
    public static void Fill()
    {
        CostDataManager.Instance.Fill(new() { costId = 1, slot = 1, costType = 0 }, new() { costId = 2, slot = 1, costType = (int)TQCostType.Chip, amount = 20 });
        SkillCardDataManager.Instance.Fill(Card(1, 1), Card(2, 1), Card(3, 4), Card(4, 2, "Y"), Card(5, 2));
        SkillCardTierDataManager.Instance.Fill([.. Enumerable.Range(1, 4).SelectMany(static tier => (SkillCardTierJsonData[])
        [
            new() { tier = tier, lv = 0, nextCostId = 1, nextReqCardCount = 2, totalNextReqCardCount = 2 },
            new() { tier = tier, lv = 1, nextCostId = 2, nextReqCardCount = 3, totalNextReqCardCount = 5 },
            new() { tier = tier, lv = 2, totalNextReqCardCount = 5 }
        ])]);
        var levels = SkillCardLevelDataManager.Instance.Fill();
        for (int id = 1; id <= 5; id++)
            for (int level = 1; level <= 2; level++) levels.RegisterObject(new() { id = id, level = level });
        SkillCardDeckSlotDataManager.Instance.Fill([.. Enumerable.Range(1, 4).Select(static slot => new SkillCardDeckSlotJsonData { slot = slot, nextCostId = 2, nextReqMaxCampaignId = 2 })]);
        SkillCardDeckPresetDataManager.Instance.Fill([.. Enumerable.Range(1, 3).Select(static slot => new SkillCardDeckPresetJsonData { slot = slot, nextCostId = 2, nextReqMaxCampaignId = slot == 2 ? 5 : 1 })]);
        TowerDataManager.Instance.Fill();
    }

    static SkillCardJsonData Card(int id, int tier, string hidden = "N") => new() { id = id, tier = tier, isHidden = hidden, locName = $"card {id}" };
}
