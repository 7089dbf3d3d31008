/*
 * Check holds each row of the servers' rules against its own conditions, the tables and the texts,
 * and then looks for rows that are missing. Each finds the rows of a type and gives the check a
 * callback that ignores null, so a check can pass on a message or null without asking. Besides
 * reporting, Check marks the texts that announcements say; RuleRecipe writes these out, so it must
 * run Check before it reads them.
 */
using Shared;
using Shared.Rules;
using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Entities;

namespace Content;

/// What must hold in the servers' rules, and between them and the tables.
sealed class RuleCheck(Dictionary<string, DataTable> rules, Dictionary<string, DataTable> tables, ServerTexts texts, Report report)
{
    /// Where things are sold that need a rule to be seen at all.
    const string Shelves = "SHOP_PRODUCT";

    public void Check()
    {
        // Rules and tables are joined so that references between them resolve. A name that is in
        // both throws.
        new References().Check(new Dictionary<string, DataTable>([.. rules, .. tables]), report);
        Each<Season>((season, fault) => fault(season.Fault()));
        Each<ProductLimit>(Product);
        Each<SupplyContent>(Supply);
        // The unit is looked at only when uses is not negative, so a row gives one fault at most.
        Each<AdUse>((use, fault) => fault(use.uses < 0 ? "uses are never negative" : use.each is "battle" or "day" ? null : $"each: '{use.each}' is neither battle nor day"));
        Each<GameEvent>(Event);
        Each<Announcement>((one, fault) =>
        {
            // These texts are also marked as used, and so reach the servers' text file.
            foreach (string key in (string[])[one.locTitle, one.locContent]) Text(key, fault, says: true);
            // An empty link is allowed; otherwise it must be absolute and of one of the three
            // schemes.
            fault(one.link == "" || Uri.TryCreate(one.link, UriKind.Absolute, out var link) && link.Scheme is "http" or "https" or "mailto" ? null : $"link: '{one.link}' is no address that the game opens");
        });
        Each<Mailing>((one, fault) =>
        {
            // Here the keys must exist but are not marked as used.
            foreach (string key in (string[])[one.locTitle, one.locContent]) Text(key, fault, says: false);
        });
        Boxes();
        Products();
    }

    void Product(ProductLimit one, Action<string?> fault)
    {
        // The limit is compared only once the period is understood. 5 with None is a fault, and so
        // is 0 with another period; 0 with None means no limit.
        if (!Enum.TryParse<EntityShopProduct.ResetPeriod>(one.period, out var period)) fault($"period: '{one.period}' is none of {string.Join(' ', Enum.GetNames<EntityShopProduct.ResetPeriod>())}");
        else if (one.limit < 0 || one.limit == 0 != (period == EntityShopProduct.ResetPeriod.None)) fault("a limit and its period belong together");
        // Both are given or neither: needs without a number is a fault, as is a number without
        // needs.
        fault(one.needs == "" != (one.atLeast == 0) ? "needs and atLeast belong together" : null);
        fault(one.needs == "" || IsCounted(one.needs) ? null : $"needs: no mission counts '{one.needs}'");
        // 0 means no sale. 24 is right only together with needs, since that is what starts the
        // hours.
        fault(one.saleHours != 0 && (one.saleHours < 0 || one.needs == "") ? "a sale for some hours begins when something was done often enough" : null);
        if (one.limit == 0 && IsFree(one.productId)) fault($"product {one.productId} costs nothing, and there is no limit");
    }

    void Supply(SupplyContent one, Action<string?> fault)
    {
        fault(one.weight > 0 && one.value > 0 ? null : "weight and value must be more than 0");
        // Only towers have their value looked up, and only if the TOWER table is there.
        if (!Enum.TryParse<SupplyKind>(one.kind, out var kind)) fault($"kind: '{one.kind}' is none of {string.Join(' ', Enum.GetNames<SupplyKind>())}");
        else if (kind == SupplyKind.Tower && tables.TryGetValue("TOWER", out var towers) && !towers.HasKey(one.value.ToString())) fault($"value: TOWER has no row '{one.value}'");
    }

    void Event(GameEvent one, Action<string?> fault)
    {
        fault(Enum.TryParse<EntityGameEvent.GameEventType>(one.type, out _) ? null : $"type: '{one.type}' is none of {string.Join(' ', Enum.GetNames<EntityGameEvent.GameEventType>())}");
        fault(one.begins == "" ? "an event begins some day" : null);
    }

    /// Every kind of box that battles let fly must hold something.
    void Boxes()
    {
        // With either table missing there is nothing to compare, and nothing is reported.
        if (!rules.TryGetValue("SUPPLY_CONTENT", out var contents) || !tables.TryGetValue("SUPPLY_BOX", out var boxes)) return;
        foreach (var entry in boxes.Entries.DistinctBy(entry => ((SupplyBoxJsonData)entry.Record).id))
            if (!contents.HasKey(((SupplyBoxJsonData)entry.Record).id.ToString())) report.Add(contents.File, 1, $"box {((SupplyBoxJsonData)entry.Record).id} is empty");
    }

    /// What stands on a shelf can be bought.
    void Products()
    {
        if (!rules.TryGetValue("PRODUCT_LIMIT", out var limits) || !tables.TryGetValue(Shelves, out var shelves)) return;
        // Only products paid by Cost need a row. The message names the shelf's file and line,
        // since the fault itself points at the rules.
        foreach (var entry in shelves.Entries)
            if (entry.Record is ShopProductJsonData { paymentType: (int)PaymentType.Cost } product && !limits.HasKey(product.productId.ToString()))
                report.Add(limits.File, 1, $"product {product.productId} stands on a shelf ({Path.GetFileName(shelves.File)}:{entry.Line}) and has no row");
    }

    /// Of the tables' products: nothing to pay, or only an advertisement to watch.
    bool IsFree(int productId)
    {
        // Without the tables a product does not count as free, so no fault arises from what cannot
        // be looked up.
        if (!tables.TryGetValue("PRODUCT_COST", out var products) || !tables.TryGetValue("COST", out var costs)) return false;
        // A product without a row gets cost 0, and is free only if COST has a free row under 0.
        int cost = products.Entries.Select(entry => (ProductCostJsonData)entry.Record).FirstOrDefault(one => one.id == productId)?.costId ?? 0;
        return costs.Entries.Select(entry => (CostJsonData)entry.Record).Any(one => one.costId == cost && (TQCostType)one.costType is TQCostType.Free or TQCostType.Ad);
    }

    /// <summary>
    /// Without a MISSION table each action passes, so that needs is not blamed for it.
    /// </summary>
    bool IsCounted(string action) => !tables.TryGetValue("MISSION", out var missions) || missions.Entries.Exists(entry => ((MissionJsonData)entry.Record).actionRecordId == action);

    void Text(string key, Action<string?> fault, bool says)
    {
        // Only a key that exists is marked as used.
        if (!texts.Has(key)) fault($"no text has the key '{key}'");
        else if (says) texts.Use(key);
    }

    /// <summary>
    /// Rows are picked by the type of their record, not by the table's name, so a kind of rules
    /// that is absent is simply not checked.
    /// </summary>
    void Each<T>(Action<T, Action<string?>> check)
    {
        foreach (var table in rules.Values)
            foreach (var entry in table.Entries)
                if (entry.Record is T record)
                    check(record, what => { if (what != null) report.Add(table.File, entry.Line, what); });
    }
}
