namespace Engine.Tests;

public class SceneObjectTests
{
    const double Tick = 1 / 60.0;

    [Fact]
    public void HooksRunInTheirPromisedOrder()
    {
        using var app = new App();
        var parent = new SceneObject("a");
        parent.Add<LateProbe>();
        parent.Add<Probe>();
        new SceneObject("b", parent).Add<Probe>();
        Assert.Equal("a.created a.shown b.created b.shown", Probe.TakeLog());

        app.Frame(Tick);
        Assert.Equal("a.started b.started a.frame b.frame a.last a.late b.late", Probe.TakeLog());

        parent.Active = false;
        app.Frame(Tick);
        Assert.Equal("a.hidden b.hidden", Probe.TakeLog());

        parent.Active = true;
        app.Frame(Tick);
        Assert.Equal("a.shown b.shown a.frame b.frame a.last a.late b.late", Probe.TakeLog());

        parent.Destroy();
        Assert.False(parent.Exists);
        Assert.Equal("a.hidden b.hidden", Probe.TakeLog());
        app.Frame(Tick);
        Assert.Equal("a.destroyed b.destroyed", Probe.TakeLog());
    }

    [Fact]
    public void AHiddenTreeIsCreatedWholeBeforeAnyOfItIsShown()
    {
        using var app = new App();
        var parent = new SceneObject("a") { Active = false };
        parent.Add<Probe>();
        new SceneObject("b", parent).Add<Probe>().onCreated = () => Assert.True(parent.ActiveInTree);
        Assert.Equal("", Probe.TakeLog());
        parent.Active = true;
        Assert.Equal("a.created b.created a.shown b.shown", Probe.TakeLog());
    }

    [Fact]
    public void OneThatFailsStopsNobodyElse()
    {
        using var app = new App();
        var errors = new List<string>();
        app.Logged = (_, text) => errors.Add(text);
        new SceneObject("a").Add<Probe>().onFrame = () => throw new InvalidOperationException("boom");
        new SceneObject("b").Add<Probe>();
        app.Frame(Tick);
        app.Frame(Tick);
        Assert.Equal(2, errors.Count);
        Assert.Contains("Probe of 'a'", errors[0]);
        Assert.Equal(2, Probe.Seen.Value.Count(line => line == "b.frame"));
    }

    [Fact]
    public void SwitchingOffAndOnKeepsTheOrderOfCreation()
    {
        using var app = new App();
        var first = new SceneObject("a");
        first.Add<Probe>();
        new SceneObject("b").Add<Probe>();
        app.Frame(Tick);
        first.Active = false;
        app.Frame(Tick);
        first.Active = true;
        Probe.TakeLog();
        app.Frame(Tick);
        Assert.Equal("a.frame b.frame a.late b.late", Probe.TakeLog());
    }

    [Fact]
    public void WhatADestroyedHookMovesOutLivesOn()
    {
        using var app = new App();
        var pool = new SceneObject("pool");
        var dying = new SceneObject("dying");
        var saved = new SceneObject("saved", dying);
        dying.Add<Probe>().onDestroyed = () => saved.MoveUnder(pool);
        saved.Add<Probe>();
        dying.Destroy();
        Assert.False(saved.Exists);
        app.Frame(Tick);
        Assert.True(saved.Exists);
        Assert.True(saved.ActiveInTree);
        Probe.TakeLog();
        app.Frame(Tick);
        Assert.Contains("saved.frame", Probe.TakeLog());
    }

    [Fact]
    public void DestroyNowDoesAllOfItAtOnce()
    {
        using var app = new App();
        var parent = new SceneObject("a");
        parent.Add<Probe>().onCreated = null;
        new SceneObject("b", parent).Add<Probe>();
        Probe.TakeLog();
        parent.DestroyNow();
        Assert.Equal("a.hidden b.hidden a.destroyed b.destroyed", Probe.TakeLog());
        Assert.Empty(app.All<Probe>(inactiveToo: true));
        Assert.Empty(app.Scene.Objects);
    }

    [Fact]
    public void ADyingObjectMayBeDestroyedAgain()
    {
        using var app = new App();
        SceneObject parent = new("a"), child = new("b", parent);
        parent.Add<Probe>().onDestroyed = () => { parent.DestroyNow(); child.DestroyNow(); };
        child.Add<Probe>().onDestroyed = parent.DestroyNow;
        Probe.TakeLog();
        parent.Destroy();
        app.Frame(0.1);
        Assert.Equal("a.hidden b.hidden a.destroyed b.destroyed", Probe.TakeLog());
        Assert.Empty(app.Scene.Objects);
    }

