/*
 * Checks which shop products can be bought, which are shown, which are announced as new and how
 * passes are found. The constructor fills the shared data managers with three products and gives
 * the player a pass, so that Set and Update can judge server records against them. Records are
 * built as JSON text from the fragments of Count and Condition, because a field that is left out
 * must behave differently from one that is sent empty.
 */
using Morvale.Net;
using TQ.DataAsset.RawData;
using static TQ.Player.TQPlayerShopProduct.Buyable;

namespace Game.Tests.Player;

public sealed class OfferTests : IDisposable
{
    const int MainShop = 1, PassShop = 3;
    /// <summary>
    /// Goes inside the braces that Condition writes, so it has neither braces nor a comma at its
    /// end. The sale times added to it are in milliseconds, which puts the clock of this class at
    /// 100000.
    /// </summary>
    const string OnSale = "\"isFlashSale\":true,\"flashSaleStatus\":2000";

    readonly App app = new();
    readonly TQPlayer player = new();
    readonly TQPlayerShopProducts products;

    /// The clock stands at 100 seconds. Product 2 is a pass for shared nights, which the player has; product 3 is another.
    public OfferTests()
    {
        // The collection belongs to the player, so the pass set below is seen when its products
        // are judged.
        products = player.shopProducts;
        MVServerTimeManager.Instance.DeviceTime = () => 100;
        // The constant for the main shop is a list divided by bars, and MainShop is its second
        // entry, so a reader that takes just the first would miss it.
        TQRootV2.Instance.constManager.Setup([new() { Key = "SHOP_ID_ON_MAINSHOP", Value = "7|1" }, new() { Key = "SHOP_ID_BOX_PASS", Value = "3" }]);
        // Product, reward and item share one number, so product 2 leads through reward 2 to item
        // 2. The itemTypeValue decides which pass that is: 2000 is found as MultiPass, 1000 as
        // SkipAd.
        ItemDataManager.Instance.Fill(new() { id = 1, itemType = 11 }, new() { id = 2, itemType = 3000, itemTypeValue = 2000 }, new() { id = 3, itemType = 3000, itemTypeValue = 1000 });
        RewardDataManager.Instance.Fill([.. Enumerable.Range(1, 3).Select(id => new RewardJsonData { id = id, slotNo = 1, itemId = id })]);
        ProductCostDataManager.Instance.Fill([.. Enumerable.Range(1, 3).Select(id => new ProductCostJsonData { id = id, rewardId = id })]);
        // Product 3 has two places in the pass shop, rows 1 and 3, to show that it is listed once
        // and at its first row.
        ShopProductDataManager.Instance.Fill(
            Place(MainShop, 1, 1), Place(PassShop, 1, 3), Place(PassShop, 2, 2), Place(PassShop, 3, 3));
        // Without a time limit a start time other than zero is enough for the pass to be active.
        player.passInfos.Set(player, [new() { passType = PassType.MultiPass, startTime = 1 }]);
    }

    public void Dispose() => app.Dispose();

    /// <summary>
    /// The paymentType has to match that of Record, since products are keyed by payment type and
    /// product id together, as in Cost@1.
    /// </summary>
    static ShopProductJsonData Place(int shop, int row, int product) => new() { shopId = shop, rowNo = row, productId = product, paymentType = 2 };

    /// As the server sends it.
    static EntityShopProduct Record(int productId, string limits = "") => ServerJson.Read<EntityShopProduct>($$"""{"paymentType":2,"productId":{{productId}},{{limits}}"isSuspended":false}""");

    /// <summary>
    /// Ends with a comma, as Condition does, so that fragments can be joined in front of the
    /// closing isSuspended field.
    /// </summary>
    static string Count(int bought, int period) => $$"""
        "limitCount":{"limitCount":3,"currentCount":{{bought}},"countResetPeriod":{{period}}},
        """;

    /// <summary>
    /// The text in more follows the condition inside the same object and must not end with a comma.
    /// </summary>
    static string Condition(bool satisfied, string more = "\"reqValue\":5") => $$"""
        "limitAlwaysActionRecord":{"isConditionSatisfied":{{(satisfied ? "true" : "false")}},{{more}}},
        """;

