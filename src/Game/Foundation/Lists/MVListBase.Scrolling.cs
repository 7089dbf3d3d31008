namespace Morvale.UI;

/// Moving the content, at once or over the next frames.
public abstract partial class MVListBase<T>
{
    /// 0 at the left end.
    public float horizontalNormalizedPosition { get => View.HorizontalPart; set => View.HorizontalPart = value; }

    /// 1 at the top.
    public float verticalNormalizedPosition { get => View.VerticalPart; set => View.VerticalPart = value; }

    public bool horizontalScrollEnabled { get => View.Horizontal; set => View.Horizontal = value; }
    public bool verticalScrollEnabled { get => View.Vertical; set => View.Vertical = value; }

    /// How far the first line is beyond the start of the view.
    protected float Way => Along(scrollRect.Offset) - lead;

    Scroll View { get { Init(); return scrollRect; } }

    /// A press on the list, beside its rows.
    protected override void Pressed(Touch touch) => StopScrolling();

    protected override void Frame()
    {
        if (!isAutoScrolling) return;
        // A button inside a row keeps its press to itself, and the wheel asks nobody.
        if (scrollRect.IsAiming || App.Pointer.PressedNow && App.Pointer.IsOver(Object)) { isAutoScrolling = false; return; }
        // The window may have changed since: beyond the end it would pull against the spring for ever.
        var (offset, left) = (scrollRect.Offset, Along(Vector2.Min(autoScrollTargetPosition, scrollRect.Furthest) - scrollRect.Offset));
        if (MathF.Abs(left) >= 1) scrollRect.Offset = WithLength(offset, Along(offset) + left * autoScrollSpeed);
        isAutoScrolling &= scrollRect.Offset != offset;
    }

    protected virtual void OnScrollViewChange(Vector2 delta) => SetCurrentFirstRenderItemIndex(GetFirstItemIndex(), false);

    protected virtual void SetCurrentFirstRenderItemIndex(int itemIndex, bool repositionListContainer)
    {
        int first = Math.Min(Math.Max(itemIndex, 0), GetDataCount() - 1) / partition * partition;
        if (!repositionListContainer && first == currentFirstRenderItemIdx) return;
        currentFirstRenderItemIdx = first;
        DrawList(repositionListContainer);
    }

    /// Shows an item at the start of the view, or as near to it as the list's end allows.
    public void SetCurrentFirstRenderItemIndex(int itemIndex) => SetCurrentFirstRenderItemIndex(itemIndex, true);

    /// The same over the next frames, until it is there or somebody touches the list.
    public void ScrollTo(int itemIndex)
    {
        Init();
        isAutoScrolling = true;
        ValidDrawIndexRange(GetDataCount(), itemIndex, out int first, out _);
        autoScrollTargetPosition = Reachable(GetItemLocalPosition(first));
    }

    /// Goes only as far as it takes to show all of an item.
    public void BringIntoView(int itemIndex)
    {
        Init();
        float start = MathF.Abs(Along(GetItemLocalPosition(itemIndex))) + lead, end = start + Along(ItemSize(itemIndex)) - Along(gap);
        float way = MathF.Min(start, MathF.Max(Along(scrollRect.Offset), end - Along(ScrollViewSize())));
        isAutoScrolling = true;
        autoScrollTargetPosition = WithLength(default, Math.Clamp(way, 0, Along(scrollRect.Furthest)));
    }

    public void StopScrolling()
    {
        isAutoScrolling = false;
        scrollRect?.Stop();
    }

    public void SetScrollMovement(ScrollMovement movementType) => View.Movement = movementType;

    /// The offset at which a cell is at the start of the view. What lies before the first line belongs to it.
    Vector2 Reachable(Vector2 cell)
    {
        float way = MathF.Abs(Along(cell));
        return WithLength(default, Math.Clamp(way > 0 ? way + lead : 0, 0, Along(scrollRect.Furthest)));
    }
}
