/*
 * Plays a customer of the shop against a whole server. Each test has its own Night, whose clock
 * moves only when Now is set, and a player with known balances. Purchases go through Ask where
 * they should succeed and through Refusal where an error code is expected, while Do works on the
 * player's state directly. Logging in again is how a test reads the shelves after time has passed.
 */
namespace Servers.Tests;

public sealed class ShopTests : IDisposable
{
    const string Buy = "shop/purchase/cost", Watch = "shop/purchase/flag";

    readonly Night night = new();
    readonly string player;

    public ShopTests()
    {
        player = night.Player();
        Login();
        // Comes after the login and overwrites the balances, so that the sums below start from
        // exactly 10,000 gems.
        night.Do(player, turn => (turn.Player.currency.freeCash, turn.Player.currency.chip) = (10_000, 100_000));
    }

    public void Dispose() => night.Dispose();

    [Fact]
    public void AProductIsPaidGrantedAndCounted()
    {
        var bought = night.Ask<ResponsePurchaseCost>(Buy, player, Product(41)).body;
        Assert.Equal((1, 1), (bought.shopProduct!.limitCount!.currentCount, bought.shopProduct.limitCount.limitCount));
        Assert.NotEmpty(bought.effectToPlayer!.skillCards!);
        Assert.Equal("NOT_FOR_SALE", night.Refusal(Buy, player, Product(41)));

        Assert.Equal("NOT_ENOUGH_INVENTORY", night.Refusal(Buy, player, Product(42)));
        // All requests so far, the refused ones included, have cost 20 of the 10,000 gems
        // together.
        Assert.Equal(9_980, night.Ask<ResponsePurchaseCost>(Buy, player, Product(4)).body.effectToPlayer!.currency!.freeCash);
        Assert.Equal("INVALID_REQUEST", night.Refusal(Buy, player, Product(99)));
        // Product 4 was sold just now in slot 1, so it is the slot that is refused here.
        Assert.Equal("INVALID_REQUEST", night.Refusal(Buy, player, new { productId = 4, costSlot = 2 }));

        // Once for good, and every day anew.
        night.Ask<ResponsePurchaseCost>(Buy, player, Product(1002));
        night.Now += TimeSpan.FromDays(1);
        var products = Login();
        // Both were bought once: 41 is the daily one and starts over, 1002 keeps its count and
        // stays refused.
        Assert.Equal((0, 1), (Count(products, 41), Count(products, 1002)));
        Assert.Equal("NOT_FOR_SALE", night.Refusal(Buy, player, Product(1002)));
    }