    /// <summary>
    /// Expected status and visibility are separate: a sold out product stays visible if its count
    /// resets with period 2000, but not with 1000. Several reasons are joined as flags. For a sale
    /// both ends are inclusive, so 100000 to 100000 can still be bought at 100000, and an ended one
    /// is hidden once a full second has passed: 99001 is shown, 99000 isn't.
    /// </summary>
    public static TheoryData<int, string, TQPlayerShopProduct.Buyable, bool> Offers => new()
    {
        { 1, "", Availible, true },
        { 1, Count(2, 1000), Availible, true },
        { 1, Count(3, 2000), Undefined | SoldOut, true }, // there will be more tomorrow
        { 1, Count(3, 1000), Undefined | SoldOut, false },
        { 1, Condition(true), Availible, true },
        { 1, Condition(false), Undefined | NotCondition, false },
        { 1, Count(3, 2000) + Condition(false), Undefined | SoldOut | NotCondition, false },
        { 1, Condition(true, OnSale + ",\"flashSaleStartTime\":100001,\"flashSaleEndTime\":200000"), Undefined | FlashTimeOut, true },
        { 1, Condition(true, OnSale + ",\"flashSaleStartTime\":100000,\"flashSaleEndTime\":100000"), Availible, true },
        { 1, Condition(true, OnSale + ",\"flashSaleEndTime\":99001"), Undefined | FlashTimeOut, true }, // not over for a whole second
        { 1, Condition(true, OnSale + ",\"flashSaleEndTime\":99000"), Undefined | FlashTimeOut, false },
        { 1, Condition(false, OnSale + ",\"flashSaleEndTime\":200000"), Availible, false },
        { 1, Condition(false, "\"isFlashSale\":true,\"flashSaleStatus\":1000"), Undefined | NotCondition, false },
        { 2, "", Undefined | PassActivated, false },
        { 3, "", Availible, true },
    };

    [Theory, MemberData(nameof(Offers))]
    public void LimitsDecideWhatCanBeBoughtAndWhatIsShown(int productId, string limits, TQPlayerShopProduct.Buyable status, bool isShown)
    {
        products.Set(player, [Record(productId, limits)]);
        var product = products.GetProduct($"Cost@{productId}")!;
        Assert.Equal((status, isShown), (product.BuyableStatus, product.IsDisplayable));
        Assert.Equal((status == Availible, status.HasFlag(SoldOut)), (product.IsBuyAvailible, product.IsSoldOut));
        // The product reads its record anew on each question, so suspending the record hides it
        // without an update.
        product.Origin.isSuspended = true;
        Assert.False(product.IsDisplayable);
    }

    [Fact]
    public void WhatBecomesAvailableIsAnnouncedUntilThePlayerSawIt()
    {
        List<int> announced = [];
        products.onAddedNewProduct += product => announced.Add(product.productId);
        // Neither can be bought yet: the first fails its condition, the second is a pass the
        // player already has. Set therefore announces nothing.
        products.Set(player, [Record(1, Count(1, 2000) + Condition(false)), Record(2, Condition(true))]);
        var first = products.GetProduct(PaymentType.Cost, 1)!;
        Assert.Equal((false, false), (first.isNew, player.mainSceneEvent.requiredVisitMainShop));

        // The first now meets its condition and is announced, while the pass still holds back the
        // second. No limitCount is sent, so 1 of 3 stays from the record before.
        products.Update([Record(1, Condition(true) + "\"limitDailyRotation\":{\"isRotation\":true},"), Record(2, Condition(true))]);
        Assert.Equal([1], announced);
        Assert.Equal((true, true, true), (first.isNew, first.isRecommend, first.isRotation));
        Assert.Equal((true, false, true), (player.mainSceneEvent.requiredVisitMainShop, player.mainSceneEvent.requiredEventShop, player.mainSceneEvent.requiredTodaySpecialShop));
        Assert.Equal((1, 3, 5), (first.currentCount, first.maxCount, first.limitAlwaysActionRecordValue)); // what a record leaves out stays
        Assert.True(products.HasRotationProduct());

        products.Upsert(Record(1, Count(3, 2000)));
        // Clearing isNew marks the product as seen. The two updates around it bring one more
        // announcement between them, not two.
        first.isNew = false;
        products.Upsert(Record(1));
        Assert.Equal([1, 1], announced);
        // The last record names no limits, so 3 of 3 bought and the rotation mark both stay, and a
        // sold out product doesn't count here.
        Assert.False(products.HasRotationProduct()); // sold out for today
    }

    [Fact]
    public void PassesAreFoundByTheirPlacesAndWhatTheyGive()
    {
        products.Set(player, [Record(1, Condition(true, OnSale + ",\"flashSaleEndTime\":1899999")), Record(3), Record(2)]);
        // Follows the rows of the shop, not the order of the records, which was 1, 3, 2.
        Assert.Equal([3, 2], products.GetBoxPassProducts().Select(place => place.productId));
        Assert.Equal([(true, false), (false, true), (false, true)], products.GetProducts().Values.Select(product => (product.isMainShopProduct, product.isBoxPassProduct)));
        Assert.Equal((2, 3, null), (products.FindPassProduct(PassType.MultiPass)?.productId, products.FindPassProduct(PassType.SkipAd)?.productId, products.FindPassProduct(PassType.None)));

        var sale = Assert.Single(products.flashSaleProducts);
        // 1899999 less 100000 leaves 1799999 milliseconds, cut down to 1799 seconds. The warning
        // holds below 1800 seconds, so one millisecond more, as set next, ends it.
        Assert.Equal((1, 1799, true), (sale.productId, sale.FlashValidRemainTimeSec, sale.IsFlashIsWarningTime));
        sale.Update(Record(1, Condition(true, OnSale + ",\"flashSaleEndTime\":1900000")));
        Assert.False(sale.IsFlashIsWarningTime);
    }
}
