namespace Engine.Tests.World;

public class ParticleTests
{
    static readonly Sprite spot = new() { Name = "spot", Page = 0, Whole = new(0, 0, 0, 0, -0.05f, -0.05f, 0.1f, 0.1f), Size = new(0.1f), Origin = new(0.05f) };
    static readonly Emitter sparks = new() { Burst = 5, Rate = 100, Seconds = 0.2f, Life = new(0.1f, 0.3f), Speed = new(0.5f, 1), Sprite = spot };

    static (App App, Particles Particles) Make(bool window)
    {
        var app = new App(new Host { Graphics = window ? new Card() : null });
        if (window) app.Atlases.Pages.Add(new Card().Create(64, 64, PixelKind.Colour));
        return (app, new SceneObject("a").Add<Particles>(one => (one.Emitter, one.PlaysAtOnce) = (sparks, false)));
    }

    [Theory]
    [InlineData(true, 15)]
    [InlineData(false, 15)]
    public void TheyEndAtTheSameTimeWithAndWithoutAWindow(bool window, int expected)
    {
        var (app, particles) = Make(window);
        using var _ = app;
        long ended = 0;
        particles.Play(() => ended = app.Clock.Frames);
        for (int i = 0; i < 20; i++) app.Frame(1 / 30.0);
        Assert.Equal((expected, false), (ended, particles.Playing));

        particles.Play(() => ended = app.Clock.Frames);
        app.Frame(1 / 30.0);
        particles.Frozen = true;
        for (int i = 0; i < 50; i++) app.Frame(1 / 30.0);
        Assert.True(particles.Playing);
        particles.Frozen = false;
        particles.Stop();
        for (int i = 0; i < 20; i++) app.Frame(1 / 30.0);
        Assert.Equal(20 + 51 + 9, ended);
    }

    [Fact]
    public void TheyStayWhereTheyWereBornAndRepeatNothingTwice()
    {
        var (app, particles) = Make(window: true);
        using var _ = app;
        particles.Play();
        for (int i = 0; i < 3; i++) app.Frame(1 / 30.0);
        Assert.Equal(15, particles.Count);
        particles.Object.Position = new(50, 0, 0);
        var batch = new Batch(new Card());
        particles.Draw(new Pen(batch, app.Atlases));
        Assert.True(batch.Count > 0);
        Assert.All(batch.Vertices[..batch.Count], vertex => Assert.InRange(vertex.X, -1, 1));
        particles.Stop(vanish: true);
        Assert.Equal(0, particles.Count);
    }

    [Fact]
    public void WhatFliesFastLeavesAnEvenTrail()
    {
        var (app, particles) = Make(window: true);
        using var _ = app;
        particles.Emitter = new() { Rate = 120, Life = new(1, 1), Sprite = spot };
        particles.Play();
        for (int i = 0; i <= 4; i++)
        {
            particles.Object.Position = new(i, 0, 0);
            app.Frame(1 / 30.0);
        }
        var batch = new Batch(new Card());
        particles.Draw(new Pen(batch, app.Atlases));
        var places = batch.Vertices[..batch.Count].Chunk(4).Select(corners => corners.Average(corner => corner.X)).Order().ToList();
        Assert.InRange(places.Zip(places.Skip(1), (one, next) => next - one).Max(), 0.2f, 0.3f);
    }
}
