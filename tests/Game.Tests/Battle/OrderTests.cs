/*
 * Checks that build, sell and upgrade orders take or pay gold just once and are refused when their
 * tile, limit or tower is gone. Begin sets the build limit on the turret's row before the battle
 * starts and hands the player 1000 gold; Build orders a turret for 20.
 */
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// Nobody pays for what he doesn't get, nor is paid for what he hasn't got.
public class OrderTests
{
    static (BattleBench, Battle, ActivePlayer) Begin(int limit = -1)
    {
        var bench = new BattleBench();
        Row.maxbuildcount = limit;
        bench.Start();
        bench.Run(0.1);
        var side = bench.Battle.MainPlayer!;
        side.OverrideResources(1000, 0);
        return (bench, bench.Battle, side);
    }

    static TowerData Row => TowerDataManager.Instance.FindObject(BenchRows.Turret);

    static bool Build(Battle battle, int x, int y) => battle.OrderBuild(battle.MainPlayer!, Row, battle.battleMap!.GetMapNode<GameMapNode>(new MapNodeCoordinate(x, y))!, 20, 0);

    /// Between an order and what is built from it lies a frame.
    [Theory]
    [InlineData(-1, true)]
    [InlineData(2, true)]
    [InlineData(1, false)]
    public void ATileAndTheLastOfAKindAreTakenOnce(int limit, bool hasMore)
    {
        var (bench, battle, side) = Begin(limit);
        using var _ = bench;
        // The second order fails though nothing stands on the tile yet, and it uses up neither
        // gold nor limit. With limit 2 the third still passes: 1000 - 2 * 20 = 960.
        Assert.Equal((true, false, hasMore), (Build(battle, 2, 5), Build(battle, 2, 5), Build(battle, 3, 5)));
        Assert.Equal(hasMore ? 960 : 980, side.playerGold);
        bench.Run(0.1);
        Assert.Equal(hasMore ? 2 : 1, side.towerManager.battleObjects.Count);
        Assert.Equal((false, limit < 0), (Build(battle, 2, 5), Build(battle, 2, 4)));
    }

    /// <summary>
    /// Moments at which a tower is asked about: after a sale, right after the deadly blow, half a
    /// second later and two seconds later.
    /// </summary>
    public enum End { Sold, Hit, Broken, Gone }

    [Theory]
    [InlineData(End.Sold)]
    [InlineData(End.Hit)]
    [InlineData(End.Broken)]
    [InlineData(End.Gone)]
    public void NothingIsPaidForWhatIsLost(End end)
    {
        var (bench, battle, side) = Begin();
        using var _ = bench;
        var tower = battle.MakeTowerObject(side.playerID, BenchRows.Turret, new(2, 5), false);
        bench.Run(0.1);
        if (end == End.Sold) Assert.True(battle.OrderSell(tower, 10, 0));
        else
        {
            tower.ReduceHP(-1, tower.NowHP);
            bench.Run(end switch { End.Hit => 0, End.Broken => 0.5, _ => 2 });
        }
        // Read after the sale, so its proper payment is not counted against the refused orders.
        long gold = side.playerGold;
        Assert.Equal((false, false, false), (battle.OrderSell(tower, 10, 0), battle.OrderUpgrade(side, tower, 40, 0), battle.OrderFreeUpgrade(tower)));
        Assert.Equal((gold, BenchRows.Turret), (side.playerGold, tower.templateID));
    }
}
