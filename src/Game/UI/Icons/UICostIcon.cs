using Morvale.SpriteRenderer;
using TQ.Purchase;

/// The picture of what something costs.
public sealed class UICostIcon : Component
{
    public enum StyleType { NORMAL = 0, MONO = 1 }

    [Saved]
    public sealed class Style
    {
        public Sprite? iconChip, iconCash, iconAdView, iconStamina, iconMultiStamina, iconChallengeStamina, iconLabSample;
    }

    public Style normal = new(), mono = new();
    public TQCostType costType;

    /// Which thing of the inventory.
    public int costTypeValue = -1;

    public StyleType styleType;

    Picture? _image;

    Picture image => _image ??= Object.Get<Picture>();

    public Colour color { get => image.Colour; set => image.Colour = value; }

    protected override void Created() => Redraw();

    public void Draw(TQCost cost) => Draw(cost.type, cost.typeValue);

    /// What has no picture takes no room.
    public void Draw(TQCostType costType, int costTypeValue)
    {
        (this.costType, this.costTypeValue) = (costType, costTypeValue);
        var style = styleType == StyleType.MONO ? mono : normal;
        var sprite = costType switch
        {
            TQCostType.Cash or TQCostType.PricedCash => style.iconCash,
            TQCostType.Ad => style.iconAdView,
            TQCostType.Stamina => style.iconStamina,
            TQCostType.MultiStamina => style.iconMultiStamina,
            TQCostType.Chip => style.iconChip,
            TQCostType.ChallengeStamina => style.iconChallengeStamina,
            TQCostType.PassiveStatPoint => style.iconLabSample,
            TQCostType.Inventory => costType.GetInventoryItemData(costTypeValue) is { } item ? SpriteAtlas.Art.GetSprite(item.iconResource) : null,
            _ => null
        };
        Object.Active = sprite != null;
        if (sprite != null) image.Sprite = sprite;
    }

    public void Redraw() => Draw(costType, costTypeValue);

    public void OnTipCostType() => TQUIUtils.ShowCostTooltip(Object, costType, costTypeValue);
}
