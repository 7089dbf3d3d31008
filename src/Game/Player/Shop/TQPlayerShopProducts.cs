namespace TQ.Player;

/// All that the server offers this player, by key and in the server's order.
public sealed class TQPlayerShopProducts
{
    readonly OrderedDictionary<string, TQPlayerShopProduct> products = [];
    List<ShopProductData> boxPassProducts = [];
    TQPlayer? owner;

    /// One became available.
    public event Action<TQPlayerShopProduct>? onAddedNewProduct;

    /// The shop of passes for boxes.
    public static int SHOP_ID_BOX_PASS => TQRootV2.Instance.constManager.GetInt("SHOP_ID_BOX_PASS", 0);

    /// Those that can be bought right now.
    public List<TQPlayerShopProduct> flashSaleProducts => [.. products.Values.Where(product => product is { IsFlashSaleProduct: true, IsBuyAvailible: true })];

    /// What a login brought takes the place of all that was there. None: everything stays.
    public void Set(TQPlayer owner, IEnumerable<EntityShopProduct>? records)
    {
        this.owner = owner;
        if (records == null) return;
        products.Clear();
        Update(records);
        var shops = ShopProductDataManager.Instance;
        boxPassProducts = !shops.ContainsObjects(SHOP_ID_BOX_PASS) ? []
            : [.. shops.FindObjects(SHOP_ID_BOX_PASS).Values.SelectMany(row => row.Values).DistinctBy(place => (place.paymentType, place.productId))];
    }

    public void Update(IEnumerable<EntityShopProduct>? records)
    {
        foreach (var record in records ?? [])
            try { Upsert(record); }
            catch (UnknownRowException unknown) { Log.Warning($"{nameof(TQPlayerShopProducts)}: {unknown.Message}"); }
    }

    public TQPlayerShopProduct? Upsert(EntityShopProduct? record)
    {
        if (record == null) return null;
        if (GetProduct(record.paymentType, record.productId) is { } product) product.Update(record);
        else
        {
            product = new(owner!, record);
            products.Add(product.key, product);
        }
        if (product.isNew)
        {
            product.owner.mainSceneEvent.SetRequiredShopStatus(product);
            onAddedNewProduct?.Invoke(product);
        }
        return product;
    }

    /// The set's own: nobody changes it.
    public OrderedDictionary<string, TQPlayerShopProduct> GetProducts() => products;

    public TQPlayerShopProduct? GetProduct(string key) => products.GetValueOrDefault(key);

    public TQPlayerShopProduct? GetProduct(PaymentType paymentType, int productId) => GetProduct(TQPlayerShopProduct.ConvertKey(paymentType, productId));

    /// Each once, in the order of the shop's places.
    public List<ShopProductData> GetBoxPassProducts() => boxPassProducts;

    /// One of today's offers can still be bought.
    public bool HasRotationProduct() => products.Values.Any(product => product is { isRotation: true, IsBuyAvailible: true });

    public TQPlayerShopProduct? FindPassProduct(PassType passType) =>
        products.Values.FirstOrDefault(product => product.IncludedPassItem is { } pass && pass.itemTypeValue == (int)passType);
}
