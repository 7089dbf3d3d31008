using TQ.Purchase;

/// The tab with the main shop: the name of each shop, and its shelves.
public sealed class UILayerMainContentShopV2 : TQMainContent
{
    /// Seconds.
    const float ScrollTime = 0.2f;

    /// Seen where nothing is for sale.
    public SceneObject labelEmpty;

    public Scroll productList;
    public Text txtPolicy;

    /// By shop, and everything in its order.
    [NotSaved] public readonly Dictionary<int, UIShopRowTitle> rowTitles = [];
    [NotSaved] public readonly List<UIShopRow> addedShopRows = [];

    SceneObject Content => productList.Content!;

    public override void Show()
    {
        base.Show();
        Draw();
        Report("shop", 0);
    }

    public override void Hide()
    {
        Clear();
        base.Hide();
    }

    public void Draw()
    {
        Clear();
        TQRootV2.Instance.player.MainSceneEvent.requiredVisitMainShop = false;
        int[] shops = TQRootV2.Instance.constManager.GetIntArray("SHOP_ID_ON_MAINSHOP", '|');
        labelEmpty.Active = !TQUIUtils.RenderShopProductList(rowTitles, addedShopRows, shops, Content, OnBuyComplete);
        txtPolicy.Object.Index = int.MaxValue; // below everything
        Content.Box!.RebuildNow();
    }

    public void Clear()
    {
        TQUIUtils.ClearShopProductList(rowTitles, addedShopRows);
        labelEmpty.Active = true;
        txtPolicy.Value = ShopPolicy.Text;
    }

    /// What was bought may be sold out now.
    public void OnBuyComplete() => Draw();

    public void ScrollToRow(UIShopRow row)
    {
        productList.Stop();
        App.Tweens.StopAll(productList);
        var (all, one) = (Content.Box!, row.rectTransform);
        float top = all.Size.Y * (1 - all.Pivot.Y) - Vector2.Transform(new(0, one.Size.Y * (1 - one.Pivot.Y)), row.Object.Local).Y;
        float aim = Math.Clamp(top, 0, productList.Furthest.Y);
        App.Tweens.Value(productList, () => productList.Offset.Y, y => productList.Offset = productList.Offset with { Y = y }, aim, ScrollTime);
    }

    /// Shows the shop that sells what the player lacks.
    public void SetShop(TQCostType costType, int costTypeValue)
    {
        int shop = ShopRedirectDataManager.Instance.GetRedirectShopId(costType, costTypeValue);
        if (!rowTitles.TryGetValue(shop, out var title)) return;
        ScrollToRow(title);
        Report("shop", shop);
    }

    /// Shows a product and begins to buy it.
    public void SetShopByProduct(ITQProduct product)
    {
        foreach (var row in addedShopRows)
        {
            if (row is not UIShopRowProducts products || products.FindProduct(product) is not { } cell) continue;
            ScrollToRow(row);
            cell.OnBuy();
            Report("shop_product", product.ProductId);
            return;
        }
    }

    static void Report(string content, int which) => TQAppsFlyer.Create(TQAppsFlyerEventName.af_content_view)
        .Add(TQAppsFlyerEventParams.af_content, content).Add(TQAppsFlyerEventParams.tq_content_sub, which);
}

static class ShopPolicy
{
    /// Below every list of things to buy.
    internal static string Text => "REFUNDS_POLICY_2".GetML() + "\n" + "REFUNDS_POLICY_3".GetML();
}
