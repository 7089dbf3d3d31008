/*
 * Describes passes, rotation resets and the limits on buying a product. Each limit is an object of
 * its own that may be null, and its Write takes over another's values in place, so whoever already
 * holds the object sees the new ones. Nothing here judges whether a product may be bought; the
 * values are only carried.
 */
namespace TQ.ServerApis.Responses.Entities;

public enum PassType { None = 0, SkipAd = 1000, MultiPass = 2000 }

public sealed class EntityPassInfo : TQPlayerSystemItemEntity<PassType>
{
    public PassType passType;
    public bool hasTimeLimit;
    public long startTime, endTime;

    /// <summary>
    /// The type is the key, so two passes of one type share it, whatever their times.
    /// </summary>
    public override PassType _key_ => passType;
}

public sealed class EntityRotationResetCount
{
    public int currentCount, limitCount;
}

/// What the player may buy of a product, and when. Absent limits do not limit it.
public sealed class EntityShopProduct
{
    public PaymentType paymentType;
    public int productId;
    public bool isSuspended;
    public LimitCount? limitCount;
    public LimitTime? limitTime;
    public LimitAlwaysActionRecord? limitAlwaysActionRecord;
    public LimitDailyRotation? limitDailyRotation;

    public enum ResetPeriod { None = 0, Permanent = 1000, Daily = 2000, Weekly = 3000, Monthly = 4000, Yearly = 5000 }

    public enum ReqValueComparer { None = 0, LessThan = 1, LessThanEqual = 2, Equal = 3, GreaterThanEqual = 4, GreaterThan = 5 }

    public enum FlashSaleStatus { None = 0, Ready = 1000, SuperReady = 1100, Sale = 2000 }

    public sealed class LimitCount
    {
        public int limitCount;
        public ResetPeriod countResetPeriod;
        public int currentCount;

        /// <summary>
        /// Null keeps the old values: it neither clears them nor lifts the limit. To lift it, the
        /// product's own field must become null.
        /// </summary>
        public void Write(LimitCount? from)
        {
            if (from != null) (limitCount, countResetPeriod, currentCount) = (from.limitCount, from.countResetPeriod, from.currentCount);
        }
    }

    public sealed class LimitTime
    {
        public long startTime, endTime;

        public void Write(LimitTime? from)
        {
            if (from != null) (startTime, endTime) = (from.startTime, from.endTime);
        }
    }

    /// Only for those who did something often enough. Some are then on sale for a while.
    public sealed class LimitAlwaysActionRecord
    {
        public string actionRecordId = "";
        public long reqValue;
        public ReqValueComparer reqValueComparer;
        public long currentValue;
        /// <summary>
        /// Both are stored, not worked out: a new currentValue leaves isConditionSatisfied as it
        /// was until that is set or written too.
        /// </summary>
        public bool isConditionSatisfied, isFlashSale;
        public FlashSaleStatus flashSaleStatus;
        public long flashSaleStartTime, flashSaleEndTime;

        /// <summary>
        /// Copies field by field, so a field added to this class must be added here as well, or it
        /// silently keeps its old value after an update.
        /// </summary>
        public void Write(LimitAlwaysActionRecord? from)
        {
            if (from == null) return;
            actionRecordId = from.actionRecordId;
            reqValue = from.reqValue;
            reqValueComparer = from.reqValueComparer;
            currentValue = from.currentValue;
            isConditionSatisfied = from.isConditionSatisfied;
            isFlashSale = from.isFlashSale;
            flashSaleStatus = from.flashSaleStatus;
            (flashSaleStartTime, flashSaleEndTime) = (from.flashSaleStartTime, from.flashSaleEndTime);
        }
    }

    /// Offered today.
    public sealed class LimitDailyRotation
    {
        public bool isRotation;

        /// <summary>
        /// Null leaves isRotation as it was, which is not the same as setting it to false.
        /// </summary>
        public void Write(LimitDailyRotation? from)
        {
            if (from != null) isRotation = from.isRotation;
        }
    }
}
