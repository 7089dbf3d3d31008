using TQ.Purchase;

/// Through it prices, balances and popups ask the lobby to open the right shop. Each lobby scene has one.
public sealed class UIShopRedirector : Component
{
    /// What the player lacks: the type, and which one of it.
    public sealed class ShopByCostInfo : Event<TQCostType, int>;

    public sealed class ShopByProductEvent : Event<ITQProduct>;

    public ShopByCostInfo onWishBuyCost = new();
    public ShopByProductEvent onWishBuyProduct = new();

    public static UIShopRedirector? Get() => App.Current.Only<UIShopRedirector>();

    /// The shop sells it, and the scene can open it.
    public bool HasLink(TQCostType costType, int costTypeValue) =>
        onWishBuyCost.BoundCount > 0 && ShopRedirectDataManager.Instance.GetRedirectShopId(costType, costTypeValue) != -1;

    public void OnWishBuyCost(TQCostType costType, int costTypeValue) => onWishBuyCost.Raise(costType, costTypeValue);

    public void OnWishBuyProduct(ITQProduct product) => onWishBuyProduct.Raise(product);
}
