namespace Content;

/// Rows that would leave a card without its next level, or a box without cards.
public sealed class CardRules : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        var levels = tables.Rows<SkillCardLevelData>("SKILL_CARD_LEVEL").Select(row => (row.Row.id, row.Row.level)).ToHashSet();
        var tiers = new Dictionary<int, SkillCardTierData>();
        foreach (var (line, step) in tables.Rows<SkillCardTierData>("SKILL_CARD_TIER"))
        {
            foreach (string what in Faults(step, tiers.GetValueOrDefault(step.tier))) report.Add(tables, "SKILL_CARD_TIER", line, what);
            tiers[step.tier] = step;
        }
        foreach (var (line, card) in tables.Rows<SkillCardData>("SKILL_CARD"))
            if (!tiers.TryGetValue(card.tier, out var last)) report.Add(tables, "SKILL_CARD", line, $"tier: there is no tier {card.tier}");
            else if (!levels.Contains((card.id, last.lv))) report.Add(tables, "SKILL_CARD", line, $"its tier ends with level {last.lv}, which it does not have");
        foreach (var (line, skill) in tables.Rows<CharacterSkillData>("CHARACTER_SKILL"))
            if (!levels.Contains((skill.skillCardId, skill.level))) report.Add(tables, "CHARACTER_SKILL", line, $"skillCardId: card {skill.skillCardId} has no level {skill.level}");
        Boxes(tables, report);
    }

    static IEnumerable<string> Faults(SkillCardTierData step, SkillCardTierData? before)
    {
        if (before is { nextReqCardCount: <= 0 }) yield return $"lv: nobody gets past level {before.lv}";
        if (step.nextReqCardCount > 0 != step.nextCostId > 0) yield return "nextReqCardCount, nextCostId: the next level needs both, the last level neither";
        int total = (before?.totalNextReqCardCount ?? 0) + Math.Max(0, step.nextReqCardCount);
        if (step.totalNextReqCardCount != total) yield return $"totalNextReqCardCount: these are {total}";
    }

    /// Of every tier that a box may draw, its pack has cards.
    static void Boxes(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        var tierOf = tables.Rows<SkillCardData>("SKILL_CARD").DistinctBy(row => row.Row.id).ToDictionary(row => row.Row.id, row => row.Row.tier);
        var tierOfItem = tables.Rows<ItemData>("ITEM").Where(row => row.Row.itemType == ITEM_TYPE.SKILL_CARD).DistinctBy(row => row.Row.id)
            .ToDictionary(row => row.Row.id, row => tierOf.GetValueOrDefault(row.Row.itemTypeValue));
        var packs = tables.Rows<SkillCardPackData>("SKILL_CARD_PACK").Where(row => row.Row.prob > 0).ToLookup(row => row.Row.id, row => tierOfItem.GetValueOrDefault(row.Row.cardItemId));
        var boxes = tables.Rows<SkillCardBoxData>("SKILL_CARD_BOX").DistinctBy(row => row.Row.id).ToDictionary(row => row.Row.id, row => row.Row.cardPackId);
        foreach (var (line, tier) in tables.Rows<SkillCardBoxTierData>("SKILL_CARD_BOX_TIER"))
            if ((tier.prob > 0 || tier.slotMin > 0) && boxes.TryGetValue(tier.id, out int pack) && !packs[pack].Contains(tier.tier))
                report.Add(tables, "SKILL_CARD_BOX_TIER", line, $"tier: pack {pack} has no card of tier {tier.tier}");
    }
}
