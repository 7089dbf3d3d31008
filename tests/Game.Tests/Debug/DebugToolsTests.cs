/*
 * Checks which server stages let the debug tools open and what the commands of their battle panel
 * change. The first test goes from the button to the tools and on through a scene change; the next
 * two send commands to a panel over a running battle and read the result from the battle, the
 * player's side and the stage. The last feeds fixed frame times to the memory display, so that its
 * numbers can be worked out.
 */
using static TQDebugToolsITestButton;

namespace Game.Tests;

/// Where the tools of developers exist, and what they do to a battle.
public class DebugToolsTests
{
    [Theory]
    [InlineData(TQServerStage.DEV, true)]
    [InlineData(TQServerStage.QA, true)]
    [InlineData(TQServerStage.REVIEW, false)]
    [InlineData(TQServerStage.PRODUCTION, false)]
    public void PlayersNeverSeeThem(TQServerStage stage, bool exist)
    {
        using var screen = new Screen();
        var settings = TQRootV2.Instance.settings;
        Assert.False(TQRootV2.Instance.IsActivableDebugTools()); // there is no template yet
        settings.debugTools = screen.App.Prefabs.Load("debug-tools");
        settings.SetCurrentServerStage(stage);
        var button = screen.Show("debug-tool-button");
        // Gives the button time to remove itself where the stage forbids the tools.
        screen.Wait(0.1);
        Assert.Equal(exist, button.Exists);
        // Where there is no button to click, the tools are requested directly, which shows that
        // the stage is checked there too and not just by the button.
        if (exist) screen.Click(button.Find<Button>()!.Object);
        else TQRootV2.Instance.ActiveDebugTools();
        screen.Wait(0.1);
        // The button is gone in both cases: either the tools have taken its place or it was never
        // allowed.
        Assert.Equal((exist, false), (TQDebugTools.Instance != null, button.Exists));
        if (!exist) return;

        // An empty scene is enough to show that the tools outlive a scene change. A second request
        // then leaves one instance, and the new button goes away again.
        screen.App.SceneMakers["next"] = static () => { };
        screen.App.LoadScene("next");
        screen.Wait(0.1);
        var again = screen.Show("debug-tool-button");
        TQRootV2.Instance.ActiveDebugTools();
        screen.Wait(0.1);
        Assert.Equal((1, false), (screen.App.All<TQDebugTools>().Count, again.Exists));
    }

    [Fact]
    public void CommandsBendANight()
    {
        using var stage = new MenuStage(bench => bench.Night.playTimeSec = 300, hasAlly: true);
        var (battle, side) = (stage.Battle, stage.Side);
        var panel = stage.Bench.App.Prefabs.Load("debug-tools").Clone().Find<TQBattleTestControls>(inactiveToo: true)!;
        Assert.False(panel.IsShowed);
        panel.Show();
        Assert.True(panel.IsShowed && panel.campaignMode.Active);

        side.playerGold = 500;
        long energy = side.playerEnergy;
        panel.OnCommand(Command.ADD_GOLD, "-100");
        // Text that is no number changes nothing, so the gold ends at 500 - 100 = 400.
        panel.OnCommand(Command.ADD_GOLD, "much");
        panel.OnCommand(Command.ADD_ENERGY, "7");
        Assert.Equal((400, energy + 7), (side.playerGold, side.playerEnergy));

        float before = battle.GetFloatPassedTime();
        panel.OnCommand(Command.TIME_WARP, "2.5");
        Assert.Equal(before + 2.5f, battle.GetFloatPassedTime(), 0.001f);
        panel.OnCommand(Command.BATTLE_WIN_TIMEOUT, "");
        // The clock jumps to ten seconds before the end of the night: 300 - 10 = 290.
        Assert.Equal(290, battle.GetPassedTime());

        // No unit has been spawned yet, so the command can only answer with a message.
        panel.OnCommand(Command.BATTLE_WIN_KILL, "");
        Assert.Equal("스폰된 유닛이 없음", stage.Said);

        var door = stage.Door;
        stage.Root.TestGame_AllDoorBreak();
        stage.Run();
        Assert.False(door.IsAlive());

        // The ally is the one player who is neither a bot nor the own side; Single fails if
        // hasAlly did not produce exactly one.
        var ally = battle.Players.Values.Single(one => !battle.IsBot(one.playerID) && one != side).mainPlayerObject!;
        panel.OnCommand(Command.ALL_COOP_DIE, "");
        // ALL_COOP_DIE spares the player who gives the command; BATTLE_LOSE below is what kills
        // that one.
        Assert.Equal((false, true), (ally.IsAlive(), side.mainPlayerObject!.IsAlive()));
        panel.OnCommand(Command.BATTLE_LOSE, "");
        Assert.False(side.mainPlayerObject.IsAlive());

        // Without its root the panel closes itself within a frame, and Show can no longer open it.
        stage.Root.Object.DestroyNow();
        stage.Bench.App.Frame(BattleBench.Frame);
        Assert.False(panel.IsShowed || panel.campaignMode.Active);
        panel.Show();
        Assert.False(panel.IsShowed);
    }

    [Fact]
    public void OnlyNightsOfTheCampaignObey()
    {
        using var stage = new MenuStage();
        // The interface is taken down first, so that the same battle can be set up again in
        // another mode.
        stage.Root.DisposeUI();
        stage.Root.Initialization(stage.Battle, BattleMode.MISSION);
        var panel = stage.Bench.App.Prefabs.Load("debug-tools").Clone().Find<TQBattleTestControls>(inactiveToo: true)!;
        panel.Show();
        Assert.Equal((true, false), (panel.IsShowed, panel.campaignMode.Active));
        stage.Side.playerGold = 500;
        panel.OnCommand(Command.ADD_GOLD, "1");
        Assert.Equal(500, stage.Side.playerGold);
    }

    [Fact]
    public void MemoryAndFrameTimeAreShown()
    {
        using var screen = new Screen();
        var plain = screen.Show("debug-tools").Find<TQMemoryChecker>()!;
        // Switching off and on starts the average from zero, whatever frames have run before.
        plain.Enabled = false;
        plain.Enabled = true;
        string text = Text(0.04f);
        // Each frame moves the average a tenth of the way to the new time: from 0 towards 40 ms
        // gives 4.0 ms, or 250 fps. The next step adds (40 - 4) / 10 and gives 7.6 ms, or 132 fps.
        Assert.Matches(@"^Total Reserved Memory: \d+MB\nGC Reserved Memory: \d+MB\nGC Used Memory: \d+MB\n4.0 ms, \(250 fps\), targetFps60\n$", text);
        Assert.Contains("7.6 ms, (132 fps)", Text(0.04f));

        var own = screen.App.Prefabs.Load("memory-checker").Clone().Get<MemoryChecker>();
        screen.Wait(0.1);
        Assert.Matches(@"MB\n\d+\.\d ms \n \(\d+ fps\)\n targetFps60\n$", own.area.Value);
        // Integer division: 2560 / 50 is cut from 51.2 to 51.
        Assert.Equal(1280 * 2 / 50, own.area.size);

        string Text(float seconds)
        {
            plain.Rebuild(seconds);
            return plain.txt.Value;
        }
    }
}
