using Dev;
using TQ.Player;
using ZP.Game.Battle.Logic;
using ZP.Game.Common;

namespace WindowTests;

/// Keys, pressed by somebody who doesn't look.
public sealed class HurryTests
{
    /// Frames from one press to the next.
    const int Fastest = 4, Slowest = 30;

    /// Frames from the title to the bed, and of the presses that follow in the night.
    const int Longest = 60 * 60 * 2, Later = 60 * 20;

    /// Of a night.
    const int Presses = 500;

    /// Frames after which he sees that nothing goes on.
    const int Patience = 400;

    static readonly Key[] keys = [Key.Enter, Key.Enter, Key.Enter, Key.Space, Key.PadA, Key.Tab, Key.Up, Key.Down, Key.Left, Key.Right, Key.PadRightShoulder];

    /// Into a night, not a call, and he is still in it when he looks up. On the way nothing is bought. What Enter doesn't close, the back key does.
    [Theory]
    [InlineData(5)]
    [InlineData(14)]
    [InlineData(40)]
    public void Enter_alone_leads_from_the_title_into_a_night(int pace)
    {
        Assert.NotEqual("", Repository.Content);
        using var stage = new LobbyStage(static (_, _) => { }, new NoCard());
        stage.GrowRich();
        string before = Purse();
        stage.ComeBack();
        var (way, seen, began) = (new List<string>(), 0, 0);
        for (int frame = 0; frame < (began == 0 ? Longest : began + Later); frame++)
        {
            if (frame % pace == 0) stage.App.Keys.Tap(Key.Enter);
            Next();
            if (began == 0 && BaseBattleHandler.Instance is { isInit: true }) began = frame;
            string now = string.Join(" > ", Pile.Of(stage.App));
            if (way.LastOrDefault() != now) way.Add(now);
            else if (began > 0 || frame - seen < Patience) continue;
            else if (now.Contains('>')) Assert.Null(Pile.GoBack(stage.App, Next));
            seen = frame;
        }
        Assert.True(began > 0 && stage.App.Scene.Name == "TQCampaignScene" && before == Purse(), $"{before} became {Purse()}\n{string.Join('\n', way)}");

        void Next() => stage.App.Frame(LobbyStage.Frame);

        // What a night costs is another thing.
        static string Purse() => string.Join(' ', new[] { TQCostType.Cash, TQCostType.ChallengeStamina, TQCostType.MultiStamina }.Select(static kind => TQRootV2.Instance.player.GetOwned(kind, -1)));
    }

    /// From the announcement and the lessons on, with menus, parcels and the pause. Whoever is asked whether he leaves only presses Enter.
    [Theory]
    [InlineData("Night-1", 1)]
    [InlineData("Night-6", 2)]
    [InlineData("Call-1", 3)]
    public void Nobody_leaves_his_night_without_looking(string scene, int seed)
    {
        Assert.NotEqual("", Repository.Content);
        using var evening = new Evening(scene, new NoCard());
        evening.Person.Mood = Mood.Sleeps;
        var (app, chance, presses, asked) = (evening.App, new Random(seed), new Queue<string>(), 0);
        Assert.True(evening.Until(() => app.Only<TQBattleScene>() != null));
        using var turn = app.Use();
        for (int i = 0; i < Presses && app.Only<PopupNightOver>() == null; i++)
        {
            if (evening.Person.Object.Exists && BattleUIManager.Instance is { MainProcessUI.Object.ActiveInTree: true }) evening.Person.Object.Destroy();
            var battle = BattleUIManager.Instance?.Battle;
            if (i % 20 == 0 && battle?.MainPlayer is { } side) MonkeyTests.Help(side);
            bool isPaused = battle?.battleProcess == BattleProcess.Pause; // it can't end by itself
            bool isAsked = app.Only<PopupManager>() is { popupItems: [.., PopupConfirm] };
            if (isAsked) asked++;
            string? wrong = null;
            if (chance.Next(4) == 0) wrong = Pile.GoBack(app, evening.Frame);
            else
            {
                var key = isAsked ? Key.Enter : keys[chance.Next(keys.Length)];
                presses.Enqueue($"{key}");
                app.Keys.Tap(key);
            }
            for (int frame = chance.Next(Fastest, Slowest); frame > 0; frame--) evening.Frame();
            if (isPaused && battle!.IsGone || app.Quits) wrong = "He has left";
            Assert.True(wrong == null, $"{wrong}, after {string.Join(' ', presses.TakeLast(8))}");
        }
        Assert.NotEqual(0, asked);
        Assert.Empty(evening.Faults);
    }
}
