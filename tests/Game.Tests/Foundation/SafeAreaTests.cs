using Morvale.UI;

namespace Game.Tests;

public class SafeAreaTests
{
    [Fact]
    public void AScreenKeepsClearOfWhatCoversItsEdges()
    {
        using var app = new App();
        SafeAreaManager.Inset = new(Top: 128, Right: 0, Bottom: 0, Left: 72);
        var canvas = new SceneObject("canvas").Add<Canvas>();
        var place = new SceneObject("safe", canvas.Object).Add<SafeAreaComponent>().Object;
        Assert.Equal((new Vector2(0.1f, 0), new Vector2(1, 0.9f), new Vector2(648, 1152)), (place.Box!.AnchorMin, place.Box.AnchorMax, place.Box.Size));

        var other = new SceneObject("upright", canvas.Object);
        SafeAreaManager.ApplySafeAreaPosition(other);
        Assert.Equal((0, 0.9f), (other.Box!.AnchorMin.Y, other.Box.AnchorMax.Y));
    }

    [Fact]
    public void ItFitsAgainOnceTheCanvasStandsStill()
    {
        using var app = new App();
        var canvas = new SceneObject("canvas").Add<Canvas>();
        var box = new SceneObject("safe", canvas.Object).Add<SafeAreaComponent>().Object.Box!;
        SafeAreaManager.Inset = new(Top: 0, Right: 0, Bottom: 128, Left: 0);
        canvas.Match = Match.Pixels;
        for (int pixels = 2; pixels <= 4; pixels++)
        {
            canvas.Pixels = pixels;
            app.Frame(1 / 60.0);
            Assert.Equal(0, box.AnchorMin.Y);
        }
        app.Frame(1 / 60.0);
        app.Frame(1 / 60.0);
        Assert.Equal((0.1f, new Vector2(180, 288)), (box.AnchorMin.Y, box.Size));
        box.Object.DestroyNow();
        canvas.Pixels = 1;
        for (int i = 0; i < 4; i++) app.Frame(1 / 60.0);
    }
}
