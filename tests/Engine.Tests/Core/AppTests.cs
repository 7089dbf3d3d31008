namespace Engine.Tests;

public class AppTests
{
    sealed class Counter : Component
    {
        public int steps;
        public float delta;
        protected override void FixedFrame() { steps++; delta = App.Clock.Delta; }
    }

    [Theory]
    [InlineData(30, 1, 50)]
    [InlineData(60, 1, 50)]
    [InlineData(60, 0.5f, 25)]
    [InlineData(30, 0, 0)]
    public void FixedStepsFollowGameTime(int rate, float scale, int expected)
    {
        using var app = new App();
        app.Clock.Scale = scale;
        var counter = new SceneObject("a").Add<Counter>();
        for (int i = 0; i < rate; i++) app.Frame(1.0 / rate);
        Assert.Equal(expected, counter.steps);
        if (expected > 0) Assert.Equal(0.02f, counter.delta);
        Assert.Equal(scale, (float)app.Clock.Now, 5);
        Assert.Equal(1, app.Clock.Real, 5);
    }

    [Fact]
    public void ASceneReplacesAllButWhatIsKept()
    {
        using var app = new App();
        var seen = new List<string>();
        app.SceneMakers["first"] = () => new SceneObject("one");
        app.SceneMakers["second"] = () => new SceneObject("two").Add<Probe>();
        app.SceneMakers["extra"] = () => new SceneObject("more");
        app.SceneLoaded += scene => seen.Add(scene.Name);
        new SceneObject("hub").KeepAcrossScenes();

        app.LoadScene("first");
        app.Frame(0.1);
        app.AddScene("extra");
        app.Frame(0.1);
        Assert.NotNull(app.Find("one"));
        Assert.NotNull(app.Find("more"));

        var load = app.LoadScene("second");
        load.Allowed = false;
        app.Frame(0.1);
        Assert.Equal((false, 0.9f), (load.IsDone, load.Progress));
        Assert.NotNull(app.Find("one"));
        load.Allowed = true;
        app.Frame(0.1);
        Assert.True(load.IsDone);
        Assert.Equal(["first", "extra", "second"], seen);
        Assert.Null(app.Find("one"));
        Assert.Null(app.Find("more"));
        Assert.NotNull(app.Find("hub"));
        Assert.StartsWith("two.created two.shown two.started", Probe.TakeLog());
    }

    [Fact]
    public void ASceneThatLoadsAnotherOneLivesForAFrame()
    {
        using var app = new App();
        int made = 0;
        app.SceneMakers["ping"] = () => { if (++made < 9) app.LoadScene("pong"); };
        app.SceneMakers["pong"] = () => { if (++made < 9) app.LoadScene("ping"); };
        app.LoadScene("ping");
        app.Frame(0.1);
        Assert.Equal(("ping", 1), (app.Scene.Name, made));
        app.Frame(0.1);
        Assert.Equal(("pong", 2), (app.Scene.Name, made));
    }

    [Fact]
    public void WhatADyingSceneMakesOutlivesNoOtherOne()
    {
        using var app = new App();
        app.SceneMakers["next"] = () => { };
        new SceneObject("old").Add<Probe>().onDestroyed = () => new SceneObject("late").Add<Counter>();
        for (int i = 0; i < 2; i++)
        {
            app.LoadScene("next");
            app.Frame(0.1);
        }
        Assert.Null(app.Only<Counter>());
    }

    [Fact]
    public void AListenerOfASceneThatFailsStopsNeitherTheOthersNorTheFrame()
    {
        var heard = new List<string>();
        using var app = new App { Logged = (level, _) => heard.Add(level.ToString()) };
        app.SceneMakers["next"] = () => { };
        app.SceneLoaded += _ => throw new InvalidOperationException("boom");
        app.SceneLoaded += scene => heard.Add(scene.Name);
        var load = app.LoadScene("next");
        app.Frame(0.1);
        Assert.Equal(["Error", "next"], heard);
        Assert.True(load.IsDone);
    }

    /// On a full disk, and where the console was closed before the program began.
    [Fact]
    public void ALineThatTheConsoleRefusesEndsNothing()
    {
        var console = Console.Error;
        try
        {
            foreach (var reason in (Exception[])[new IOException(), new UnauthorizedAccessException()])
            {
                Console.SetError(new Refusal(reason));
                Log.Warning("lost");
            }
        }
        finally { Console.SetError(console); }
    }

    sealed class Refusal(Exception reason) : StringWriter
    {
        public override void WriteLine(string? text) => throw reason;
    }

    [Fact]
    public void AnAddedSceneGoesAlone()
    {
        using var app = new App();
        app.SceneMakers["extra"] = () => new SceneObject("more");
        new SceneObject("main");
        app.AddScene("extra");
        app.Frame(0.1);
        app.UnloadScene(app.Scenes.Single(scene => scene.Name == "extra"));
        app.Frame(0.1);
        Assert.Null(app.Find("more"));
        Assert.NotNull(app.Find("main"));
        Assert.Throws<InvalidOperationException>(() => app.UnloadScene(app.Scene));
    }

    [Fact]
    public void OtherThreadsPostAndTheFrameRuns()
    {
        using var app = new App();
        var log = new List<string>();
        var other = new Thread(() =>
        {
            app.Post(() => throw new InvalidOperationException("boom"));
            app.Post(() => { log.Add("posted"); app.Post(() => log.Add("later")); });
        });
        other.Start();
        other.Join();
        app.Logged = (_, text) => log.Add("logged");
        Assert.Empty(log);
        app.Frame(0.1);
        Assert.Equal(["logged", "posted"], log);
        app.Frame(0.1);
        Assert.Equal("later", log[^1]);
    }
}
