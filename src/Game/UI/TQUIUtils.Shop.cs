using ZP.Game.Common;
using ResetPeriod = TQ.ServerApis.Responses.Entities.EntityShopProduct.ResetPeriod;

/// Prices, and where to get what is missing.
public static partial class TQUIUtils
{
    public static bool HasRedirectLink(TQCostType costType, int costTypeValue) => UIShopRedirector.Get()?.HasLink(costType, costTypeValue) == true;

    /// Leads to where the shop sells what the player lacks, after a question if that is asked for. False: it sells none.
    public static bool RedirectShop(TQCostType costType, int costTypeValue, bool showNotEnoughMessage)
    {
        if (UIShopRedirector.Get() is not { } redirector || !redirector.HasLink(costType, costTypeValue)) return false;
        if (!showNotEnoughMessage) redirector.OnWishBuyCost(costType, costTypeValue);
        else
            PopupManager.Instance.OpenConfirm("COM31".GetML(), costType.GetNotEnoughMessage(costTypeValue) + "\n" + "COM115".GetML(),
                () => redirector.OnWishBuyCost(costType, costTypeValue), static () => { });
        return true;
    }

    public static string GetResetPeriodLabel(ResetPeriod value) => KeyOf(value).GetML();

    public static string GetResetPeriodTipMessage(ResetPeriod value) => KeyOf(value) is { Length: > 0 } key ? $"{key}_TIP".GetML() : "";

    /// What is there again tomorrow is not sold out, nor is what he has.
    public static string GetSoldOutLabel(ResetPeriod value) =>
        (KeyOf(value) is { Length: > 0 } key ? $"{key}_OUT" : "COM139S").GetML();

    /// Shops with their products, in the order of their ids. One without anything to show is left out. True when any is there.
    public static bool RenderShopProductList(Dictionary<int, UIShopRowTitle> rowTitles, List<UIShopRow> addedShopRows, int[] SHOP_IDs,
        SceneObject itemContainer, Action? onBuyComplete)
    {
        bool any = false;
        foreach (int shopId in SHOP_IDs)
        {
            if (FindDisplayable(shopId) is not { Count: > 0 } rows) continue;
            any = true;
            var title = Add<UIShopRowTitle>(UIShopRow.Type.TITLE);
            title.Draw(ShopDataManager.Instance.FindObject(shopId));
            rowTitles.Add(shopId, title);
            foreach (var products in rows.Values) Add<UIShopRowProducts>(UIShopRow.Type.PRODUCTS).Draw(products, onBuyComplete);
        }
        return any;

        // Remembered at once, so that a row that fails to draw still goes back to its pool.
        T Add<T>(UIShopRow.Type type) where T : UIShopRow
        {
            var row = TQUIResourceManager.Instance.PopShopRow<T>(type)!;
            addedShopRows.Add(row);
            row.Object.MoveUnder(itemContainer);
            return row;
        }
    }

    public static void ClearShopProductList(Dictionary<int, UIShopRowTitle> rowTitles, List<UIShopRow> addedShopRows)
    {
        rowTitles.Clear();
        foreach (var row in addedShopRows) TQUIResourceManager.Instance.PushShopRow(row);
        addedShopRows.Clear();
    }

    /// What the player may see of a shop, row by row.
    static SortedDictionary<int, List<UIShopProductData>>? FindDisplayable(int shopId)
    {
        if (!ShopProductDataManager.Instance.ContainsObjects(shopId)) return null;
        SortedDictionary<int, List<UIShopProductData>> rows = [];
        foreach (var (rowNo, places) in ShopProductDataManager.Instance.FindObjects(shopId))
        {
            List<UIShopProductData> shown = [];
            foreach (var place in places.Values)
                if (TQRootV2.Instance.player.ShopProducts.GetProduct(place.paymentType, place.productId) is { IsDisplayable: true })
                    shown.Add(new(shopId, rowNo, place.productNo));
            if (shown.Count == 0) continue;
            shown.Sort();
            rows.Add(rowNo, shown);
        }
        return rows;
    }

    static string KeyOf(ResetPeriod value) => value switch
    {
        ResetPeriod.Permanent => "PRODUCT_RESET_PERIOD_PERMANENT",
        ResetPeriod.Daily => "PRODUCT_RESET_PERIOD_DAILY",
        ResetPeriod.Weekly => "PRODUCT_RESET_PERIOD_WEEKLY",
        _ => ""
    };
}
