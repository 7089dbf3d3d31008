/*
 * Maps the places of the shop to what is sold there. Initialization fills a place from its raw
 * row, and its three ids, tab, row and position, are the levels of the nested dictionaries in
 * objectDic. FindSimilarObject goes the other way, from a product to a place.
 */
using TQ.DataAsset.RawData;

/// A place in the shop: the tab, its row, the position in it, and what is sold there.
public sealed class ShopProductData : IAbstractThirdData<ShopProductJsonData, int, int, int>
{
    public enum DisplayType { Undefined = 0, Slot = 1, Banner = 2, SlotWithName = 3 }

    public enum Sticker { None = 0, Best = 1 }

    /// <summary>
    /// Read productId together with paymentType: products for money and for costs have separate
    /// tables, so the number alone does not tell which one is meant.
    /// </summary>
    public int shopId, rowNo, productNo, productId;
    public PaymentType paymentType;
    public DisplayType displayType;
    public Colour colorBase, colorLabel;
    public string resourceThumb = "";
    public Sticker sticker;

    public void Initialization(ShopProductJsonData source)
    {
        shopId = source.shopId;
        rowNo = source.rowNo;
        productNo = source.productNo;
        productId = source.productId;
        // A plain cast keeps a number even if the enum has no name for it. The same goes for
        // displayType and sticker.
        paymentType = (PaymentType)source.paymentType;
        displayType = (DisplayType)source.displayType;
        colorBase = HtmlColour.Read(source.colorBase, Colour.White);
        colorLabel = HtmlColour.Read(source.colorLabel, Colour.Black);
        resourceThumb = source.resourceThumb;
        sticker = (Sticker)source.sticker;
    }

    public int GetDataID() => shopId;
    public int GetSubID() => rowNo;
    public int GetThirdID() => productNo;
}

public sealed class ShopProductDataManager : AbstractThirdDataManager<ShopProductDataManager, ShopProductJsonData, ShopProductData, int, int, int>
{
    /// The first place that sells it, or none.
    public ShopProductData? FindSimilarObject(PaymentType paymentType, int productId)
    {
        // The keys are places, not products, so this walks the table until one fits. For a product
        // with several places, the dictionaries' order decides which is returned.
        foreach (var rows in objectDic.Values)
            foreach (var products in rows.Values)
                foreach (var product in products.Values)
                    if (product.paymentType == paymentType && product.productId == productId) return product;
        return null;
    }
}

public sealed class ShopProductDataAsset : MVDataAsset<ShopProductJsonData>;
