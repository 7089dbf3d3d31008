namespace Game.Tests;

public sealed class TooltipTests : IDisposable
{
    readonly HubStage stage = new();
    readonly TQTooltipManager tooltips = TQTooltipManager.Instance;
    readonly SceneObject target;

    public TooltipTests()
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        target = new("target", canvas);
    }

    public void Dispose() => stage.Dispose();

    TQTooltipPlain Panel => (TQTooltipPlain)tooltips.styles[0].clip;

    void Show(string title = "Title", float delay = 0, bool above = true)
    {
        tooltips.Show(target, title, "Message", delay, above);
        stage.Screen.Wait(0.04);
    }

    /// Of a canvas of 720 by 1280 the target takes a square of 60, right and down from its corner.
    [Theory]
    [InlineData(300, 600, true, 300, 685)] // above it
    [InlineData(300, 600, false, 300, 515)] // below it
    [InlineData(300, 40, true, 300, 1075)] // no room above
    [InlineData(300, 1200, false, 300, 85)] // no room below
    [InlineData(700, 600, true, 515, 685)] // no room at the right
    [InlineData(-30, 600, true, 5, 685)]
    public void ATooltipFindsRoomBesideItsTarget(float x, float y, bool above, float left, float bottom)
    {
        target.MakeBox().Place(x, y, 60, 60);
        (Panel.Object.Box!.Width, Panel.Object.Box.Height) = (200, 100);
        Show(above: above);
        Assert.Equal(new Vector3(left, bottom, 0), Panel.Object.Position, (a, b) => Vector3.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void ItGoesWithItsTargetIntoAnotherWindow()
    {
        target.MakeBox().Place(300, 600, 60, 60);
        (Panel.Object.Box!.Width, Panel.Object.Box.Height) = (200, 100);
        Show();
        target.Box!.Place(100, 800, 60, 60);
        tooltips.tooltipLayer.Object.Box!.SizeDelta = new(0, -80);
        stage.Screen.Wait(0.04);
        Assert.Equal(new Vector3(100, 485, 0), Panel.Object.Position, (a, b) => Vector3.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void ItComesAFrameLaterAndGoesByItself()
    {
        target.MakeBox().Place(300, 600, 60, 60);
        tooltips.Show(target, "", "Message", 1, true);
        Assert.False(Panel.Object.Active);
        stage.Screen.Wait(0.04);
        Assert.Equal((true, false, "Message"), (Panel.Object.Active, Panel.txtTitle.Object.Active, Panel.txtMessage.Value));
        stage.App.Clock.Scale = 0;
        stage.Screen.Wait(1.1);
        Assert.Equal((false, false), (Panel.Object.Active, tooltips.OnBackKey()));
    }

    [Fact]
    public void OnlyATouchOutsideHidesIt()
    {
        target.MakeBox().Place(300, 600, 60, 60);
        Show();
        var middle = Panel.Object.Box!.Size / 2 + new Vector2(Panel.Object.Position.X, Panel.Object.Position.Y);
        stage.App.Pointer.Press(middle);
        stage.App.Pointer.Release();
        stage.App.Frame(0.02);
        Assert.True(Panel.Object.Active);
        stage.App.Pointer.Press(new(10, 10));
        stage.App.Frame(0.02);
        Assert.False(Panel.Object.Active);
        Assert.Equal((true, false), (tooltips.OnBackKey(), tooltips.OnBackKey())); // the first only clears it
    }
}
