using Morvale.ObjectPooling;

/// One prize in the drum, which moves it.
public sealed class UIRouletteBall : Component, IMVGameObjectPoolable
{
    [NotSaved] public int slot;
    public UIItemIcon? itemIcon;
    public UIItemIconDisplayOption? itemIconDisplayOption;
    public Text txtAmount;

    /// Units a second.
    [NotSaved] public Vector2 velocity;

    public ItemData? item => itemIcon?.itemData;
    public long amount => itemIcon?.amount ?? 0;

    public void Draw(PopupCapsuleMachine.Style style, ItemData item, long amount, ItemTag itemTag, int slot)
    {
        this.slot = slot;
        velocity = default;
        itemIcon?.Draw(0, item, amount, itemTag, itemIconDisplayOption);
        txtAmount.Value = $"x{amount}";
        foreach (var skin in Object.All<UICapsuleMachineSkin>(inactiveToo: true)) skin.Swap(style);
    }

    /// A force for one fixed step, on a mass of 1.
    public void Push(Vector2 force) => velocity += force * (float)Clock.FixedStep;

    public void OnCreated() { }
    public void OnPop() { }
    public void OnPush() { }
    public void OnDispose() => itemIcon = null;
}

/// Wears the machine's style.
public sealed class UICapsuleMachineSkin : Component
{
    public Sprite skinNormal, skinGold;

    Picture? image;

    public void Swap(PopupCapsuleMachine.Style style)
    {
        image ??= Object.Get<Picture>();
        image.Sprite = style == PopupCapsuleMachine.Style.GOLD ? skinGold : skinNormal;
    }
}
