using Morvale.Utils;

namespace Game.Tests;

public class TimeToolTests
{
    [Fact]
    public void ATimerLosesNoTime()
    {
        var timer = new MVTimer(1, 0);
        Assert.Equal([0, 1, 3, 0, 1], new[] { 1f, 0.5f, 2.75f, 0.75f, 0.25f }.Select(timer.Update));
        timer.Reset(0.5f);
        Assert.Equal(1, timer.Update(1));
    }

    [Fact]
    public void ASequenceStartsAgainAfterTheLargestNumber()
    {
        var sequence = new MVSequence(5, 2);
        Assert.Equal((7, 9, 9), (sequence.Next(), sequence.Next(), sequence.Current));
        sequence.Reset();
        Assert.Equal(7, sequence.Next());
        var last = new MVSequence(int.MaxValue - 1);
        Assert.Equal((int.MaxValue, int.MaxValue - 1), (last.Next(), last.Next()));
    }

    [Fact]
    public void StepsOfAQueueWaitForEachOther()
    {
        using var app = new App();
        var log = new List<string>();
        app.Logged = (_, text) => log.Add(text["[MVActionQueue] Exec step >> ".Length..]);
        Action? goOn = null;
        var queue = new MVActionQueue();
        queue.Add(next => { log.Add("a"); goOn = next; }).Add(next => { log.Add("b"); queue.Add(last => last()); next(); });
        queue.Run(() => log.Add("done"));
        Assert.Equal(["current:1 / total:2", "a"], log);
        log.Clear();
        goOn!();
        Assert.Equal(["current:2 / total:2", "b", "current:3 / total:2", "current:4 / total:2", "done"], log);
        log.Clear();
        queue.Run(() => log.Add("empty"));
        Assert.Equal(["current:1 / total:0", "empty"], log);
    }

    [Fact]
    public void AStopwatchTellsItsLaps()
    {
        using var app = new App();
        var log = new List<string>();
        app.Logged = (_, text) => log.Add(text);
        var watch = new MVStopwatch("load", isDebugMode: true);
        watch.Start("tables");
        Thread.Sleep(3);
        long first = watch.Lab(), second = watch.Lab("x");
        long total = watch.Stop();
        Assert.InRange(first, 2, total);
        Assert.InRange(first + second, 2, total);
        Assert.Equal("<color=#FFEB04>MVStopwatch [load]</color> START : tag tables", log[0]);
        Assert.Equal($"<color=#FFEB04>MVStopwatch [load]</color> LAB : {second} ms, \t tag x", log[2]);
        Assert.False(watch.IsRunning());
    }
}
