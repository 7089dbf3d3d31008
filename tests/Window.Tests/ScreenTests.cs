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

    /// Notices are folded until they are touched, a capsule's price lies on its button, the next gift and the nights have frames, and what is sold out a band.
    static readonly string[] meant =
        ["PopupAnnouncement/paper/box/scroll", "PopupCapsuleMachine/controls/box", "rewardItems/next", "under TQMainScene/layerCampaign/box/campaignList/content/campaign-row", "/soldOut/row"];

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
        Visit(width, height, language, static _ => true, (screen, app) =>
            faults.AddRange(ScreenCheck.Run(app).Where(static fault => !meant.Any(fault.Contains)).Select(fault => $"{screen}: {fault}")));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// Tab goes as one reads, a line or a column after the other, and arrows come everywhere.
    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1280, 720)]
    public void KeysGoWhereOneSeesThemGo(int width, int height)
    {
        var faults = new List<string>();
        Visit(width, height, TQLanguageType.EN, static screen => !screen.Contains("Desk") && !screen.Contains("Stall"), (screen, app) =>
        {
            app.Focus.Leave();
            List<SceneObject> way = [];
            List<string> back = [];
            while (Tap(app, Key.Tab) is { } next && !way.Contains(next))
            {
                if (way is [.., var last] && !IsApart(last, next) && IsBack(PlaceOf(last), PlaceOf(next))) back.Add($"{screen}: Tab goes back from {last.Path} to {next.Path}");
                way.Add(next);
            }
            // Who begins in the middle, at what the page is there for, comes once from its end to its beginning.
            faults.AddRange(back.Skip(way.Exists(one => IsBack(PlaceOf(way[0]), PlaceOf(one))) ? 1 : 0));
            HashSet<SceneObject> reached = [way[0]];
            Queue<SceneObject> open = new(reached);
            while (open.TryDequeue(out var from))
                foreach (var arrow in (Key[])[Key.Left, Key.Right, Key.Up, Key.Down])
                {
                    app.Focus.Go(from);
                    if (Tap(app, arrow) is { } to && reached.Add(to)) open.Enqueue(to);
                }
            faults.AddRange(way.Where(one => one.FindAbove<Scroll>() == null && !reached.Contains(one)).Select(one => $"{screen}: no arrow leads to {one.Path}"));
        });
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static SceneObject? Tap(App app, Key key)
        {
            app.Keys.Tap(key);
            for (int i = 0; i < 4; i++) app.Frame(Frame);
            return app.Focus.At;
        }

        // Patients stand between the columns, and the bag may hang below its bar.
        static bool IsApart(SceneObject from, SceneObject to) => to.FindAbove<UIMainCast>() != null || from.Name == "btnBelongings";

        static Area PlaceOf(SceneObject one) => Area.Of(one.Box!).In(Canvas.PlaceOf(one)!.Value);

        static bool IsBack(Area from, Area to)
        {
            int right = Side(from.Left, from.Right, to.Left, to.Right), up = Side(from.Bottom, from.Top, to.Bottom, to.Top);
            return right <= 0 && up >= 0 && (right, up) != (0, 0);
        }

        // -1: before it, 1: behind it, 0: beside it. What reaches a little into a line is not in it.
        static int Side(float low, float high, float otherLow, float otherHigh)
        {
            float slack = MathF.Min(high - low, otherHigh - otherLow) * 0.3f;
            return otherHigh <= low + slack ? -1 : otherLow >= high - slack ? 1 : 0;
        }
    }

    /// What a popup names can be pressed in each of its states.
    [Fact]
    public void KeysBeginWhereAPopupSays()
    {
        var faults = new List<string>();
        Visit(720, 1280, TQLanguageType.EN, static screen => screen.Contains("Desk") || screen.Contains("Stall"), (screen, app) =>
        {
            app.Focus.Begin();
            if (PopupManager.Instance.popupItems.Count > 0 && app.Focus.At?.ComponentList.Exists(static part => part is IMain { IsMain: true }) != true)
                faults.Add($"{screen}: keys begin at {app.Focus.At?.Path}");
        });
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static void Visit(int width, int height, TQLanguageType language, Func<string, bool> isWanted, Action<string, App> look)
    {
        using var app = new App(new() { Content = Repository.Content, Graphics = new NoCard(width, height) }) { Logged = static (_, _) => { } };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        QuickStart.Open(app, language);
        app.Frame(0);
        foreach (string screen in app.SceneMakers.Keys.Where(static name => name.Split('-')[0] is "Day" or "Desk" or "Stall").Except(passing).Where(isWanted).Order(StringComparer.Ordinal).ToArray())
        {
            Open(screen, () => app.LoadScene(screen));
            if (screen == "Day-BATTLE")
                foreach (var (page, enter) in pages)
                    Open(page, () =>
                    {
                        var scene = app.Only<TQMainScene>()!;
                        scene.SceneMoveStep2(true);
                        enter(scene);
                        Assert.False(scene.layerMain.GetActive());
                        for (double at = 0; at < 0.5; at += Frame) app.Frame(Frame);
                        PopupManager.Instance.CloseAllPopup(); // what is good to know
                    });
        }

        void Open(string screen, Action open)
        {
            PopupManager.Instance.CloseAllPopup();
            open();
            for (double at = 0; at < 1.5; at += Frame) app.Frame(Frame);
            look(screen, app);
        }
    }
}
