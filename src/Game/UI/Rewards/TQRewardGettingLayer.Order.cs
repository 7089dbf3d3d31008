using System.Globalization;

/// In which order things are shown.
public sealed partial class TQRewardGettingLayer
{
    const string OrderKey = "REWARD_ORDER_BY_ITEM_TAG";

    /// Read once.
    List<ItemTag>? REWARD_ORDER_BY_ITEM_TAG;

    /// Cards first, then by the kind of item; among equals, by their tags.
    void SortRewards(List<EntityItemActionResult> rewards)
    {
        if (rewards.Count == 0) return;
        var order = REWARD_ORDER_BY_ITEM_TAG ??= ReadOrder(TQRootV2.Instance.constManager.GetString(OrderKey));
        List<EntityItemActionResult> sorted = [.. rewards.OrderBy(reward => TypeOf(reward) switch { ITEM_TYPE.SKILL_CARD => 0, var type => (int)type })
            .ThenBy(reward => order.IndexOf(reward.itemTag) is >= 0 and var at ? at : int.MaxValue)];
        rewards.Clear();
        rewards.AddRange(sorted);
    }

    static ITEM_TYPE TypeOf(EntityItemActionResult reward) => Find(reward.itemId)?.itemType ?? ITEM_TYPE.NONE;

    static List<ItemTag> ReadOrder(string text)
    {
        List<ItemTag> order = [];
        foreach (string piece in text.Split('|'))
        {
            if (!int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out int tag)) return [];
            order.Add((ItemTag)tag);
        }
        return order;
    }
}
