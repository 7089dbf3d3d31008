using Morvale.Utils;
using TQ.DataAsset.RawData;
using TQ.Purchase;

namespace Game.Tests;

public sealed class EconomyTableTests : IDisposable
{
    readonly App app = new() { Logged = (_, _) => { } };

    public EconomyTableTests()
    {
        Fill(ItemDataManager.Instance, [new() { id = 1, itemType = 1 }, new() { id = 2 }, new() { id = 5, itemType = 1100, itemTypeValue = 5 }, new() { id = 6, itemType = 1100, itemTypeValue = 5 }]);
        Fill(RewardDataManager.Instance,
        [
            new() { id = 7, slotNo = 1, itemId = 5 }, new() { id = 7, slotNo = 2, itemId = 1 }, new() { id = 8, slotNo = 1, itemId = 2 }, new() { id = 9, slotNo = 1, itemId = 99 }
        ]);
        Fill(CostDataManager.Instance, [new() { costId = 3, slot = 1, costType = 1, costTypeValue = -1, amount = 90 }]);
        Fill(ProductCostDataManager.Instance, [new() { id = 4, costId = 3, rewardId = 7, locName = "BOX", locAmount = "x5", locComment = "N/A" }]);
        Fill(ProductInappDataManager.Instance, [new() { id = 4, priceUsd = "US$ 1", storePrcdAOS = "gems" }, new() { id = 5, storePrcdAOS = "pass" }, new() { id = 2, storePrcdAOS = "gems" }]);
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void ItemsAreFoundByTheirKind()
    {
        var items = ItemDataManager.Instance;
        Assert.Equal(5, items.GetItemData(ITEM_TYPE.SKILL_CARD, 5)!.id);
        Assert.Null(items.GetItemData(ITEM_TYPE.SKILL_CARD, 6));
        Assert.Equal(1, items.GetItemData(ITEM_TYPE.NONE, 0)!.id);
        Assert.Equal([""], items.FindObject(1).locExplainParam);
    }

    [Fact]
    public void ARewardWithNothingInItIsNone()
    {
        var rewards = RewardDataManager.Instance;
        Assert.True(rewards.ContainItemData(7, ITEM_TYPE.NONE, out var item));
        Assert.Equal(1, item.id);
        Assert.False(rewards.ContainItemData(8, ITEM_TYPE.NONE, out item));
        Assert.Null(item);
        Assert.False(rewards.ContainItemData(10, ITEM_TYPE.NONE, out _));
        Assert.ThrowsAny<Exception>(() => rewards.ContainItemData(9, ITEM_TYPE.NONE, out _));

        Assert.Equal([false, true, true], new[] { 7, 8, 10 }.Select(id => Row<MissionStepData, MissionStepJsonData>(new() { rewardId = id }).hasReward));
        var rank = Row<MultiplayRankData, MultiplayRankJsonData>(new() { rewardId = 7, firstRewardId = 8 });
        Assert.Equal((false, true), (rank.hasReward, rank.hasFirstReward));
        Fill(RewardDataManager.Instance, []);
        Assert.Equal((false, true), (rank.hasReward, rank.hasFirstReward));
    }

    [Fact]
    public void ProductsKnowTheirPrice()
    {
        var box = ProductCostDataManager.Instance.FindObject(4);
        Assert.Equal((TQCostType.Cash, -1, 90), (box.GetCost().type, box.GetCost().typeValue, box.GetCost().amount));
        Assert.Same(box.GetCost(), box.GetCost());
        Assert.Equal(("BOX", "x5", ""), (box.ProductName, box.ProductAmount, box.ProductComment));

        var gems = ProductInappDataManager.Instance.FindObjectsByPrcd("gems");
        Assert.Equal([4, 2], gems.Select(product => product.id));
        Assert.Equal("US$ 1", gems[0].priceLabel);
        gems[0].storeProduct = new Store();
        Assert.Equal("₩1,500", gems[0].priceLabel);
    }

    [Fact]
    public void WhoLacksSomethingIsSentToTheShop()
    {
        var redirects = ShopRedirectDataManager.Instance;
        Fill(redirects,
        [
            new() { costType = 1, costTypeValue = -1, shopId = 0, paymentType = 1, productId = 5 }, new() { costType = 6, costTypeValue = -1, shopId = 3, paymentType = 2, productId = 4 },
            new() { costType = 7, costTypeValue = -1, shopId = 3 }, new() { costType = 8, costTypeValue = -1, shopId = 3, paymentType = 2, productId = 99 }
        ]);
        Assert.Equal([-1, 3, 3, -1], new[] { TQCostType.Cash, TQCostType.Stamina, TQCostType.MultiStamina, TQCostType.Chip + 1 }.Select(type => redirects.GetRedirectShopId(type, -1)));
        Assert.Equal(-1, redirects.GetRedirectShopId(TQCostType.Stamina, 0));
        Assert.Equal((PaymentType.InApp, 5), Read(redirects.GetShortcutProduct(TQCostType.Cash, -1)!));
        Assert.Equal((PaymentType.Cost, 4), Read(redirects.GetShortcutProduct(TQCostType.Stamina, -1)!));
        Assert.Null(redirects.GetShortcutProduct(TQCostType.MultiStamina, -1));
        Assert.ThrowsAny<Exception>(() => redirects.GetShortcutProduct(TQCostType.Chip, -1));

        static (PaymentType, int) Read(ITQProduct product) => (product.PaymentType, product.ProductId);
    }

    static void Fill<T, J>(CoreDataManager<T, J> table, J[] rows) where T : CoreDataManager<T, J>, new() => MVCoroutineUtil.WaitCoroutine(table.Initialization(rows));

    static T Row<T, J>(J record) where T : new()
    {
        var row = new T();
        typeof(T).GetMethod("Initialization", [typeof(J)])!.Invoke(row, [record]);
        return row;
    }

    sealed class Store : IStoreProduct
    {
        public string LocalizedPrice => "₩1,500";
    }
}
