using Dev;
using Morvale.Debugging;

namespace WindowTests;

/// Every screen of the lobby and its popups, in windows of all forms.
public sealed class ScreenTests
{
    const double Frame = 1 / 30.0;

    /// What moves over a screen by itself.
    static readonly string[] passing = ["Desk-TICKER", "Stall-Win", "Stall-GoldWin"];

    /// Notices are folded until they are touched, a capsule's price lies on its button, the next gift has a frame, and what is sold out a band.
    static readonly string[] meant = ["PopupAnnouncement/paper/box/scroll", "PopupCapsuleMachine/controls/box", "rewardItems/next", "/soldOut/row"];

    [Theory]
    [InlineData(720, 1280, TQLanguageType.EN)]
    [InlineData(1024, 768, TQLanguageType.EN)]
    [InlineData(1280, 720, TQLanguageType.KO)]
    [InlineData(3440, 1440, TQLanguageType.EN)]
    public void AllCanBeReadAndPressed(int width, int height, TQLanguageType language)
    {
        var faults = new List<string>();
        foreach (string screen in Screens())
            foreach (string fault in Look(screen, new NoCard(width, height), language).Where(fault => !meant.Any(fault.Contains))) faults.Add($"{screen}: {fault}");
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static IEnumerable<string> Screens()
    {
        using var app = new App(new() { Content = Repository.Content });
        QuickStart.Offer(app);
        return [.. app.SceneMakers.Keys.Where(static name => name.Split('-')[0] is "Day" or "Desk" or "Stall").Except(passing).Order(StringComparer.Ordinal)];
    }

    static IReadOnlyList<string> Look(string screen, NoCard card, TQLanguageType language)
    {
        using var app = new App(new() { Content = Repository.Content, Graphics = card }) { Logged = static (_, _) => { } };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        QuickStart.Open(app, language);
        app.Frame(0);
        app.LoadScene(screen);
        for (double at = 0; at < 1.5; at += Frame) app.Frame(Frame);
        return ScreenCheck.Run(app);
    }
}
