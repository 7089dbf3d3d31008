/*
 * Carries one SHOP_REDIRECT row, which leads from a cost type and value to a SHOP row.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SHOP_REDIRECT")]
public sealed class ShopRedirectJsonData
{
    public int costType, costTypeValue;
    [Refers("SHOP")] public int shopId;
    public int paymentType, productId;
}
