namespace Morvale.UI;

/// What is drawn.
public abstract partial class MVListBase<T>
{
    /// Takes away the rows that are out of sight and draws those that are missing; the others stay as they are.
    protected virtual void DrawList(bool repositionListContainer)
    {
        Init();
        int count = GetDataCount();
        var size = GetListContainerSize(count);
        listContainerTransform.SizeDelta = count > 0 ? WithLength(size, Along(size) + lead + trail - Along(gap)) : size;
        ValidDrawIndexRange(count, currentFirstRenderItemIdx, out int first, out int last);
        KeepRows(first, last);
        for (int index = first; index <= last; index++)
            if (!addedChildrenIdx.Contains(index)) DrawRow(index, index < count ? dataList![index] : null);
        if (repositionListContainer) ShowFirst(count);
        emptyObject?.Active = count == 0;
    }

    /// Draws the marks of what is selected again. Rows keep their data.
    public virtual void Refresh()
    {
        foreach (var row in activeListItems)
            if (row.GetData() is { } data && row.index < GetDataCount()) row.DrawItem(_selectedDatas.Contains(data));
            else row.ClearItem();
    }

    protected virtual MVListItemBase<T> GetListItem()
    {
        var item = listItemPool.Pop();
        item.MoveUnder(listContainerTransform.Object);
        var row = item.Get<MVListItemBase<T>>();
        (row.parentScrollRect, row.parentList) = (scrollRect, this);
        activeListItems.Add(row);
        return row;
    }

    /// The row that shows this very object, if it is drawn.
    public virtual MVListItemBase<T>? FindListItem(T data)
    {
        foreach (var row in activeListItems)
            if (ReferenceEquals(row.GetData(), data)) return row;
        return null;
    }

    protected virtual void RemoveListItem(MVListItemBase<T> item)
    {
        (item.parentList, item.parentScrollRect) = (null, null);
        activeListItems.Remove(item);
        item.ClearItem();
        listItemPool.Push(item.Object, worldPositionStays: false);
    }

    protected virtual void RemoveAllListItems()
    {
        while (activeListItems.Count > 0) RemoveListItem(activeListItems[0]);
    }

    void KeepRows(int first, int last)
    {
        addedChildrenIdx.Clear();
        for (int i = 0; i < activeListItems.Count;)
        {
            var row = activeListItems[i];
            if (row.index < first || row.index > last) { RemoveListItem(row); continue; }
            addedChildrenIdx.Add(row.index);
            i++;
        }
    }

    void DrawRow(int index, T? data)
    {
        var row = GetListItem();
        row.index = index;
        row.SetData(data, data != null && _selectedDatas.Contains(data));
        if (hidesEmpty) row.Object.Active = data != null;
        Place(row, index);
    }

    /// Scrolls as far as the end allows, so that other rows may come first than was asked for.
    void ShowFirst(int count)
    {
        scrollRect.Offset = count == 0 ? default : Reachable(GetItemLocalPosition(currentFirstRenderItemIdx));
        SetCurrentFirstRenderItemIndex(GetFirstItemIndex(), false);
    }
}
