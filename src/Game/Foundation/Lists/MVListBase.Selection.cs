namespace Morvale.UI;

/// Tells listeners of the prefab and of code about a list and one of its rows.
public class MVListBaseEvent<T> : Event<MVListBase<T>, MVListItemBase<T>?> where T : class;

/// Hears its rows, and keeps what the player selects.
public abstract class MVListBase<T, I, E> : MVListBase<T, I> where T : class where I : MVListItemBase<T> where E : MVListBaseEvent<T>, new()
{
    /// After every click on a row with data, whatever it selects.
    public E onSelectListItem = new();

    public E onDownListItem = new(), onUpListItem = new();

    /// Without a row.
    public E onScroll = new();

    /// Made once: rows come and go while the list scrolls.
    readonly MVListItemBase<T>.MVListItemEvent down, up, click;

    protected MVListBase() => (down, up, click) = (OnDownListItem, OnUpListItem, OnClickListItem);

    /// A copy.
    public List<T> GetSelectedDatas() => [.. _selectedDatas];

    /// Replaces the selection, whatever its limits.
    public void SetSelectedDatas(List<T>? selectedData)
    {
        _selectedDatas = [.. selectedData ?? []];
        Refresh();
    }

    protected override void OnScrollViewChange(Vector2 delta)
    {
        base.OnScrollViewChange(delta);
        onScroll.Raise(this, null);
    }

    protected override MVListItemBase<T> GetListItem()
    {
        var row = base.GetListItem();
        row.onDownItem += down;
        row.onUpItem += up;
        row.onClickItem += click;
        return row;
    }

    protected override void RemoveListItem(MVListItemBase<T> item)
    {
        item.onDownItem -= down;
        item.onUpItem -= up;
        item.onClickItem -= click;
        base.RemoveListItem(item);
    }

    public virtual void OnDownListItem(MVListItemBase<T> item)
    {
        isAutoScrolling = false;
        if (item.GetData() != null) onDownListItem.Raise(this, item);
    }

    public virtual void OnUpListItem(MVListItemBase<T> item)
    {
        if (item.GetData() != null) onUpListItem.Raise(this, item);
    }

    public virtual void OnClickListItem(MVListItemBase<T> item)
    {
        if (item.GetData() is not { } data) return;
        if (selectType != SelectType.NONE) Toggle(item, data);
        onSelectListItem.Raise(this, item);
        if (selectType != SelectType.NONE) App.Pointer.Answer();
    }

    void Toggle(MVListItemBase<T> item, T data)
    {
        if (_selectedDatas.Contains(data))
        {
            if (minSelectCount >= _selectedDatas.Count) return;
            _selectedDatas.Remove(data);
            item.DrawItem(false);
            return;
        }
        if (selectType == SelectType.MULTIPLE && maxSelectCount != 0 && _selectedDatas.Count >= maxSelectCount) return;
        if (selectType == SelectType.SINGLE) Deselect();
        if (!item.IsSelectable()) return;
        _selectedDatas.Add(data);
        item.DrawItem(true);
    }

    void Deselect()
    {
        foreach (var selected in _selectedDatas)
            activeListItems.Find(row => row.GetData() is { } data && data.Equals(selected))?.DrawItem(false);
        _selectedDatas.Clear();
    }
}

public class MVListEvent : MVListBaseEvent<object>;

/// The list of the game's screens: rows of any kind over data of any kind.
public class MVList : MVListBase<object, MVListItem, MVListEvent>;
