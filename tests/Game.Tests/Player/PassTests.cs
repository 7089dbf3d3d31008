/*
 * Checks how long a pass lasts, what the next exchange of offers costs and when a review is asked
 * for. Prices and the review threshold come from constants, which Setup has to supply before the
 * code under test reads them.
 */
using Morvale.Net;

namespace Game.Tests.Player;

public sealed class PassTests : IDisposable
{
    readonly App app = new();

    public void Dispose() => app.Dispose();

    static void Setup(string constant, string value) => TQRootV2.Instance.constManager.Setup([new() { Key = constant, Value = value }]);

    /// Milliseconds. Both ends belong to it.
    [Theory]
    [InlineData(true, 5000, 9000, 4999, false, 0)]
    [InlineData(true, 5000, 9000, 5000, true, 4000)]
    [InlineData(true, 5000, 9000, 9000, true, 0)]
    [InlineData(true, 5000, 9000, 9001, false, 0)]
    [InlineData(false, 0, 9000, 6000, false, 0)]
    [InlineData(false, 1, 0, 6000, true, double.MaxValue)]
    public void APassLastsUntilItsEndOrForGood(bool hasTimeLimit, long start, long end, double now, bool isActive, double remaining)
    {
        MVServerTimeManager.Instance.DeviceTime = () => now / 1000;
        var passes = new TQPlayerPassInfos();
        passes.Set(new(), [new() { passType = PassType.MultiPass, hasTimeLimit = hasTimeLimit, startTime = start, endTime = end }]);
        Assert.Equal((false, isActive), (passes.hasSkipAdPass, passes.hasMultiPass));
        // The rest is end less now, 9000 - 5000 = 4000. Zero is given in the last millisecond as
        // well as afterwards, so it can't tell whether the pass is active. A pass without limit
        // but with a start has double.MaxValue, and with start 0 it counts as none.
        Assert.Equal(remaining, passes.Get(PassType.MultiPass)!.GetRemainTimeMilliseconds());
    }

    [Theory]
    [InlineData(0, 3, 110)]
    [InlineData(1, 3, 120)]
    [InlineData(1, 1, 130)]
    [InlineData(3, 5, 130)]
    public void EachExchangeOfOffersHasItsPrice(int done, int limit, long price)
    {
        Setup("DAILY_ROTATION_SHOP_RESET_COST_IDS", "11|12|13");
        CostDataManager.Instance.Fill([.. Enumerable.Range(11, 3).Select(id => new TQ.DataAsset.RawData.CostJsonData { costId = id, slot = 1, costType = 1, amount = id * 10 })]);
        var count = new TQPlayerRotationResetCount();
        count.Set(new(), new() { currentCount = done, limitCount = limit });
        count.Update(null);
        // The number done picks the price: 0 gives 110, 1 gives 120. At the limit (1 of 1) or past
        // the end of the list (3 of 5) the last price, 130, is given. The null update before
        // changed nothing.
        Assert.Equal(price, count.GetCostCurrent().amount);
    }

    [Fact]
    public void AReviewIsAskedForUntilItWas()
    {
        Setup("REVIEW_TRIGGER_POINT", "30");
        var tracker = new TQPlayerReviewTracker { point = 28 };
        List<(int, bool)> told = [];
        tracker.onChangedPoint += now => told.Add((tracker.point, now));
        tracker.AddPoint(1);
        tracker.AddPoint(-5);
        tracker.AddPoint(1);
        tracker.AddPoint(1);
        tracker.SetAccessed();
        tracker.AddPoint(int.MaxValue);
        tracker.AddPoint(1);
        // Traced from 28: the negative step is dropped without a call, 30 reaches the threshold,
        // and after SetAccessed the answer is false. The huge step stops at 1000000 instead of
        // overflowing, and one more point there changes nothing, so nobody is told.
        Assert.Equal([(29, false), (30, true), (31, true), (1000000, false)], told);
    }
}
