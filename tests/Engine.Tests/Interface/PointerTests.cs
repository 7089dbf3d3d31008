namespace Engine.Tests;

public class PointerTests
{
    /// Writes down what it hears.
    class Ear : Component
    {
        public static readonly PerApp<List<string>> Heard = new(() => []);
        protected override void Pressed(Touch touch) => Write("pressed");
        protected override void Released(Touch touch) => Write("released");
        protected override void Clicked(Touch touch) => Write("clicked");
        protected void Write(string what) => Heard.Value.Add($"{Object.Name}.{what}");
    }

    sealed class DragEar : Ear
    {
        protected override void DragStarted(Touch touch) => Write($"begins:{touch.Moved.X}");
        protected override void Dragged(Touch touch) => Write($"drags:{touch.Position.X}");
        protected override void DragEnded(Touch touch) => Write("ends");
    }

    sealed class HoverEar : Component
    {
        protected override void Entered(Touch touch) => Ear.Heard.Value.Add($"{Object.Name}.in");
        protected override void Exited(Touch touch) => Ear.Heard.Value.Add($"{Object.Name}.out");
    }

    static string Heard()
    {
        string all = string.Join(" ", Ear.Heard.Value);
        Ear.Heard.Value.Clear();
        return all;
    }

    [Fact]
    public void TheTopmostObjectTakesThePointerAndTheNearestAboveItHears()
    {
        using var stage = new Stage();
        var pointer = stage.App.Pointer;
        var row = stage.Put("row", 0, 0, 200, 100);
        row.Add<Ear>();
        var label = stage.Put("label", 50, 0, 50, 20, row);
        label.Add<Picture>();
        stage.Put("lower", 0, 0, 400, 400).Add<Ear>();
        stage.Canvas.Object.ChildList[^1].Index = 0;

        pointer.Click(label);
        Assert.False(pointer.PressedNow);
        stage.Frame();
        Assert.Equal("row.pressed row.released row.clicked", Heard());
        Assert.True(pointer.PressedNow);
        Assert.Equal(["label", "row", "lower"], pointer.Under.Select(one => one.Name));

        var cover = stage.Put("cover", 0, 0, 500, 500);
        var picture = cover.Add<Picture>();
        pointer.Click(label);
        stage.Frame();
        Assert.Equal("", Heard());

        picture.Solid = false;
        pointer.Click(label);
        stage.Frame();
        Assert.Equal("row.pressed row.released row.clicked", Heard());
        stage.Frame();
        Assert.False(pointer.PressedNow);
    }

    [Theory]
    [InlineData(true, true, "row")]
    [InlineData(false, true, "")] // deaf, but in the way
    [InlineData(true, false, "lower")]
    public void AGroupMayBeDeafOrLetThePointerThrough(bool hears, bool solid, string heard)
    {
        using var stage = new Stage();
        stage.Put("lower", 0, 0, 400, 400).Add<Ear>();
        var popup = stage.Put("popup", 0, 0, 300, 300);
        popup.Add<Group>(group => (group.Hears, group.Solid) = (hears, solid));
        var row = stage.Put("row", 0, 0, 200, 100, popup);
        row.Add<Ear>();
        stage.App.Pointer.Click(row);
        stage.Frame();
        Assert.Equal(heard == "" ? "" : $"{heard}.pressed {heard}.released {heard}.clicked", Heard());
    }

    [Fact]
    public void OneThatHearsDragsStillGetsItsClick()
    {
        using var stage = new Stage();
        stage.Put("row", 0, 0, 200, 100).Add<DragEar>();
        var pointer = stage.App.Pointer;
        pointer.Press(new(360, 640));
        pointer.Move(new(365, 640));
        stage.Frame();
        Assert.Equal("row.pressed", Heard());
        pointer.Move(new(375, 640));
        stage.Frame();
        pointer.Move(new(380, 640));
        pointer.Release();
        stage.Frame();
        Assert.Equal("row.begins:15 row.drags:375 row.drags:380 row.released row.clicked row.ends", Heard());
    }

