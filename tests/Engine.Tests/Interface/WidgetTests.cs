namespace Engine.Tests;

public class WidgetTests
{
    static Sprite Drawing(string name, float slice = 0) => new()
    {
        Name = name, Page = 0, Size = new(100, 50), Origin = new(50, 25), Slice = slice, Whole = new(0.1f, 0.2f, 0.3f, 0.4f, -50, -25, 100, 50)
    };

    [Fact]
    public void AButtonShowsItsStatesAndClicksOnlyWhileItIsOn()
    {
        using var stage = new Stage();
        Sprite up = Drawing("up"), down = Drawing("down"), off = Drawing("off");
        var one = stage.Put("button", 0, 0, 100, 50);
        var picture = one.Add<Picture>(picture => picture.Sprite = up);
        var button = one.Add<Button>(button => (button.Down, button.Off) = (down, off));
        int clicks = 0;
        button.onClick += () => clicks++;
        var pointer = stage.App.Pointer;
        pointer.Move(new(360, 640));
        stage.Frames(0.2);
        Assert.Equal((308, 614, 103, 51.5f), stage.Quad(0));
        pointer.Press(new(360, 640));
        stage.Frames(0.1);
        Assert.Equal((down, 608), (picture.Sprite, stage.Quad(0).Item2));
        pointer.Release();
        stage.Frame();
        Assert.Equal((up, 1), (picture.Sprite, clicks));

        pointer.Press(new(360, 640));
        stage.Frame();
        button.On = false;
        pointer.Release();
        stage.Frame();
        Assert.Equal((off, 1), (picture.Sprite, clicks));
        button.On = true;
        Assert.Equal(up, picture.Sprite);
        Assert.False(button.IsPressed);
    }

    [Fact]
    public void CopiesStartFromWhatTheirOriginalWas()
    {
        var (stage, scroll, _) = List(1000);
        using var __ = stage;
        Sprite up = Drawing("up"), off = Drawing("off");
        var one = stage.Put("button", 0, 0, 100, 50, scroll.Content);
        one.Add<Picture>(picture => picture.Sprite = up);
        one.Add<Button>(button => button.Off = off).On = false;
        scroll.Offset = new(0, 200);

        var copy = scroll.Object.Clone(stage.Canvas.Object);
        Assert.Equal(200, copy.Get<Scroll>().Offset.Y);
        Assert.Equal(off, copy.Find<Picture>()!.Sprite);
        copy.Find<Button>()!.On = true;
        Assert.Equal(up, copy.Find<Picture>()!.Sprite);
    }

    [Theory]
    [InlineData(false, "b", "a- b+")]
    [InlineData(false, "a", "")]
    [InlineData(true, "a", "a-")]
    public void OneToggleOfAGroupIsOn(bool allOff, string click, string told)
    {
        using var stage = new Stage();
        var group = stage.Canvas.Object.Add<ToggleGroup>(group => group.AllOff = allOff);
        var heard = new List<string>();
        foreach (var name in new[] { "a", "b", "c" })
        {
            var one = stage.Put(name, 0, name[0] * 60 - 6000, 50, 50);
            var mark = stage.Put("mark", 0, 0, 20, 20, one);
            var toggle = one.Add<Toggle>(toggle => (toggle.On, toggle.Group, toggle.Mark) = (name == "a", group, mark));
            toggle.onChange += on => heard.Add(name + (on ? "+" : "-"));
        }
        stage.App.Pointer.Click(stage.Canvas.Object.Child(click)!);
        stage.Frame();
        Assert.Equal(told, string.Join(" ", heard));
        Assert.All(group.Toggles, toggle => Assert.Equal(toggle.On, toggle.Mark!.Active));
        Assert.Equal(allOff ? null : click, group.Only?.Object.Name);
    }

