using Morvale.ObjectPooling;

/// A part of a shop's list.
public abstract class UIShopRow : Component, IMVGameObjectPoolable
{
    public enum Type { UNDEFINED = 0, TITLE = 1, PRODUCTS = 2 }

    public Box rectTransform => Object.Box!;

    public virtual Type type => Type.UNDEFINED;

    public virtual void OnCreated() { }
    public virtual void OnPop() { }
    public virtual void OnPush() { }
    public virtual void OnDispose() { }
}

/// The name of a shop above its shelves.
public sealed class UIShopRowTitle : UIShopRow
{
    public Picture bg;
    public Text txtTitle;
    public Text? txtTitleShadow;

    public override Type type => Type.TITLE;

    public void Draw(ShopData data)
    {
        bg.Colour = data.colorBase;
        txtTitle.Colour = data.colorLabel;
        txtTitle.Value = data.locName.GetML();
        txtTitleShadow?.Value = txtTitle.Value;
    }

    public override void OnPop() => Object.Active = true;
    public override void OnPush() => Object.Active = false;
}

/// One shelf.
public sealed class UIShopRowProducts : UIShopRow
{
    public SceneObject? bg;
    public SceneObject productContainer;

    [NotSaved] public readonly List<UIShopProduct> productItems = [];

    public override Type type => Type.PRODUCTS;

    public void Draw(List<UIShopProductData> products, Action? onBuyComplete)
    {
        Clear();
        foreach (var data in products)
        {
            var cell = TQUIResourceManager.Instance.PopShopProduct(data.shopProduct.displayType);
            productItems.Add(cell);
            cell.Object.MoveUnder(productContainer);
            cell.Draw(data, onBuyComplete);
        }
    }

    public void Clear()
    {
        bg?.Active = false;
        if (!App.Closing) // the pools are gone then
            foreach (var cell in productItems) TQUIResourceManager.Instance.PushShopProduct(cell);
        productItems.Clear();
    }

    /// None when it is sold elsewhere.
    public UIShopProduct? FindProduct(TQ.Purchase.ITQProduct product) => productItems.Find(cell =>
        cell.data?.product is { } sold && sold.PaymentType == product.PaymentType && sold.ProductId == product.ProductId);

    public override void OnPop() => Object.Active = true;

    public override void OnPush()
    {
        Clear();
        Object.Active = false;
    }
}
