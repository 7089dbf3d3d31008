/*
 * Merges what the server tells of a product into the record it was built with, then flattens that
 * record's limits into properties for the purchase checks. The constructor and later updates both
 * go through Update. Derive has to come last, since nothing else sets these properties.
 */
using static TQ.ServerApis.Responses.Entities.EntityShopProduct;

namespace TQ.Player;

public sealed partial class TQPlayerShopProduct
{
    public bool isLimitedCount { get; private set; }

    /// Bought, and allowed, in each period. -1: there is no limit.
    public int currentCount { get; private set; } = -1;
    public int maxCount { get; private set; } = -1;
    public ResetPeriod resetPeriod { get; private set; }

    public bool isConditionSatisfied { get; private set; }
    public bool isFlashSale { get; private set; }
    public FlashSaleStatus flashSaleStatus { get; private set; }

    /// Milliseconds of the server's clock, or -1.
    public long flashSaleStartTime { get; private set; }
    public long flashSaleEndTime { get; private set; }

    /// One of today's offers.
    public bool isRotation { get; private set; }

    /// What the player must have done: the record's name, or nothing, and how often.
    public string limitAlwaysActionRecordId => origin.limitAlwaysActionRecord?.actionRecordId ?? "";
    public long limitAlwaysActionRecordValue => origin.limitAlwaysActionRecord?.reqValue ?? 0;

    /// Limits that the record leaves out stay as they were.
    public void Update(EntityShopProduct record)
    {
        // Read before the writes below overwrite it. The constructor passes origin itself, so a
        // product that arrives already satisfied is not marked new.
        bool wasSatisfied = origin.limitAlwaysActionRecord is { isConditionSatisfied: true };
        if (record.limitCount != null) (origin.limitCount ??= new()).Write(record.limitCount);
        if (record.limitTime != null) (origin.limitTime ??= new()).Write(record.limitTime);
        if (record.limitAlwaysActionRecord != null) (origin.limitAlwaysActionRecord ??= new()).Write(record.limitAlwaysActionRecord);
        if (record.limitDailyRotation != null) (origin.limitDailyRotation ??= new()).Write(record.limitDailyRotation);
        // Only the step from unsatisfied to satisfied counts. A missing condition was unsatisfied
        // here, though Derive treats it as satisfied. Upsert announces the product while isNew is
        // set.
        if (!wasSatisfied && origin.limitAlwaysActionRecord is { isConditionSatisfied: true }) isNew = isRecommend = true;
        Derive();
    }

    void Derive()
    {
        // A limit of 5 with 2 bought gives 2 and 5. Without one both are -1, and only
        // isLimitedCount being false keeps BuyableStatus from finding -1 >= -1 sold out.
        isLimitedCount = origin.limitCount != null;
        (currentCount, maxCount, resetPeriod) = origin.limitCount is { } limit ? (limit.currentCount, limit.limitCount, limit.countResetPeriod) : (-1, -1, ResetPeriod.None);
        var condition = origin.limitAlwaysActionRecord;
        // Nothing to fulfil counts as fulfilled, so the product stays buyable and on show.
        isConditionSatisfied = condition?.isConditionSatisfied ?? true;
        isFlashSale = condition?.isFlashSale ?? false;
        (flashSaleStatus, flashSaleStartTime, flashSaleEndTime) = condition == null ? (FlashSaleStatus.None, -1, -1)
            : (condition.flashSaleStatus, condition.flashSaleStartTime, condition.flashSaleEndTime);
        isRotation = origin.limitDailyRotation is { isRotation: true };
    }
}
