using TQ.ServerApis.Responses.Entities;

namespace Shared.Rules;

/// A product that is on sale, how often and for whom. Others cannot be bought.
[Book("PRODUCT_LIMIT")]
public sealed class ProductLimit : Season
{
    [Refers("PRODUCT_COST")] public int productId;

    /// Purchases in a period: a name of ResetPeriod. 0: as often as the player likes.
    public int limit;
    public string period = "";

    /// Only for players who did this, and how often. Nothing: for all.
    public string needs = "";
    public long atLeast;

    /// Then it is on sale for so long, and again after the same amount more. 0: it stays.
    public int saleHours;

    /// Today's offers: every place of the tray holds one of its products each day. 0: it is none of them.
    public int tray;

    public EntityShopProduct.ResetPeriod ResetPeriod => Enum.Parse<EntityShopProduct.ResetPeriod>(period);
}
