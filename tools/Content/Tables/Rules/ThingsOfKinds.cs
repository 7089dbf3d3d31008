/*
 * Checks ids whose table depends on another column of the same row. Check reads the items,
 * emblems, shop rows and costs, and its local functions pick the table: Product by the payment,
 * Kind by the cost. Both hand the lookup to Look, which writes the report.
 */
namespace Content;

/// Numbers that mean another table in every row: an item's by its type, a product's by how it is paid.
public sealed class ThingsOfKinds : ITableRule
{
    /// <summary>
    /// Item types that are not in this map have their itemTypeValue left unchecked.
    /// </summary>
    static readonly Dictionary<ITEM_TYPE, string> items = new()
    {
        [ITEM_TYPE.CHARACTER] = "CHARACTER", [ITEM_TYPE.SKILL_CARD] = "SKILL_CARD", [ITEM_TYPE.SKILL_CARD_BOX] = "SKILL_CARD_BOX",
        [ITEM_TYPE.RANDOM_BOX] = "RANDOM_BOX", [ITEM_TYPE.EMBLEM] = "EMBLEM", [ITEM_TYPE.INVENTORY] = "INVENTORY"
    };

    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        foreach (var (line, item) in tables.Rows<ItemData>("ITEM"))
            if (items.TryGetValue(item.itemType, out string? book)) Look("ITEM", line, "itemTypeValue", book, item.itemTypeValue);
        // This goes the other way than the loop above: from the emblem to an item of type EMBLEM
        // that has its id as itemTypeValue.
        foreach (var (line, emblem) in tables.Rows<EmblemData>("EMBLEM"))
            if (!tables.Rows<ItemData>("ITEM").Any(item => item.Row.itemType == ITEM_TYPE.EMBLEM && item.Row.itemTypeValue == emblem.id))
                report.Add(tables, "EMBLEM", line, $"no item is the badge {emblem.id}, so it has no picture");
        foreach (var (line, place) in tables.Rows<ShopProductData>("SHOP_PRODUCT")) Product("SHOP_PRODUCT", line, place.paymentType, place.productId);
        foreach (var (line, redirect) in tables.Rows<ShopRedirectData>("SHOP_REDIRECT"))
        {
            Product("SHOP_REDIRECT", line, redirect.paymentType, redirect.productId);
            Kind("SHOP_REDIRECT", line, redirect.costType, redirect.costTypeValue);
        }
        foreach (var (line, cost) in tables.Rows<CostData>("COST")) Kind("COST", line, cost.costType, cost.costTypeValue);

        // Has also says yes where the table is missing, so Look reports only ids absent from a
        // loaded table.
        void Look(string from, int line, string field, string book, int id)
        {
            if (!tables.Has(book, id)) report.Add(tables, from, line, $"{field}: {book} has no row '{id}'");
        }

        void Product(string from, int line, PaymentType payment, int id)
        {
            // InApp leads to PRODUCT_INAPP and any other payment to PRODUCT_COST; with None the
            // productId is not looked at.
            if (payment != PaymentType.None) Look(from, line, "productId", payment == PaymentType.InApp ? "PRODUCT_INAPP" : "PRODUCT_COST", id);
        }

        void Kind(string from, int line, TQCostType type, int value)
        {
            // An Inventory cost names a row. Ad may carry any value, and numbers that the enum
            // does not define are passed over. The other types need -1, so a value of 7 is
            // reported there.
            if (type == TQCostType.Inventory) Look(from, line, "costTypeValue", "INVENTORY", value);
            else if (Enum.IsDefined(type) && type != TQCostType.Ad && value != -1) report.Add(tables, from, line, $"costTypeValue: the shop finds this cost only with -1, not {value}");
        }
    }
}
