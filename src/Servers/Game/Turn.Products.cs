namespace Servers;

/// What the player may buy, and how often still.
public sealed partial class Turn
{
    const string NotForSale = "NOT_FOR_SALE";

    /// Today's offers change, and limits of a day, a week and so on begin anew.
    partial void RenewProducts(int lastDay)
    {
        var known = player.products.ToDictionary(product => product.productId);
        player.products = [.. server.Rules.Products.Where(rule => rule.At(Time) != null).Select(rule => Renewed(rule, known.GetValueOrDefault(rule.productId), lastDay))];
        player.rotation = new() { limitCount = server.Rules.NewOfferCosts.Count };
        DrawOffers();
    }

    /// The condition was met: a product that is there only for some hours is there from now on.
    partial void Unlocked(EntityShopProduct product)
    {
        if (server.Rules.Product(product.productId) is not { saleHours: > 0 } rule || product.limitAlwaysActionRecord is not { } limit) return;
        limit.flashSaleStatus = EntityShopProduct.FlashSaleStatus.Sale;
        limit.flashSaleStartTime = Time;
        limit.flashSaleEndTime = Time + rule.saleHours * TimeSpan.MillisecondsPerHour;
        if (product.limitCount is { } count) count.currentCount = 0;
    }

    /// Each place of today's tray takes another of its products, where it has several. Gives those that came and went.
    public List<EntityShopProduct> DrawOffers()
    {
        var changed = new List<EntityShopProduct>();
        foreach (var place in server.Rules.Products.Where(rule => rule.tray > 0).GroupBy(rule => rule.tray, rule => rule.productId))
        {
            var all = player.products.FindAll(product => place.Contains(product.productId));
            var old = all.Find(IsOffered);
            var others = all.FindAll(product => product != old);
            if (others.Count == 0) others = all;
            if (others.Count == 0) continue;
            var drawn = others[Random.Next(others.Count)];
            foreach (var product in all) product.limitDailyRotation = new() { isRotation = product == drawn };
            if (drawn.limitCount is { } limit) limit.currentCount = 0;
            if (old != null && old != drawn) changed.Add(old);
            changed.Add(drawn);
        }
        return changed;
    }

    /// The player's product, if he may have it now.
    public EntityShopProduct Buyable(ProductCostJsonData row)
    {
        if (player.products.Find(one => one.productId == row.id) is not { } product || server.Rules.Product(row.id) is not { } rule || !rule.Holds(Time)) throw new Refused(NotForSale);
        if (product.limitCount is { } limit && limit.currentCount >= limit.limitCount) throw new Refused(NotForSale);
        if (product.limitAlwaysActionRecord is { } condition && !Holds(condition)) throw new Refused(NotForSale);
        if (rule.tray > 0 && (!IsOffered(product) || !AreOffersOpen)) throw new Refused(NotForSale);
        if (HoldsRunningPass(row.rewardId)) throw new Refused(NotForSale);
        return product;
    }

    /// The last hours of a day are for putting out the next offers.
    public bool AreOffersOpen => Now.UtcDateTime.TimeOfDay < TimeSpan.FromHours(24 - Tables.Constant("ROTATION_SHOP_SAFE_TIME_HOUR", 24));

    EntityShopProduct Renewed(ProductLimit rule, EntityShopProduct? product, int lastDay)
    {
        product ??= new() { paymentType = PaymentType.Cost, productId = rule.productId };
        var span = rule.At(Time)!.Value;
        product.isSuspended = !span.Holds(Time);
        product.limitTime = rule.begins == "" ? null : new() { startTime = span.Start, endTime = span.End };
        product.limitCount = rule.limit == 0 ? null : new()
        {
            limitCount = rule.limit, countResetPeriod = rule.ResetPeriod,
            currentCount = IsNewPeriod(rule.ResetPeriod, lastDay) ? 0 : product.limitCount?.currentCount ?? 0
        };
        product.limitAlwaysActionRecord = rule.needs == "" ? null : Condition(rule, product);
        product.limitDailyRotation = rule.tray == 0 ? null : product.limitDailyRotation ?? new();
        return product;
    }

    EntityShopProduct.LimitAlwaysActionRecord Condition(ProductLimit rule, EntityShopProduct product)
    {
        long done = player.counters.GetValueOrDefault(rule.needs)?.total ?? 0;
        var old = product.limitAlwaysActionRecord is { } known && known.actionRecordId == rule.needs ? known : null;
        if (rule.saleHours > 0 && old != null && (!old.isConditionSatisfied || old.flashSaleEndTime >= Time)) return old;

        // A sale that is over comes back after as much more.
        long needed = rule.saleHours > 0 && old != null ? done + rule.atLeast : rule.atLeast;
        return new()
        {
            actionRecordId = rule.needs, reqValue = needed, reqValueComparer = EntityShopProduct.ReqValueComparer.GreaterThanEqual, currentValue = done,
            isConditionSatisfied = rule.saleHours == 0 && done >= needed, isFlashSale = rule.saleHours > 0,
            flashSaleStatus = rule.saleHours > 0 ? EntityShopProduct.FlashSaleStatus.Ready : EntityShopProduct.FlashSaleStatus.None
        };
    }

    bool IsNewPeriod(EntityShopProduct.ResetPeriod period, int lastDay)
    {
        var (now, last) = (Now.UtcDateTime, DateTime.UnixEpoch.AddDays(lastDay));
        return period switch
        {
            EntityShopProduct.ResetPeriod.Daily => Day != lastDay,
            EntityShopProduct.ResetPeriod.Weekly => PlayerData.WeekOf(Day) != PlayerData.WeekOf(lastDay),
            EntityShopProduct.ResetPeriod.Monthly => (now.Year, now.Month) != (last.Year, last.Month),
            EntityShopProduct.ResetPeriod.Yearly => now.Year != last.Year,
            _ => false
        };
    }

    bool Holds(EntityShopProduct.LimitAlwaysActionRecord limit) =>
        limit.isConditionSatisfied && (!limit.isFlashSale || limit.flashSaleStartTime <= Time && Time <= limit.flashSaleEndTime);

    bool HoldsRunningPass(int rewardId) => Tables.All<RewardJsonData>().Any(line =>
        line.id == rewardId && Tables.Find<ItemJsonData>(item => item.id == line.itemId) is { itemType: (int)ITEM_TYPE.PASS } pass && HasPass((PassType)pass.itemTypeValue));

    static bool IsOffered(EntityShopProduct product) => product.limitDailyRotation is { isRotation: true };
}
