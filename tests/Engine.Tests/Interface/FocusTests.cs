namespace Engine.Tests;

/// Keyboard and gamepad alone.
public sealed class FocusTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> clicked = [];

    Keys Keys => stage.App.Keys;
    string At => stage.App.Focus.At?.Name ?? "";

    public void Dispose() => stage.Dispose();

    SceneObject Button(string name, float x, float y, SceneObject? parent = null)
    {
        var one = stage.Put(name, x, y, 100, 40, parent);
        one.Add<Button>().onClick += () => clicked.Add(name);
        return one;
    }

    void Tap(Key key)
    {
        Keys.Tap(key);
        stage.Frames(0.2);
    }

    [Fact]
    public void TabFollowsTheOrderAndArrowsThePlaces()
    {
        Button("a", -100, 100);
        Button("b", 100, 100);
        Button("off", 0, 0).Own<Button>()!.On = false;
        Button("c", -100, -100);
        Button("d", 100, -100);
        var seen = new List<string>();
        foreach (var key in (Key[])[Key.Tab, Key.Tab, Key.Tab, Key.Up, Key.PadRight, Key.Down, Key.Down, Key.PadLeftShoulder, Key.PadRightShoulder, Key.Tab])
        {
            Tap(key);
            seen.Add(At);
        }
        Assert.Equal("a b c a b d d c d a", string.Join(' ', seen));
        Keys.HostDown(Key.Shift);
        Tap(Key.Tab);
        Keys.HostUp(Key.Shift);
        Keys.HostStick(new(-1, 0.1f));
        stage.Frames(0.5);
        Assert.Equal("c", At);
        Tap(Key.Enter);
        Tap(Key.PadA);
        Assert.Equal(["c", "c"], clicked);
        stage.App.Pointer.Press(new(1, 1));
        stage.Frame();
        Assert.Equal("", At);
    }

    sealed class Board : Component, ITurns
    {
        public bool Turn(Vector2 way) => false;
    }

    /// Though there is something in the row of the right one, and not in that of the middle.
    [Fact]
    public void TheOppositeArrowLeadsBack()
    {
        Button("left", -200, 0);
        Button("right", 200, 0);
        var middle = Button("middle", 0, 60);
        stage.Frames(0.1);
        stage.App.Focus.Go(middle);
        string seen = "";
        foreach (var key in (Key[])[Key.Right, Key.Left, Key.Left, Key.Right])
        {
            Tap(key);
            seen += At + " ";
        }
        Assert.Equal("right middle left middle ", seen);
    }

    /// Only one of its places is chosen: the way leads there, though that place lies aside.
    [Fact]
    public void ABoardIsNotPassed()
    {
        Button("above", 280, 400);
        Button("board", -100, 0).Add<Board>();
        Button("below", 280, -400);
        string seen = "";
        foreach (var key in (Key[])[Key.Tab, Key.Down, Key.Down, Key.Up])
        {
            Tap(key);
            seen += At + " ";
        }
        Assert.Equal("above board below board ", seen);
    }

    /// A row that opens as a list, above the page's main button.
    [Fact]
    public void WhatOpensInTheSamePlaceIsChosenNext()
    {
        var page = stage.Put("page", 0, 0, 300, 300);
        var language = Button("language", 0, 50, page);
        Button("next", 0, -50, page).Own<Button>()!.IsMain = true;
        stage.Frames(0.1);
        stage.App.Focus.Go(language);
        language.Active = false;
        Button("first", 0, 55, page);
        Button("second", 0, 10, page);
        stage.Frames(0.3);
        Assert.Equal("first", At);
    }

    /// Boxes to tick with an info each, above two wide buttons. The second info stands a little lower than its box.
    [Fact]
    public void ARowIsGoneThroughToItsEnd()
    {
        stage.Put("box1", -180, 60, 30, 30).Add<Button>();
        stage.Put("info1", 180, 60, 40, 40).Add<Button>();
        var box = stage.Put("box2", -180, 0, 30, 30);
        box.Add<Button>();
        stage.Put("info2", 180, -5, 40, 40).Add<Button>();
        stage.Put("all", -100, -60, 190, 50).Add<Button>();
        stage.Put("ok", 100, -60, 190, 50).Add<Button>();
        stage.Frames(0.1);
        stage.App.Focus.Go(box);
        string seen = "";
        foreach (var key in (Key[])[Key.Right, Key.Left, Key.Down, Key.Right, Key.Up, Key.Up, Key.Left, Key.Down, Key.Down])
        {
            Tap(key);
            seen += At + " ";
        }
        Assert.Equal("info2 box2 all ok info2 info1 box1 box2 all ", seen);
    }

    /// Though the row's middle lies a little lower.
    [Fact]
    public void DownFromAPriceLeadsToTheNextOne()
    {
        foreach (int i in (int[])[1, 2]) Button($"price{i}", 100, 5, Row($"row{i}", -60 * i));
        Tap(Key.Tab);
        Tap(Key.Tab);
        string seen = At;
        foreach (var key in (Key[])[Key.Down, Key.Up, Key.Left])
        {
            Tap(key);
            seen += " " + At;
        }
        Assert.Equal("price1 price2 price1 row1", seen);

        SceneObject Row(string name, float y)
        {
            var row = stage.Put(name, 0, y, 400, 50);
            row.Add<Button>();
            return row;
        }
    }

    /// A window of another form has another order than the file.
    [Fact]
    public void TabReadsColumnsAndBarsWhereverTheyAreWritten()
    {
        var right = stage.Put("right", 0, 0, 0, 0);
        Button("r1", 200, 50, right);
        Button("r2", 200, -50, right);
        var left = stage.Put("left", 0, 0, 0, 0);
        Button("l1", -200, 50, left);
        Button("l2", -200, -50, left);
        Button("bar", 0, 200);
        var seen = new List<string>();
        for (int i = 0; i < 6; i++)
        {
            Tap(Key.Tab);
            seen.Add(At);
        }
        Assert.Equal("bar l1 l2 r1 r2 bar", string.Join(' ', seen));
    }

    /// And gives it back when it is gone.
    [Fact]
    public void WhatLiesOverTheRestKeepsTheFocus()
    {
        Button("below", 0, 0);
        Tap(Key.Tab);
        var cover = stage.Put("cover", 0, 0, 720, 1280);
        cover.Add<Button>().onClick += () => clicked.Add("cover");
        stage.App.Focus.Open(cover);
        Button("yes", 0, 200, cover);
        stage.Frames(0.3);
        Assert.Equal("yes", At);
        Tap(Key.Tab);
        Tap(Key.Space);
        cover.Destroy();
        stage.Frames(0.3);
        Tap(Key.Space);
        Assert.Equal(["yes", "below"], clicked);
    }

    /// Such as a popup behind a reward that is still shown.
    [Fact]
    public void WhatOpensBelowSomethingElseWaits()
    {
        SceneObject below = stage.Put("below", 0, 0, 720, 1280), above = stage.Put("above", 0, 0, 720, 1280);
        above.Add<Button>();
        Button("take", 0, 0, above);
        Button("next", 0, 0, below);
        stage.App.Focus.Open(above);
        Tap(Key.Tab);
        stage.App.Focus.Open(below);
        stage.Frames(0.3);
        Assert.Equal("take", At);
        above.Destroy();
        stage.Frames(0.3);
        Assert.Equal("next", At);
    }

    /// Also for whoever had the pointer in his hand until then.
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Tab)]
    [InlineData(Key.PadDown)]
    public void PopupsBeginAtTheirMainButton(Key key)
    {
        Button("below", 0, 0);
        var page = stage.Put("page", 0, 0, 300, 600);
        Button("leave", -100, -200, page);
        Button("next", 100, -200, page).Own<Button>()!.IsMain = true;
        Button("info", 100, -250, page);
        stage.App.Focus.Open(page);
        stage.App.Pointer.Press(new(1, 1));
        stage.App.Pointer.Release();
        stage.Frame();
        Tap(key);
        Assert.Equal("next", At);
    }

    /// While a page slides in nothing on it hears, and what its list hides is no more to be had than the rest.
    [Fact]
    public void KeysWaitForAPageThatIsOnItsWay()
    {
        var page = stage.Put("page", 0, 0, 700, 1200);
        var list = stage.Put("list", 0, 0, 300, 200, page);
        var content = stage.Put("content", 0, -300, 300, 800, list);
        list.Add<Scroll>(scroll => scroll.Content = content);
        for (int i = 0; i < 8; i++) Button($"{i}", 0, 350 - i * 100, content).Own<Button>()!.IsMain = i is 1 or 5;
        var door = page.Add<Group>(group => group.Hears = false);
        stage.App.Focus.Open(page);
        Tap(Key.Tab);
        stage.Frames(0.5);
        Assert.Equal("", At);
        door.Hears = true;
        Tap(Key.Tab);
        Assert.Equal("1", At);
        // Of several things that a list is there for, the nearest follows one that is gone.
        stage.App.Focus.Go(content.Children[6]);
        content.Children[6].Active = false;
        stage.Frames(0.5);
        Assert.Equal("5", At);
    }

    /// Not what the keys begin at, nor what they go on to by themselves, and each thing once.
    [Fact]
    public void WhatThePlayerWentToIsChosen()
    {
        Button("a", 0, 100);
        var second = Button("b", 0, 0);
        Button("c", 0, -100);
        var chosen = new List<string>();
        foreach (var key in (Key[])[Key.Tab, Key.Enter, Key.Down, Key.Enter, Key.Enter, Key.Tab, Key.Enter, Key.Up, Key.Enter])
        {
            if (key == Key.Up) second.Active = false;
            Tap(key);
            if (key == Key.Enter) chosen.Add(stage.App.Focus.IsChosen ? At : "-");
        }
        Assert.Equal("- b - c a", string.Join(' ', chosen));
        Tap(Key.Down);
        second.Active = true;
        stage.App.Focus.At!.Active = false;
        Tap(Key.Enter);
        Tap(Key.Enter);
        Assert.Equal(("b", false), (At, stage.App.Focus.IsChosen));
    }

    /// Not at what comes after it, however soon the next press follows.
    [Fact]
    public void EnterBeginsWhereTheKeysWouldCome()
    {
        var page = stage.Put("page", 0, 0, 300, 300);
        var enter = Button("enter", 0, -100, page);
        Button("nights", 0, 50, page).Own<Button>()!.IsMain = true;
        Button("calls", 0, 0, page);
        stage.Frame();
        stage.App.Focus.Go(enter);
        enter.Active = false;
        Keys.Tap(Key.Enter);
        stage.Frame();
        Assert.Equal("nights", At);
    }

    /// Whatever is nearest to the last choice, or comes first.
    [Fact]
    public void AnotherPageBeginsAtWhatItIsThereFor()
    {
        var title = stage.Put("title", 0, 0, 720, 1280);
        Button("enter", 0, -200, title);
        Tap(Key.Tab);
        Tap(Key.Enter);
        Assert.Equal("enter", string.Join(' ', clicked));
        title.Destroy();
        Button("news", 0, 300);
        Button("play", 0, 0).Own<Button>()!.IsMain = true;
        Button("cards", 0, -300);
        stage.Frames(0.3);
        Assert.Equal("play", At);
        stage.App.Focus.Leave();
        Tap(Key.Tab);
        Assert.Equal("play", At);
    }

    sealed class Hint : Component, IMain
    {
        public bool IsMain => false;
        public bool IsPointedAt => true;
    }

    /// But whoever pressed something else has seen it, and wants to go his own way.
    [Theory]
    [InlineData(false, "shown")]
    [InlineData(true, "play")]
    public void KeysFollowWhatIsPointedAt(bool refuses, string chosen)
    {
        Button("shown", 0, -300).Add<Hint>();
        var title = stage.Put("title", 0, 0, 700, 400);
        Button("enter", 0, 0, title);
        stage.Frames(0.1);
        stage.App.Focus.Go(title.Children[0]);
        if (refuses) Tap(Key.Enter);
        title.Destroy();
        Button("play", 0, 0).Own<Button>()!.IsMain = true;
        stage.Frames(0.3);
        Assert.Equal(chosen, At);
    }

    /// Also when he has pressed something in a popup since.
    [Fact]
    public void WhoWentHisOwnWayComesBackToIt()
    {
        Button("shown", 0, -300).Add<Hint>();
        var settings = Button("settings", 0, 0);
        stage.Frames(0.1);
        stage.App.Focus.Go(settings);
        Tap(Key.Enter);
        var popup = stage.Put("popup", 0, 0, 720, 1280);
        popup.Add<Button>();
        Button("language", 0, 100, popup);
        stage.App.Focus.Open(popup);
        stage.Frames(0.3);
        Tap(Key.Enter);
        popup.Destroy();
        stage.Frames(0.3);
        Assert.Equal(("settings language", "settings"), (string.Join(' ', clicked), At));
    }

    /// Also a switch that is two buttons in one place, of which one is seen.
    [Fact]
    public void PopupsGiveBackWhatWasChosenBelow()
    {
        SceneObject first = Cover("first"), panel = stage.Put("panel", 0, 0, 300, 300, first);
        var off = Button("off", 0, 100, panel);
        Button("other", 0, 0, panel);
        Button("close", 0, -100, panel);
        Tap(Key.Tab);
        Assert.Equal("off", At);
        off.Active = false;
        Button("on", 0, 100, panel);
        stage.Frames(0.3);
        Assert.Equal("on", At);

        var second = Cover("second");
        Button("yes", 0, -200, second);
        stage.Frames(0.3);
        Assert.Equal("yes", At);
        second.Destroy();
        stage.Frames(0.3);
        Assert.Equal("on", At);

        SceneObject Cover(string name)
        {
            var cover = stage.Put(name, 0, 0, 720, 1280);
            cover.Add<Button>();
            stage.App.Focus.Open(cover);
            return cover;
        }
    }

    [Fact]
    public void FieldsAreLeftByTabAndListsFollow()
    {
        var field = stage.Put("field", 0, 300, 100, 40).Add<TextField>();
        var view = stage.Put("view", 0, 0, 200, 200);
        view.Add<Mask>();
        var content = stage.Put("content", 0, -400, 200, 1000, view);
        var scroll = view.Add<Scroll>(scroll => scroll.Content = content);
        for (int i = 0; i < 10; i++) Button($"{i}", 0, 450 - i * 100, content);
        field.Focus();
        Keys.HostTyped("ab");
        Tap(Key.Tab);
        Assert.Equal(("0", false, "ab"), (At, field.HasFocus, field.Text));
        for (int i = 0; i < 7; i++) Tap(Key.Down);
        stage.Frames(1);
        Tap(Key.Enter);
        Assert.Equal(["7"], clicked);
        Assert.InRange(scroll.Offset.Y, 600, 700);
    }

    /// Rows that a list hides lie behind what stands below it.
    [Fact]
    public void ArrowsPassByWhatAListHides()
    {
        var view = stage.Put("view", 0, 200, 100, 200);
        view.Add<Mask>();
        var content = stage.Put("content", 0, -200, 100, 600, view);
        var scroll = view.Add<Scroll>(scroll => scroll.Content = content);
        for (int i = 0; i < 6; i++) Button($"{i}", 0, 250 - i * 100, content);
        Button("left", -200, -50);
        stage.Frames(0.1);
        stage.App.Focus.Go(Button("right", 200, -50));
        Tap(Key.Left);
        Assert.Equal("left", At);
        Button("below", 0, -60);
        for (int i = 0; i < 8; i++) Tap(Key.Up);
        Assert.Equal("0", At);
        string seen = "";
        for (int i = 0; i < 6; i++)
        {
            Tap(Key.Down);
            seen += $"{At} ";
        }
        Assert.Equal("1 2 3 4 5 below ", seen);

        // Whoever comes into the list from below goes on through it, not back out.
        scroll.To(Vector2.Zero);
        stage.Frames(1);
        seen = "";
        foreach (var key in (Key[])[Key.Right, Key.Left, Key.Up, Key.Down])
        {
            Tap(key);
            seen += $"{At} ";
        }
        Assert.Equal("right below 1 2 ", seen);
    }

    [Fact]
    public void WhoWalksKeepsTheArrows()
    {
        Button("a", 0, 0);
        Keys.HostDown(Key.Left);
        for (int i = 0; i < 3; i++)
        {
            Assert.True(i == 0 || stage.App.Focus.Steer().X < 0);
            stage.App.Focus.Steer();
            stage.Frame();
        }
        Assert.Equal("", At);
        Keys.HostUp(Key.Left);
        stage.Frames(20);
        Assert.Equal("", At); // he lies in bed: nothing was chosen yet
    }
}
