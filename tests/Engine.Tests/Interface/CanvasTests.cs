namespace Engine.Tests;

public class CanvasTests
{
    [Theory]
    [InlineData(720, 1280, Match.Fit, 1, 0, 0, 720, 1280)]
    [InlineData(1080, 1920, Match.Fit, 1.5, 0, 0, 720, 1280)]
    [InlineData(1280, 720, Match.Fit, 0.5625, 438, 0, 720, 1280)] // 437.5 pixels are left on each side
    [InlineData(333, 777, Match.Fit, 0.4625, 0, 92, 720, 1280)]
    [InlineData(1440, 1280, Match.Width, 2, 0, 0, 720, 640)]
    [InlineData(1440, 1280, Match.Height, 1, 0, 0, 1440, 1280)]
    [InlineData(800, 600, Match.Pixels, 2, 0, 0, 400, 300)]
    public void ACanvasFollowsTheWindow(int width, int height, Match match, float unit, float x, float y, float w, float h)
    {
        using var stage = new Stage { Width = width, Height = height };
        var sizes = new List<Vector2>();
        stage.Canvas.Resized += sizes.Add;
        (stage.Canvas.Match, stage.Canvas.Pixels) = (match, 2);
        stage.Frame();
        var fitting = stage.Canvas.Fitting;
        Assert.Equal((unit, new(x, y), new(w, h)), (fitting.Unit, fitting.Corner, fitting.Size));
        Assert.Equal(new Vector2(w, h), stage.Canvas.Object.Box!.Size);
        Assert.Equal(new Vector2(w, h) != Fitting.Standard ? 1 : 0, sizes.Count);
        Assert.Equal(new Vector2(5, 7), Round(fitting.ToUnits(fitting.ToPixels(new(5, 7)))));
    }

    [Fact]
    public void AListenerOfItsSizeThatFailsDoesNotEndTheFrame()
    {
        using var stage = new Stage();
        var log = new List<string>();
        stage.App.Logged = (level, _) => log.Add(level.ToString());
        stage.Canvas.Match = Match.Height;
        stage.Canvas.Resized += _ => throw new InvalidOperationException("boom");
        stage.Width = 1000;
        stage.Frame();
        Assert.Equal(["Error"], log);
        Assert.Equal(1000, stage.Canvas.Object.Box!.Size.X);
    }

    [Fact]
    public void ObjectsAreDrawnInTheirOrderAtTheirPlaces()
    {
        using var stage = new Stage { Width = 1440, Height = 2560 };
        var low = stage.Put("low", 0, 0, 100, 50);
        low.Add<Picture>(picture => picture.Colour = new(1, 0, 0));
        low.Add<Group>(group => group.Alpha = 0.5f);
        var inner = stage.Put("inner", 20, 10, 10, 10, low);
        inner.Add<Picture>();
        (inner.Position, inner.Scale) = (new(5, 0, 0), new(2, 1, 1));
        stage.Put("high", 0, 0, 2, 2).Add<Picture>();
        stage.Put("off", 0, 0, 2, 2).Add<Picture>(picture => picture.Enabled = false);
        stage.Frame();

        Assert.Equal(12, stage.Corners.Count);
        Assert.Equal(1, stage.Calls);
        Assert.Equal((620, 1230, 200, 100), stage.Quad(0));
        Assert.Equal((750, 1290, 40, 20), stage.Quad(1));
        Assert.Equal((718, 1278, 4, 4), stage.Quad(2));
        Assert.Equal(new Colour(1, 0, 0, 0.5f).Pack(), stage.Corners[0].Vertex.Tint);
        Assert.Equal(Colour.White.Fade(0.5f).Pack(), stage.Corners[4].Vertex.Tint);
    }

    [Fact]
    public void AMaskCutsWhatSticksOutAndStaysInTheBatch()
    {
        using var stage = new Stage();
        var list = stage.Put("list", 0, 0, 100, 100);
        list.Add<Mask>();
        stage.Put("below", 0, -60, 40, 40, list).Add<Picture>(picture => picture.Corners = Corners.Fall(Colour.White, Colour.Black));
        stage.Put("outside", 0, 200, 40, 40, list).Add<Picture>();
        var turned = stage.Put("turned", 50, 0, 20, 20, list);
        turned.Add<Picture>();
        turned.Angle = 45;
        var mirrored = stage.Put("mirrored", -50, 0, 20, 20, list);
        mirrored.Add<Picture>();
        mirrored.Scale = new(-1, 1, 1);
        stage.Put("after", 200, 0, 10, 10).Add<Picture>();
        stage.Frame();

        Assert.Equal(1, stage.Calls);
        Assert.Equal((340, 590, 40, 10), stage.Quad(0));
        Assert.Equal(0xFFBFBFBF, stage.Corners[2].Vertex.Tint); // a quarter of the way from white to black
        var shown = stage.Corners.Skip(4).SkipLast(8).ToList();
        Assert.All(shown, corner => Assert.InRange(corner.At.X, 390, 410.01f));
        Assert.Equal(200, Surface(shown), 0.1); // half of the turned square
        Assert.Equal(200, Surface(stage.Corners.SkipLast(4).TakeLast(4).ToList()), 0.1);
        Assert.Equal((555, 635, 10, 10), stage.Quad(stage.Corners.Count / 4 - 1));
    }

