using Morvale.Utils;
using ZP.Game.Common;

namespace Game.Tests;

/// In an upright window the view is 9 tiles wide and 16 high.
public sealed class BattleCameraTests : IDisposable
{
    readonly UnseenWindow window = new();
    readonly App app;
    readonly SceneObject camera;
    readonly Camera2DInput input;

    public BattleCameraTests()
    {
        app = new(new Host { Graphics = window });
        camera = new("camera");
        camera.Add<WorldCamera>();
        var controller = camera.Add<Camera2DLimitController>(one => one.cameraPosition = new(0, 0, -10));
        input = camera.Add<Camera2DInput>(one => one.controller = controller);
    }

    Vector2 View => new(camera.WorldPosition.X, camera.WorldPosition.Y);

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData(1 / 30.0)]
    [InlineData(1 / 60.0)]
    [InlineData(1 / 144.0)]
    public void DragsMoveTheViewFourTilesAScreenAndNeverBeyondTheBoard(double frame)
    {
        Begin(40, 24);
        Drag(new(-0.5f, 0.25f), frame);
        AssertAt(2, -1);
        for (int i = 0; i < 12; i++) Drag(new(-0.9f, -0.9f), frame);
        AssertAt(15.5f, 4);
        Assert.Equal(-10, camera.WorldPosition.Z);
    }

    [Fact]
    public void HeldMovesAreNotMadeUpForLater()
    {
        Begin(40, 24);
        app.Pointer.Press(new(300, 600));
        Wait(0.05);
        input.SetHoldMove(true);
        app.Pointer.Move(new(0, 600));
        Wait(0.05);
        input.SetHoldMove(false);
        Wait(0.05);
        AssertAt(0, 0);
    }

    [Fact]
    public void AFollowedObjectIsTheOnlyThingThatMovesTheView()
    {
        var unit = new SceneObject("unit");
        Begin(40, 24);
        input.SetPlayerTransform(unit);
        Drag(new(-0.5f, 0));
        AssertAt(0, 0);
        unit.Position = new(5, 2, 0);
        Wait(0.02);
        AssertAt(4.5f, 1.8f);
        Wait(0.2);
        AssertAt(5, 2);
        unit.Destroy();
        Wait(0.1);
        AssertAt(5, 2);
        input.SetPlayerTransform(null);
        Drag(new(-0.5f, 0));
        AssertAt(7, 2);
    }

    /// On his way there the view stands still until he is in its middle, and then goes with him.
    [Fact]
    public void WhatIsShownBesideAFollowedObjectStaysInViewUntilItIsNear()
    {
        var unit = new SceneObject("unit");
        Begin(40, 40);
        input.SetPlayerTransform(unit);
        input.ShowToo(new(-0.5f, 10, 0.5f, 11));
        foreach (var (walked, view) in new[] { (0, 3), (2, 3), (3, 3), (5, 5) })
        {
            unit.Position = new(0, walked, 0);
            Wait(0.2);
            AssertAt(0, view);
        }
        input.ShowToo(new(-0.5f, 20, 0.5f, 21)); // he would stand under the stick
        Wait(0.2);
        AssertAt(0, 5);
    }

    /// Until he makes a step.
    [Fact]
    public void AnotherWindowShowsItToo()
    {
        var unit = new SceneObject("unit");
        (window.Width, window.Height) = (1920, 1080);
        Begin(40, 40);
        input.SetPlayerTransform(unit);
        input.ShowToo(new(6.5f, 0, 7.5f, 1));
        foreach (var (width, walked, view) in new[] { (1920, 0, 0), (607, 0, 3), (1920, 0, 0), (1920, -1, -1), (607, -1, -1) })
        {
            window.Width = width;
            unit.Position = new(walked, 0, 0);
            Wait(0.2);
            AssertAt(view, 0);
        }
    }

    [Fact]
    public void ZoomingOutCentresWhatIsSmallerThanTheView()
    {
        Begin(14, 60, 3, 5);
        input.SetMoveVectorForced(new(100, 100, 0));
        Wait(0.5);
        AssertAt(5.5f, 27);
        Assert.True(input.IsZoom());
        input.SetZoomOut(16);
        AssertAt(3, 19);
        Drag(new(-0.5f, 0.5f));
        AssertAt(3, 17);
        Assert.False(input.IsZoom());
        input.SetZoomIn();
        Assert.Equal((true, 8), (input.IsZoom(), input.OriginCameraSize));
        input.SetMoveVectorForced(new(4, 100, 0));
        input.SetMoveVectorToNowCampos();
        Wait(0.1);
        AssertAt(3, 17);
    }

    [Fact]
    public void ASmallerWindowFindsWhereAGlideWanted()
    {
        (window.Width, window.Height) = (1920, 1080);
        Begin(40, 24);
        input.SetMoveVectorForced(new(15, 0, 0));
        Wait(0.5);
        (window.Width, window.Height) = (720, 1280);
        Wait(0.1);
        AssertAt(15, 0);
    }

    [Fact]
    public void ADragThatBeginsOnAButtonIsNoneOfTheBoard()
    {
        Begin(40, 24);
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var sheet = new SceneObject("sheet", canvas);
        MVTransformUtil.SetStretch(sheet);
        sheet.Add<Button>();
        Drag(new(-0.5f, 0));
        AssertAt(0, 0);
        sheet.Destroy();
        Drag(new(-0.5f, 0));
        AssertAt(2, 0);
    }

    void Begin(int width, int height, float x = 0, float y = 0)
    {
        input.Initialization(new(x, y, 0), (width, height));
        input.SetHoldInput(false);
    }

    /// By parts of the window, in several frames.
    void Drag(Vector2 way, double frame = 1 / 60.0)
    {
        Vector2 from = new(360, 640), to = from + way / 2 * new Vector2(720, 1280);
        from -= to - from;
        app.Pointer.Press(from);
        app.Frame(frame);
        for (int i = 1; i <= 10; i++)
        {
            app.Pointer.Move(Vector2.Lerp(from, to, i / 10f));
            app.Frame(frame);
        }
        Wait(0.05);
        app.Pointer.Release();
        app.Frame(frame);
    }

    void Wait(double seconds)
    {
        for (double at = 0; at < seconds - 1e-6; at += 0.02) app.Frame(0.02);
    }

    void AssertAt(float x, float y) => Assert.True(Vector2.Distance(new(x, y), View) < 0.01f, $"{View}, not {x} {y}");
}
