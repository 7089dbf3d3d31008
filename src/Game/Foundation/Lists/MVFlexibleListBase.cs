namespace Morvale.UI;

/// A list whose rows have lengths of their own: each is as long as its data makes it. All of them are measured when data is
/// bound, with one row; after that only their places count.
public abstract class MVFlexibleListBase<T, I, E> : MVListBase<T, I, E> where T : class where I : MVListItemBase<T> where E : MVListBaseEvent<T>, new()
{
    readonly List<Vector2> itemSizeValues = [];

    /// Where each row starts.
    readonly List<float> itemAcc = [];

    float itemContainerSize;

    /// The first row in view when the list is scrolled to its end.
    int maxDrawableItemIndex;

    protected override Vector2 GetListContainerSize(int dataCount) => WithLength(listContainerTransform.SizeDelta, itemContainerSize);

    protected override Vector2 ItemSize(int index) => index < itemSizeValues.Count ? WithLength(default, Along(itemSizeValues[index])) : default;

    /// The row that the start of the view cuts.
    public override int GetFirstItemIndex()
    {
        int low = 0, high = itemAcc.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (itemAcc[middle] > Way) high = middle;
            else low = middle + 1;
        }
        return Math.Max(low - 1, 0);
    }

    /// Up to the first row that starts beyond the end of the view.
    protected override int GetDrawListItemCount(int firstItemIndex)
    {
        int count = itemAcc.Count;
        float end = Way + Along(ScrollViewSize());
        for (int i = 1; firstItemIndex + i - 1 < count; i++)
            if (itemAcc[firstItemIndex + i - 1] > end) return Math.Min(count, i);
        return Math.Min(count, count - firstItemIndex + 1);
    }

    protected override Vector2 GetItemLocalPosition(int index)
    {
        float way = index < itemAcc.Count ? itemAcc[index] : 0;
        return layoutType == LayoutType.VERTICAL ? new(0, -way) : new(way, 0);
    }

    protected override void Init()
    {
        if (_isInited) return;
        base.Init();
        if (partition == 1) return;
        partition = 1;
        Log.Warning("MVFlexibleListBase 의 partition 은 1이어야만 합니다.");
    }

    protected override void SetDataProcess(List<T>? dataList)
    {
        Init();
        RefreshItemSizeDatas(dataList);
        base.SetDataProcess(dataList);
    }

    protected override void SetCurrentFirstRenderItemIndex(int firstItemIndex, bool repositionListContainer)
    {
        int first = Math.Max(0, Math.Min(firstItemIndex, GetDataCount() - 1));
        if (!repositionListContainer && first == currentFirstRenderItemIdx && GetDrawListItemCount(first) == activeListItems.Count) return;
        currentFirstRenderItemIdx = first;
        DrawList(repositionListContainer);
    }

    protected override void ValidDrawIndexRange(int dataCount, int baseStartIndex, out int drawStartIdx, out int drawLastIdx)
    {
        base.ValidDrawIndexRange(dataCount, baseStartIndex, out drawStartIdx, out drawLastIdx);
        drawStartIdx = Math.Min(drawStartIdx, maxDrawableItemIndex);
    }

    /// Another width may wrap texts elsewhere.
    protected override void Resize()
    {
        RemoveAllListItems();
        RefreshItemSizeDatas(dataList);
        base.Resize();
    }

    void RefreshItemSizeDatas(List<T>? list)
    {
        itemSizeValues.Clear();
        itemAcc.Clear();
        itemContainerSize = 0;
        if (list is { Count: > 0 })
        {
            var row = GetListItem();
            foreach (var data in list)
            {
                itemAcc.Add(itemContainerSize);
                row.SetData(data, false);
                itemSizeValues.Add(Measure(row));
                itemContainerSize += Along(itemSizeValues[^1]);
            }
            RemoveListItem(row);
        }
        float view = Along(ScrollViewSize());
        maxDrawableItemIndex = Math.Max(0, itemAcc.FindLastIndex(start => itemContainerSize - start > view));
    }

    /// Lets a row be as long as its data wants in the width of the list, or its height.
    Vector2 Measure(MVListItemBase<T> row)
    {
        var (rect, content, less) = (row.rectTransform, listContainerTransform, paddingLeftTop + paddingRightBottom);
        var room = content.Size - less;
        float length = Along(layoutType == LayoutType.VERTICAL ? rect.Needs(roomWidth: room.X) : rect.Needs(roomHeight: room.Y));
        rect.Anchor(content.AnchorMin, content.AnchorMax, WithLength(-less, length));
        var size = row.GetItemSize();
        return WithLength(size, Along(size) + Along(gap));
    }
}
