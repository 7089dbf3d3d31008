using Morvale.ObjectPooling;

namespace Morvale.UI;

/// The words that all lists share, whatever they hold.
public abstract class MVListBase : Component
{
    public enum LayoutType { VERTICAL, HORIZONTAL }
    public enum MaskType { IMAGE, RECT, NONE }
    public enum SelectType { NONE, SINGLE, MULTIPLE }
}

/// A scrolled list of any length that keeps only as many rows as can be seen: those that scroll out of it come back at its
/// other end with other data. It stands on the object of its scroll view, and takes from that one's content the columns, the
/// gaps, and the pad before and after all rows.
public abstract partial class MVListBase<T> : MVListBase where T : class
{
    /// Rows made in advance.
    const int Spare = 10;

    public LayoutType layoutType;

    /// Columns of a vertical list, lines of a horizontal one.
    public int partition = 1;

    public MaskType maskType;

    /// Nothing is seen in the last line after the last row; otherwise empty rows are.
    public bool hidesEmpty;

    /// Units by which a row is smaller than its cell, on each side.
    public Vector2 paddingLeftTop, paddingRightBottom;

    /// Seen while there is no data.
    public SceneObject? emptyObject;

    public SelectType selectType;
    protected List<T> _selectedDatas = [];

    /// No more than so many can be selected, 0 for any number, and a click takes none away from so few.
    public uint minSelectCount, maxSelectCount;

    protected List<T>? dataList;
    protected int currentFirstRenderItemIdx = -1;
    protected Scroll scrollRect;
    protected Box listItemTransform, listContainerTransform;
    MVGameObjectPool listItemPool;

    /// In the order in which they were taken from the pool.
    protected readonly List<MVListItemBase<T>> activeListItems = [];

    Vector2 itemSizeValue, scrollViewSizeValue;
    protected bool _isInited;
    readonly List<int> addedChildrenIdx = [];

    /// Part of the way left that ScrollTo covers in a frame.
    public float autoScrollSpeed = 0.181f;

    protected bool isAutoScrolling;
    Vector2 autoScrollTargetPosition;

    /// Units between neighbours, and before the first and after the last line.
    protected Vector2 gap;
    float lead, trail;

    /// Columns, or the lines of a horizontal list, are those of the file.
    bool takesColumns;

    /// The window was wide when these were taken.
    bool wide;

    public Box contentTransform { get { Init(); return listContainerTransform; } }
    public Box rectTransform => Object.Box!;

    protected override void Created() => Init();

    protected override void Destroyed()
    {
        if (!_isInited) return;
        RemoveAllListItems();
        listItemPool.Dispose();
        dataList = null;
    }

    /// Whoever comes first runs it: the creation hook, or data for a list that was never shown.
    protected virtual void Init()
    {
        if (_isInited) return;
        var (scroll, sample) = (Object.Get<Scroll>(), GetListItemSample());
        var content = scroll.Content?.Box ?? throw new InvalidOperationException($"{this} has a scroll view without content.");
        _isInited = true;
        (scrollRect, listContainerTransform, listItemTransform) = (scroll, content, sample.MakeBox());
        scrollRect.onMove += OnScrollViewChange;
        TakeStyle(content);
        SetScrollRect();
        SetListContainerStretch();
        listItemPool = new(sample, Spare, Object, isPrefabSample: true);
        SetViewportMask();
    }

    /// The row that all others are copies of.
    protected abstract SceneObject GetListItemSample();

    protected virtual void SetDataProcess(List<T>? dataList)
    {
        Init();
        this.dataList = dataList;
        _selectedDatas.Clear();
        StopScrolling();
        RemoveAllListItems();
        // What is left are samples, in pictures of screens: they make room for real rows.
        if (GetDataCount() > 0) foreach (var sample in listContainerTransform.Object.Children) sample.Active = false;
    }

    /// Shows these from the first one on. The list is not copied: call it again when its contents changed.
    public virtual void SetData(List<T>? dataList)
    {
        SetDataProcess(dataList);
        currentFirstRenderItemIdx = 0;
        DrawList(true);
    }

    public virtual List<T>? GetDatas() => dataList;

    /// The same, without moving. A list that became too short for that shows its end.
    public virtual void SetDataWithPositionKeep(List<T>? dataList)
    {
        if (this.dataList is not { Count: > 0 }) { SetData(dataList); return; }
        bool inside = Along(scrollRect.Offset) <= Along(scrollRect.Furthest);
        SetDataProcess(dataList);
        DrawList(false);
        if (inside && Along(scrollRect.Offset) > Along(scrollRect.Furthest)) scrollRect.Offset = scrollRect.Furthest;
    }

    public int GetDataCount() => dataList?.Count ?? 0;

    /// The caller's list grows too. Rows that are already drawn keep their data.
    public void AddAt(T newData, int index)
    {
        (dataList ??= []).Insert(index, newData);
        SetCurrentFirstRenderItemIndex(index, true);
    }

    public void RemoveAt(int index)
    {
        if (dataList == null) return;
        var data = dataList[index];
        _selectedDatas.Remove(data);
        dataList.Remove(data);
        if (activeListItems.Find(row => row.index == index) is { } drawn) RemoveListItem(drawn);
        if (index > 0) SetCurrentFirstRenderItemIndex(index - 1, true);
    }
}

/// Adds the row to copy.
public abstract class MVListBase<T, I> : MVListBase<T> where T : class where I : MVListItemBase<T>
{
    public I listItem;

    protected override SceneObject GetListItemSample() =>
        listItem?.Object ?? throw new InvalidOperationException($"{this} has no row to copy: its 'listItem' is empty.");
}
