/*
 * Opens written maps through a BattleHandler and checks what reaches the battle: drawing and
 * start, portraits of the dead, and trigger zones. Register must come before Initialization,
 * because the handler finds its night by number in the shared CampaignDataManager.
 */
using ZP.Game.Battle.Logic;

namespace Game.Tests;

/// From a written map to a running battle, and back.
public class HandlerTests
{
    static void Register(CampaignData night)
    {
        (night.objectMapId, night.allyAITypes) = (-1, [0, 0]);
        // The fill is an iterator and does nothing until it is stepped, so it is run to its end
        // before the night is registered.
        for (var fill = CampaignDataManager.Instance.Initialization([]); fill.MoveNext();) { }
        CampaignDataManager.Instance.RegisterObject(night);
    }

    /// <summary>
    /// The map is written in style 100. In that style nothing is redrawn, the old tile stays and
    /// the battle is ready at once; style 200 is drawn five tiles a frame and needs five frames. A
    /// custom tile set beforehand survives either way.
    /// </summary>
    [Theory, InlineData(MapStyle.STYLE_100, 0), InlineData(MapStyle.STYLE_200, 5)]
    public void ANightBeginsWhenItsStageIsDrawn(MapStyle style, int frames)
    {
        using var bench = new BattleBench();
        bench.Night.mapStyle = style;
        bench.Constants["CAMPAIGN_MAP_TILE_ONCE_DRAW_COUNT"] = "5";
        Register(bench.Night);
        var handler = bench.Open<BattleHandler, Battle>(BattleBench.Wards.Replace("Bench\n", "Bench\nstyle 100\n"));
        var floor = handler.tileMap2DExporter.tileMap;
        Tile special = new CustomRuleTile { tileType = CustomTileType.GROUND }, old = floor[2, 4]!;
        floor[3, 4] = special;

        handler.Initialization(1, BenchRows.Patient, 1, [BenchRows.Patient, BenchRows.Patient]);
        for (int frame = 0; frame < frames; frame++)
        {
            Assert.False(handler.isInit);
            bench.Run(BattleBench.Frame);
        }
        Assert.True(handler.isInit);
        Assert.Equal((style == MapStyle.STYLE_100, true), (floor[2, 4] == old, floor[3, 4] == special));
        Assert.Equal(CustomTileType.GROUND, ((CustomRuleTile)floor[2, 4]!).tileType);
        Assert.Equal([1, 2, 3, 4, 5], handler.Battle.Players.Keys);
        bench.Run(0.5);
        // The clock starts about two seconds below zero, so half a second later it reads -1.5.
        Assert.Equal(-1.5f, handler.Battle.GetFloatPassedTime(), 0.05f);

        handler.Battle.Dispose();
        handler.Dispose(null);
        bench.Run(0.1);
        Assert.False(handler.isInit);
    }

    /// <summary>
    /// The deaths are told in the order in which they happen, each with the player's id and the
    /// character's.
    /// </summary>
    [Fact]
    public void PortraitsTellWhoIsGone()
    {
        using var bench = new BattleBench();
        Register(bench.Night);
        var handler = bench.Open<BattleHandler, Battle>(BattleBench.Wards);
        handler.Initialization(1, BenchRows.Patient, 1, [BenchRows.Patient]);
        var battle = handler.Battle;
        bench.Run(BattleBench.Frame);
        battle.MakeUnitObject(battle.enemyPlayerID, BenchRows.Monster, new(2, 2)).ReduceHP(-1, 1000);
        battle.Players[2].mainPlayerObject!.ReduceHP(-1, 1000);
        bench.Run(0.5);
        Assert.Equal([(battle.enemyPlayerID, BenchRows.Monster), (2, BenchRows.Patient)], bench.UI.Dead);
    }

    [Fact]
    public void ZonesActWhenSomebodyComesIn()
    {
        using var bench = new BattleBench();
        Register(bench.Night);
        var handler = bench.Open<BattleHandler, BattleRunMode>("""
            name  Run

            ############
            #M,at,wwww1#
            ############

            a  monsters 2001 x2 at 1
            t  tower 1700 at 1
            w  win
            """);
        handler.Initialization(1, BenchRows.Patient, 1, null);
        var (battle, triggers) = (handler.Battle, TriggerManager.Instance!.triggers);
        // A second passes without a start: here a zone begins the fight, not the clock.
        bench.Run(1);
        Assert.Equal((BattleProcess.ReadyProcess, 0), (battle.battleProcess, battle.Enemy!.unitManager.battleObjects.Count));

        // The stick walks the patient right over a, t and w. The limit of 90 frames turns a missed
        // zone into a failed check instead of an endless loop.
        bench.UI.Stick = new(1, 0);
        for (int i = 0; i < 90 && !triggers[1].IsActivate; i++) bench.Run(BattleBench.Frame);
        bench.Run(0.1);
        Assert.Equal([true, true, false], triggers.Select(trigger => trigger.IsActivate));
        Assert.Equal((BattleProcess.MainProcess, 2), (battle.battleProcess, battle.Enemy.unitManager.battleObjects.Count));
        // The digit 1 stands in column 10 of the map, and that is where "at 1" puts the tower.
        Assert.Single(battle.MainPlayer!.towerManager.battleObjects.Values, tower => tower.templateID == BenchRows.Barricade && tower.Location.x == 10);

        for (int i = 0; i < 90 && battle.battleProcess == BattleProcess.MainProcess; i++) bench.Run(BattleBench.Frame);
        Assert.Equal(BattleProcess.VictoryDirecting, battle.battleProcess);
    }
}
