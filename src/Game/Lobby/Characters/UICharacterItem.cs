using Morvale.UI;

/// A photograph that is pinned to the board. The cards lie on a wavy line, and circle a little while the list scrolls.
public sealed class UICharacterItem : MVListItem
{
    /// Degrees by which cards hang askew, and units of their circles.
    const float Tilt = 12, Circle = 8;

    /// Units of scrolling for each radian of them.
    const float Turn = 100;

    public SceneObject container, shadow;
    public UICharacterThumb thumb;

    /// The wave, in units and half turns a row.
    public float innerOffsetX = 10, innerRadianCycleX = 2.2f, innerOffsetY = 100, innerRadianCycleY = 3.42f;
    public float shadowOffsetX = 20, shadowOffsetY = -20;
    public TQBadgeView badgeView;
    public SceneObject selected;
    public UICostButton btnCost;
    public Picture pin;

    /// In turn.
    public Sprite[] enabledPins = [];
    public Sprite? disabledPin;

    protected override void Frame() => Float();

    /// The price stands for all of it.
    public void OnPrice(bool isActive) => TriggerClickItem();

    public override void DrawItem(bool selected)
    {
        if (_data is UICharacterData { _info: { } info } data) Draw(info, data);
        else ClearItem();
        Float();
    }

    public override void ClearItem()
    {
        container.Active = shadow.Active = false; // the last line may not be full
        thumb.Clear(index);
        badgeView.active = false;
        selected.Active = false;
        btnCost.Clear();
    }

    void Draw(CharacterData info, UICharacterData data)
    {
        container.Active = shadow.Active = true;
        container.Angle = shadow.Angle = MathF.Sin(index * index + 0.15f) * Tilt;
        selected.Active = data.isSelected;
        pin.Sprite = data.isHas && enabledPins.Length > 0 ? enabledPins[index % enabledPins.Length] : disabledPin;
        if (!data.isHas && info.ProductCostInfo is { } product) btnCost.Draw(product.GetCost());
        else if (!data.isHas && info.acquireType == CHARACTER_ACQUIRE_TYPE.ROOKIE) btnCost.Draw(TQCostType.Free, 0, static _ => "LOGIN_REWARD_TITLE".GetML());
        else btnCost.Clear();
        thumb.Draw(info, index, data.isHas ? data.level : 0, !data.isHas);
        badgeView.SetValue(TQBadgeType.NEW_CHARACTER, info.id);
        badgeView.SetValue(TQBadgeType.CHARACTER_LEVEL_UP, info.id);
        badgeView.active = true;
    }

    void Float()
    {
        if (parentList == null) return;
        float turn = MathF.Abs(parentList.Object.WorldPosition.Y - Object.WorldPosition.Y) / Turn + index;
        var place = container.Position = new(
            Circle * MathF.Cos(turn) + innerOffsetX * MathF.Cos(innerRadianCycleX * MathF.PI * (index - 1)),
            Circle * MathF.Sin(turn) + innerOffsetY * MathF.Sin(innerRadianCycleY * MathF.PI * index), 0);
        shadow.Position = place + new Vector3(shadowOffsetX, shadowOffsetY, 0);
    }
}
