namespace Morvale.Debugging;

/// The gallery's interface: four pages over a ward that goes on behind them.
public sealed class Gallery : Component
{
    public SceneObject[] pages;
    public ToggleGroup pageTabs;
    public NumberText clock, gold;

    /// The first one to be shown.
    public int page;

    bool paused;

    protected override void Started() => pageTabs.Toggles[page].On = true;

    protected override void Frame()
    {
        clock.SetClock(167 - App.Clock.Now % 167);
        gold.Set(1284 + (long)(App.Clock.Now * 3));
    }

    public void ShowPage(int number)
    {
        for (int i = 0; i < pages.Length; i++) pages[i].Active = i == number;
    }

    public void TogglePause()
    {
        paused = !paused;
        App.Clock.Scale = paused ? 0 : 1;
    }
}
