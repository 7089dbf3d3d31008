using Morvale.ObjectPooling;
using Morvale.Templates;
using Morvale.Utils;
using TQ.Addressable;

/// The pools of all that lobby screens show in large numbers. Each is made when it is first needed. Whoever takes something gives
/// it back once.
public sealed class TQUIResourceManager : MonoSingleton<TQUIResourceManager>
{
    /// Idle ones that a pool starts with.
    const int Icons = 9, Characters = 9, Rows = 5, Cells = 5;

    /// Drawings of products without a picture of their own.
    const string NoThumb = "N/A";

    public UIPlayerCharacterItem? playerCharacterItem;

    /// One for each style.
    public UIItemIcon[] itemIconSamples = [];

    public UIShopRowTitle? shopRowTitle;
    public UIShopRowProducts? shopRowProducts;

    /// One for each way to show a product.
    public UIShopProduct[] products = [];

    readonly Dictionary<UIItemIcon.Style, MVGameObjectPool<UIItemIcon>> itemIcons = [];
    readonly Dictionary<UIShopRow.Type, MVGameObjectPool<UIShopRow>> shopRows = [];
    readonly Dictionary<ShopProductData.DisplayType, MVGameObjectPool<UIShopProduct>> shopProducts = [];
    MVGameObjectPool? characters;

    public UIItemIcon PopItemIcon(UIItemIcon.Style style) => IconPool(style).Pop().Get<UIItemIcon>();

    public void PushItemIcon(UIItemIcon icon) => IconPool(icon.style).Push(icon.Object);

    public UIPlayerCharacterItem PopPlayerCharacterItem()
    {
        var item = CharacterPool().Pop();
        (item.Scale, item.Angle) = (Vector3.One, 0);
        return item.Get<UIPlayerCharacterItem>();
    }

    public void PushPlayerCharacterItem(UIPlayerCharacterItem item) => CharacterPool().Push(item.Object);

    /// None when rows of that type are of another class.
    public T? PopShopRow<T>(UIShopRow.Type type) where T : UIShopRow
    {
        var row = RowPool(type).Pop();
        if (row.Own<T>() is { } asked) return asked;
        RowPool(type).Push(row);
        return null;
    }

    public void PushShopRow(UIShopRow row) => RowPool(row.type).Push(row.Object);

    public UIShopProduct PopShopProduct(ShopProductData.DisplayType displayType) => ProductPool(displayType).Pop().Get<UIShopProduct>();

    public void PushShopProduct(UIShopProduct product) => ProductPool(product.displayType).Push(product.Object);

    /// Fills whatever it is put under. The result has no picture where there is none.
    public void PopShopThumb(string? resourceThumb, Action<TQUIResourceShopThumbResult>? onPop)
    {
        if (resourceThumb is null or "" or NoThumb)
        {
            onPop?.Invoke(new(resourceThumb ?? "", null));
            return;
        }
        TQAddressableManager.Instance.Pop(ConvertToShopThumbsKey(resourceThumb), thumb =>
        {
            if (thumb != null) MVTransformUtil.SetStretch(thumb);
            onPop?.Invoke(new(resourceThumb, thumb));
        }, "ShopThumbPool: " + resourceThumb);
    }

    public void PushShopThumb(TQUIResourceShopThumbResult result)
    {
        if (result.thumbClip != null) TQAddressableManager.Instance.Push(ConvertToShopThumbsKey(result.resourceThumb), result.thumbClip);
    }

    public static string ConvertToShopThumbsKey(string resourceThumb) => "Prefabs/ShopThumbs/" + resourceThumb;

    MVGameObjectPool<UIItemIcon> IconPool(UIItemIcon.Style style)
    {
        if (itemIcons.Count == 0)
            foreach (var sample in itemIconSamples) itemIcons.Add(sample.style, Pool(sample, Icons));
        return itemIcons[style];
    }

    MVGameObjectPool CharacterPool() => characters ??= new(playerCharacterItem!.Object, Characters, Object, isPrefabSample: true);

    MVGameObjectPool<UIShopRow> RowPool(UIShopRow.Type type)
    {
        FillShopPools();
        return shopRows[type];
    }

    MVGameObjectPool<UIShopProduct> ProductPool(ShopProductData.DisplayType displayType)
    {
        FillShopPools();
        return shopProducts[displayType];
    }

    void FillShopPools()
    {
        if (shopRows.Count > 0) return;
        shopRows.Add(UIShopRow.Type.TITLE, Pool<UIShopRow>(shopRowTitle!, Rows));
        shopRows.Add(UIShopRow.Type.PRODUCTS, Pool<UIShopRow>(shopRowProducts!, Rows));
        foreach (var sample in products) shopProducts.Add(sample.displayType, Pool(sample, Cells));
    }

    MVGameObjectPool<T> Pool<T>(T sample, int count) where T : Component, IMVGameObjectPoolable => new(sample, count, Object, isPrefabSample: true);
}

/// A product's picture, or none.
public sealed record TQUIResourceShopThumbResult(string resourceThumb, SceneObject? thumbClip);
