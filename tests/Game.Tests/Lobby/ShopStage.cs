using Morvale.Net;
using Shared;
using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Lobby;

/// A small shop: hearts on its shelf, boxes of cards, a machine with three prizes. The clock stands still.
public abstract class ShopStage : LobbyStage
{
    protected const int Hearts = 1, Box = 2, Capsule = 3, Golden = 4, Bundle = 5;
    protected const int HeartItem = 20, ChipItem = 40, HiddenItem = 71, BoxItem = 300, CapsuleItem = 311;
    protected const long Now = 1_000_000;

    protected ShopStage()
    {
        MVServerTimeManager.Instance.DeviceTime = static () => Now / 1000;
        TQRootV2.Instance.StartOffline();
        TQRootV2.Instance.purchaseManager ??= new SceneObject("purchases").Add<TQPurchaseManager>();
        TQRootV2.Instance.purchaseManager.Init(TQRootV2.Instance);
        TQRootV2.Instance.constManager.Setup(
        [
            new() { Key = "SHOP_ID_ON_MAINSHOP", Value = "3|1" }, new() { Key = "SHOP_ID_BOX_PASS", Value = "7" }, new() { Key = "ROULETTE_PRODUCT_COST_ID", Value = $"{Capsule}" },
            new() { Key = "MULTI_CAPSULEMACHINE_PRODUCT_ID", Value = $"{Capsule}" }, new() { Key = "MULTI_CAPSULEMACHINE_GOLD_PRODUCT_ID", Value = $"{Golden}" }
        ]);
        ItemDataManager.Instance.Fill(Item(HeartItem, ITEM_TYPE.STAMINA), Item(ChipItem, ITEM_TYPE.CHIP), Item(HiddenItem, ITEM_TYPE.INVENTORY, 2, "Y"),
            Item(BoxItem, ITEM_TYPE.SKILL_CARD_BOX, 1), Item(CapsuleItem, ITEM_TYPE.RANDOM_BOX, 11));
        RewardDataManager.Instance.Fill(new() { id = Hearts, slotNo = 1, itemId = HeartItem, itemCount = 5 }, new() { id = Box, slotNo = 1, itemId = BoxItem, itemCount = 1 },
            new() { id = Capsule, slotNo = 1, itemId = CapsuleItem, itemCount = 1 });
        RandomBoxDataManager.Instance.Fill(Prize(1, ChipItem, 30), Prize(2, ChipItem, 60), Prize(3, HeartItem, 3));
        InventoryDataManager.Instance.Fill(new InventoryJsonData { id = 2, refItemId = HiddenItem });
        CostDataManager.Instance.Fill(new() { costId = 1, slot = 1, costType = (int)TQCostType.Chip, costTypeValue = -1, amount = 10 },
            new() { costId = 2, slot = 1, costType = (int)TQCostType.Inventory, costTypeValue = 2, amount = 10 });
        ProductCostDataManager.Instance.Fill([.. Enumerable.Range(Hearts, 5).Select(static id => new ProductCostJsonData { id = id, rewardId = id == Golden ? Capsule : id, costId = id == Golden ? 2 : 1, locName = $"PRODUCT{id}" })]);
        SkillCardBoxDataManager.Instance.Fill(new SkillCardBoxJsonData { id = 1, slotCount = 5, cardCount = 10, cardPackId = 1 });
        SkillCardBoxTierDataManager.Instance.Fill();
        ShopDataManager.Instance.Fill(new() { id = 1, locName = "ONE" }, new() { id = 3, locName = "THREE" }, new() { id = 7, locName = "SHELF" });
        Owner.Currency.Set(Owner, new() { chip = 100 });
    }

    protected static TQPlayer Owner => TQRootV2.Instance.player;

    protected string Asked => string.Join(' ', server.Requests.Select(static one => one.Path));

    protected static EntityShopProduct Offer(int product, int limit = 0, int bought = 0) => new()
    {
        paymentType = PaymentType.Cost, productId = product, limitCount = limit == 0 ? null : new() { limitCount = limit, currentCount = bought, countResetPeriod = EntityShopProduct.ResetPeriod.Daily }
    };

    protected static ShopProductJsonData Place(int shop, int row, int no, int product, int displayType = 1) => new()
    {
        shopId = shop, rowNo = row, productNo = no, productId = product, paymentType = 2, displayType = displayType, resourceThumb = "N/A"
    };

    /// The server sells, and the player has so many tickets afterwards.
    protected void Sell(long chips, params EntityItemActionResult[] won) => server.Answer = asked => server.Send(asked.Path, new ResponsePurchaseCost
    {
        header = Header(), body = { effectToPlayer = new() { currency = new() { chip = chips } }, itemDetails = [.. won] }
    });

    protected void Refuse() => server.Answer = asked => server.Send(asked.Path, new ResponsePurchaseCost { header = Header(isSuccess: false) });

    static ItemJsonData Item(int id, ITEM_TYPE type, int value = 0, string hidden = "N") => new() { id = id, itemType = (int)type, itemTypeValue = value, locName = $"ITEM{id}", isHidden = hidden, iconResource = "icon_gem", iconResourceLarge = "icon_gem" };

    static RandomBoxJsonData Prize(int no, int item, int count) => new() { id = 11, no = no, slotItemId = item, slotItemCount = count, prob = 1 };
}
