using TQ.Purchase;
using ZP.Game.Common;
using static UIMainMenuButton;

/// Offers that open by themselves, and the way to where something is sold.
public sealed partial class TQMainScene
{
    /// One window a visit, and only for what the player can pay: the rest wait for another day.
    bool hasOffered;

    /// Of several that one shop sells, only the first opens.
    public void OpenRecommendProducts()
    {
        if (Root.IsAppReviewMode()) return;
        layerMain.UpdateProductShortcuts();
        if (_owner is not { newbieLevel: >= 2 } player || layerMain.currentView != ButtonId.HOME || isLockOpenRecommendProducts) return;
        if (hasOffered) return;
        HashSet<int> shops = [];
        foreach (var product in player.shopProducts.GetProducts().Values.ToArray())
        {
            if (!product.isRecommend || product is { IsBuyAvailible: true, IsPayable: false }) continue;
            if (ShopProductDataManager.Instance.FindSimilarObject(product.paymentType, product.productId) is { } place && !shops.Add(place.shopId)) product.isRecommend = false;
            else OnAddedNewProduct(product);
            if (hasOffered) return;
        }
    }

    public void OnAddedNewProduct(TQPlayerShopProduct product)
    {
        if (layerMain.currentView != ButtonId.HOME || isLockOpenRecommendProducts || !product.isRecommend) return;
        product.isRecommend = false;
        if (!product.IsBuyAvailible) return;
        hasOffered = true;
        PopupManager.Instance.OpenPopup<PopupRecommendProduct>().Show(product.paymentType, product.productId, (product.IsFree ? "OFFER_FREE" : "COM173").GetML());
    }

    public void OnPurchasedProduct(ITQProduct product) => layerMain.UpdateProductShortcuts();

    public void OnRecommendProductAtLogin() => layerMain.ShowShortcutProduct();

    public void OnBuyCost(TQCostType type, int value)
    {
        PopupManager.Instance.CloseAllPopup();
        ReturnToMainImmediately();
        layerMain.SelectMenu(ButtonId.SHOP);
        layerMain.contentShop.SetShop(type, value);
    }

    public void OnBuyProduct(ITQProduct product)
    {
        var (paymentType, productId) = (product.PaymentType, product.ProductId);
        switch (_owner?.shopProducts.GetProduct(paymentType, productId))
        {
            case { isMainShopProduct: true }:
                ReturnToMainImmediately();
                layerMain.SelectMenu(ButtonId.SHOP);
                layerMain.contentShop.SetShopByProduct(product);
                break;
            case { isRotation: true }: layerMain.OnOpenTodaySpecial(); break;
            case { IsFlashSaleProduct: true }: layerMain.OnOpenEventShop(); break;
            case { isBoxPassProduct: true }: layerMain.OnOpenBoxPass(); break;
            default: PopupManager.Instance.OpenPopup<PopupBuyProduct>().Show(paymentType, productId, static () => { }, null, null); break;
        }
    }
}
