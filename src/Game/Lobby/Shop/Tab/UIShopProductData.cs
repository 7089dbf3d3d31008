using TQ.Purchase;
using ZP.Game.Common;

/// A place in the shop as the player sees it. It may hold the picture of what is sold there.
public sealed class UIShopProductData : IComparable<UIShopProductData>
{
    public readonly ShopProductData shopProduct;

    /// None where the server offers this player nothing.
    public readonly ITQProduct? product;
    public readonly TQPlayerShopProduct? playerProduct;

    TQUIResourceShopThumbResult? thumb;

    /// Pictures that were asked for before the last return: they go straight back.
    int asked;

    public UIShopProductData(int shopId, int rowNo, int productNo)
    {
        shopProduct = ShopProductDataManager.Instance.FindObject(shopId, rowNo, productNo);
        playerProduct = TQRootV2.Instance.player.ShopProducts.GetProduct(shopProduct.paymentType, shopProduct.productId);
        product = playerProduct?.product;
    }

    public bool isSoldOut => playerProduct is { IsSoldOut: true };

    bool isLast => shopProduct.displayType == ShopProductData.DisplayType.Banner && isSoldOut;

    /// Banners that are sold out come last.
    public int CompareTo(UIShopProductData? other) => other == null ? 1
        : isLast != other.isLast ? isLast.CompareTo(other.isLast) : shopProduct.productNo.CompareTo(other.shopProduct.productNo);

    /// Asks first, and says why where it can't be bought.
    public void Buy(Action? onComplete, Action<PaymentType, int>? onInfo)
    {
        Log.Info($"shopProduct. ShopId / ProductNo: ={shopProduct.shopId} / {shopProduct.productNo}");
        Log.Info($"product. ProductId: ={shopProduct.productId}");
        var status = playerProduct?.BuyableStatus ?? TQPlayerShopProduct.Buyable.Undefined;
        if (status == TQPlayerShopProduct.Buyable.Availible)
        {
            playerProduct!.isNew = false;
            PopupManager.Instance.OpenPopup<PopupBuyProduct>().Show(shopProduct, onComplete, onInfo);
            return;
        }
        string reason = status.HasFlag(TQPlayerShopProduct.Buyable.SoldOut) ? "COM139"
            : status.HasFlag(TQPlayerShopProduct.Buyable.FlashTimeOut) ? "COM166"
            : status.HasFlag(TQPlayerShopProduct.Buyable.PassActivated) ? "COM201" : "COM64";
        PopupManager.Instance.OpenConfirm("MENU_SHOP".GetML(), reason.GetML());
    }

    /// The picture belongs to the pool. One that comes after it was given back is not handed on.
    public void GetShopThumb(Action<SceneObject?> onLoaded)
    {
        RetiriveThumbClip();
        int now = asked;
        TQUIResourceManager.Instance.PopShopThumb(shopProduct.resourceThumb, result =>
        {
            if (now != asked)
            {
                TQUIResourceManager.Instance.PushShopThumb(result);
                return;
            }
            thumb = result;
            onLoaded(result.thumbClip);
        });
    }

    public void RetiriveThumbClip()
    {
        asked++;
        if (thumb != null && TQUIResourceManager.Instance is { } pools) pools.PushShopThumb(thumb);
        thumb = null;
    }
}