    [Fact]
    public void AnAdvertisementPaysOnceAndAPassReplacesIt()
    {
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal(Buy, player, Product(13)));
        night.Ask<ResponseCampaignPaidFlag>(Watch, player);
        night.Ask<ResponsePurchaseCost>(Buy, player, Product(13));
        // The purchase has used up the flag that Watch left, so the next one would need another.
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal(Buy, player, Product(13)));
        night.Do(player, turn => turn.GrantItem(5001, 1));
        // Item 5001 is the pass: no flag is left, yet the purchase goes through.
        night.Ask<ResponsePurchaseCost>(Buy, player, Product(13));
    }

    [Fact]
    public void ShelvesOpenWithTheNightsThatWereWon()
    {
        Assert.Equal("NOT_FOR_SALE", night.Refusal(Buy, player, Product(45)));
        // Reaching 4 opens four shelves at once. Each product in the reply must carry a
        // limitAlwaysActionRecord, or the filter fails on null.
        var opened = night.Do(player, turn => turn.Reach("CAMPAIGN_COMPLETE_VICTORY_MAX_ID", 4)).updatedShopProducts!.Where(one => one.limitAlwaysActionRecord!.isConditionSatisfied);
        Assert.Equal([43, 44, 45, 46], opened.Select(one => one.productId));
        night.Ask<ResponsePurchaseCost>(Buy, player, Product(45));
    }

    /// After 40 monsters, for a day; then after 40 more.
    [Fact]
    public void ASaleBeginsEndsAndComesBack()
    {
        Assert.Equal("NOT_FOR_SALE", night.Refusal(Buy, player, Product(31)));
        // 45 kills overshoot the 40 that are needed, which shows in the next mark below.
        var sale = Sale(night.Do(player, turn => turn.Count("BOSS_KILL", 45)).updatedShopProducts!);
        Assert.Equal((EntityShopProduct.FlashSaleStatus.Sale, night.Now.AddDays(1).ToUnixTimeMilliseconds()), (sale.flashSaleStatus, sale.flashSaleEndTime));
        night.Ask<ResponsePurchaseCost>(Buy, player, Product(31));
        Assert.Equal("NOT_FOR_SALE", night.Refusal(Buy, player, Product(31)));

        night.Now += TimeSpan.FromDays(2);
        sale = Sale(Login());
        // The next mark counts from the 45 kills there were, not from the 40 that were needed: 45
        // + 40 = 85, not 80. The 40 kills that follow reach it exactly.
        Assert.Equal((EntityShopProduct.FlashSaleStatus.Ready, false, 85), (sale.flashSaleStatus, sale.isConditionSatisfied, sale.reqValue));
        night.Do(player, turn => turn.Count("BOSS_KILL", 40));
        // It was bought in the first sale already, so the limit starts anew with the second.
        night.Ask<ResponsePurchaseCost>(Buy, player, Product(31));

        static EntityShopProduct.LimitAlwaysActionRecord Sale(List<EntityShopProduct> products) => products.Find(one => one.productId == 31)!.limitAlwaysActionRecord!;
    }

    [Fact]
    public void EachDayHasItsOffersAndOthersCostMoreEachTime()
    {
        int[] offers = Offers(Login());
        Assert.Equal(3, offers.Length);
        night.Ask<ResponsePurchaseCost>(Buy, player, Product(offers[0]));
        // Takes the first id from 21 to 28 that is not among the three offers.
        Assert.Equal("NOT_FOR_SALE", night.Refusal(Buy, player, Product(Enumerable.Range(21, 8).Except(offers).First())));

        long gems = 0;
        // Read after the purchase above, so that its price doesn't disturb the sums in the loop.
        night.Do(player, turn => gems = turn.Player.currency.freeCash);
        for (int i = 1; i <= 3; i++)
        {
            var reset = night.Ask<ResponseRotationProductReset>("shop/rotation/reset", player).body;
            Assert.Equal((i, 3), (reset.rotationResetCount!.currentCount, reset.rotationResetCount.limitCount));
            // The price doubles: 5 << i is 10, 20 and 40 gems. The assignment keeps the running
            // balance, 70 lower in the end.
            Assert.Equal(gems -= 5 << i, reset.effectToPlayer!.currency!.freeCash);
            // The reply lists the three products that come and the three that go, told apart by
            // isRotation.
            Assert.Equal((3, 3), (reset.shopProducts!.Count(one => one.limitDailyRotation!.isRotation), reset.shopProducts!.Count(one => !one.limitDailyRotation!.isRotation)));
            // offers still holds the previous three here, and is replaced only after the
            // comparison.
            Assert.Empty(Offers(reset.shopProducts!).Intersect(offers));
            offers = Offers(reset.shopProducts!);
        }
        Assert.Equal("INVALID_REQUEST", night.Refusal("shop/rotation/reset", player));

        // The last hour of the day.
        night.Now = new(2030, 1, 1, 23, 0, 0, TimeSpan.Zero);
        // None of these offers was bought, so it is the hour that closes them and not a used-up
        // limit.
        Assert.Equal("NOT_FOR_SALE", night.Refusal(Buy, player, Product(offers[0])));

        static int[] Offers(List<EntityShopProduct> products) => [.. products.Where(one => one.limitDailyRotation is { isRotation: true }).Select(one => one.productId)];
    }

    /// One week in four.
    [Fact]
    public void SomeShelvesAreThereForAWhile()
    {
        Assert.Equal("NOT_FOR_SALE", night.Refusal(Buy, player, Product(51)));
        var window = Login().Find(one => one.productId == 51)!;
        Assert.True(window.isSuspended);
        // The coming window is announced while the shelf is still suspended. Its end is the last
        // millisecond of the 20th.
        Assert.Equal((Time(1, 14), Time(1, 21) - 1), (window.limitTime!.startTime, window.limitTime.endTime));
        // The very first instant of the window already counts as inside.
        night.Now = new(2030, 1, 14, 0, 0, 0, TimeSpan.Zero);
        Assert.False(Login().Find(one => one.productId == 51)!.isSuspended);
        night.Ask<ResponsePurchaseCost>(Buy, player, Product(51));

        static long Time(int month, int day) => new DateTimeOffset(2030, month, day, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();
    }

    List<EntityShopProduct> Login() => night.Ask<ResponseLogin>("auth/login/guest", player).body.shopProducts!;

    /// <summary>
    /// The product must be on the list and have a limit, otherwise the test ends in a null
    /// reference.
    /// </summary>
    static int Count(List<EntityShopProduct> products, int id) => products.Find(one => one.productId == id)!.limitCount!.currentCount;

    static object Product(int id) => new { productId = id, costSlot = 1 };
}
