using Morvale.Utils;

namespace Game.Tests;

/// Pictures that cover the screen.
public sealed class CoverTests : IDisposable
{
    static readonly Sprite backdrop = new() { Name = "ward", Page = 0, Whole = default, Size = new(1024, 768), Origin = default };

    readonly App app = new() { Logged = (_, _) => { } };
    readonly Canvas canvas;
    readonly TQImageMatcher matcher;

    public CoverTests()
    {
        canvas = new SceneObject("canvas").Add<Canvas>();
        var image = new SceneObject("image", canvas.Object);
        image.Add<Picture>(picture => picture.Sprite = backdrop);
        MVTransformUtil.SetStretch(image);
        matcher = image.Add<TQImageMatcher>();
    }

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData(1920, 1080, 1.875f, 0, 360)]
    [InlineData(1080, 1920, 2.5f, 1480, 0)]
    public void APictureCoversItsCanvasAndSticksOutEvenly(int width, int height, float scale, float x, float y)
    {
        matcher.OnResized(width, height);
        Assert.Equal((scale, new Vector2(x, y)), (matcher.scaled, matcher.Object.Box!.SizeDelta));
    }

    [Fact]
    public void ADrawingOfTheWorldGrowsWithItsPicture()
    {
        var world = new SceneObject("world") { Scale = new(2) };
        world.Add<SpriteLook>(look => look.Sprite = SpriteStage.Make("door", 360));
        world.Add<TQSpriteMatcher>(one => one.bindedImageMathcer = matcher);
        var alone = new SceneObject("alone") { Scale = new(2) };
        alone.Add<TQSpriteMatcher>();
        app.Frame(0.02);
        Assert.Equal((1280 / 30f * 2, "door"), (world.Scale.X, matcher.Image.Sprite!.Name));
        matcher.OnResized(720, 60);
        app.Frame(0.02);
        Assert.Equal((4f, 2f), (world.Scale.X, alone.Scale.X));
    }

    [Fact]
    public void ManyChangesOfTheCanvasAreToldOnce()
    {
        int told = 0;
        matcher.onResized += () => told++;
        canvas.Match = Match.Pixels;
        foreach (float pixels in new[] { 2f, 4f })
        {
            canvas.Pixels = pixels;
            app.Frame(0.02);
        }
        for (int i = 0; i < 4; i++) app.Frame(0.02);
        Assert.Equal((1, 320 / 768f), (told, matcher.scaled));
    }
}
