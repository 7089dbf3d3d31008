namespace Morvale.UI;

/// A row of a list: draws one item of data and tells of presses and clicks. A drag that begins on it, or on a button in it,
/// goes past it to the scroll view, so it goes on when the row has long scrolled away, and ends in no click.
public abstract class MVListItemBase<T> : Component where T : class
{
    public delegate void MVListItemEvent(MVListItemBase<T> item);

    /// Its place in the data, and where it is drawn; none while it is idle.
    [NotSaved] public int index;
    [NotSaved] public Scroll? parentScrollRect;
    [NotSaved] public MVListBase<T>? parentList;

    protected T? _data;

    /// Parts of the row on which a click is none on the row.
    [Saved] List<SceneObject> clickIgnoreObjects = [];

    public event MVListItemEvent? onDownItem, onUpItem, onClickItem;

    public Box rectTransform => Object.Box!;

    protected sealed override void Pressed(Touch touch) => OnPointerDown(touch);
    protected sealed override void Released(Touch touch) => OnPointerUp(touch);
    protected sealed override void Clicked(Touch touch) => OnPointerClick(touch);

    protected override void Destroyed()
    {
        ClearItem();
        _data = null;
    }

    /// Shows the data.
    public abstract void DrawItem(bool selected);

    /// Shows an empty row, and lets go of what it holds.
    public abstract void ClearItem();

    /// Whether a click may select it.
    public virtual bool IsSelectable() => true;

    /// Its size in a list whose rows differ.
    public virtual Vector2 GetItemSize() => rectTransform.SizeDelta;

    public virtual void OnPointerDown(Touch touch)
    {
        onDownItem?.Invoke(this);
        parentList?.StopScrolling();
    }

    public virtual void OnPointerUp(Touch touch) => onUpItem?.Invoke(this);

    public void SetData(T? data, bool isSelected)
    {
        _data = data;
        if (data != null) DrawItem(isSelected);
        else ClearItem();
    }

    public T? GetData() => _data;

    public void OnPointerClick(Touch touch)
    {
        if (!CheckClickIgnoreItem(touch)) TriggerClickItem();
    }

    /// For buttons inside the row that stand for all of it.
    protected void TriggerClickItem() => onClickItem?.Invoke(this);

    bool CheckClickIgnoreItem(Touch touch)
    {
        foreach (var one in clickIgnoreObjects)
            if (touch.Under.Contains(one) || App.Pointer.IsOver(one)) return true;
        return false;
    }
}

/// A row for data of any kind.
public abstract class MVListItem : MVListItemBase<object>;
