using System.CommandLine;
using Engine;
using Engine.Desktop;
using Morvale.Debugging;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;
using ZP.Game.Common;
using ButtonId = UIMainMenuButton.ButtonId;
using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;

namespace Dev;

/// `./dev forms`: whatever is opened in one form of the window and seen in the other looks as if it had been opened there.
static class FormsCommand
{
    const string Staging = "Gallery-staging", Night = "Night-2", Samples = "samples";

    /// Frames until a scene stands.
    const int Arrival = 45;

    /// Frames after which everything that opens stands.
    public const int Standing = 45;

    /// Seconds in a tab, so that the second one ends after all moments.
    const float Visit = 0.8f;

    /// Frames after which a window changes.
    static readonly int[] moments = [1, 4, 8, 13, 20, 30, Standing];

    static readonly ((int, int) Before, (int, int) Then)[] changes =
    [
        ((720, 1280), (1280, 720)), ((1280, 720), (720, 1280)), ((1920, 1080), (600, 900)), ((720, 1280), (1080, 1080)), ((1080, 1080), (1920, 1080))
    ];

    /// What is opened, and over which scene; none where it is one.
    readonly record struct Opening(string Name, string Over, Action<App> Open);

    public static Command Make()
    {
        var command = new Command("forms", "changes the window's form while things open, and names what then looks wrong");
        command.SetBuiltAction(static _ => Run());
        return command;
    }

    static int Run()
    {
        int faults = 0;
        var ways = from change in changes from moment in moments select (change, moment);
        Parallel.ForEach(ways, way =>
        {
            using var twins = new Twins(way.change.Before, way.change.Then);
            foreach (string fault in Compare(twins, way.moment))
            {
                Interlocked.Increment(ref faults);
                Console.WriteLine($"{way.change.Before} to {way.change.Then} after {way.moment}, {fault}");
            }
        });
        return faults == 0 ? 0 : 1;
    }

    /// Opens everything, changes the window after so many frames, and tells what then looks wrong.
    public static IEnumerable<string> Compare(Twins twins, int moment)
    {
        string at = "";
        foreach (var (name, over, open) in Everything())
        {
            if (over != "" && over != at) Go(twins, over);
            at = over;
            foreach (string fault in twins.Compare(open, moment)) yield return $"{name}: {fault}";
            twins.Do(static app => app.Only<PopupManager>()?.CloseAllPopup());
        }
    }

    static void Go(Twins twins, string scene)
    {
        if (scene == Night) twins.Do(static _ => Person.Come<Person>().Mood = Mood.Sleeps);
        twins.Do(app => app.LoadScene(scene));
        twins.Run(Arrival);
        if (scene == Night)
        {
            twins.Until(static _ => BattleUIManager.Instance is { MainProcessUI.Object.ActiveInTree: true });
            twins.Do(static app => app.Only<Person>()!.Object.Destroy());
        }
        twins.Do(static app => app.Only<PopupManager>()?.CloseAllPopup());
    }

    static IEnumerable<Opening> Everything()
    {
        using var app = new App(new());
        QuickStart.Offer(app);
        return
        [
            .. app.SceneMakers.Keys.Where(static name => name.Split('-')[0] is "Day" or "Desk" or "Stall").Concat(["Gallery-nights", "Gallery-calls", "Gallery-call"])
                .Select(static name => new Opening(name, "", app => app.LoadScene(name))),
            .. new[] { ButtonId.SHOP, ButtonId.CHARACTER, ButtonId.BATTLE, ButtonId.CARD, ButtonId.LAB }
                .Select(static tab => new Opening($"{tab} again", "Day", app => app.Only<UILayerMain>()!.Run(Return(app.Only<UILayerMain>()!, tab)))),
            new("the ward", "Day-BATTLE", static app =>
            {
                var lobby = app.Only<TQMainScene>()!;
                lobby.SceneMoveStep2(true);
                lobby.OnEnterMultiplay(true);
            }),
            .. new[] { "night", "call", "room", "round", "pause", "boss", "tip", "won", "lost" }.Concat(Enum.GetNames<ToastMessageType>())
                .Select(static what => new Opening(what, Staging, app => app.Only<StagingSamples>()!.Open(what))),
            .. new[] { "Popups", "battle", "rooms", "lobby", "desk", "shop" }.Select(static folder => new Opening(folder, Staging, app => ShowSamples(app, folder))),
            .. new[] { TOWER_CATEGORY.BED, TOWER_CATEGORY.DOOR, TOWER_CATEGORY.NONE }.Select(static kind => new Opening($"{kind} in bed", Night, _ => Select(kind)))
        ];
    }

    /// Leaves a tab before the window changes, and comes back.
    static Steps Return(UILayerMain home, ButtonId tab)
    {
        foreach (var to in new[] { tab, ButtonId.HOME, tab })
        {
            home.SelectMenu(to);
            home.OnBottomToggle(to);
            yield return Wait.Seconds(Visit);
        }
    }

    /// All prefabs of a folder over each other, as their files draw them.
    static void ShowSamples(App app, string folder)
    {
        app.Find(Samples)?.Destroy();
        var canvas = new SceneObject(Samples);
        canvas.Add<Canvas>();
        app.Prefabs.Previews = true;
        foreach (string file in Directory.EnumerateFiles(Path.Combine(Folders.Content, "prefabs", folder)).Order()) app.Prefabs.Load(Path.GetFileNameWithoutExtension(file)).Clone(canvas);
        app.Prefabs.Previews = false;
    }

    /// The first tile of the own room on which such a thing stands, or nothing.
    static void Select(TOWER_CATEGORY kind)
    {
        var ui = BattleUIManager.Instance!;
        var battle = ui.Battle!;
        var tile = battle.MainPlayer!.OwnedTiles!.Keys.OrderBy(static one => (one.x, one.y)).Select(one => battle.battleMap!.GetMapNode<GameMapNode>(one)!)
            .First(node => ((battle.FindObject(node.tileOwner) as TowerObject)?.towerTemplate.towerType ?? TOWER_CATEGORY.NONE) == kind);
        battle.CameraMoveToTile(tile.coordinate);
        ui.MainProcessUI.Select(tile);
    }
}
