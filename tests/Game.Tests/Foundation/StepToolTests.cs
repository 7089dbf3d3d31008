using Morvale.Utils;
using ZP.Game.Common;

namespace Game.Tests;

public class StepToolTests
{
    readonly List<string> log = [];

    sealed class Client : MVLoadCompletePoolClient
    {
        public int Starts;
        public Action? Complete;
        public bool AtOnce;

        public void LoadStart(Action onComplete)
        {
            Starts++;
            Complete = onComplete;
            if (AtOnce) onComplete();
        }
    }

    sealed class Late : Component
    {
        public Func<Steps>? Steps;

        protected override void Destroyed() => MVCoroutineUtil.StartCoroutine(Steps!());
    }

    [Fact]
    public void PlainObjectsRunStepsOnTheHiddenComponent()
    {
        using var app = new App();
        var step = MVCoroutineUtil.StartCoroutine(Two());
        Assert.Equal(["one"], log);
        app.Frame(0.1);
        Assert.Equal(["one", "two"], log);
        Assert.False(step!.Running);
    }

    [Fact]
    public void WithoutAnApplicationStepsRunThroughAndTimeStopsThem()
    {
        Assert.Null(MVCoroutineUtil.StartCoroutine(Outer()));
        Assert.Equal(["one", "two", "outer"], log);

        Steps Outer()
        {
            yield return Wait.For(Two());
            log.Add("outer");
            yield return Wait.RealSeconds(1);
            log.Add("never");
        }
    }

    [Fact]
    public void AGateLoadsOnceAndAnswersInOrder()
    {
        var client = new Client();
        var pool = new MVLoadCompletePool(client);
        pool.Enqueue(() => { log.Add("a"); pool.Enqueue(() => log.Add("at once")); });
        pool.Enqueue(null);
        pool.Enqueue(() => log.Add("b"));
        Assert.Empty(log);
        client.Complete!();
        Assert.Equal(["a", "at once", "b"], log);
        Assert.Equal(1, client.Starts);

        client.AtOnce = true;
        pool.Reset();
        pool.Enqueue(() => log.Add("again"));
        Assert.Equal("again", log[^1]);
        Assert.Equal(2, client.Starts);
    }

    [Fact]
    public void ACallbackThatFailsLeavesTheOthersTheirAnswer()
    {
        using var app = new App { Logged = (level, _) => log.Add(level.ToString()) };
        var client = new Client();
        var pool = new MVLoadCompletePool(client);
        pool.Enqueue(() => throw new InvalidOperationException("boom"));
        pool.Enqueue(() => log.Add("b"));
        client.Complete!();
        Assert.Equal(["Error", "b"], log);
    }

    [Fact]
    public void WhileTheApplicationEndsNothingStarts()
    {
        var app = new App { Logged = (_, text) => log.Add(text) };
        new SceneObject("late").Add<Late>().Steps = Two;
        app.Frame(0.1);
        app.Dispose();
        Assert.Empty(log);
    }

    [Fact]
    public void AWorkerAdvancesEachHandleOnceATick()
    {
        var worker = new CoroutineWorker();
        Assert.False(worker.WorksUpdate(0));
        var outer = worker.Start(Outer(), () => log.Add("done"));
        var stopped = worker.Start(Two(), () => log.Add("never"));
        Assert.True(stopped.Stop());
        Assert.False(stopped.Stop());
        for (int tick = 1; tick <= 4; tick++)
        {
            log.Add($"tick {tick}");
            Assert.True(worker.WorksUpdate(0));
        }
        Assert.Equal(["tick 1", "tick 2", "one", "tick 3", "two", "tick 4", "outer", "done"], log);
        Assert.False(outer.IsRunning);
        Assert.False(worker.WorksUpdate(0));

        Steps Outer()
        {
            yield return Wait.For(Inner());
            log.Add("outer");
        }

        Steps Inner()
        {
            log.Add("one");
            yield return Wait.Frame;
            log.Add("two");
            yield return Wait.Frame;
        }
    }

    Steps Two()
    {
        log.Add("one");
        yield return Wait.Frame;
        log.Add("two");
    }
}
