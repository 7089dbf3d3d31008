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
}
