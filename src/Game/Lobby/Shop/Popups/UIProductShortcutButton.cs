using System.Globalization;
using ZP.Game.Common;

/// A button of the lobby for one product, which a constant names.
public sealed class UIProductShortcutButton : Component
{
    /// The constant's name. Its value: kind of payment and product, with '|' between them.
    public string gameContantKey = "";

    public bool isRecommendable, isHidden;

    /// As the player may buy it; none before the first drawing.
    [NotSaved] public TQPlayerShopProduct? product;
    [NotSaved] public PaymentType paymentType;
    [NotSaved] public int productId;

    public bool IsAvailable() => product is { IsBuyAvailible: true };

    public bool IsRecommendable() => isRecommendable && IsAvailable();

    protected override void Created() => Object.Get<Button>().onClick += ShowProductPopup;

    /// Seen while the product can be bought.
    public void Draw()
    {
        product = !isHidden && ParseGameConstantKey(gameContantKey, out paymentType, out productId)
            ? TQRootV2.Instance.player.ShopProducts.GetProduct(paymentType, productId) : null;
        Object.Active = IsAvailable();
    }

    public void ShowProductPopup() => PopupManager.Instance.OpenPopup<PopupBuyProduct>().Show(paymentType, productId, Draw);

    public void ShowProductPopupWithRecommend() => PopupManager.Instance.OpenPopup<PopupRecommendProduct>().Show(paymentType, productId, "");

    public static bool ParseGameConstantKey(string key, out PaymentType paymentType, out int productId)
    {
        (paymentType, productId) = (PaymentType.None, -1);
        string[] parts = TQRootV2.Instance.constManager.GetString(key).Split('|');
        if (parts.Length < 2 || !Read(parts[0], out int payment) || !Read(parts[1], out int product)) return false;
        (paymentType, productId) = ((PaymentType)payment, product);
        return true;
    }

    static bool Read(string text, out int value) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}
