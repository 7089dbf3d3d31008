using Morvale.ObjectPooling;

/// An item and how many of it. Screens take icons from TQUIResourceManager and give them back.
public abstract class UIItemIcon : Component, IMVGameObjectPoolable
{
    public enum Style { Default = 0, Large = 1, Card = 2 }

    /// Place in the list that it was drawn for.
    [NotSaved] public int index;

    /// None while it is empty.
    [NotSaved] public ItemData? itemData;

    /// -1 while it is empty.
    [NotSaved] public long amount = -1;

    [NotSaved] public ItemTag itemTag;

    /// Where it lands, it changes no balance.
    [NotSaved] public bool ignoreTreatment;

    public abstract Style style { get; }

    public Box rectTransform => Object.MakeBox();

    /// Without an option: with background and tag, not dimmed.
    public virtual void Draw(int index, ItemData data, long amount, ItemTag itemTag, UIItemIconDisplayOption? displayOption = null)
    {
        itemData = data;
        this.index = index;
        this.amount = amount;
        this.itemTag = itemTag;
        ignoreTreatment = false;
        if (displayOption?.isShowBackground ?? true) ShowBackground(); else HideBackground();
        if (displayOption?.isDimd ?? false) ShowDimd(); else HideDimd();
        if (displayOption?.isShowItemTag ?? true) ShowItemTag(); else HideItemTag();
    }

    public abstract void ShowBackground();
    public abstract void HideBackground();
    public abstract void ShowDimd();
    public abstract void HideDimd();
    public abstract void ShowItemTag();
    public abstract void HideItemTag();

    public virtual void Clear()
    {
        HideDimd();
        ShowBackground();
        (itemData, amount, ignoreTreatment) = (null, -1, false);
    }

    public virtual void OnCreated() { }

    public virtual void OnPop() { }

    /// Any screen may have it next.
    public virtual void OnPush()
    {
        App.Tweens.StopAll(Object);
        rectTransform.Pivot = new(0.5f);
        rectTransform.Rejoin();
        rectTransform.SizeDelta = new(rectTransform.MinWidth, rectTransform.MinHeight);
        (Object.Position, Object.Scale, Object.Angle) = (Vector3.Zero, Vector3.One, 0);
        Clear();
    }

    public virtual void OnDispose() => Clear();

    public void OnTooltip()
    {
        if (amount > 0 && itemData != null) TQUIUtils.ShowItemTooltip(Object, itemData);
    }

    /// With the item's own unit, if it has one.
    protected static string AmountOf(ItemData data, long amount, long longest)
    {
        string number = amount.GetKMBTString(longest);
        return string.IsNullOrEmpty(data.locDisplayUnit) ? number : data.locDisplayUnit.GetML(number);
    }
}
