/*
 * Tells where to send a player who is short of something. The type and value of the missing cost
 * form the key, and both questions to the manager, which tab and which product, go through Find.
 * For a product, paymentType selects the table in which productId is then looked up.
 */
using TQ.DataAsset.RawData;
using TQ.Purchase;

/// Where players get what they lack.
public sealed class ShopRedirectData : IAbstractSubData<ShopRedirectJsonData, TQCostType, int>
{
    public TQCostType costType;
    /// <summary>
    /// A shopId of 0 or less means that there is no tab to open.
    /// </summary>
    public int costTypeValue, shopId, productId;
    public PaymentType paymentType;

    public void Initialization(ShopRedirectJsonData source)
    {
        costType = (TQCostType)source.costType;
        costTypeValue = source.costTypeValue;
        shopId = source.shopId;
        (paymentType, productId) = ((PaymentType)source.paymentType, source.productId);
    }

    public TQCostType GetDataID() => costType;
    public int GetSubID() => costTypeValue;
}

public sealed class ShopRedirectDataManager : AbstractSubDataManager<ShopRedirectDataManager, ShopRedirectJsonData, ShopRedirectData, TQCostType, int>
{
    /// The tab to open, or -1.
    public int GetRedirectShopId(TQCostType costType, int costTypeValue) => Find(costType, costTypeValue) is { shopId: > 0 } row ? row.shopId : -1;

    /// The product to offer at once, or none.
    public ITQProduct? GetShortcutProduct(TQCostType costType, int costTypeValue) => Find(costType, costTypeValue) switch
    {
        null or { paymentType: PaymentType.None } => null,
        { paymentType: PaymentType.InApp } row => ProductInappDataManager.Instance.FindObject(row.productId),
        { } row => ProductCostDataManager.Instance.FindObject(row.productId)
    };

    /// <summary>
    /// The value must match exactly: a type with rows only for other values gives null, just as a
    /// type without rows does. Callers turn that null into -1 or no product.
    /// </summary>
    ShopRedirectData? Find(TQCostType costType, int costTypeValue) => FindObjects(costType)?.GetValueOrDefault(costTypeValue);
}

public sealed class ShopRedirectDataAsset : MVDataAsset<ShopRedirectJsonData>;