    [Fact]
    public void ASliderFollowsThePointerInSteps()
    {
        using var stage = new Stage();
        var one = stage.Put("slider", 0, 0, 220, 40);
        var handle = stage.Put("handle", -100, 0, 20, 40, one);
        var slider = one.Add<Slider>(slider => (slider.High, slider.Step, slider.Handle) = (10, 1, handle));
        var values = new List<float>();
        slider.onChange += values.Add;
        stage.App.Pointer.Press(new(360, 640));
        stage.App.Pointer.Move(new(423, 640));
        stage.App.Pointer.Move(new(1000, 640));
        stage.Frame();
        Assert.Equal([5, 8, 10], values);
        Assert.Equal(200, handle.Position.X);
    }

    static (Stage, Scroll, SceneObject) List(float length, ScrollMovement movement = ScrollMovement.Elastic)
    {
        var stage = new Stage();
        var list = stage.Put("list", 0, 0, 400, 450);
        var content = stage.Put("content", 0, 225, 400, length, list);
        content.Box!.Pivot = new(0.5f, 1);
        return (stage, list.Add<Scroll>(scroll => (scroll.Content, scroll.Movement) = (content, movement)), content);
    }

    [Fact]
    public void ALineScrolledToIsTheFirstOneWhateverTheListsLength()
    {
        var (stage, scroll, content) = List(118 * 20_000);
        using var _ = stage;
        float furthest = scroll.Furthest.Y;
        for (int line = 0; line < 19_990; line += 7)
        {
            scroll.VerticalPart = 1 - line * 118 / furthest;
            Assert.Equal(line, (int)MathF.Floor(scroll.Offset.Y / 118));
            Assert.Equal(scroll.Offset.Y, content.Position.Y);
        }
        scroll.VerticalPart = 1;
        Assert.Equal((0, 1), (scroll.Offset.Y, scroll.VerticalPart));
    }

    [Theory]
    [InlineData(ScrollMovement.Free, 100, 100)]
    [InlineData(ScrollMovement.Elastic, 49, 0)]
    [InlineData(ScrollMovement.Clamped, 0, 0)]
    public void AListPulledPastItsStart(ScrollMovement movement, float held, float rests)
    {
        var (stage, scroll, _) = List(1000, movement);
        using var __ = stage;
        stage.App.Pointer.Press(new(360, 640));
        stage.App.Pointer.Move(new(360, 629));
        stage.App.Pointer.Move(new(400, 530));
        stage.Frames(0.5);
        Assert.Equal((0, -held), (scroll.Offset.X, MathF.Round(scroll.Offset.Y)));
        stage.App.Pointer.Release();
        stage.Frames(2);
        Assert.Equal(-rests, scroll.Offset.Y);
        Assert.False(scroll.IsMoving);
    }

    [Fact]
    public void AThrownListGlidesOnAndStopsWhenTouched()
    {
        var (stage, scroll, _) = List(100_000);
        using var __ = stage;
        var pointer = stage.App.Pointer;
        var told = new List<float>();
        scroll.onMove += offset => { Assert.Equal(offset.Y, scroll.Content!.Position.Y); told.Add(offset.Y); };
        pointer.Press(new(360, 500));
        for (int i = 1; i <= 10; i++)
        {
            pointer.Move(new(360, 500 + i * 20));
            stage.Frame();
        }
        pointer.Release();
        stage.Frame();
        float released = scroll.Offset.Y;
        stage.Frames(0.5);
        Assert.True(scroll.Offset.Y > released + 200);
        Assert.Equal(told.Order(), told);
        pointer.Press(new(360, 500));
        stage.Frame();
        float stopped = scroll.Offset.Y;
        stage.Frames(0.2);
        Assert.Equal(stopped, scroll.Offset.Y);
        pointer.Release();

        scroll.To(new(0, 5000));
        stage.Frames(1.5);
        Assert.Equal(5000, scroll.Offset.Y);
        pointer.Turn(-2);
        stage.Frames(1.5);
        Assert.Equal(5240, scroll.Offset.Y);
        pointer.Turn(1000);
        stage.Frame();
        Assert.Equal(0, pointer.Turned);
        stage.Frames(2);
        Assert.Equal(0, scroll.Offset.Y);
        scroll.Object.Active = false;
        pointer.Turn(3);
        stage.Frame();
        Assert.Equal(3, pointer.Turned); // for whoever else wants it
    }

