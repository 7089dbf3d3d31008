using Dev;
using Morvale.Debugging;
using ZP.Game.Common;

namespace WindowTests;

/// Every screen of the lobby and its popups, in windows of all forms.
public sealed class ScreenTests
{
    const double Frame = 1 / 30.0;

    /// No screen of its own, and what moves over one.
    static readonly string[] passing = ["Day-UNDEFINED", "Desk-TICKER", "Stall-Win", "Stall-GoldWin"];

    /// Notices are folded until they are touched, a capsule's price lies on its button, the next gift has a frame, and what is sold out a band.
    static readonly string[] meant = ["PopupAnnouncement/paper/box/scroll", "PopupCapsuleMachine/controls/box", "rewardItems/next", "/soldOut/row"];

    /// What lies behind the battle tab's buttons.
    static readonly Dictionary<string, Action<TQMainScene>> pages = new()
    {
        ["nights"] = static scene => scene.OnEnterCampaign(), ["calls"] = static scene => scene.OnEnterChallenge(), ["ward"] = static scene => scene.OnEnterMultiplay(true)
    };

    [Theory]
    [InlineData(720, 1280, TQLanguageType.EN)]
    [InlineData(1024, 768, TQLanguageType.EN)]
    [InlineData(1280, 720, TQLanguageType.KO)]
    [InlineData(3440, 1440, TQLanguageType.EN)]
    public void AllCanBeReadAndPressed(int width, int height, TQLanguageType language)
    {
        var faults = new List<string>();
        using var app = new App(new() { Content = Repository.Content, Graphics = new NoCard(width, height) }) { Logged = static (_, _) => { } };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        QuickStart.Open(app, language);
        app.Frame(0);
        foreach (string screen in app.SceneMakers.Keys.Where(static name => name.Split('-')[0] is "Day" or "Desk" or "Stall").Except(passing).Order(StringComparer.Ordinal).ToArray())
        {
            Open(screen, () => app.LoadScene(screen));
            if (screen == "Day-BATTLE")
                foreach (var (page, enter) in pages) Open(page, () => enter(app.Only<TQMainScene>()!));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Open(string screen, Action open)
        {
            PopupManager.Instance.CloseAllPopup();
            open();
            for (double at = 0; at < 1.5; at += Frame) app.Frame(Frame);
            faults.AddRange(ScreenCheck.Run(app).Where(static fault => !meant.Any(fault.Contains)).Select(fault => $"{screen}: {fault}"));
        }
    }
}
