using ZP.Game.Common;

namespace Game.Tests;

public class UpdateManagerTests
{
    readonly List<string> log = [];

    sealed class Member(Action<float> update) : IUpdateableObject
    {
        public void OnUpdate(float time) => update(time);
    }

    [Fact]
    public void SetsRunInOrderWithTheElapsedGameTime()
    {
        using var app = new App();
        app.Frame(0.5);
        var manager = UpdateManager.Instance;
        manager.RegisterAtPostCommonUpdater(Says("post"));
        manager.RegisterAtCommonUpdater(Says("common"));
        manager.RegisterAtPreCommonUpdater(Says("pre"));
        manager.RegisterAtFrameUpdater(Says("end"));
        app.Frame(0.25);
        Assert.Equal(["pre 0.25", "common 0.25", "post 0.25", "end 0.25"], log);
        log.Clear();
        app.Clock.Scale = 0;
        app.Frame(0.25);
        Assert.Equal(["pre 0", "common 0", "post 0", "end 0"], log);
    }

    [Fact]
    public void RemovalCountsFromTheNextPassAndReregisteringDoesNotCancelIt()
    {
        using var app = new App();
        var manager = UpdateManager.Instance;
        Member? leaving = null;
        leaving = new(_ =>
        {
            log.Add("leaving");
            manager.DeregisterAtCommonUpdater(leaving!);
            manager.RegisterAtCommonUpdater(leaving!);
        });
        manager.RegisterAtCommonUpdater(leaving);
        manager.RegisterAtCommonUpdater(Says("other"));
        manager.RegisterAtCommonUpdater(null!);
        app.Frame(0.5);
        app.Frame(0.5);
        Assert.Equal(["leaving", "other 0.5", "other 0.5"], log);
        manager.RegisterAtCommonUpdater(leaving);
        app.Frame(0.5);
        Assert.Equal("leaving", log[^1]);
    }

    [Fact]
    public void OneThatRegistersIntoALaterSetIsUpdatedInTheSameFrame()
    {
        using var app = new App();
        var manager = UpdateManager.Instance;
        bool done = false;
        manager.RegisterAtPreCommonUpdater(new Member(_ =>
        {
            if (done) return;
            done = true;
            manager.RegisterAtPreCommonUpdater(Says("same"));
            manager.RegisterAtCommonUpdater(Says("later"));
        }));
        app.Frame(0.5);
        Assert.Equal(["later 0.5"], log);
        app.Frame(0.5);
        Assert.Equal(["later 0.5", "same 0.5", "later 0.5"], log);
    }

    [Fact]
    public void AFailureEndsThePassAndNotTheNextOne()
    {
        using var app = new App();
        app.Logged = (_, _) => log.Add("logged");
        var manager = UpdateManager.Instance;
        int passes = 0;
        manager.RegisterAtPreCommonUpdater(new Member(_ => { if (passes++ == 0) throw new InvalidOperationException("boom"); }));
        manager.RegisterAtCommonUpdater(Says("common"));
        app.Frame(0.5);
        Assert.Equal(["logged"], log);
        app.Frame(0.5);
        Assert.Equal(["logged", "common 0.5"], log);
    }

    [Fact]
    public void TheUpdatersOutliveAMemberThatFails()
    {
        using var app = new App();
        app.Logged = (_, _) => log.Add("logged");
        var manager = UpdateManager.Instance;
        bool failed = false;
        var failing = new Member(time =>
        {
            if (!failed) { failed = true; throw new InvalidOperationException("boom"); }
            log.Add($"again {time}");
        });
        manager.RegisterAtSecondUpdater(failing);
        for (int i = 0; i < 8; i++) app.Frame(0.25);
        Assert.Equal(["logged", "again 1"], log);
        app.Frame(5);
        Assert.Equal(["logged", "again 1", "again 1"], log);
    }

    [Fact]
    public void ARemovalCallbackRunsOnceAndOnlyForMembers()
    {
        using var app = new App();
        var manager = UpdateManager.Instance;
        var member = Says("end");
        manager.DeregisterAtFrameUpdater(member, () => log.Add("never"));
        manager.RegisterAtFrameUpdater(member);
        manager.DeregisterAtFrameUpdater(member, () => log.Add("removed"));
        manager.DeregisterAtFrameUpdater(member, () => log.Add("never"));
        app.Frame(0.5);
        app.Frame(0.5);
        Assert.Equal(["end 0.5", "removed"], log);
    }

    Member Says(string what) => new(time => log.Add($"{what} {time}"));
}
