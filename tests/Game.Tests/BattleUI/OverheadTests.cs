namespace Game.Tests;

/// What floats over towers and units.
public class OverheadTests
{
    /// A thing with all markers; with an effect layer, somebody looks.
    static SceneObject Make(App app, bool isSeen)
    {
        if (isSeen) new SceneObject("effects").Add<BattleEffectManager>().effectLayer2D = new SceneObject("layer").Add<Canvas>();
        var one = new SceneObject("door") { Position = new(3, 4, 0) };
        one.Add<BattleObjectHUDProxy>(proxy => proxy.sample = app.Prefabs.Load("overhead"));
        one.Add<BattleObjectHPBar>();
        new SceneObject("counter", one) { Position = new(0, 1, 0) }.Add<BattleObjectActiveCounter>();
        return one;
    }

    static BattleObjectHUD? Hud(App app) => app.All<BattleObjectHUD>().FirstOrDefault();

    [Fact]
    public void ABarShowsForAMomentAfterEachHit()
    {
        using var screen = new Screen();
        var one = Make(screen.App, isSeen: true);
        var bar = one.Get<BattleObjectHPBar>();
        bar.SetUp();
        bar.OnUpdate(0.1f);
        Assert.Null(Hud(screen.App));

        bar.SetHPBar(0.6f);
        var hud = Hud(screen.App)!;
        one.Position.X = 5;
        screen.App.Frame(0);
        Assert.Equal((0.6f, 1, new(5, 4, 0)), (hud.hpBar.amount, hud.hpBar.alpha, hud.Object.WorldPosition));
        bar.OnUpdate(0.95f);
        Assert.Equal(1, hud.hpBar.alpha);
        bar.OnUpdate(0.2f);
        Assert.Equal(0.5f, hud.hpBar.alpha, 0.01f);
        bar.SetHPBar(0.5f);
        bar.OnUpdate(0.9f);
        Assert.Equal(1, hud.hpBar.alpha);
        bar.OnUpdate(0.5f);
        Assert.False(hud.Object.Active);

        bar.SetLevel(3);
        Assert.Equal((true, "Lv.3", false), (hud.Object.Active, $"{hud.levelText.Value}", hud.hpBar.Enabled));
        bar.LeaveLevelTo(true);
        bar.SetLevel(4);
        Assert.False(hud.levelText.Object.Active);
        bar.LeaveLevelTo(false);
        Assert.Equal((true, "Lv.4"), (hud.levelText.Object.Active, $"{hud.levelText.Value}"));
        one.Active = false;
        Assert.False(hud.Object.Active);
        one.Active = true;
        Assert.True(hud.Object.Active);
        one.DestroyNow();
        screen.App.Frame(0);
        Assert.Null(Hud(screen.App));
    }

    [Fact]
    public void MarksTellWhatIsLeft()
    {
        using var screen = new Screen();
        var counter = Make(screen.App, isSeen: true).Find<BattleObjectActiveCounter>()!;
        counter.SetUp(3);
        var hud = Hud(screen.App)!;
        Colour on = hud.activeColor, last = hud.lastActiveColor, off = hud.deactiveColor;
        Assert.Equal(new(3, 5, 0), hud.counterRow.WorldPosition);
        foreach (var (count, colours) in new[] { (3, new[] { on, on, on }), (2, [on, on, off]), (1, [last, off, off]), (0, [off, off, off]) })
        {
            counter.UpdateCounter(count);
            Assert.Equal(colours, hud.counterRow.All<Picture>().Select(mark => mark.Colour));
        }
        counter.SetUp(2);
        Assert.Equal([on, on], hud.counterRow.All<Picture>().Select(mark => mark.Colour));
        counter.SetUp(0);
        Assert.False(hud.Object.Active);
    }

    [Fact]
    public void ABattleThatNobodySeesKeepsCountWithoutIt()
    {
        using var screen = new Screen();
        var bar = Make(screen.App, isSeen: false).Get<BattleObjectHPBar>();
        bar.SetUp();
        bar.SetHPBar(0.4f);
        bar.SetLevel(2);
        bar.OnUpdate(0.1f);
        Assert.Equal((0.4f, 2, true), (bar.Rate, bar.Level, bar.IsShown));
        Assert.Null(Hud(screen.App));
    }
}