    [Fact]
    public void AListTakesADragFromTheButtonOnWhichItBegan()
    {
        using var stage = new Stage();
        var list = stage.Put("list", 0, 0, 400, 400);
        list.Add<DragEar>();
        stage.Put("button", 0, 0, 200, 100, list).Add<Ear>();
        stage.App.Pointer.Press(new(360, 640));
        stage.App.Pointer.Move(new(380, 640));
        stage.App.Pointer.Release();
        stage.Frame();
        Assert.Equal("button.pressed button.released list.begins:20 list.drags:380 list.ends", Heard());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APressIsDroppedWhenItsObjectGoes(bool dies)
    {
        using var stage = new Stage();
        stage.Put("below", 0, 0, 200, 100).Add<Ear>();
        var button = stage.Put("button", 0, 0, 200, 100);
        button.Add<DragEar>();
        stage.App.Pointer.Press(new(360, 640));
        stage.Frame();
        Heard();
        if (dies) button.Destroy(); else button.Active = false;
        stage.App.Pointer.Move(new(390, 640));
        stage.Frame();
        if (!dies) button.Active = true;
        stage.App.Pointer.Release();
        stage.Frame();
        Assert.Equal("", Heard());
    }

    [Fact]
    public void ABotPlaysWithoutAWindow()
    {
        using var app = new App();
        var canvas = new SceneObject("canvas").Add<Canvas>();
        var one = new SceneObject("button", canvas.Object);
        one.MakeBox().Place(0, 0, 100, 50);
        int clicks = 0;
        one.Add<Button>().onClick += () => clicks++;
        app.Pointer.Click(one);
        app.Frame(0.1);
        Assert.Equal(1, clicks);
        one.Active = false;
        Assert.Throws<InvalidOperationException>(() => app.Pointer.Click(one));
    }

    [Fact]
    public void HoverFollowsTheTreeAndWhatMovesUnderAStillPointer()
    {
        using var stage = new Stage();
        var row = stage.Put("row", 0, 0, 200, 100);
        row.Add<HoverEar>();
        var icon = stage.Put("icon", 50, 0, 50, 50, row);
        icon.Add<HoverEar>();
        stage.App.Pointer.HostMoved(300, 640);
        stage.Frame();
        Assert.Equal("row.in", Heard());
        stage.App.Pointer.HostMoved(410, 640);
        stage.Frame();
        Assert.Equal("icon.in", Heard());
        row.Position = new(0, 300, 0);
        stage.Frame();
        Assert.Equal("icon.out row.out", Heard());
        row.Position = default;
        stage.Frame();
        stage.App.Pointer.HostLeft();
        stage.Frame();
        Assert.Equal("row.in icon.in icon.out row.out", Heard());
    }

    [Fact]
    public void WhatAMaskHidesCannotBePressed()
    {
        using var stage = new Stage();
        var list = stage.Put("list", 0, 0, 100, 100);
        list.Add<Mask>();
        stage.Put("row", 0, 80, 100, 100, list).Add<Ear>();
        stage.App.Pointer.Press(new(360, 700));
        stage.App.Pointer.Release();
        stage.App.Pointer.Press(new(360, 680));
        stage.Frame();
        Assert.Equal("row.pressed", Heard());
    }

    sealed class Camera : View, IWorldView
    {
        public Matrix3x2 ToWindow => Matrix3x2.CreateScale(80) * Matrix3x2.CreateTranslation(360, 640);
        protected internal override void Paint(Pen pen) { }
    }

    sealed class Bed : Ear, IHit
    {
        public bool Contains(Vector2 point) => Vector2.Distance(point, Object.World.Translation) < 1;
    }

    [Fact]
    public void ObjectsOfTheWorldAreHitByTheirShapeBelowTheInterface()
    {
        using var stage = new Stage();
        stage.Canvas.order = 1;
        new SceneObject("camera").Add<Camera>();
        new SceneObject("near") { Position = new(2, 0, 0) }.Add<Bed>();
        new SceneObject("far") { Position = new(2, 0.5f, 0) }.Add<Bed>();
        var pointer = stage.App.Pointer;
        pointer.Press(new(520, 650));
        pointer.Release();
        stage.Frame();
        Assert.Equal("near.pressed near.released near.clicked", Heard());
        Assert.Equal(["near", "far"], pointer.Under.Select(one => one.Name));
        stage.Put("hud", 160, 0, 50, 50).Add<Picture>();
        pointer.Press(new(520, 650));
        stage.Frame();
        Assert.Equal("", Heard());
    }
}