    [Fact]
    public void WhatStandsStillLiesOnWholePixels()
    {
        using var stage = new Stage { Width = 1081, Height = 1922 };
        var one = stage.Put("one", 0.3f, 0, 101, 10);
        one.Add<Picture>();
        stage.Frame();
        stage.Frame();
        Assert.Equal((465, 953), (stage.Quad(0).Item1, stage.Quad(0).Item2));
        one.Position = new(0.1f, 0, 0);
        stage.Frame();
        Assert.NotEqual(465, stage.Quad(0).Item1);
    }

    [Fact]
    public void AGreyRowLosesItsColourAndNobodyElseDoes()
    {
        using var stage = new Stage();
        stage.Put("a", 0, 0, 10, 10).Add<Picture>(picture => picture.Colour = new(1, 0, 0));
        var row = stage.Put("row", 0, 0, 10, 10);
        row.Add<Group>(group => group.Grey = true);
        stage.Put("b", 0, 0, 10, 10, row).Add<Picture>(picture => picture.Colour = new(1, 0, 0));
        stage.Put("c", 0, 0, 10, 10).Add<Picture>(picture => picture.Colour = new(1, 0, 0));
        stage.Frame();
        Assert.Equal([0xFF0000FF, 0xFF4C4C4C, 0xFF0000FF], stage.Corners.Chunk(4).Select(quad => quad[0].Vertex.Tint));
        Assert.Equal([0u, 0xFF000000, 0u], stage.Corners.Chunk(4).Select(quad => quad[0].Vertex.Extra));
        Assert.Equal(1, stage.Calls);
    }

    [Fact]
    public void ADimLayerCoversTheWindowBeyondTheCanvas()
    {
        using var stage = new Stage { Width = 1280, Height = 720 };
        var dim = stage.Put("dim", 100, 0, 720, 1280);
        dim.Add<Picture>(picture => picture.Spills = true);
        stage.App.Pointer.HostMoved(3, 3);
        stage.Frame();
        Assert.Equal((0, 0, 1280, 720), stage.Quad(0));
        Assert.Equal([dim], stage.App.Pointer.Under);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(20, 0)]
    [InlineData(20, 6)]
    [InlineData(4, 10)]
    [InlineData(500, 0)]
    public void APlainShapeCoversItsSurface(float radius, float line)
    {
        using var stage = new Stage();
        stage.Put("shape", 0, 0, 200, 100).Add<Picture>(picture => (picture.Radius, picture.Line, picture.Colour) = (radius, line, line > 0 ? Colour.Clear : Colour.White));
        stage.Frame();
        double shown = stage.Corners.Chunk(4).Sum(quad => Surface([.. quad]) * quad.Average(corner => (corner.Vertex.Tint >> 24) / 255.0));
        double Whole(double width, double height, double round) => width * height - (4 - Math.PI) * round * round;
        double expected = Whole(200, 100, Math.Min(radius, 50));
        if (line > 0) expected -= Whole(200 - 2 * line, 100 - 2 * line, Math.Max(0, radius - line));
        Assert.InRange(shown / expected, 0.985, 1.01);
    }

    [Fact]
    public void AGroupFadesAsOnePicture()
    {
        using var stage = new Stage();
        var one = stage.Put("one", 0, 0, 100, 100);
        var group = one.Add<Group>(group => (group.Whole, group.Alpha) = (true, 0.5f));
        stage.Put("a", 0, 0, 50, 50, one).Add<Picture>();
        stage.Put("b", 0, 0, 50, 50, one).Add<Picture>();
        stage.Frame();
        Assert.Equal(12, stage.Corners.Count);
        Assert.All(stage.Corners.Take(8), corner => Assert.True(corner.Target != null && corner.Vertex.Tint == uint.MaxValue));
        Assert.Equal((0, 0, 720, 1280), stage.Quad(2));
        Assert.Equal((null, Colour.White.Fade(0.5f).Pack()), (stage.Corners[8].Target, stage.Corners[8].Vertex.Tint));

        var layer = (Stage.Pixels)stage.Corners[0].Target!;
        group.Alpha = 1;
        stage.Frame();
        Assert.True(layer.Gone);
        Assert.All(stage.Corners, corner => Assert.Null(corner.Target));
    }

