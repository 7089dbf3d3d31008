namespace Servers;

public sealed partial class Turn
{
    /// One of its slots, by their weights.
    void OpenParcel(int box, ItemTag tag)
    {
        if (Draw(Tables.All<RandomBoxJsonData>().Where(slot => slot.id == box), slot => slot.prob) is { } slot) GrantItem(slot.slotItemId, slot.slotItemCount, tag);
        Count("BOX_OPEN");
    }

    /// Tiers draw for slots, and a slot holds copies of one card. The lowest tier fills the box up, so that the number of cards is
    /// what the box promises, and the odds are those that the game shows.
    void OpenCardBox(int id, ItemTag tag)
    {
        var box = Tables.Find<SkillCardBoxJsonData>(box => box.id == id) ?? throw new InvalidOperationException($"There is no card box {id}.");
        var tiers = Tables.All<SkillCardBoxTierJsonData>().Where(tier => tier.id == id).OrderBy(tier => tier.tier).ToArray();
        if (tiers.Length == 0) throw new InvalidOperationException($"The card box {id} is empty.");

        var slots = tiers.SelectMany(tier => Enumerable.Repeat(tier, tier.slotMin)).ToList();
        while (slots.Count < box.slotCount && Draw(tiers.Where(tier => slots.Count(one => one == tier) < tier.slotMax), tier => tier.prob) is { } next) slots.Add(next);

        var cards = new Dictionary<int, long>();
        long left = box.cardCount;
        foreach (var tier in slots.Where(tier => tier != tiers[0]))
        {
            long copies = Math.Min(left, Random.Next(tier.slotCountMin, tier.slotCountMax + 1));
            Put(tier, copies);
            left -= copies;
        }
        for (int share = Math.Max(1, slots.Count(tier => tier == tiers[0])); share > 0 && left > 0; share--)
        {
            long copies = (left + share - 1) / share;
            Put(tiers[0], copies);
            left -= copies;
        }
        foreach (var (item, copies) in cards) GrantItem(item, copies, tag);
        if (box.hasChip != 0 && ItemOf(ITEM_TYPE.CHIP) is { } chip) GrantItem(chip.id, Random.NextInt64(box.chipMin, box.chipMax + 1), tag);
        Count("BOX_OPEN");

        void Put(SkillCardBoxTierJsonData tier, long copies)
        {
            var pack = Tables.All<SkillCardPackJsonData>().Where(card => card.id == box.cardPackId && TierOf(card.cardItemId) == tier.tier);
            if (Draw(pack, card => card.prob) is { } drawn) cards[drawn.cardItemId] = cards.GetValueOrDefault(drawn.cardItemId) + copies;
        }
    }

    int TierOf(int cardItem) => Tables.Find<ItemJsonData>(item => item.id == cardItem) is { } item
        ? Tables.Find<SkillCardJsonData>(card => card.id == item.itemTypeValue)?.tier ?? 0 : 0;

    /// None when there is nothing to draw from.
    T? Draw<T>(IEnumerable<T> all, Func<T, int> weight) where T : class
    {
        var some = all.Where(one => weight(one) > 0).ToArray();
        if (some.Length == 0) return null;
        int drawn = Random.Next(some.Sum(weight));
        return some.First(one => (drawn -= weight(one)) < 0);
    }
}
