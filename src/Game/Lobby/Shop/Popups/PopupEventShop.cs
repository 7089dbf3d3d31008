using Morvale.UI;
using ZP.Game.Common;

/// Everything that is on sale for a while. What ends first comes first.
public sealed class PopupEventShop : PopupItem
{
    public Picture headerBackgound;
    public MVList productList;
    public Text txtPolicy;

    Action? onClose;

    public override void Init() => txtPolicy.Value = ShopPolicy.Text;

    public override void Dispose() => onClose = null;

    public void Show(Action? onClose)
    {
        this.onClose = onClose;
        Draw();
    }

    public void OnBuyComplete() => Draw();

    public override void OnClose()
    {
        onClose?.Invoke();
        onClose = null;
        base.OnClose();
    }

    void Draw()
    {
        var player = TQRootV2.Instance.player;
        player.MainSceneEvent.requiredEventShop = false;
        var colour = Colour.White;
        List<UIShopProductData> sales = [];
        foreach (var product in player.ShopProducts.GetProducts().Values)
        {
            if (product is not { IsFlashSaleProduct: true, IsBuyAvailible: true }) continue;
            if (ShopProductDataManager.Instance.FindSimilarObject(product.paymentType, product.productId) is not { } place) continue;
            sales.Add(new(place.shopId, place.rowNo, place.productNo));
            colour = ShopDataManager.Instance.FindObject(place.shopId).colorBase;
        }
        headerBackgound.Colour = colour;
        productList.SetData([.. sales.OrderBy(sale => sale.playerProduct!.FlashValidRemainTimeSec).Select(sale => new List<UIShopProductData> { sale })]);
    }
}

/// One sale. Its data is a list of places in the shop.
public sealed class UITodaySpecialShopItem : MVListItem
{
    public UIShopRowProducts productView;
    public Event onBuyComplete = new();

    public override void DrawItem(bool selected) => productView.Draw((List<UIShopProductData>)_data!, OnBuyComplete);

    public override void ClearItem() => productView.Clear();

    public void OnBuyComplete() => onBuyComplete.Raise();
}
