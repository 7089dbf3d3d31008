/*
 * Carries one SHOP_PRODUCT row; shopId names its SHOP row, while productId has no mark that names
 * a table.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SHOP_PRODUCT")]
public sealed class ShopProductJsonData
{
    [Refers("SHOP")] public int shopId;
    public int rowNo, productNo, paymentType, productId, displayType;
    public string colorBase = "", colorLabel = "", resourceThumb = "";
    public int sticker;
}
