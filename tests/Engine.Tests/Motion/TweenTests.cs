namespace Engine.Tests.Motion;

public class TweenTests
{
    const double Step = 1 / 30.0;

    static void Run(App app, int frames)
    {
        for (int i = 0; i < frames; i++) app.Frame(Step);
    }

    sealed class Waiter : Component
    {
        public long ended;
        protected override void Started() => Run(Steps());
        Steps Steps() { yield return Wait.Seconds(0.4f); ended = App.Clock.Frames; }
    }

    sealed class Lamp : IFades, IColoured, IFilled
    {
        public float Alpha { get; set; } = 1;
        public Colour Colour { get; set; } = Colour.White;
        public float Fill { get; set; }
    }

    [Fact]
    public void ATweenEndsExactlyAtItsEndAndInTheFrameOfAWaitOfThatLength()
    {
        using var app = new App();
        var one = new SceneObject("a");
        var waiter = one.Add<Waiter>();
        long ended = 0;
        waiter.Object.Add<Probe>(probe => probe.onFrame = () =>
        {
            if (app.Clock.Frames == 1) app.Tweens.Move(one, new(3, 4, 0), 0.4f).Then(() => ended = app.Clock.Frames);
        });
        Run(app, 7);
        Assert.InRange(one.Position.X, 0.1f, 2.99f);
        Run(app, 10);
        Assert.Equal(new Vector3(3, 4, 0), one.Position);
        Assert.Equal(13, ended);
        Assert.Equal(waiter.ended, ended);
    }

    [Fact]
    public void EveryKindOfValueArrives()
    {
        using var app = new App();
        var one = new SceneObject("a");
        var lamp = new Lamp();
        float free = 5;
        app.Tweens.Scale(one, 2, 0.2f);
        app.Tweens.Rotate(one, 720, 0.2f);
        app.Tweens.MoveX(one, 7, 0.1f);
        app.Tweens.MoveY(one, 9, 0.2f).After(0.1f);
        app.Tweens.Fade(lamp, 0.25f, 0.2f);
        app.Tweens.Colour(lamp, Colour.Black, 0.2f);
        app.Tweens.Fill(lamp, 1, 0.2f);
        app.Tweens.Value(one, () => free, value => free = value, -5, 0.2f).By(Ease.Linear);
        Run(app, 3);
        Assert.Equal(0, free, 4);
        Run(app, 9);
        Assert.Equal((new Vector3(2), 720, new Vector3(7, 9, 0)), (one.Scale, one.Angle, one.Position));
        Assert.Equal((0.25f, Colour.Black, 1f, -5f), (lamp.Alpha, lamp.Colour, lamp.Fill, free));
    }

    [Fact]
    public void StoppingCallsNothingUnlessItCompletes()
    {
        using var app = new App();
        var (one, other) = (new SceneObject("a"), new SceneObject("b"));
        var seen = new List<string>();
        app.Tweens.MoveX(one, 10, 1).By(Ease.Linear).Then(() => seen.Add("one"));
        app.Tweens.MoveX(other, 10, 1).Then(() => seen.Add("other"));
        app.Tweens.Sequence().Append(app.Tweens.MoveY(one, 1, 0.1f)).Call(() => seen.Add("late"));
        Run(app, 2);
        app.Tweens.StopAll(one);
        Assert.False(app.Tweens.IsChanging(one));
        app.Tweens.StopAll(other, complete: true);
        Assert.Equal(10, other.Position.X);
        Run(app, 60);
        Assert.InRange(one.Position.X, 0.5f, 0.8f);
        Assert.Equal(["other"], seen);
    }

    [Fact]
    public void ADestroyedTargetAndAFailingCallbackDisturbNobody()
    {
        using var app = new App();
        var log = new List<string>();
        app.Logged = (_, text) => log.Add(text);
        var (dying, one) = (new SceneObject("a"), new SceneObject("b"));
        bool called = false;
        app.Tweens.MoveX(dying, 1, 0.1f).Then(() => called = true);
        app.Tweens.MoveX(one, 1, 0.1f).Each(() => throw new InvalidOperationException("broken"));
        app.Tweens.MoveY(one, 2, 0.1f);
        Run(app, 1);
        Assert.Single(log);
        Assert.Contains("broken", log[0]);
        dying.Destroy();
        Run(app, 5);
        Assert.False(called);
        Assert.Equal(new Vector3(1, 2, 0), one.Position);
    }

    [Fact]
    public void RealTimeRunsWhileTheGameStands()
    {
        using var app = new App();
        var one = new SceneObject("a");
        app.Clock.Scale = 0;
        app.Tweens.MoveX(one, 1, 0.1f);
        app.Tweens.MoveY(one, 1, 0.1f).InRealTime();
        Run(app, 10);
        Assert.Equal(new Vector3(0, 1, 0), one.Position);
    }

