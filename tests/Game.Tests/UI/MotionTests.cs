namespace Game.Tests;

public sealed class MotionTests : IDisposable
{
    readonly Screen screen = new();
    readonly SceneObject canvas = new("canvas");

    public MotionTests() => canvas.Add<Canvas>();

    public void Dispose() => screen.Dispose();

    SceneObject At(string name, float y)
    {
        var one = new SceneObject(name, canvas);
        one.MakeBox().Place(360, 640 - y, 0, 0);
        return one;
    }

    /// It rises 500 units in its first second and goes back to its pool above the end.
    [Fact]
    public void BubblesRiseAndAreUsedAgain()
    {
        var sample = new SceneObject("bubble", canvas);
        sample.MakeBox().Hang(new(0.5f));
        var picture = sample.Add<Picture>();
        var provider = new SceneObject("pool", canvas).Add<UIEffectBubbleProvider>(one => one.bubbleSample = sample.Add<UIEffectBubble>(bubble => bubble.clip = picture));
        var bubbles = canvas.Add<UIEffectBubbles>(one => (one.bubblePool, one.startPoint, one.endPoint) = (provider, At("start", 0), At("end", 600)));
        bubbles.Play(() => 0.9f);
        screen.App.Frame(0.95);
        var first = Assert.Single(canvas.All<UIEffectBubble>());
        first.randomWySize = default;
        screen.App.Frame(0.5);
        Assert.InRange(first.Object.Position.Y, 85, 165); // 125, and how far it swings
        screen.App.Frame(0.7);
        Assert.False(first.Object.Active);
        provider.Retrive();
        Assert.Empty(canvas.All<UIEffectBubble>());
    }

    [Fact]
    public void APictureRunsThroughItsFrame()
    {
        var picture = new SceneObject("town", canvas).Add<Picture>();
        picture.Object.Add<ImageScroll>(one => (one.renderType, one.uvAnimationRate) = (ImageScroll.RenderType.Image, new(1, 0)));
        for (int i = 0; i < 5; i++) screen.App.Frame(0.5);
        Assert.Equal(new Vector2(2.5f, 0), picture.Shift);
    }

    [Fact]
    public void ACutSceneIsOverOnce()
    {
        int over = 0;
        var scene = new SceneObject("scene", canvas).Add<UICutScene>(one => one.hasCutSceneCompleteEvent = false);
        scene.Show(() => over++);
        scene.Hide(triggerComplete: true);
        Assert.Equal((1, false), (over, scene.Object.Active));
        scene.hasCutSceneCompleteEvent = true;
        scene.animator = scene.Object.Add<ClipPlayer>();
        scene.Show(() => over++);
        Assert.Equal((1, true), (over, scene.Object.Active));
        scene.Hide(triggerComplete: false);
        scene.OnCutSceneComplete();
        Assert.Equal(1, over);
    }

    [Fact]
    public void AScenarioLastsAsLongAsItsClip()
    {
        int over = 0;
        var set = new ClipReader(_ => null, (_, fault) => Assert.Fail(fault)).Read("default 1 once\n  / y 0:0 1:9");
        var scene = new SceneObject("scene", canvas);
        var player = scene.Add<ClipPlayer>(one => one.Clips = set);
        var scenario = scene.Add<UIScenarioCutScene>(one => one.animator = player);
        scenario.Show(() => over++);
        screen.App.Frame(0.9);
        Assert.Equal((0, true), (over, scene.Active));
        screen.App.Frame(0.2);
        scenario.Hide(triggerComplete: true);
        Assert.Equal((1, false), (over, scene.Active));
    }
}
