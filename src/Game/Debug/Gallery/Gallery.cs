namespace Morvale.Debugging;

/// The gallery's interface: pages over a ward that goes on behind them.
public sealed class Gallery : Component
{
    public SceneObject[] pages;
    public ToggleGroup pageTabs;
    public NumberText clock, gold;

    /// Seconds of a night.
    const int Night = 167;

    /// The first one to be shown.
    public int page;

    bool paused;

    /// Seconds until the night is over.
    public double TimeLeft => Night - App.Clock.Now % Night;

    protected override void Started() => pageTabs.Toggles[page].On = true;

    protected override void Frame()
    {
        clock.SetClock(TimeLeft);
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
