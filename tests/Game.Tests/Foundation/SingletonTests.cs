using Morvale.Templates;
using ZP.Game.Common;

namespace Game.Tests;

public sealed class SampleManager : MonoSingleton<SampleManager>
{
    public int awoken;
    protected override void OnAwake() => awoken++;
}

public sealed class LightManager : SingletonComponent<LightManager>;

public sealed class PlainManager : Singleton<PlainManager>
{
    PlainManager() { }
}

public sealed class OpenManager : Singleton<OpenManager>;

public class SingletonTests
{
    [Fact]
    public void TheFirstUseMakesAManagerThatSurvivesScenes()
    {
        using var app = new App();
        app.SceneMakers["next"] = () => { };
        var manager = SampleManager.Instance;
        Assert.Equal("Game.Tests.SampleManager", manager.Object.Name);
        app.LoadScene("next");
        app.Frame(0.1);
        Assert.Same(manager, SampleManager.Instance);
        Assert.Equal(1, manager.awoken);

        manager.Object.Active = false;
        Assert.Same(manager, SampleManager.Instance);
    }

    [Fact]
    public void ADuplicateDestroysItsWholeObjectAndNeverAwakes()
    {
        using var app = new App();
        var errors = new List<string>();
        app.Logged = (_, text) => errors.Add(text);
        var place = new SceneObject("both") { Active = false };
        var first = new SceneObject("first", place).Add<SampleManager>();
        var second = new SceneObject("second", place).Add<SampleManager>();
        place.Active = true;

        Assert.Same(first, SampleManager.Instance);
        Assert.Equal(["There is more than one SampleManager in the scene."], errors);
        Assert.False(second.Exists);
        Assert.False(second.Object.Exists);
        Assert.Equal((1, 0), (first.awoken, second.awoken));
    }

    [Fact]
    public void NothingIsMadeWhileTheApplicationQuits()
    {
        var app = new App();
        SampleManager? atEnd = SampleManager.Instance;
        new SceneObject("late").Add<Farewell>().said = () => atEnd = SampleManager.Instance;
        app.Dispose();
        Assert.Null(atEnd);
    }

    sealed class Farewell : Component
    {
        [NotSaved] public Action said = () => { };
        protected override void Destroyed() => said();
    }

    [Fact]
    public void OfSeveralLightOnesTheFirstStays()
    {
        using var app = new App();
        var first = new SceneObject("first").Add<LightManager>();
        var second = new SceneObject("second").Add<LightManager>();
        Assert.Same(first, LightManager.Instance);
        Assert.False(second.Object.Exists);
        first.Object.DestroyNow();
        Assert.Equal("LightManager", LightManager.Instance.Object.Name);
    }

    [Fact]
    public void APlainOneNeedsAHiddenConstructor()
    {
        using var app = new App();
        Assert.Same(PlainManager.Instance, PlainManager.Instance);
        var error = Assert.Throws<InvalidOperationException>(() => OpenManager.Instance);
        Assert.Equal("OpenManager has at least one accesible ctor making it impossible to enforce singleton behaviour", error.Message);
    }
}
