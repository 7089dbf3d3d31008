/// The simpler view of a battle's result: it only ever adds to what it shows.
public sealed class UIRewardListView : Component
{
    public UIItemIcon.Style iconStyle;
    public UIItemIconDisplayOption? displayLabelOption;
    public SceneObject listItemParent;
    public Vector3 listItemSize = Vector3.One;

    readonly Queue<UIItemIcon> icons = [];

    /// Without items it is cleared.
    public void Draw(List<EntityItemActionResult>? items)
    {
        if (items is not { Count: > 0 }) Clear();
        for (int i = 0; i < items?.Count; i++) Add(i, items[i].itemId, items[i].amount, items[i].itemTag);
    }

    public void AddList(List<int> itemIds, List<long> itemCounts, List<ItemTag> itemTags)
    {
        for (int i = 0; i < itemIds.Count; i++) Add(i, itemIds[i], itemCounts[i], itemTags[i]);
    }

    public void Clear()
    {
        while (icons.TryDequeue(out var icon)) TQUIResourceManager.Instance.PushItemIcon(icon);
    }

    void Add(int index, int itemId, long amount, ItemTag itemTag)
    {
        if (RewardIcons.Pop(iconStyle, itemId, listItemParent) is not { } icon) return;
        icon.Draw(index, ItemDataManager.Instance.FindObject(itemId), amount, itemTag, displayLabelOption);
        icon.Object.Scale = listItemSize;
        icons.Enqueue(icon);
    }
}
