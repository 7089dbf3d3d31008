namespace Content;

/// Rows that would leave a card without its next level, or a box without cards.
public sealed class CardRules : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        var levels = tables.Of<SkillCardLevelData>("SKILL_CARD_LEVEL", report).Select(one => (one.Row.id, one.Row.level)).ToHashSet();
        var cards = tables.Of<SkillCardData>("SKILL_CARD", report).ToList();
        var tiers = new Dictionary<int, SkillCardTierData>();
        foreach (var (step, fault) in tables.Of<SkillCardTierData>("SKILL_CARD_TIER", report))
        {
            int before = tiers.GetValueOrDefault(step.tier)?.totalNextReqCardCount ?? 0;
            if (step.totalNextReqCardCount != before + Math.Max(0, step.nextReqCardCount)) fault($"totalNextReqCardCount: {before} and {step.nextReqCardCount} are more or less");
            if (step.nextReqCardCount > 0 != step.nextCostId > 0) fault("nextReqCardCount, nextCostId: the next level needs both, and the last neither");
            if (tiers.GetValueOrDefault(step.tier) is { nextReqCardCount: <= 0 }) fault("lv: nobody gets here, the level before is the last");
            tiers[step.tier] = step;
        }
        foreach (var (card, fault) in cards)
            if (!tiers.TryGetValue(card.tier, out var last)) fault($"tier: there is no tier {card.tier}");
            else if (!levels.Contains((card.id, last.lv)) || last.nextReqCardCount > 0) fault($"its tier leads to a level after {last.lv}, and this card has none");
        foreach (var (skill, fault) in tables.Of<CharacterSkillData>("CHARACTER_SKILL", report))
            if (!levels.Contains((skill.skillCardId, skill.level))) fault($"skillCardId: card {skill.skillCardId} has no level {skill.level}");
        Boxes(tables, report, cards.DistinctBy(card => card.Row.id).ToDictionary(card => card.Row.id, card => card.Row.tier));
    }

    /// From every tier that a box may draw, its pack has cards.
    static void Boxes(IReadOnlyDictionary<string, DataTable> tables, Report report, Dictionary<int, int> tierOf)
    {
        var items = tables.Rows<ItemData>("ITEM").DistinctBy(item => item.Row.id).ToDictionary(item => item.Row.id, item => item.Row);
        var packs = tables.Rows<SkillCardPackData>("SKILL_CARD_PACK").Where(slot => slot.Row.prob > 0 && items.GetValueOrDefault(slot.Row.cardItemId)?.itemType == ITEM_TYPE.SKILL_CARD)
            .ToLookup(slot => slot.Row.id, slot => tierOf.GetValueOrDefault(items[slot.Row.cardItemId].itemTypeValue));
        var boxes = tables.Rows<SkillCardBoxData>("SKILL_CARD_BOX").DistinctBy(box => box.Row.id).ToDictionary(box => box.Row.id, box => box.Row);
        foreach (var (tier, fault) in tables.Of<SkillCardBoxTierData>("SKILL_CARD_BOX_TIER", report))
            if (tier is not { prob: <= 0, slotMin: <= 0 } && boxes.TryGetValue(tier.id, out var box) && !packs[box.cardPackId].Contains(tier.tier))
                fault($"tier: pack {box.cardPackId} has no card of tier {tier.tier}");
    }
}