    [Fact]
    public void AnInnerCanvasHasAnOrderOfItsOwnWithinWhatIsAroundIt()
    {
        using var stage = new Stage();
        var holder = stage.Put("holder", 100, 0, 100, 100);
        holder.Add<Group>(group => group.Alpha = 0.5f);
        var inner = stage.Put("inner", 0, 0, 50, 50, holder);
        inner.Add<Canvas>(canvas => canvas.order = 5);
        stage.Put("badge", 0, 0, 10, 10, inner).Add<Picture>();
        stage.Put("later", 0, 0, 20, 20).Add<Picture>();
        var other = new SceneObject("other").Add<Canvas>(canvas => canvas.order = 1);
        stage.Put("between", 0, 0, 30, 30, other.Object).Add<Picture>();
        stage.Frame();
        Assert.Equal((350, 630, 20, 20), stage.Quad(0));
        Assert.Equal((345, 625, 30, 30), stage.Quad(1));
        Assert.Equal((455, 635, 10, 10), stage.Quad(2));
        Assert.Equal(Colour.White.Fade(0.5f).Pack(), stage.Corners[8].Vertex.Tint);
        Assert.Equal(1, stage.Calls);
        inner.Get<Canvas>().Enabled = false;
        stage.Frame();
        Assert.Equal(8, stage.Corners.Count);
    }

    sealed class Camera : IWorldView
    {
        public Matrix3x2 ToWindow => Matrix3x2.CreateScale(2) * Matrix3x2.CreateTranslation(100, 50);
    }

    [Fact]
    public void ACanvasCanStandInTheWorld()
    {
        using var stage = new Stage();
        var bars = new SceneObject("bars") { Position = new(10, 20, 0) };
        bars.Add<Canvas>().World = new Camera();
        var bar = stage.Put("bar", 5, 0, 10, 4, bars);
        bar.Add<Picture>();
        stage.Frame();
        Assert.Equal((120, 86, 20, 8), stage.Quad(0));
        Assert.Equal(new Vector2(130, 90), Canvas.PlaceOf(bar)!.Value.Translation);
        stage.App.Pointer.HostMoved(121, 1280 - 87);
        stage.Frame();
        Assert.Equal([bar], stage.App.Pointer.Under);
    }

    [Fact]
    public void OneThatFailsToDrawStopsNobodyElse()
    {
        using var stage = new Stage();
        stage.App.Logged = (_, _) => { };
        var bad = stage.Put("bad", 0, 0, 10, 10).Add<Failing>();
        stage.Put("good", 0, 0, 10, 10).Add<Picture>();
        stage.Frame();
        Assert.Equal(4, stage.Corners.Count);
        Assert.False(bad.Enabled);
    }

    sealed class Failing : Looks
    {
        protected internal override void Draw(Pen pen) => throw new InvalidOperationException();
    }

    [Fact]
    public void AThousandPicturesAllocateNothing()
    {
        using var stage = new Stage { Keeps = false };
        for (int i = 0; i < 100; i++)
        {
            var row = stage.Put("row", 0, i, 700, 100);
            for (int k = 0; k < 9; k++) stage.Put("cell", k * 70, 0, 60, 60, row).Add<Picture>();
            row.Add<Picture>();
        }
        stage.App.Pointer.HostMoved(360, 600);
        for (int i = 0; i < 50; i++) stage.Frame();
        Assert.Equal(0, Allocations.OfTenFrames(stage.App));
        Assert.Equal(1000, stage.App.Painter.Quads);
    }

    static Vector2 Round(Vector2 of) => new(MathF.Round(of.X, 2), MathF.Round(of.Y, 2));

    static double Surface(List<(Vector2 At, Vertex, Texture?)> corners)
    {
        double all = 0;
        for (int i = 0; i < corners.Count; i += 4)
            for (int k = 0; k < 4; k++)
            {
                Vector2 a = corners[i + k].At, b = corners[i + (k + 1) % 4].At;
                all += (a.X * b.Y - a.Y * b.X) / 2;
            }
        return Math.Abs(all);
    }
}
