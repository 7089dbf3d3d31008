using Morvale.Net;
using TQ.Purchase;
using static TQ.ServerApis.Responses.Entities.EntityShopProduct;

namespace TQ.Player;

/// What the shop sells, as this player may buy it.
public sealed partial class TQPlayerShopProduct
{
    [Flags]
    public enum Buyable { Undefined = 1, Availible = 2, SoldOut = 4, NotCondition = 8, FlashTimeOut = 16, PassActivated = 32 }

    /// Of a flash sale, in seconds before its end.
    const int WarningTime = 1800;

    /// None for an unknown kind of payment.
    public readonly ITQProduct? product;
    public readonly TQPlayer owner;
    public readonly string key;

    /// It became available, and the player has not opened it yet.
    public bool isNew;

    /// The lobby is to offer it.
    public bool isRecommend;

    readonly EntityShopProduct origin;
    PassProductInfo? passProductInfo;

    public TQPlayerShopProduct(TQPlayer owner, EntityShopProduct record)
    {
        (this.owner, origin, key) = (owner, record, ConvertKey(record.paymentType, record.productId));
        product = record.paymentType switch
        {
            PaymentType.Cost => ProductCostDataManager.Instance.FindObject(record.productId),
            PaymentType.InApp => ProductInappDataManager.Instance.FindObject(record.productId),
            _ => null
        };
        if (ShopProductDataManager.Instance.FindSimilarObject(paymentType, productId) is { } place)
        {
            isMainShopProduct = TQRootV2.Instance.constManager.GetIntArray("SHOP_ID_ON_MAINSHOP", '|').Contains(place.shopId);
            isBoxPassProduct = place.shopId == TQPlayerShopProducts.SHOP_ID_BOX_PASS;
        }
        Update(record);
    }

    public EntityShopProduct Origin => origin;
    public PaymentType paymentType => origin.paymentType;
    public int productId => origin.productId;
    public bool isSuspended => origin.isSuspended;

    /// Where it is sold.
    public bool isMainShopProduct { get; }
    public bool isBoxPassProduct { get; }

    /// Worked out anew each time: it changes with the clock and with what the player owns.
    public Buyable BuyableStatus
    {
        get
        {
            var status = Buyable.Undefined;
            if (isLimitedCount && currentCount >= maxCount) status |= Buyable.SoldOut;
            if (IsFlashSaleProduct)
            {
                if (Now < flashSaleStartTime || Now > flashSaleEndTime) status |= Buyable.FlashTimeOut;
            }
            else if (!isConditionSatisfied) status |= Buyable.NotCondition;
            if (IsPassProductActivated) status |= Buyable.PassActivated;
            return status == Buyable.Undefined ? Buyable.Availible : status;
        }
    }

    public bool IsBuyAvailible => BuyableStatus == Buyable.Availible;
    /// The player has its price. No platform's store is there to take money.
    public bool IsPayable => product is ProductCostData row && owner.HasCost(row.GetCost());

    public bool IsFree => product is ProductCostData row && row.GetCost().type == TQCostType.Free;

    public bool IsSoldOut => BuyableStatus.HasFlag(Buyable.SoldOut);

    /// What is sold out for a while stays on show, what is sold out for good does not.
    public bool IsDisplayable => !isSuspended && isConditionSatisfied && !(resetPeriod == ResetPeriod.Permanent && IsSoldOut)
        && !IsPassProductActivated && !(IsFlashSaleProduct && FlashValidRemainTimeSec < 0);

    /// Some boxes are there for some days only.
    public bool IsInTime => origin.limitTime is not { } window || (window.startTime <= Now && Now <= window.endTime);

    /// On sale for a while only.
    public bool IsFlashSaleProduct => isFlashSale && flashSaleStatus == FlashSaleStatus.Sale;

    public int FlashValidRemainTimeSec => (int)((flashSaleEndTime - Now) / 1000);
    public bool IsFlashIsWarningTime => FlashValidRemainTimeSec < WarningTime;

    /// The player already has the pass that it sells.
    public bool IsPassProductActivated => IncludedPassItem is { } pass && owner.passInfos.IsActivated((PassType)pass.itemTypeValue);

    /// None for a product without a pass.
    internal ItemData? IncludedPassItem => (passProductInfo ??= new(product)).includedPassItem;

    static double Now => MVServerTimeManager.Instance.ServerTimeMilliseconds;

    public static string ConvertKey(PaymentType paymentType, int productId) => $"{paymentType}@{productId}";

    sealed class PassProductInfo
    {
        public readonly ItemData? includedPassItem;

        public PassProductInfo(ITQProduct? product)
        {
            if (product != null) RewardDataManager.Instance.ContainItemData(product.RewardId, ITEM_TYPE.PASS, out includedPassItem);
        }
    }
}
