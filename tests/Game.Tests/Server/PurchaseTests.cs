/*
 * Follows a purchase through TQPurchaseManager: the flag request and the advertisement where the
 * price is one, then the cost request, the new balance, the reward, the callback and the report.
 * The constructor fills the cost tables, gives the player 100 and lets the server answer each path
 * alike, save the one in refused. The onlooker, the player's event and the callbacks in Buy share
 * one events list, so the tests can check the order between them.
 */
using TQ.ServerApis.Responses.Game;
using static TQ.ServerApis.Responses.Game.ResponseGameHeader;

namespace Game.Tests.Server;

/// From the question to the reward.
public sealed class PurchaseTests : ServerStage
{
    const int ForGems = 4, ForAnAd = 5;

    readonly TQPurchaseManager shop;
    readonly Onlooker onlooker;
    readonly TQPlayer player;

    /// The path that the server refuses.
    string refused = "";

    public PurchaseTests()
    {
        (shop, onlooker, player) = (new SceneObject("shop").Add<TQPurchaseManager>(), new SceneObject("onlooker").Add<Onlooker>(), TQRootV2.Instance.player);
        onlooker.Notes = events;
        // Product 4 costs 90 in cash and gives reward 8; product 5 costs advertisement 31 and
        // gives reward 9.
        CostDataManager.Instance.Fill(
            new() { costId = 1, slot = 1, costType = (int)TQCostType.Cash, costTypeValue = -1, amount = 90 },
            new() { costId = 2, slot = 1, costType = (int)TQCostType.Ad, costTypeValue = 31, amount = 1 });
        ProductCostDataManager.Instance.Fill(new() { id = ForGems, costId = 1, rewardId = 8 }, new() { id = ForAnAd, costId = 2, rewardId = 9 });
        player.Currency.Set(player, new() { freeCash = 100 });
        player.onPurchasedProduct += product => events.Add($"bought {product.ProductId}");
        TQRootV2.Instance.serverApiManager.game.Connect(server.Address, 10);
        // The effect holds the balance afterwards, not a difference: 100 becomes 10. A refusal
        // carries the same body, so a balance still at 100 shows that it was not applied.
        server.Answer = asked => server.Send(asked.Path, new ResponsePurchaseCost
        {
            header = { result = asked.Path == refused ? Result.Error : Result.Success, errorCode = "NO" },
            body = { effectToPlayer = new() { currency = new() { freeCash = 10 } }, itemDetails = [new() { itemId = 3, amount = 2 }] }
        });
        shop.Init(TQRootV2.Instance);
    }

    /// <summary>
    /// The balance is read inside the callback, which shows that the effect is applied before the
    /// caller hears of it.
    /// </summary>
    void Buy(int product, bool skipGettingEffect = false) => shop.PurchaseCost(product, 1,
        body => events.Add($"done, {player.Currency.cash} left, got {body.itemDetails!.Count}"), header => events.Add(header.errorCode), error => events.Add($"{error.state}"), skipGettingEffect);

    string[] Asked => [.. server.Requests.Select(one => one.Path)];

    [Fact]
    public void ThePriceIsPaidAndTheRewardShown()
    {
        Buy(ForGems);
        Until(() => events.Count == 4);
        Assert.Equal(
        [
            "reward 8: 2 x 3", "done, 10 left, got 1",
            "tq_purchase_cost (tq_product_id, 4) (tq_cost_type, Cash) (tq_cost_type_value, -1) (tq_cost_value, 90) (tq_ad_viewed, 0)", "bought 4"
        ], events);
        Assert.Equal(["shop/purchase/cost"], Asked);
    }

    [Fact]
    public void AnAdvertisementIsAskedForAndWatchedFirst()
    {
        // Skipping the effect leaves out only the display of the reward; the balance still falls
        // to 10.
        Buy(ForAnAd, skipGettingEffect: true);
        Until(() => events.Count == 4);
        Assert.Equal(
        [
            "ad 31 (tq_ad_type, product) (tq_ad_type_value, 5)", "done, 10 left, got 1",
            "tq_purchase_cost (tq_product_id, 5) (tq_cost_type, Ad) (tq_cost_type_value, 31) (tq_cost_value, 1) (tq_ad_viewed, 1)", "bought 5"
        ], events);
        Assert.Equal(["shop/purchase/flag", "shop/purchase/cost"], Asked);
    }

    [Fact]
    public void APassSparesThePlayerTheAdvertisement()
    {
        player.PassInfos.Set(player, [new() { passType = PassType.SkipAd, startTime = 1 }]);
        Buy(ForAnAd);
        Until(() => events.Count == 4);
        // The third event is the report, after the reward and the callback.
        Assert.EndsWith("(tq_ad_viewed, 0)", events[2]);
        Assert.Equal(["shop/purchase/cost"], Asked);
    }

    [Fact]
    public void AnAdvertisementClosedEarlyEndsItSilently()
    {
        onlooker.WatchesAds = false;
        Buy(ForAnAd);
        Until(() => events.Count == 1);
        // Further frames give a cost request or a late callback the chance to show itself. The one
        // request is the flag.
        for (int i = 0; i < 10; i++) app.Frame(0.001);
        Assert.Equal(["ad 31 (tq_ad_type, product) (tq_ad_type_value, 5)"], events);
        Assert.Equal((100, 1), (player.Currency.cash, Asked.Length));
    }

    /// The answer comes late, and by then his night has begun.
    [Fact]
    public void WhoHasLeftTheShopSeesNoAdvertisement()
    {
        // These must outlive the scene change, or the list would stay empty merely because nobody
        // was left to ask or to note.
        foreach (var one in (Component[])[shop, onlooker, TQRootV2.Instance]) one.Object.KeepAcrossScenes();
        server.Holds = true;
        Buy(ForAnAd);
        // The request is recorded on arrival although its answer is held, so the scene changes
        // while the answer is still due.
        Until(() => Asked.Length == 1);
        app.SceneMakers["night"] = static () => { };
        app.LoadScene("night");
        app.Frame(0.001);
        server.Holds = false;
        for (int i = 0; i < 10; i++) app.Frame(0.001);
        Assert.Empty(events);
    }

    /// <summary>
    /// The number is how many events there are in the end: a refused cost after an advertisement
    /// makes two, the advertisement and the refusal.
    /// </summary>
    [Theory]
    [InlineData(ForAnAd, "shop/purchase/flag", 1)]
    [InlineData(ForAnAd, "shop/purchase/cost", 2)]
    [InlineData(ForGems, "shop/purchase/cost", 1)]
    public void ARefusalChangesNothingAndTheCallerHearsOfIt(int product, string path, int events)
    {
        refused = path;
        Buy(product);
        Until(() => this.events.Count == events);
        for (int i = 0; i < 10; i++) app.Frame(0.001);
        Assert.Equal((events, "NO", 100), (this.events.Count, this.events[^1], player.Currency.cash));
    }

    [Fact]
    public void WithoutANetworkTheCallerHearsOfThatToo()
    {
        TQRootV2.Instance.serverApiManager.game._session.IsReachable = static _ => false;
        Buy(ForAnAd);
        Buy(ForGems);
        // There is no Until here: both errors must arrive within the call, and no advertisement is
        // shown.
        Assert.Equal(["NETWORK_NOT_REACHABLE", "NETWORK_NOT_REACHABLE"], events);
    }
}