    [Theory]
    [InlineData(FillWay.Right, 0.25f, 310, 615, 25, 50)]
    [InlineData(FillWay.Left, 0.25f, 385, 615, 25, 50)]
    [InlineData(FillWay.Up, 0.5f, 310, 615, 100, 25)]
    [InlineData(FillWay.Down, 0.5f, 310, 640, 100, 25)]
    public void APictureIsFilledFromASide(FillWay way, float amount, float left, float bottom, float width, float height)
    {
        using var stage = new Stage();
        var picture = stage.Put("bar", 0, 0, 100, 50).Add<Picture>(picture => (picture.Sprite, picture.Way, picture.Amount) = (Drawing("bar"), way, amount));
        stage.Frame();
        Assert.Equal((left, bottom, width, height), stage.Quad(0));
        Vertex a = stage.Corners[0].Vertex, c = stage.Corners[2].Vertex;
        Assert.Equal(0.2f * width / 100, c.U - a.U, 5);
        Assert.Equal(0.2f * height / 50, c.V - a.V, 5);
        picture.Amount = 0;
        stage.Frame();
        Assert.Empty(stage.Corners);
    }

    [Fact]
    public void ABarKeepsItsRoundEndsAndAClockItsShare()
    {
        using var stage = new Stage();
        var one = stage.Put("bar", 0, 0, 300, 50);
        var picture = one.Add<Picture>(picture => (picture.Sprite, picture.Amount) = (Drawing("bar", 10), 0.5f));
        stage.Frame();
        Assert.Equal((36, (450, 655, 10, 10)), (stage.Corners.Count, (stage.Quad(2).Item1 + 100, stage.Quad(2).Item2, stage.Quad(2).Item3, stage.Quad(2).Item4)));
        Assert.Equal(0.3f, stage.Corners[9].Vertex.U, 5);

        picture.Sprite = null;
        foreach (var way in new[] { FillWay.Clock, FillWay.ClockBack })
            for (float amount = 0.1f; amount < 1; amount += 0.1f)
            {
                (picture.Way, picture.Amount) = (way, amount);
                stage.Frame();
                Assert.InRange(stage.Corners.Count, 4, 12);
                bool right = stage.Corners.Any(corner => corner.At.X > 361), left = stage.Corners.Any(corner => corner.At.X < 359);
                Assert.Equal((way == FillWay.Clock || amount > 0.501f, way == FillWay.ClockBack || amount > 0.501f), (right, left));
            }
    }

    [Fact]
    public void APortraitShowsItsPartsAsLargeAsTheyFit()
    {
        using var stage = new Stage();
        SpritePart Piece(string name, string look, float x, float y, float size) =>
            new(name, look, default, new(0, 0, 0.1f, 0.1f, x - 1, y - 1, size + 2, size + 2), new(0, 0, 0.1f, 0.1f, x, y, size, size));
        var pip = new Sprite
        {
            Name = "pip", Page = 0, Size = new(100, 100), Origin = new(50, 0), Whole = default,
            Parts = [Piece("body", "", -20, 0, 40), Piece("head", "", -9, 40, 18), Piece("face", "open", -4, 44, 8), Piece("face", "shut", -4, 44, 8)]
        };
        var picture = stage.Put("portrait", 0, 0, 40, 40).Add<Picture>(picture => (picture.Sprite, picture.Part, picture.Look) = (pip, "head, face", "shut"));
        stage.Frame();
        Assert.Equal(16, stage.Corners.Count);
        Assert.Equal((340, 620, 40, 40), stage.Quad(0));
        Assert.Equal((342, 622, 36, 36), stage.Quad(2));
        Assert.Equal(new Vector2(20, 20), picture.Measure(1000, 1000));
        picture.Part = "";
        picture.Look = "afraid";
        stage.Frame();
        Assert.Equal(24, stage.Corners.Count);
        Assert.Equal(new Vector2(100, 100), picture.Measure(1000, 50));
    }
}
