using ZP.Game.Common;

namespace Game.Tests;

public sealed class CutSceneTests : IDisposable
{
    readonly Screen screen = new();
    readonly PopupManager popups;
    readonly PopupScenarioCutScene popup;
    int seen;

    public CutSceneTests()
    {
        var film = new SceneObject("film") { Active = false };
        film.Add<UIScenarioCutScene>(one => one.animator = film.Add<ClipPlayer>());
        screen.App.Assets.Teach(path => path.EndsWith("/film", StringComparison.Ordinal) ? film : screen.App.Prefabs.Find(path));
        popups = screen.App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>();
        popups.Initialization();
        popup = popups.OpenPopup<PopupScenarioCutScene>();
    }

    public void Dispose() => screen.Dispose();

    [Theory]
    [InlineData("film")]
    [InlineData("missing")]
    public void ASceneEndsByItself(string path)
    {
        popup.Show(path, () => seen++, 3);
        popups.CloseLastPopupForce(); // too early to skip it
        Assert.Equal((0, 1), (seen, popups.popupItems.Count));
        screen.Wait(0.2);
        Assert.Equal((1, 0), (seen, popups.popupItems.Count));
    }

    [Fact]
    public void ASceneThatComesTooLateIsNotPlayed()
    {
        popup.Show("film", () => seen++, 0);
        popup.btnSkip.Active = true;
        popup.OnSkip();
        screen.Wait(0.2);
        Assert.Equal((1, 0), (seen, popups.popupItems.Count));
        Assert.Single(screen.App.All<UIScenarioCutScene>(inactiveToo: true)); // the one that others would be copied from
    }

    /// Each scene of the campaign comes, plays as long as a short film, and closes by itself or with one press.
    [Fact]
    public void TheCampaignsScenesPlayAndOnePressSkipsThem()
    {
        string[] scenes = [.. Directory.EnumerateFiles(Path.Combine(Screen.Content, "prefabs", "ScenarioCutScene")).Select(static file => Path.GetFileNameWithoutExtension(file))];
        Assert.NotEmpty(scenes);
        foreach (string scene in scenes)
        {
            int over = 0;
            var shown = popups.OpenPopup<PopupScenarioCutScene>();
            shown.Show(scene, () => over++, 3);
            screen.Wait(0.2);
            Assert.InRange(Assert.Single(shown.Object.All<UIScenarioCutScene>()).animator.Length, 12, 25);
            screen.App.Keys.Tap(Key.Space); // too early
            screen.Wait(3);
            Assert.Equal(0, over);
            screen.App.Keys.Tap(Key.PadA);
            screen.Wait(0.2);
            Assert.Equal((1, 1), (over, popups.popupItems.Count)); // the one of the fixture
        }
    }
}
