namespace Content.Tests;

/// A small economy with one fault of each kind that the game would not survive, or that players would live on for ever.
public sealed class EconomyRuleTests : IDisposable
{
    readonly Workshop shop = new();

    public void Dispose() => shop.Dispose();

    [Fact]
    public void EachFaultOfTheEconomyIsNamed()
    {
        shop.Write("texts/a.tsv", "key\ten\tko\nGEMS\tGems\t보석\n");
        shop.Draw("ui/gem", "viewBox=\"0 0 9 9\"", "");
        shop.Rows("COST", "costId=1 slot=1 costType=1 costTypeValue=-1 amount=10", "costId=2 slot=1 costType=1 amount=10", "costId=3 slot=1 costType=100000 costTypeValue=7 amount=1",
            "costId=4 slot=1 costType=3 amount=1", "costId=9 slot=1 costTypeValue=-1 amount=-1");
        shop.Rows("ITEM", "id=11 itemType=11 iconResource=gem locName=GEMS", "id=12 itemType=2000 itemTypeValue=1 iconResource=ruby locName=RUBIES", "id=13 itemType=2000 itemTypeValue=5", "id=14");
        shop.Rows("INVENTORY", "id=1 refItemId=11");
        shop.Rows("RANDOM_BOX", "id=1 no=1 slotItemId=11 slotItemCount=30 prob=1", "id=1 no=2 slotItemId=12 slotItemCount=1 prob=1", "id=2 no=1 slotItemId=11");
        shop.Rows("REWARD", "id=1 slotNo=1 itemId=12 itemCount=1", "id=1 slotNo=3 itemId=11 itemCount=1");
        shop.Rows("PRODUCT_COST", "id=1 rewardId=1 costId=1 locAmount=x1");
        shop.Rows("SHOP", "id=1");
        shop.Rows("SHOP_PRODUCT", "shopId=1 paymentType=2 productId=1", "shopId=1 productNo=1 paymentType=2 productId=8");
        shop.Rows("EMBLEM", "id=1");
        shop.Rows("PLAYER_PASSIVE_STAT", "statId=1 level=1 nextCostId=9", "statId=1 level=2 nextCostId=1", "statId=2 level=1");
        shop.Rows("MISSION", "missionId=SLEEP", "missionId=SNORE");
        shop.Rows("MISSION_STEP", "missionId=SLEEP step=1 requiredValue=5", "missionId=SLEEP step=2 requiredValue=5");
        shop.Rows("TOWER");
        shop.Rows("TUTORIAL", "id=1 no=1 actionType=INTO_BED isFinal=1", "id=2 no=2 actionType=BUILD_TOWER_ID actionValue=1200", "id=3 no=3 actionType=VICTORY");

        Assert.Equal(
        [
            "COST.tsv:3  costTypeValue: the shop finds this cost only with -1, not 0",
            "COST.tsv:4  costTypeValue: INVENTORY has no row '7'",
            "COST.tsv:5  costType: TQCostType has no 3",
            "EMBLEM.tsv:2  no item is the badge 1, so it has no picture",
            "ITEM.tsv:3  iconResource: there is no drawing 'ruby'",
            "ITEM.tsv:3  locName: there is no text 'RUBIES'",
            "ITEM.tsv:4  itemTypeValue: RANDOM_BOX has no row '5'",
            "ITEM.tsv:5  itemType: ITEM_TYPE has no 0",
            "MISSION.tsv:3  SNORE has no steps",
            "MISSION_STEP.tsv:3  5 is no more than what SLEEP asked for before",
            "PLAYER_PASSIVE_STAT.tsv:2  nextCostId: nobody can pay it",
            "PLAYER_PASSIVE_STAT.tsv:3  nextCostId: the last level can be paid for",
            "PLAYER_PASSIVE_STAT.tsv:4  nextCostId: every level has one; the last level's is one that nobody can pay",
            "PRODUCT_COST.tsv:2  product 1 costs 10 and gives 16 of the same back",
            "RANDOM_BOX.tsv:2  box 1 is in itself",
            "RANDOM_BOX.tsv:4  box 2 cannot be drawn from: weights are above 0",
            "REWARD.tsv:3  1 3 stands where 2 must be",
            "SHOP_PRODUCT.tsv:3  productId: PRODUCT_COST has no row '8'",
            "TUTORIAL.tsv:2  isFinal: others come after it",
            "TUTORIAL.tsv:3  actionValue: TOWER has no row '1200'",
            "TUTORIAL.tsv:4  isFinal: nothing comes after it"
        ], shop.Build().Where(fault => fault.StartsWith("tables/")).Select(fault => fault["tables/".Length..]));
    }
}
