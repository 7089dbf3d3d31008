using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// The player lies in bed under the whole interface, in a ward with a door and room for towers.
sealed class MenuStage : IDisposable
{
    readonly ToastMessageManager toasts;

    public BattleBench Bench { get; } = new(withScreens: true);
    public BattleUIManager Root { get; }
    public Battle Battle => Bench.Battle;
    public ActivePlayer Side => Battle.MainPlayer!;
    public MainProcessUI Menus => Root.MainProcessUI;
    public TowerObject Door => Side.linkedDoorObject[0];

    /// Rows and constants may be changed before the start.
    public MenuStage(Action<BattleBench>? change = null, bool hasAlly = false)
    {
        Bench.Constants["REFUND_COST_RATE"] = "50";
        Bench.Constants["CAMPAIGN_START_GOLD"] = "1000";
        change?.Invoke(Bench);
        if (hasAlly) Bench.Night.allyAITypes = [0];
        Bench.Start(1, hasAlly ? [BenchRows.Patient] : []);
        Bench.Run(0.1);
        Battle.SwapBedEvent(Node(1, 6).tileOwner, 1);
        Bench.Run(0.1);
        toasts = Bench.App.Prefabs.Load("toasts").Clone().Get<ToastMessageManager>();
        toasts.Initialization();
        Root = Bench.App.Prefabs.Load("battle-screen").Clone().Get<BattleUIManager>();
        Root.Initialization(Battle, BattleMode.CAMPAIGN);
        Root.ChangeBattleUI();
        Run();
    }

    /// What the player was told last.
    public string Said => toasts.objectTransform.Children.Count == 0 ? "" : toasts.objectTransform.Children[^1].Find<Text>()!.Value;

    public GameMapNode Node(int x, int y) => Battle.battleMap!.GetMapNode<GameMapNode>(new MapNodeCoordinate(x, y))!;

    public TowerObject Build(int towerId, int x = 2, int y = 5)
    {
        Battle.MakeTowerEvent(1, towerId, new(x, y), false);
        Run();
        return Side.towerManager.battleObjects[Node(x, y).tileOwner];
    }

    /// As a tap on its tile does.
    public T Open<T>(int x = 2, int y = 5) where T : BattleUI
    {
        Menus.Select(Node(x, y));
        Run();
        return Assert.IsType<T>(Assert.Single(Menus.mainUIDictionary.Values, menu => menu.IsShowed));
    }

    public T Open<T>(TowerObject tower) where T : BattleUI => Open<T>(tower.Location.x, tower.Location.y);

    /// Whatever lies over it takes the click.
    public void Press(Component one)
    {
        Bench.App.Pointer.Click(one.Object);
        Run();
    }

    /// A moment. The drawings are missing here, and nothing else may be.
    public void Run()
    {
        for (int i = 0; i < 3; i++) Bench.App.Frame(BattleBench.Frame);
        Assert.DoesNotContain(Bench.Errors, error => !error.StartsWith("There is no sprite"));
    }

    public void Dispose() => Bench.Dispose();
}