    [Fact]
    public void AComponentMayTakeItsObjectAlong()
    {
        using var app = new App();
        var one = new SceneObject("a");
        var probe = one.Add<Probe>();
        probe.onDestroyed = one.DestroyNow;
        Probe.TakeLog();
        probe.Destroy();
        app.Frame(0.1);
        Assert.Equal("a.hidden a.destroyed", Probe.TakeLog());
        Assert.False(one.Exists);
    }

    [Fact]
    public void AChildMayTakeItsParentAlongAndAParentWhatIsMovedIntoIt()
    {
        using var app = new App();
        SceneObject parent = new("a"), child = new("b", parent), other = new("c");
        child.Add<Probe>().onDestroyed = () => { other.MoveUnder(parent); parent.DestroyNow(); };
        other.Add<Probe>();
        Probe.TakeLog();
        child.DestroyNow();
        Assert.Equal("b.hidden b.destroyed c.hidden c.destroyed", Probe.TakeLog());
        Assert.Equal((false, false), (parent.Exists, other.Exists));
        Assert.Empty(app.Scene.Objects);

        SceneObject last = new("d"), late = new("e");
        last.Add<Probe>().onDestroyed = () => late.MoveUnder(last);
        last.Destroy();
        app.Frame(0.1);
        Assert.False(late.Exists);
    }

    [Fact]
    public void ADyingChildMayDestroyItsParent()
    {
        using var app = new App();
        var parent = new SceneObject("a");
        var child = new SceneObject("b", parent);
        child.Add<Probe>().onDestroyed = parent.DestroyNow;
        child.DestroyNow();
        Assert.False(parent.Exists);
        Assert.Empty(app.Scene.Objects);
    }

    [Fact]
    public void SearchesPassByWhatIsOffOrDestroyed()
    {
        using var app = new App();
        Assert.Null(app.Only<Probe>());
        var off = new SceneObject("off") { Active = false };
        off.Add<Probe>();
        var gone = new SceneObject("gone");
        gone.Add<Probe>();
        var on = new SceneObject("on", new SceneObject("above"));
        var wanted = on.Add<Probe>();
        gone.Destroy();

        Assert.Same(wanted, app.Only<Probe>());
        Assert.Same(wanted, app.Only<Component>());
        Assert.Equal([off.Get<Probe>(), wanted], app.All<Probe>(inactiveToo: true));
        Assert.Same(on, app.Find("on"));
        Assert.Null(app.Find("off"));
        Assert.Null(app.Find("gone"));
        Assert.Same(wanted, on.Parent!.Find<Probe>());
        Assert.Same(on, on.Parent.Child("on"));
        Assert.Throws<InvalidOperationException>(() => on.Parent.Get<Probe>());
    }

    [Fact]
    public void MovingKeepsTheWorldPlaceWhenAsked()
    {
        using var app = new App();
        var turned = new SceneObject("turned") { Position = new(10, 0, 0), Angle = 90, Scale = new(2, 2, 1) };
        var one = new SceneObject("one") { Position = new(3, 4, 5) };
        one.MoveUnder(turned, keepWorldPlace: true);
        Near(new(3, 4, 5), one.WorldPosition);
        Assert.Equal(0, one.WorldAngle, 3);
        Near(new(2, 3.5f, 5), one.Position);
        one.MoveUnder(null);
        Near(new(2, 3.5f, 5), one.WorldPosition);
        Assert.Throws<ArgumentException>(() => turned.MoveUnder(new SceneObject("below", turned)));
    }

    [Fact]
    public void SeveralApplicationsShareAThreadWithoutSharingState()
    {
        using var one = new App();
        new SceneObject("a").Add<Probe>();
        using var other = new App();
        Assert.Null(other.Only<Probe>());
        using (one.Use()) Assert.Equal("a.created a.shown", Probe.TakeLog());
        one.Frame(Tick);
        Assert.Same(other, App.Current);
        Assert.Equal("", Probe.TakeLog());
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 1e-4f, $"{expected} is not {actual}");
}