    [Fact]
    public void PunchAndShakeEndWhereTheyBeganEvenWhenTheyOverlapOrStop()
    {
        using var app = new App();
        var one = new SceneObject("a") { Position = new(100, 50, 0) };
        app.Tweens.Shake(one, new(10, 10, 0), 0.4f);
        Run(app, 2);
        Assert.NotEqual(100, one.Position.X);
        var second = app.Tweens.Shake(one, new(10, 0, 0), 10);
        app.Tweens.Punch(one, new(0.2f), 0.2f);
        float widest = 0, narrowest = 9;
        for (int i = 0; i < 20; i++)
        {
            Run(app, 1);
            (widest, narrowest) = (Math.Max(widest, one.Scale.X), Math.Min(narrowest, one.Scale.X));
        }
        second.Stop();
        Assert.Equal(Vector3.One, one.Scale);
        Assert.True(widest > 1.1f && narrowest < 0.98f);
        Assert.Equal(100, one.Position.X, 3);
        Assert.Equal(50, one.Position.Y, 3);
    }

    [Fact]
    public void ASequencePlaysItsPartsInTurnAndKeepsLeftoverTime()
    {
        using var app = new App();
        var one = new SceneObject("a");
        var seen = new List<string>();
        var tweens = app.Tweens;
        tweens.Sequence()
            .Append(tweens.MoveX(one, 1, 0.25f).By(Ease.Linear)).Join(tweens.MoveY(one, 1, 0.1f))
            .Wait(0.25f).Call(() => seen.Add($"call {one.Position.X}"))
            .Append(tweens.MoveX(one, 2, 0.5f).By(Ease.Linear)).Then(() => seen.Add($"end {one.Position.X}"));
        app.Frame(0.125);
        Assert.Equal(new Vector3(0.5f, 1, 0), one.Position);
        app.Frame(0.625);
        Assert.Equal(1.5f, one.Position.X, 5);
        Assert.Equal(["call 1"], seen);
        app.Frame(0.25);
        Assert.Equal(["call 1", "end 2"], seen);
    }

    [Theory]
    [InlineData(false, 0.1, 0.4)]
    [InlineData(false, 2.4, 1.2)]
    [InlineData(true, 1.15, 1.8)]
    [InlineData(true, 1.8, 0.8)]
    public void ALoopedSequenceStartsAgainOrSwingsBack(bool swings, double after, float expected)
    {
        using var app = new App();
        var one = new SceneObject("a");
        int calls = 0;
        app.Tweens.Sequence().Append(app.Tweens.MoveX(one, 1, 0.25f).By(Ease.Linear)).Call(() => calls++)
            .Append(app.Tweens.MoveX(one, 2, 0.75f).By(Ease.Linear)).Repeat(3, swings);
        app.Frame(after);
        Assert.Equal(expected, one.Position.X, 4);
        Assert.Equal(swings || after < 1 ? (after < 0.25 ? 0 : 1) : 3, calls);
        app.Frame(5);
        Assert.Equal((2f, swings ? 2 : 3), (one.Position.X, calls));
        Assert.False(app.Tweens.IsChanging(one));
    }

    [Fact]
    public void ASequenceWithinASequencePlaysAgainInEveryRound()
    {
        using var app = new App();
        var one = new SceneObject("a");
        int calls = 0;
        var inner = app.Tweens.Sequence().Append(app.Tweens.MoveX(one, 1, 0.25f).By(Ease.Linear)).Call(() => calls++).Repeat(2);
        app.Tweens.Sequence().Append(inner).Append(app.Tweens.MoveX(one, 3, 0.5f).By(Ease.Linear)).Repeat(2);
        app.Frame(0.875);
        Assert.Equal((2.5f, 2), (one.Position.X, calls));
        app.Frame(0.25);
        Assert.Equal((0.5f, 2), (one.Position.X, calls));
        app.Frame(0.75);
        Assert.Equal((2.5f, 4), (one.Position.X, calls));
    }

    [Fact]
    public void RunningTweensAllocateNothing()
    {
        using var app = new App();
        for (int i = 0; i < 100; i++)
        {
            var one = new SceneObject("a");
            app.Tweens.Move(one, new(1, 1, 0), 1).Repeat(swing: true);
            app.Tweens.Shake(one, Vector3.One, 100);
            app.Tweens.Sequence().Append(app.Tweens.Rotate(one, 90, 1)).Append(app.Tweens.Scale(one, 2, 1)).Repeat();
        }
        Run(app, 90);
        Assert.Equal(0, Allocations.OfTenFrames(app));
    }

    [Fact]
    public void EveryEaseLeadsFromStartToEnd()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 6);
            Assert.Equal(1, ease.At(1), 6);
            for (double t = 0; t < 1; t += 0.01) Assert.True(Math.Abs(ease.At(t + 0.01) - ease.At(t)) < 0.08, $"{ease} jumps at {t}");
        }
        Assert.True(Ease.OutBack.At(0.6) > 1 && Ease.InBack.At(0.4) < 0);
    }
}
