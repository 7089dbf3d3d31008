/// Picture, amount, name, price.
public sealed class UIShopProductSlot : UIShopProduct
{
    public Picture bg;
    public float bgAlpha = 0.5f;
    public Text txtAmount, txtName;

    public override ShopProductData.DisplayType displayType => ShopProductData.DisplayType.Slot;

    public override void Draw(UIShopProductData data, Action? onBuyComplete)
    {
        base.Draw(data, onBuyComplete);
        bg.Colour = data.shopProduct.colorBase with { A = bgAlpha };
        txtAmount.Colour = txtName.Colour = data.shopProduct.colorLabel;
        txtName.Value = data.product?.ProductNameShort ?? "";
        txtAmount.Value = data.product?.ProductAmount ?? "";
    }

    protected override void DrawShopItems() => DrawThumbOrRewards();
}

/// As wide as the shop: name, picture, everything that is in it, and how often it can be had.
public sealed class UIShopProductBanner : UIShopProduct
{
    public Picture bg;
    public float bgAlpha = 0.5f;
    public Text txtLabel;
    public Text? txtLabelShadow;
    public SceneObject resetPeriod;
    public Text txtResetPeriod;

    public override ShopProductData.DisplayType displayType => ShopProductData.DisplayType.Banner;

    public override void Draw(UIShopProductData data, Action? onBuyComplete)
    {
        base.Draw(data, onBuyComplete);
        bg.Colour = data.shopProduct.colorBase with { A = bgAlpha };
        txtLabel.Colour = data.shopProduct.colorLabel;
        txtLabel.Value = data.product?.ProductName ?? "";
        txtLabelShadow?.Value = txtLabel.Value;
        DrawLimit(resetPeriod, txtResetPeriod);
    }
}

/// A slot with a name of its own.
public sealed class UIShopProductSlotWithName : UIShopProduct
{
    public Picture bg;
    public float bgAlpha = 0.5f;
    public Text txtLabel;
    public Text? txtLabelShadow, txtAmount;
    public SceneObject resetPeriod;
    public Text txtResetPeriod;

    public override ShopProductData.DisplayType displayType => ShopProductData.DisplayType.SlotWithName;

    public override void Draw(UIShopProductData data, Action? onBuyComplete)
    {
        base.Draw(data, onBuyComplete);
        bg.Colour = data.shopProduct.colorBase with { A = bgAlpha };
        txtLabel.Colour = data.shopProduct.colorLabel;
        txtLabel.Value = data.product?.ProductNameShort ?? "";
        txtLabelShadow?.Value = txtLabel.Value;
        txtAmount?.Value = data.product?.ProductAmount ?? "";
        DrawLimit(resetPeriod, txtResetPeriod);
    }
}
