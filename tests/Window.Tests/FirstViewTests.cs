using Dev;
using Morvale.Debugging;
using ZP.Game.Battle.Logic;

namespace WindowTests;

/// Whoever is told to find a bed sees one, before he has made a step.
public sealed class FirstViewTests
{
    /// Seconds after which the night's name has left the ward, and nobody has got to a bed.
    const double Card = 5.2;

    /// Pixels that nobody misses.
    const float Slack = 3;

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(720, 1600)]
    [InlineData(1000, 1000)]
    [InlineData(1024, 768)]
    [InlineData(1280, 720)]
    [InlineData(1920, 1080)]
    public void ANightBeginsWithAFreeBedInView(int width, int height)
    {
        var card = new NoCard(width, height) { IsSeen = false };
        using var app = Open(card);
        var (blind, seen) = (new List<string>(), 0);
        for (int night = 1; night == 1 || CampaignDataManager.Instance.GetAllObjects().Exists(row => row.id == night + 1); night++)
        {
            app.LoadScene($"Night-{night}");
            for (int i = 0; i < Card * 30; i++) app.Frame(1 / 30.0);
            if (app.Only<HelpFindBedEffect>() == null) continue; // a run: the only bed lies at the end of the only corridor
            seen++;
            Look($"{night}");
            (card.Width, card.Height) = (height, width);
            for (int i = 0; i < 10; i++) app.Frame(1 / 30.0);
            Look($"{night} in the other form");
            (card.Width, card.Height) = (width, height);
        }
        Assert.True(seen > 15 && blind.Count == 0, $"{seen} nights, no bed on {string.Join(", ", blind)}");

        void Look(string night)
        {
            if (!HasBed(BattleUIManager.Instance!, new(0, 0, card.Width, card.Height)) && !TQTutorialManager.Instance.cursor.Object.Active) blind.Add(night);
        }
    }

    /// On Night 13 the view stands far beside him.
    [Fact]
    public void WhoeverLeavesTheFullScreenStillSeesHimself()
    {
        var card = new NoCard(1920, 1080) { IsSeen = false };
        using var app = Open(card);
        app.LoadScene("Night-13");
        for (int i = 0; i < Card * 30; i++) app.Frame(1 / 30.0);
        (card.Width, card.Height) = (720, 1280);
        for (int i = 0; i < 10; i++) app.Frame(1 / 30.0);
        var at = BattleUIManager.Instance!.Battle!.MainPlayer!.mainPlayerObject!.Object.WorldPosition;
        Assert.InRange(Vector2.Transform(new(at.X, at.Y), TQCameraManager.Instance.BattleCamera!.ToWindow).X, 0, card.Width);
    }

    static App Open(NoCard card)
    {
        var app = new App(new() { Content = Repository.Content, Graphics = card }) { Logged = static (_, _) => { } };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        QuickStart.Open(app, TQLanguageType.EN);
        app.Frame(0);
        return app;
    }

    /// All of its tile, and nothing of the interface on it.
    static bool HasBed(BattleUIManager ui, Area window)
    {
        var battle = ui.Battle!;
        var camera = TQCameraManager.Instance.BattleCamera!;
        SceneObject[] above = [ui.etcUI.topView!.Object, ui.readyProcessUI.hint!, ui.readyProcessUI.joystick.Object];
        return battle.Neutral!.bedTowerNodes.Exists(node =>
        {
            var at = battle.WorldOf(node.coordinate);
            var bed = new Area(at.X - 0.5f, at.Y - 0.5f, at.X + 0.5f, at.Y + 0.5f).In(camera.ToWindow);
            return battle.FindObject(node.tileOwner)?.ownedPlayerID == battle.neutralPlayerID && bed.Within(window) == bed
                && !above.Any(one => Canvas.AreaOf(one).Within(bed) is { Width: > Slack, Height: > Slack });
        });
    }
}
