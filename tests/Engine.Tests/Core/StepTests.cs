namespace Engine.Tests;

public class StepTests
{
    const double Tick = 1 / 60.0;

    readonly List<string> log = [];

    sealed class Runner : Component;

    sealed class Pending : IPending { public bool IsDone { get; set; } }

    [Fact]
    public void RunsAtOnceUpToItsFirstWaitAndThenFrameByFrame()
    {
        using var app = new App();
        var step = Owner().Run(Count());
        Assert.Equal(["1"], log);
        app.Frame(Tick);
        app.Frame(Tick);
        Assert.Equal(["1", "2", "3"], log);
        Assert.False(step.Running);

        Steps Count()
        {
            log.Add("1");
            yield return Wait.Frame;
            log.Add("2");
            yield return Wait.Frame;
            log.Add("3");
        }
    }

    [Fact]
    public void GameSecondsStandStillWithTheClockAndRealSecondsDoNot()
    {
        using var app = new App();
        app.Clock.Scale = 0;
        var owner = Owner();
        var game = owner.Run(After(Wait.Seconds(0.1f), "game"));
        owner.Run(After(Wait.RealSeconds(0.1f), "real"));
        for (int i = 0; i < 6; i++) app.Frame(Tick);
        Assert.Equal(["real"], log);
        app.Clock.Scale = 1;
        for (int i = 0; i < 5; i++) app.Frame(Tick);
        Assert.True(game.Running);
        app.Frame(Tick);
        Assert.Equal(["real", "game"], log);
    }

    [Fact]
    public void WhoeverWaitsForAStepGoesOnInTheFrameInWhichItEnds()
    {
        using var app = new App();
        var owner = Owner();
        var pending = new Pending();
        Step? inner = null;
        owner.Run(Outer());
        inner = owner.Run(After(Wait.For(pending), "inner"));
        app.Frame(Tick);
        app.Frame(Tick);
        Assert.Equal(["outer waits"], log);
        pending.IsDone = true;
        app.Frame(Tick);
        Assert.Equal(["outer waits", "inner", "outer"], log);

        Steps Outer()
        {
            yield return Wait.Frame;
            log.Add("outer waits");
            yield return inner!;
            log.Add("outer");
        }
    }

    [Fact]
    public void StoppingCleansUpFromTheInsideOut()
    {
        using var app = new App();
        var owner = Owner();
        var step = owner.Run(Outer());
        step.Stop();
        step.Stop();
        Assert.Equal(["inner cleaned", "outer cleaned"], log);
        Assert.False(step.Failed);

        log.Clear();
        owner.Run(Outer());
        owner.Object.Active = false;
        Assert.Equal(["inner cleaned", "outer cleaned"], log);

        Steps Outer()
        {
            try { yield return Wait.For(Inner()); }
            finally { log.Add("outer cleaned"); }
        }

        Steps Inner()
        {
            try { yield return Wait.Seconds(9); }
            finally { log.Add("inner cleaned"); }
        }
    }

    [Fact]
    public void AFailureEndsOnlyItsStepAndFreesWhoWaits()
    {
        using var app = new App();
        app.Logged = (_, text) => log.Add(text.Contains("boom") ? "logged" : text);
        var owner = Owner();
        var failing = owner.Run(Fail());
        owner.Run(After(failing, "went on"));
        app.Frame(Tick);
        Assert.True(failing.Failed);
        Assert.Equal(["logged", "went on"], log);

        static Steps Fail()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("boom");
        }
    }

    /// What it makes has not started yet, and would be seen unfinished. It counts as part of the frame.
    [Fact]
    public void FrameEndWaitsForTheSecondPicture()
    {
        const int Load = 1_000_000;
        using var app = new App();
        Owner().Run(Note());
        app.Frame(Tick, halfway: true);
        Assert.Empty(log);
        app.Draw();
        Assert.Equal(["end"], log);
        Assert.InRange(app.Cost.Bytes, Load, 2 * Load);

        Steps Note()
        {
            yield return Wait.FrameEnd;
            log.Add("end");
            GC.KeepAlive(new byte[Load]);
        }
    }

    [Fact]
    public void FrameEndComesAfterEverythingElseOfTheFrame()
    {
        using var app = new App();
        var owner = Owner();
        owner.Run(AtEnd());
        owner.Object.Add<Probe>(probe => probe.onFrame = () => log.Add("frame"));
        app.Frame(Tick);
        app.Frame(Tick);
        Assert.Equal(["frame", "end 1", "frame", "end 2"], log);

        Steps AtEnd()
        {
            yield return Wait.FrameEnd;
            log.Add("end 1");
            yield return Wait.FrameEnd;
            log.Add("end 2");
        }
    }

    [Fact]
    public void AStepThatStopsItselfRunsNoFurther()
    {
        using var app = new App();
        Step? self = null;
        self = Owner().Run(Suicide());
        app.Frame(Tick);
        app.Frame(Tick);
        Assert.Equal(["before", "cleaned"], log);

        Steps Suicide()
        {
            try
            {
                yield return Wait.Frame;
                log.Add("before");
                self!.Stop();
                yield return Wait.Frame;
                log.Add("after");
            }
            finally { log.Add("cleaned"); }
        }
    }

    [Fact]
    public void AStepMaySwitchOffOrDestroyItsOwnObject()
    {
        using var app = new App();
        foreach (var end in new Action<SceneObject>[] { one => one.Active = false, one => one.Destroy(), one => one.DestroyNow() })
        {
            log.Clear();
            var owner = Owner();
            owner.Run(After(Wait.Seconds(9), "never"));
            var step = owner.Run(End(owner.Object, end));
            app.Frame(Tick);
            app.Frame(Tick);
            Assert.Equal(["before", "cleaned"], log);
            Assert.False(step.Running);
        }

        Steps End(SceneObject one, Action<SceneObject> end)
        {
            try
            {
                yield return Wait.Frame;
                log.Add("before");
                end(one);
                yield return Wait.Frame;
                log.Add("after");
            }
            finally { log.Add("cleaned"); }
        }
    }

    [Fact]
    public void NothingStartsOnAnObjectThatIsOff()
    {
        using var app = new App();
        app.Logged = (level, _) => log.Add(level.ToString());
        var owner = Owner();
        owner.Object.Active = false;
        Assert.False(owner.Run(After(Wait.Frame, "never")).Running);
        Assert.Equal(["Warning"], log);
    }

    static Runner Owner() => new SceneObject("owner").Add<Runner>();

    Steps After(Wait wait, string then)
    {
        yield return wait;
        log.Add(then);
    }
}
