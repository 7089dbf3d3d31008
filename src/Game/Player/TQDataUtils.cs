/// Lists of items as players see them.
public static class TQDataUtils
{
    /// Times that one amount is cut.
    const int MaxCuts = 17;

    /// New ones: equal items become one, those of which there are none go, and amounts above the most of one icon are cut up.
    public static List<EntityItemActionResult> Merge(List<EntityItemActionResult>? source, long maxPerItem)
    {
        OrderedDictionary<(int, ItemTag), long> amounts = [];
        foreach (var item in source ?? [])
            if (amounts.TryGetValue((item.itemId, item.itemTag), out long sum)) amounts[(item.itemId, item.itemTag)] = sum + item.amount;
            else if (item.amount > 0) amounts.Add((item.itemId, item.itemTag), item.amount);

        List<EntityItemActionResult> merged = [];
        foreach (var ((itemId, itemTag), sum) in amounts)
        {
            long left = sum;
            for (int cuts = 0; maxPerItem > 0 && left > maxPerItem && cuts < MaxCuts; cuts++, left -= maxPerItem)
                merged.Add(new() { itemId = itemId, itemTag = itemTag, amount = maxPerItem });
            merged.Add(new() { itemId = itemId, itemTag = itemTag, amount = left });
        }
        return merged;
    }
}
