using TQ.DataAsset.RawData;

namespace Game.Tests;

public sealed class CardTableTests : IDisposable
{
    readonly App app = new();

    public void Dispose() => app.Dispose();

    [Fact]
    public void BattleTextsGetTheModulesNumbers()
    {
        var card = new SkillCardLevelData();
        card.Initialization(new()
        {
            activeSkillId = "N/A", buffIds = "N/A", specialBuffIds = "N/A", freeUpgradeCateogry = "BED", moduleEffectType = "SPLASH", moduleEffectProb = .125f, moduleEffectValue = .335f,
            moduleEffectTick = 2, moduleEffectTargetNum = 3, locExplain = "N/A", locStaticExplain = "N/A", locIngameExplain = "HITS", locIngameExpParams = "PROB|VALUE_100|VALUE|TICK|NUM"
        });
        Assert.Equal(["12", "34", "0.335", "2", "3"], card.locIngameExpParams!);
        Assert.Equal((null, null, null), (card.buffIds, card.GetActiveSkillData(), card.GetBuffBoxItemDatas()));
        Assert.Empty(card.GetSpecialSkillDatas());
    }

    /// Each row says what opens the next one.
    [Fact]
    public void DecksOpenOneAfterTheOther()
    {
        CostDataManager.Instance.Fill(new CostJsonData { costId = 312, slot = 1, costType = 1, amount = 200 });
        var decks = SkillCardDeckPresetDataManager.Instance.Fill(
            new() { slot = 1, nextReqMaxCampaignId = 3, nextCostId = 311 }, new() { slot = 2, nextReqMaxCampaignId = 6, nextCostId = 312 }, new() { slot = 3 });
        Assert.Equal([0, 3, 6], decks.GetAllObjects().Select(deck => deck.RequireCampaignId));
        Assert.Equal((TQCostType.None, 200), (decks.FindObject(1).RequireCost.type, decks.FindObject(3).RequireCost.amount));
        Assert.ThrowsAny<Exception>(() => decks.FindObject(2).RequireCost);
        Assert.Equal(5, SkillCardDeckSlotDataManager.Instance.Fill(new() { slot = 1 }, new() { slot = 5 }, new() { slot = 2 }).MaxSlotCount);
        Assert.Equal(0, SkillCardDeckSlotDataManager.Instance.Fill().MaxSlotCount);
    }

    [Fact]
    public void TheLikeliestCardsOfATierComeFirst()
    {
        SkillCardDataManager.Instance.Fill([.. Enumerable.Range(1, 5).Select(id => new SkillCardJsonData { id = id, tier = id == 4 ? 1 : 4 })]);
        ItemDataManager.Instance.Fill([.. Enumerable.Range(1, 5).Select(id => new ItemJsonData { id = 1000 + id, itemType = 1100, itemTypeValue = id })]);
        var packs = SkillCardPackDataManager.Instance.Fill([.. new[] { 10, 50, 50, 90, 5 }.Select((prob, i) => new SkillCardPackJsonData { id = 1, slot = i, cardItemId = 1001 + i, prob = prob })]);
        Assert.Equal([2, 3, 1, 5], packs.GetTierDatas(1, 4)!.Select(card => card.id));
        Assert.Empty(packs.GetTierDatas(1, 2)!);
        Assert.Null(packs.GetTierDatas(2, 4));
    }

    [Fact]
    public void PatientsHaveNoSkillBeyondTheirLastLevel()
    {
        var skills = CharacterSkillDataManager.Instance.Fill(new() { characterId = 1000, level = 1, nextCostId = 201 }, new() { characterId = 1000, level = 2, nextCostId = -1 });
        Assert.Equal((true, false), (skills.GetData(1000, 1)!.hasNextSkill, skills.GetData(1000, 2)!.hasNextSkill));
        Assert.Equal((null, null), (skills.FindObject(1000, 3), skills.FindObject(1, 1)));
    }
}
