using Morvale.Net;
using Morvale.TQ;

namespace Game.Tests.Lobby;

/// Six wards take turns; ward 6 is for practice alone, and ward 7 never for that.
public sealed class RotationTests : LobbyStage
{
    const double Day = 86400 * 20_000.0;

    public RotationTests() => MultiPlayCampaignDataManager.Instance.Fill(
        [Wards.Row(1, 2), Wards.Row(2, 0), Wards.Row(3, 0), Wards.Row(4, 1), Wards.Row(5, 9), Wards.Row(6, -1), Wards.Row(7, 3, practiceHide: true)]);

    static void Set(int turn, double time)
    {
        TQRootV2.Instance.constManager.Setup([new() { Key = "MULTI_ROTATION_TIME_SEC", Value = $"{turn}" }]);
        MVServerTimeManager.Instance.DeviceTime = () => Day + time;
    }

    // In turn: 2, 3, 4, 1, 7, 5.
    [Theory]
    [InlineData(3600, 1800, 2, 1800)]
    [InlineData(3600, 3600, 3, 3600)]
    [InlineData(3600, 6 * 3600 + 600.25, 2, 2999.75)]
    [InlineData(3600, 86399, 5, 1)]
    [InlineData(7 * 3600, 21 * 3600 + 600, 1, 7 * 3600 - 600)]
    [InlineData(0, 500, 2, -500)]
    public void WardsTakeTurnsByTheClock(int turn, double time, int ward, double left)
    {
        Set(turn, time);
        var checker = new TQMultiScenarioChecker(isFree: false);
        Assert.Equal(ward, checker.GetMultiPlayCampaignData(false)!.id);
        Assert.Equal(left, checker.GetChangeMapRemainTime(0), 0.001);
        Assert.Equal(left - 0.5, checker.GetChangeMapRemainTime(0.5), 0.001);
    }

    [Theory]
    [InlineData(false, "2 3 4 1 7 5")]
    [InlineData(true, "6 2 3 4 1 5")]
    public void TheMasterLeafsThroughThem(bool isFree, string order)
    {
        Set(3600, 0);
        var checker = new TQMultiScenarioChecker(isFree);
        var ward = checker.GetMultiPlayCampaignData(isFree)!;
        List<int> seen = [];
        for (int i = 0; i < 6; i++, ward = checker.GetNextData(ward))
        {
            seen.Add(ward.id);
            Assert.Same(ward, checker.GetPrevData(checker.GetNextData(ward)));
        }
        Assert.Equal(order, string.Join(' ', seen));
        Assert.Equal(seen[0], ward.id);
        Assert.Equal(seen[0], checker.GetNextData(new()).id);
    }
}
