namespace Morvale.UI;

/// Where rows are. All lie in cells of one size; a list with rows of their own sizes overrides this.
public abstract partial class MVListBase<T>
{
    /// Part of a line by which rounding may miss it, far down a long list.
    const float Rounding = 0.001f;

    /// What the content needs for so many rows.
    protected virtual Vector2 GetListContainerSize(int dataCount) =>
        WithLength(listContainerTransform.SizeDelta, MathF.Ceiling((float)dataCount / partition) * Along(ItemSize(0)));

    /// From one line to the next; nothing across. The template's size counts.
    protected virtual Vector2 ItemSize(int index)
    {
        if (!IsUnset(itemSizeValue)) return itemSizeValue;
        float length = Along(listItemTransform.Size);
        if (length < 1) Log.Warning($"The rows of {this} have no {(layoutType == LayoutType.VERTICAL ? "height" : "width")}.");
        return itemSizeValue = WithLength(default, MathF.Max(1, length) + Along(gap));
    }

    /// The first row of the line at the start of the view. Negative while the content is pulled past its start.
    public virtual int GetFirstItemIndex() => partition * (int)MathF.Floor(Way / Along(ItemSize(0)) + Rounding);

    protected virtual int GetDrawListItemCount(int firstItemIndex) =>
        partition * (int)MathF.Ceiling(Along(ScrollViewSize()) / Along(ItemSize(0)) + 1);

    /// Of its cell, from the first one's, y up.
    protected virtual Vector2 GetItemLocalPosition(int index)
    {
        float way = index / partition * Along(ItemSize(0));
        return layoutType == LayoutType.VERTICAL ? new(0, -way) : new(way, 0);
    }

    /// The rows to draw. They can reach past the data, to the end of its last line.
    protected virtual void ValidDrawIndexRange(int dataCount, int baseStartIndex, out int drawStartIdx, out int drawLastIdx)
    {
        int count = GetDrawListItemCount(Math.Max(0, GetFirstItemIndex()));
        drawStartIdx = baseStartIndex >= 0 && count < dataCount ? partition * (baseStartIndex / partition) : 0;
        drawLastIdx = Math.Min(baseStartIndex + count, partition * ((dataCount + partition - 1) / partition)) - 1;
    }

    protected void SetScrollRect()
    {
        scrollRect.Horizontal = layoutType == LayoutType.HORIZONTAL;
        if (scrollRect.Horizontal) scrollRect.Vertical = false;
    }

    /// As wide as the view, or as high.
    protected void SetListContainerStretch()
    {
        listContainerTransform.Pivot = new(0, 1);
        if (layoutType == LayoutType.VERTICAL) listContainerTransform.Anchor(new(0, 1), new(1, 1), default);
        else listContainerTransform.Anchor(new(0, 0), new(0, 1), default);
    }

    /// Stretches a row across its column, or its line. The gaps between these take the same from each.
    protected void UpdateItemRectTransformAnchor(Box rect, int index)
    {
        float parts = partition, cell = index % partition;
        var size = ItemSize(index) - gap + WithLength(gap / parts, 0) - paddingLeftTop - paddingRightBottom;
        if (layoutType == LayoutType.VERTICAL) rect.Anchor(new(cell / parts, 1), new((cell + 1) / parts, 1), size);
        else rect.Anchor(new(0, (parts - cell - 1) / parts), new(0, (parts - cell) / parts), size);
    }

    /// Measured once, and again when the window or the screen around the list has changed it.
    protected Vector2 ScrollViewSize() => IsUnset(scrollViewSizeValue) ? scrollViewSizeValue = rectTransform.Size : scrollViewSizeValue;

    protected override void LateFrame()
    {
        if (dataList == null || IsUnset(scrollViewSizeValue)) return;
        bool resized = rectTransform.Size != scrollViewSizeValue;
        scrollViewSizeValue = rectTransform.Size;
        if (wide != App.IsWide) Rearrange();
        else if (resized) Resize();
    }

    /// Its file may give it other columns and gaps in wide windows. What was first in sight stays there.
    void Rearrange()
    {
        TakeStyle(listContainerTransform);
        SetListContainerStretch(); // what was set before holds for the other form only
        itemSizeValue = default;
        RemoveAllListItems();
        Resize(); // rows with lengths of their own have others now
        SetCurrentFirstRenderItemIndex(currentFirstRenderItemIdx, true);
    }

    protected virtual void Resize() => DrawList(false);

    /// The part that lies in the list's direction.
    protected float Along(Vector2 size) => layoutType == LayoutType.VERTICAL ? size.Y : size.X;

    protected Vector2 WithLength(Vector2 size, float length) => layoutType == LayoutType.VERTICAL ? new(size.X, length) : new(length, size.Y);

    static bool IsUnset(Vector2 size) => size.LengthSquared() < 1e-10f;

    void TakeStyle(Box content)
    {
        wide = App.IsWide;
        (gap, var pad) = (new(content.Gap, content.RowGap), content.Pad);
        (lead, trail) = layoutType == LayoutType.VERTICAL ? (pad.Top, pad.Bottom) : (pad.Left, pad.Right);
        if (takesColumns |= partition == 1) partition = content.Columns;
    }

    /// Puts a row into its cell, wherever its pivot is.
    void Place(MVListItemBase<T> row, int index)
    {
        var rect = row.rectTransform;
        UpdateItemRectTransformAnchor(rect, index);
        var (at, size, pivot) = (GetItemLocalPosition(index), rect.SizeDelta, rect.Pivot);
        var inset = WithLength(gap * (index % partition) / partition, lead) + paddingLeftTop;
        row.Object.Position = new(at.X + inset.X + size.X * pivot.X, at.Y - inset.Y - size.Y * (1 - pivot.Y), 0);
        row.Object.Scale = Vector3.One;
    }

    void SetViewportMask()
    {
        var mask = Object.Own<Mask>() ?? (maskType == MaskType.RECT ? Object.Add<Mask>() : null);
        mask?.Enabled = maskType != MaskType.NONE;
    }
}
