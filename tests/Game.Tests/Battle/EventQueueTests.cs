/*
 * Checks the order, timing and failure handling of the two battle queues, one that runs on seconds
 * and one that runs on ticks. Said writes its name to the shared log when it runs and a slash with
 * its name when it is disposed, so one string shows the whole course of an update. The log is
 * cleared before each update.
 */
using ZP.Game.Battle.Logic;

namespace Game.Tests;

public class EventQueueTests
{
    readonly List<string> log = [];
    readonly BattleEventManager queue = new();

    /// <summary>
    /// The action runs after the name is logged, so an event that throws or changes the queue still
    /// shows that it ran.
    /// </summary>
    sealed class Said(IBattleEventManager queue, float delay, List<string> log, string name, Action? then = null) : BattleEvent(queue, delay)
    {
        public override void Excute()
        {
            log.Add(name);
            then?.Invoke();
        }

        public override void Dispose() => log.Add($"/{name}");
    }

    Said Say(string name, float delay = 0, Action? then = null) => new(queue, delay, log, name, then);

    string Update(float time = 1)
    {
        log.Clear();
        queue.OnUpdate(time);
        return string.Join(' ', log);
    }

    /// <summary>
    /// The order of queuing beats the due time: "soon" at 0.5 runs before "now" at 0. What is
    /// queued during an update waits for the next one, null is passed over, and a delay of 2 is due
    /// when the clock reads exactly 2.
    /// </summary>
    [Fact]
    public void DueEventsRunInTheOrderOfQueuing()
    {
        queue.AddEvent(Say("late", 2));
        queue.AddEvent(Say("soon", 0.5f));
        queue.AddEvent(null);
        queue.AddEvent(Say("now", then: () => queue.AddEvent(Say("next"))));
        Assert.Equal("soon /soon now /now", Update());
        Assert.Equal("late /late next /next", Update());
        Assert.Equal("", Update());
    }

    /// <summary>
    /// The 100 seconds under pause do not count: 1 + 0.5 + 0.5 = 2 brings "later". Had they
    /// counted, it would have come together with "rest".
    /// </summary>
    [Fact]
    public void APauseKeepsTheRestAndStopsTheClock()
    {
        queue.AddEvent(Say("pause", then: () => queue.pause = true));
        queue.AddEvent(Say("rest"));
        queue.AddEvent(Say("later", 2));
        Assert.Equal("pause /pause", Update());
        Assert.Equal("", Update(100));
        queue.pause = false;
        Assert.Equal("rest /rest", Update(0.5f));
        Assert.Equal("later /later", Update(0.5f));
    }

    [Fact]
    public void AFailingEventRunsOnceAndHoldsUpNobody()
    {
        using var app = new App { Logged = (level, text) => log.Add($"{level}") };
        queue.AddEvent(Say("a"));
        queue.AddEvent(Say("b", then: () => throw new InvalidOperationException()));
        queue.AddEvent(Say("c"));
        Assert.Equal("a /a b /b Error c /c", Update());
        Assert.Equal("", Update());
    }

    /// <summary>
    /// The inner event finishes first and so is recorded first. Run immediately, it is not disposed
    /// by the queue. Disposal drops what waits and what was recorded, but the numbering does not
    /// start over.
    /// </summary>
    [Fact]
    public void WhatRanIsRecordedUntilTheQueueIsDisposed()
    {
        var now = Say("now");
        now.SetEventSender(7);
        queue.AddEvent(Say("due", 1, () => queue.ImmediateExcuteEvent(now)));
        Assert.Equal("due now /due", Update(1.5f));
        var records = Assert.Single(queue.Recorder).Value;
        Assert.Equal(new(1.5, 0, 7, 0, now), records[0]);
        Assert.Equal(1, records[1].eventID);
        queue.AddEvent(Say("gone"));
        queue.Dispose();
        Assert.Equal("", Update());
        Assert.Empty(queue.Recorder);
        Assert.Equal(3, queue.GetEventNo());
    }

    /// <summary>
    /// Ticks count updates, not seconds: the time passed is 0 and the delay of 99 has no effect. A
    /// tick that is already past runs at the next update.
    /// </summary>
    [Fact]
    public void TicksRunOneAnUpdate()
    {
        using var app = new App { Logged = (level, text) => log.Add($"{level}") };
        var ticks = new BattleTickEventManager();
        string Tick()
        {
            log.Clear();
            ticks.OnUpdate(0);
            return string.Join(' ', log);
        }
        ticks.AddEvent(Say("2"), 2);
        ticks.AddEvent(Say("0", 99, () => ticks.AddEvent(Say("1"), 0)));
        ticks.AddEvent(Say("bad", then: () => throw new InvalidOperationException()));
        ticks.AddEvent(Say("too"));
        Assert.Equal("0 bad Error too", Tick());
        Assert.Equal("1", Tick());
        Assert.Equal("2", Tick());
        ticks.AddEvent(Say("past"), 1);
        Assert.Equal("past", Tick());
    }
}
