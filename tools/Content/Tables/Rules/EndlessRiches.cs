namespace Content;

/// A product that on average holds as much as it costs, of the same kind, makes players rich without end. So does a box in itself.
public sealed class EndlessRiches : ITableRule
{
    readonly Stack<int> open = [];
    IReadOnlyDictionary<string, DataTable> tables = null!;
    ILookup<int, RewardData> rewards = null!;
    ILookup<int, RandomBoxData> boxes = null!;
    Dictionary<int, ItemData> items = null!;
    Report report = null!;

    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        (this.tables, this.report) = (tables, report);
        rewards = tables.Rows<RewardData>("REWARD").ToLookup(row => row.Row.id, row => row.Row);
        boxes = tables.Rows<RandomBoxData>("RANDOM_BOX").ToLookup(row => row.Row.id, row => row.Row);
        items = tables.Rows<ItemData>("ITEM").DistinctBy(row => row.Row.id).ToDictionary(row => row.Row.id, row => row.Row);
        var costs = tables.Rows<CostData>("COST").Where(row => row.Row.slot == 1).DistinctBy(row => row.Row.costId).ToDictionary(row => row.Row.costId, row => row.Row);

        foreach (var box in tables.Rows<RandomBoxData>("RANDOM_BOX").GroupBy(row => row.Row.id))
            if (box.Any(row => row.Row.prob < 0) || box.Sum(row => row.Row.prob) <= 0)
                report.Add(tables, "RANDOM_BOX", box.First().Line, $"box {box.Key} cannot be drawn from: weights are above 0");
        foreach (var (line, product) in tables.Rows<ProductCostData>("PRODUCT_COST"))
            if (costs.GetValueOrDefault(product.costId) is { amount: > 0 } cost && rewards[product.rewardId].Sum(slot => Worth(slot.itemId, cost) * slot.itemCount) is var back && back >= cost.amount)
                report.Add(tables, "PRODUCT_COST", line, $"product {product.id} costs {cost.amount} and gives {back:0.#} of the same back");
    }

    /// How much of the cost one piece holds on average.
    double Worth(int itemId, CostData cost)
    {
        if (!items.TryGetValue(itemId, out var item)) return 0;
        if (item.itemType == ITEM_TYPE.SKILL_CARD_BOX && cost.costType == TQCostType.Chip)
            return tables.Rows<SkillCardBoxData>("SKILL_CARD_BOX").Where(box => box.Row.id == item.itemTypeValue && box.Row.hasChip).Sum(box => (box.Row.chipMin + box.Row.chipMax) / 2.0);
        return item.itemType == ITEM_TYPE.RANDOM_BOX ? WorthOfBox(item.itemTypeValue, cost) : Pays(item, cost) ? 1 : 0;
    }

    double WorthOfBox(int id, CostData cost)
    {
        if (open.Contains(id))
        {
            report.Add(tables, "RANDOM_BOX", tables.Rows<RandomBoxData>("RANDOM_BOX").First(row => row.Row.id == id).Line, $"box {id} is in itself");
            return 0;
        }
        open.Push(id);
        double all = boxes[id].Sum(slot => slot.prob), worth = all <= 0 ? 0 : boxes[id].Sum(slot => slot.prob / all * slot.slotItemCount * Worth(slot.slotItemId, cost));
        open.Pop();
        return worth;
    }

    static bool Pays(ItemData item, CostData cost) => cost.costType switch
    {
        TQCostType.Cash => item.itemType is ITEM_TYPE.CASH_FREE or ITEM_TYPE.CASH_PAID,
        TQCostType.PricedCash => item.itemType == ITEM_TYPE.CASH_PAID,
        TQCostType.Stamina => item.itemType == ITEM_TYPE.STAMINA,
        TQCostType.MultiStamina => item.itemType is ITEM_TYPE.MULTI_STAMINA_FREE or ITEM_TYPE.MULTI_STAMINA_PAID,
        TQCostType.ChallengeStamina => item.itemType is ITEM_TYPE.CHALLENGE_STAMINA_FREE or ITEM_TYPE.CHALLENGE_STAMINA_PAID,
        TQCostType.Chip => item.itemType == ITEM_TYPE.CHIP,
        TQCostType.PassiveStatPoint => item.itemType == ITEM_TYPE.PASSIVE_STAT_POINT,
        TQCostType.Inventory => item.itemType == ITEM_TYPE.INVENTORY && item.itemTypeValue == cost.costTypeValue,
        _ => false
    };
}
