/// Shows items as a row or grid of icons. It owns them until it is cleared, or hands them to the overlay that lets them fly.
public sealed class UIRewardView : Component
{
    public UIItemIcon.Style iconStyle;
    public UIItemIconDisplayOption? displayLabelOption;

    readonly Queue<UIItemIcon> icons = [];

    /// The icons that its file put there are in the pools.
    bool isClearedDefaultItems;

    /// An application that quits has no pools any more.
    protected override void Destroyed()
    {
        if (App.Closing) return;
        try { Clear(); }
        catch (Exception error) { Log.Warning($"The icons of {this} are lost: {error.Message}"); }
    }

    /// All slots of these rewards. Ids that the table lacks are left out.
    public void Draw(IEnumerable<int> rewardIds)
    {
        List<int> itemIds = [];
        List<long> itemCounts = [];
        List<ItemTag> itemTags = [];
        foreach (int id in rewardIds)
        {
            foreach (var slot in RewardDataManager.Instance.FindObjects(id)?.Values ?? Enumerable.Empty<RewardData>())
            {
                itemIds.Add(slot.itemId);
                itemCounts.Add(slot.itemCount);
                itemTags.Add(slot.itemTag);
            }
        }
        Draw(itemIds, itemCounts, itemTags);
    }

    public void Draw(int rewardId) => Draw([rewardId]);

    public void Draw(List<EntityItemActionResult>? items)
    {
        Clear();
        for (int i = 0; i < items?.Count; i++) Add(i, items[i].itemId, items[i].amount, items[i].itemTag);
    }

    public void Draw(List<int> itemIds, List<long> itemCounts, List<ItemTag> itemTags)
    {
        Clear();
        AddList(itemIds, itemCounts, itemTags);
    }

    public void AddList(List<int> itemIds, List<long> itemCounts, List<ItemTag> itemTags)
    {
        for (int i = 0; i < itemIds.Count; i++) Add(i, itemIds[i], itemCounts[i], itemTags[i]);
    }

    public void Clear()
    {
        if (App.Closing) return;
        ClearDefaultItems();
        while (icons.TryDequeue(out var icon)) TQUIResourceManager.Instance.PushItemIcon(icon);
    }

    /// Each icon flies to where its item is counted. AlreadyTreatmentPre: the balances on the screen have been lowered before.
    /// OnComplete runs when all of the first one has landed.
    public void ClearWithGettingEffect(bool alreadyTreatmentPre, Action? onComplete)
    {
        if (icons.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }
        TQRewardGettingLayer.Instance.Adopt([.. icons]);
        while (icons.TryDequeue(out var icon))
        {
            if (!alreadyTreatmentPre) TQRewardGettingLayer.TreatmentPre(icon);
            TQRewardGettingLayer.Instance.Add(icon, onComplete);
            onComplete = null;
        }
    }

    /// True when it holds icons: the name says the opposite.
    public bool IsEmpty() => icons.Count > 0;

    void ClearDefaultItems()
    {
        if (isClearedDefaultItems) return;
        isClearedDefaultItems = true;
        foreach (var icon in Object.All<UIItemIcon>(inactiveToo: true))
            if (!icons.Contains(icon)) TQUIResourceManager.Instance.PushItemIcon(icon);
    }

    void Add(int index, int itemId, long amount, ItemTag itemTag)
    {
        if (RewardIcons.Pop(iconStyle, itemId, Object) is not { } icon) return;
        icon.Draw(index, ItemDataManager.Instance.FindObject(itemId), amount, itemTag, displayLabelOption);
        icons.Enqueue(icon);
    }
}

static class RewardIcons
{
    /// An icon under a parent. None for an item that players are not to see.
    internal static UIItemIcon? Pop(UIItemIcon.Style style, int itemId, SceneObject parent)
    {
        if (ItemDataManager.Instance.FindObject(itemId).isHidden) return null;
        var icon = TQUIResourceManager.Instance.PopItemIcon(style);
        icon.Object.MoveUnder(parent);
        return icon;
    }
}
