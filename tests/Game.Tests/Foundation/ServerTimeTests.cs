using Morvale.Net;

namespace Game.Tests;

public class ServerTimeTests
{
    /// 9 March 2024, 23:59:00 UTC.
    const double LateEvening = 1710028740;

    readonly List<string> log = [];
    double device = 1_000_000;

    MVServerTimeManager Start()
    {
        var clock = MVServerTimeManager.Instance;
        clock.DeviceTime = () => device;
        clock.onChangedMin += () => log.Add("minute");
        clock.onChangedHour += () => log.Add("hour");
        clock.onChangedDay += () => log.Add("day");
        clock.onErrorModifiedLocalTime += () => log.Add("broken");
        return clock;
    }

    [Fact]
    public void ItFollowsTheServerAndTellsEachChange()
    {
        using var app = new App();
        var clock = Start();
        Assert.Equal(device * 1000, clock.ServerTimeMilliseconds);
        clock.Initialization(LateEvening, 25);
        Assert.Equal(240309, clock.GetCurrentDateId());
        for (int i = 0; i < 7; i++) { device += 10; app.Frame(0.1); }
        Assert.Equal(LateEvening + 70, clock.ServerTimeSec);
        Assert.Equal(["minute", "hour", "day"], log);
        Assert.Equal((240310, 700101), (clock.GetCurrentDateId(), clock.GetDateId(0)));
    }

    [Fact]
    public void AJumpFreezesItUntilTheNextReply()
    {
        using var app = new App();
        var clock = Start();
        clock.Initialization(LateEvening, 25);
        device += 24;
        app.Frame(0.1);
        Assert.False(clock.GetIsBreaked());
        device += 26;
        app.Frame(0.1);
        Assert.Equal(["broken"], log);
        Assert.Equal(LateEvening + 24, clock.ServerTimeSec);
        clock.Initialization(LateEvening, 25);
        device += 1;
        app.Frame(0.1);
        Assert.Equal(LateEvening + 1, clock.ServerTimeSec);
    }

    [Fact]
    public void ChangesMissedInAPauseAreToldOnce()
    {
        using var app = new App();
        var clock = Start();
        clock.Initialization(LateEvening, 25);
        clock.Pause();
        for (int i = 0; i < 75; i++) { device += 100; app.Frame(100); }
        Assert.Empty(log);
        clock.Resume();
        Assert.Equal(["minute", "hour", "day"], log.Distinct());
        Assert.False(clock.GetIsBreaked());
        Assert.Equal(LateEvening + 7500, clock.ServerTimeSec, 2);
    }

    [Fact]
    public void APauseWithoutFramesIsMadeUpForAndItsNewDayToldOnce()
    {
        using var app = new App();
        var clock = Start();
        clock.Initialization(LateEvening, 25);
        clock.Pause();
        device += 3660;
        app.Resume(3660);
        clock.Resume();
        Assert.False(clock.GetIsBreaked());
        Assert.Equal(LateEvening + 3660, clock.ServerTimeSec);
        Assert.Equal(["minute", "hour", "day"], log);
    }

    [Fact]
    public void AReplyThatMovesTheClockToAnotherDayTellsItOnce()
    {
        using var app = new App();
        var clock = Start();
        clock.Initialization(LateEvening, 25);
        device += 40_000; // nobody said that the machine slept
        app.Frame(0.1);
        Assert.Equal(["broken"], log);
        log.Clear();
        clock.Initialization(LateEvening + 40_000, 25);
        Assert.Equal(["minute", "hour", "day"], log);
        // The next reply was on its way for longer, and the minute begins again.
        log.Clear();
        clock.Initialization(LateEvening + 40_020, 25);
        clock.Initialization(LateEvening + 40_019.9, 25);
        device += 1;
        app.Frame(0.1);
        Assert.Equal(["minute"], log);
    }

    [Fact]
    public void AReplyDuringAPauseCountsFromItsOwnMoment()
    {
        using var app = new App();
        var clock = Start();
        clock.Initialization(LateEvening, 25);
        clock.Pause();
        device += 40;
        clock.Initialization(LateEvening + 40, 25);
        device += 5;
        clock.Resume();
        Assert.False(clock.GetIsBreaked());
        Assert.Equal(LateEvening + 45, clock.ServerTimeSec);
    }

    [Fact]
    public void APauseBeforeTheFirstReplyBreaksNothing()
    {
        using var app = new App();
        var clock = Start();
        clock.Pause();
        device += 5;
        clock.Resume();
        Assert.Empty(log);
        Assert.False(clock.GetIsBreaked());
    }

    [Fact]
    public void AListenerThatFailsDoesNotStopTheClock()
    {
        using var app = new App { Logged = (_, text) => log.Add(text.Contains("boom") ? "boom" : text) };
        var clock = Start();
        clock.onChangedMin += () => throw new InvalidOperationException("boom");
        clock.Initialization(LateEvening + 50, 25);
        for (int i = 0; i < 2; i++) { device += 10; app.Frame(0.1); }
        Assert.Equal(["minute", "boom", "hour", "day"], log);
        Assert.Equal(LateEvening + 70, clock.ServerTimeSec);
    }

    [Fact]
    public void AClockThatGoesBackIsReported()
    {
        using var app = new App();
        var clock = Start();
        clock.onLog = (type, _) => log.Add(type.ToString());
        clock.Initialization(LateEvening + 30, 25);
        foreach (double step in new[] { 0.0, 1, 1, -14 }) { device += step; app.Frame(0.1); }
        Assert.Equal(["Warning", "Warning"], log);
        Assert.False(clock.GetIsBreaked());
    }
}
