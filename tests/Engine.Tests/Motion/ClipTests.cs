namespace Engine.Tests.Motion;

public class ClipTests
{
    const string Text = """
        idle 2 loop          // rests
          body sy 0:1 .5:2 1:1
        walk 1 loop
          legL r 0:-30 .5:30 1:-30
          at 0 call OnStep left
          at .5 call OnStep right
        strike 0.6 once
          armR r 0:0 .5:90 1:0
          face look 0:fear .5:-
          at .4 call OnHit 3
          at 1 call OnDone
        IsWalk = walk
        Depth-1 = strike
        """;

    sealed class Fighter : Component
    {
        public readonly List<string> seen = [];
        public void OnHit(int strength) => seen.Add($"hit {strength}");
        void OnStep(string foot) => seen.Add(foot);
        void OnDone() => seen.Add("done");
    }

    static (ClipPlayer Player, List<string> Seen) Make(string text = Text)
    {
        var fighter = new SceneObject("fighter").Add<Fighter>();
        var player = new SceneObject("looks", fighter.Object).Add<ClipPlayer>(one => one.Clips = ClipSet.Read(text));
        return (player, fighter.seen);
    }

    static void Run(App app, double seconds)
    {
        for (int i = 0; i < Math.Round(seconds * 30); i++) app.Frame(1 / 30.0);
    }

    [Fact]
    public void FaultsNameTheirLineAndTheRestServes()
    {
        var faults = new List<int>();
        var set = ClipSet.Read("""
              body r 0:1
            walk 1 loop
              legL q 0:1
              legL r 0:1 2:1
              legL r .5:1 .5:2
              legL r 0:x
              at .5 do it
              legR r 0:7
            copy = nothing
            walk 1 once
            """, fault: (line, _) => faults.Add(line));
        Assert.Equal([1, 3, 4, 5, 6, 7, 9, 10], faults);
        Assert.Equal(["walk"], set.Clips.Keys);
    }

    [Fact]
    public void KeysAreSmoothBetweenTheirValues()
    {
        var clip = ClipSet.Read(Text).Find("strike")!;
        Assert.Equal([0, 45, 90, 0], new[] { 0, 0.25f, 0.5f, 1 }.Select(time => clip.PoseOf("armR", time).Angle));
        Assert.InRange(clip.PoseOf("armR", 0.05f).Angle, 0.1f, 4);
        Assert.Equal(("fear", null), (clip.PoseOf("face", 0.49f).Look, clip.PoseOf("face", 0.5f).Look));
        Assert.Equal(1, clip.PoseOf("nose", 0.5f).ScaleX);
    }

    [Fact]
    public void ATriggerPlaysOnceCallsItsEventsAndGoesBack()
    {
        using var app = new App();
        var (player, seen) = Make();
        app.Frame(0);
        Assert.Equal("idle", player.Playing);
        player["IsWalk"] = 1;
        player.Trigger("strike", () => seen.Add($"over, then {player.Playing}"));
        Assert.Equal(("strike", 0.6f), (player.Playing, player.Length));
        Run(app, 0.2);
        Assert.Empty(seen);
        Run(app, 0.1);
        Assert.Equal(["hit 3"], seen);
        Run(app, 0.3);
        Assert.Equal(["hit 3", "done", "over, then IsWalk", "left"], seen);
        player["IsWalk"] = 0;
        Assert.Equal("idle", player.Playing);
    }

    [Theory]
    [InlineData(0.25)]
    [InlineData(1 / 30.0)]
    [InlineData(3)]
    public void LoopsCarryTheirLeftoverTimeWhateverTheFrame(double frame)
    {
        using var app = new App();
        var (player, seen) = Make();
        player.Play("walk");
        for (int i = 0; i < Math.Round(3 / frame); i++) app.Frame(frame);
        app.Frame(0.125);
        Assert.Equal(0.125f, player.Progress, 4);
        Assert.Equal(["left", "right", "left", "right", "left", "right", "left"], seen);
    }

    [Fact]
    public void SpeedAndProgressSteerIt()
    {
        using var app = new App();
        var (player, seen) = Make();
        player.Play("strike", from: 1);
        Assert.Equal(1, player.Progress);
        Run(app, 0.1);
        Assert.Equal(("strike", 1f), (player.Playing, player.Progress));
        Assert.Empty(seen);
        player.Speed = 0;
        player.Play("strike");
        Run(app, 1);
        Assert.Equal(0, player.Progress);
        player.Speed = 2;
        player.Progress = 0.5f;
        Run(app, 0.1);
        Assert.Equal(0.5f + 0.2f / 0.6f, player.Progress, 4);
    }

    [Fact]
    public void NumbersChooseWhatItDoesAtRest()
    {
        using var app = new App();
        var (player, _) = Make();
        player["Depth"] = 1;
        Assert.Equal("Depth-1", player.Playing);
        Run(app, 1);
        Assert.Equal(1, player.Progress);
        player["Luck"] = 7;
        Assert.Equal(("Depth-1", 1f), (player.Playing, player.Progress));
        player["IsWalk"] = 1;
        Assert.Equal("IsWalk", player.Playing);
        player["IsWalk"] = 0;
        Assert.Equal("Depth-1", player.Playing);
        player.Reset();
        Assert.Equal(("idle", 0), (player.Playing, player["Depth"]));
    }

    [Fact]
    public void WhoeverWaitsForAClipIsCalledEvenWhenItIsMissingOrReplaced()
    {
        using var app = new App();
        var (player, seen) = Make();
        player["IsWalk"] = 1;
        Run(app, 0.1);
        seen.Clear();
        float progress = player.Progress;
        player.Trigger("Dance", () => seen.Add("dance"));
        Assert.Empty(seen);
        Run(app, 1 / 30.0);
        Assert.Equal(["dance"], seen);
        Assert.True(player.Progress > progress);

        seen.Clear();
        player.Play("strike", whenOver: () => seen.Add($"{app.Clock.Frames}"));
        long start = app.Clock.Frames;
        Run(app, 0.1);
        player.Trigger("walk");
        Run(app, 0.6);
        Assert.Contains($"{start + 18}", seen);
    }

    [Fact]
    public void InterfaceClipsMoveObjectsAboutTheirPlace()
    {
        using var app = new App();
        var panel = new SceneObject("panel");
        var title = new SceneObject("title", new SceneObject("row", panel)) { Position = new(5, 0, 0) };
        var player = panel.Add<ClipPlayer>(one => one.Clips = ClipSet.Read("""
            open 1 once
              /title y 0:40 1:0
              /title s 0:0 1:1
              / r 0:90 1:0
            still 1 loop
            """));
        player.Play("open");
        Assert.Equal((new Vector3(5, 40, 0), 0, 90), (title.Position, title.Scale.X, panel.Angle));
        app.Frame(0.5);
        Assert.Equal((new Vector3(5, 20, 0), 0.5f, 45), (title.Position, title.Scale.X, panel.Angle));
        player.Play("still");
        Assert.Equal((new Vector3(5, 0, 0), Vector3.One, 0), (title.Position, title.Scale, panel.Angle));
    }
}
