using System.Numerics;
using System.Text.RegularExpressions;
using Dev;
using Engine.Desktop;
using Morvale.Debugging;
using ZP.Game.Battle.Logic;
using ZP.Game.Common;

namespace WindowTests;

/// Somebody presses whatever there is, without any sense: nothing fails, nothing speaks in keys, and no night stands still for good.
public sealed partial class MonkeyTests
{
    /// In frames: from one press to the next, until it lets go, from one gift to the next, and the longest session.
    const int Press = 12, Held = 4, Gift = 300, Longest = 60 * 60 * 5;

    /// Frames for which a battle may be paused without anything over it.
    const int Patience = 60;

    [Theory]
    [InlineData("Night-6", 1)]
    [InlineData("Night-10", 2)]
    [InlineData("Call-1", 3)]
    [InlineData("Call-3", 4)]
    public void Whatever_is_pressed_the_night_goes_on(string scene, int seed)
    {
        using var evening = new Evening(scene, new NoCard());
        evening.Person.Mood = Mood.Sleeps;
        var (app, chance, presses) = (evening.App, new Random(seed), new Queue<string>());
        Assert.True(evening.Until(() =>
        {
            if (IBattleAccount.Current is NightPatient) IBattleAccount.Current = new Collector(chance);
            return BattleUIManager.Instance is { MainProcessUI.Object.ActiveInTree: true };
        }));
        using (app.Use()) evening.Person.Object.Destroy();
        var battle = BattleUIManager.Instance!.Battle!;
        int still = 0;
        for (int frame = 0; frame < Longest && app.Only<PopupNightOver>() == null; frame++)
        {
            using (app.Use())
            {
                if (frame % Gift == 0 && battle.MainPlayer is { } side) Help(side);
                if (frame % Press == 0 && !battle.IsGone) presses.Enqueue($"{frame} {Touch(app, battle, chance)}");
                if (frame % Press == Held) app.Pointer.HostReleased();
            }
            evening.Frame();
            using var turn = app.Use();
            still = !battle.IsGone && battle.battleProcess == BattleProcess.Pause && PopupManager.Instance.popupItems.Count == 0 ? still + 1 : 0;
            string? wrong = evening.Faults.Count > 0 ? evening.Faults[0] : still > Patience ? "Nothing goes on" : frame % Press == 0 ? Unread(app) : null;
            Assert.True(wrong == null, $"{wrong}, after {string.Join("; ", presses.TakeLast(8))}");
        }
    }

    /// Or the night would soon be lost.
    internal static void Help(ActivePlayer side)
    {
        side.OverrideResources(100_000, 10_000);
        foreach (var door in side.linkedDoorObject) door.NowHP = door.MaxHP;
    }

    static string Touch(App app, Battle battle, Random chance)
    {
        switch (chance.Next(100))
        {
            case < 60:
                var buttons = app.All<Button>().FindAll(static one => one.Object.ActiveInTree);
                // Whoever leaves at once sees nothing.
                if (app.Only<PopupBattlePause>() is { } pause && chance.Next(9) > 0) buttons.RemoveAll(one => one.Object.FindAbove<PopupBattlePause>() == pause && one != pause.Object.All<Button>()[^1]);
                var button = buttons[chance.Next(buttons.Count)].Object;
                if (Canvas.PlaceOf(button) is { } place) Click(Vector2.Transform(button.Box!.Corner + button.Box.Size / 2, place));
                return $"{button.Parent?.Name}/{button.Name}";
            case < 85 when battle.MainPlayer?.OwnedTiles is { } tiles:
                var tile = tiles.Keys.ElementAt(chance.Next(tiles.Count));
                var (world, camera) = (battle.WorldOf(tile), TQCameraManager.Instance.BattleCamera!);
                Click(camera.ToScreen(new(world.X, world.Y)));
                battle.CameraMoveToTile(tile);
                return $"{tile}";
            case < 93:
                app.Keys.HostDown(Key.Escape);
                app.Keys.HostUp(Key.Escape);
                return "Escape";
            case 93:
                app.Pause();
                app.Resume(0);
                return "away";
            default:
                Click(new(chance.Next(720), chance.Next(1280)));
                return "anywhere";
        }

        void Click(Vector2 pixel)
        {
            app.Pointer.HostMoved(pixel.X, 1280 - pixel.Y);
            app.Pointer.HostPressed();
        }
    }

    /// A key in place of its text, or a text with a hole in it.
    static string? Unread(App app) => app.All<Text>().Find(static one => one.Object.ActiveInTree && one.Enabled && Hole().IsMatch(one.Value))?.Value;

    [GeneratedRegex(@"[{\[]|N/A|NaN|UNDEFINED|[A-Z0-9]+_[A-Z0-9_]+")]
    private static partial Regex Hole();

    /// Has a dozen cards of any kind and level.
    sealed class Collector : IBattleAccount
    {
        const int Dozen = 12;

        public Collector(Random chance)
        {
            var cards = SkillCardLevelDataManager.Instance.GetAllObjects().Values.Select(levels => levels.Values.ElementAt(chance.Next(levels.Count))).ToArray();
            chance.Shuffle(cards);
            DeckCards = cards[..Dozen];
        }

        public string nickname => "";
        public int EmblemId => -1;
        public IEnumerable<SkillCardLevelData> DeckCards { get; }
        public float GetPassiveStat(BuffType type) => 0;
        public PopupBattleResultParam? battleResultParam { get; set; }
    }
}
