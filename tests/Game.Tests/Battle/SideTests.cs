/*
 * Checks the rules of the sides in a battle: what the player may build or upgrade, which tiles,
 * towers and beds are found, and how the enemy side calls its waves and bosses. Most tests start
 * from InBed, where the player already owns a ward; those about spawning start a plain bench and
 * call the enemy side directly, passing the time or kill count themselves.
 */
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// What sides may buy, where they find room, and when monsters come.
public class SideTests
{
    static readonly MapNodeCoordinate bedPlace = new(1, 6);

    static TowerObject Bed(Battle battle, MapNodeCoordinate at) => (TowerObject)battle.FindObject(battle.battleMap!.GetMapNode<GameMapNode>(at)!.tileOwner)!;

    /// The player lies in the first ward.
    static BattleBench InBed()
    {
        var bench = new BattleBench();
        bench.Start();
        bench.Run(0.1);
        bench.Battle.SwapBedEvent(Bed(bench.Battle, bedPlace).GetObjectID(), 1);
        bench.Run(0.1);
        return bench;
    }

    /// <summary>
    /// The results are sums of flags: 2 is a yes, and 1 goes with any refusal, joined by 4 for the
    /// limit, 8 for gold and 16 for energy. So 19 gold at a limit of 1 gives 1 + 4 + 8 = 13. A
    /// limit of -1 means none, while 0 forbids building.
    /// </summary>
    [Theory]
    [InlineData(20, 5, -1, 2)]
    [InlineData(20, 5, 2, 2)]
    [InlineData(20, 5, 1, 5)]
    [InlineData(20, 5, 0, 5)]
    [InlineData(19, 5, 1, 13)]
    [InlineData(19, 4, -1, 25)]
    public void ABuildNamesAllThatIsMissing(long gold, long energy, int limit, int result)
    {
        using var bench = InBed();
        var side = bench.Battle.MainPlayer!;
        // One turret already stands, so a limit of 1 is reached and a limit of 2 is not.
        bench.Battle.MakeTowerObject(1, BenchRows.Turret, new(2, 5), false);
        side.OverrideResources(gold, energy);
        Assert.Equal((BattlePlayer.TowerBuildValidation)result, side.BuildableTower(TowerDataManager.Instance.FindObject(BenchRows.Turret), 20, 5, limit));
    }

    [Fact]
    public void AnUpgradeNeedsWhatItsRowNames()
    {
        using var bench = InBed();
        var (side, rows) = (bench.Battle.MainPlayer!, TowerDataManager.Instance);
        var bed = rows.FindObject(BenchRows.BetterBed);
        side.OverrideResources(20, 0);
        Assert.True(side.CanUpgradeToNextTower(rows.FindObject(BenchRows.Bed)));
        bed.reqTowerId = BenchRows.BetterDoor;
        // This call takes the row to upgrade to, whereas CanUpgradeToNextTower above takes the row
        // one has.
        Assert.Equal(BattlePlayer.TowerUpgradeValidation.REQ_TOWER | BattlePlayer.TowerUpgradeValidation.UNDEFINED, side.UpgradableTower(bed, 20, 0));
        // The side does have this tower, so the missing gold is the one reason left.
        bed.reqTowerId = BenchRows.ClosedDoor;
        side.OverrideResources(19, 0);
        Assert.Equal(BattlePlayer.TowerUpgradeValidation.REQ_COST_GOLD | BattlePlayer.TowerUpgradeValidation.UNDEFINED, side.UpgradableTower(bed, 20, 0));
        Assert.False(side.CanUpgradeToNextTower(bed));
    }

    /// The ward is 3 by 3, and the bed takes a corner.
    [Fact]
    public void RoomIsFoundNextToWhereItIsWanted()
    {
        using var bench = InBed();
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        // Both tiles are equally near to the bed in its corner, so either will do.
        Assert.Contains(side.GetNearestEmptyNode(bedPlace)!.coordinate, new MapNodeCoordinate[] { new(1, 5), new(2, 6) });
        // The tiles are copied first, because building goes on during the loop. Seven turrets
        // leave (3, 4) as the one free tile, which any seed must then find.
        foreach (var node in side.OwnedTiles!.Values.ToArray())
            if (!node.HasTileOwner && node.coordinate != new MapNodeCoordinate(3, 4)) battle.MakeTowerObject(1, BenchRows.Turret, node.coordinate, false);
        for (int seed = 0; seed < 5; seed++)
            Assert.Equal(new(3, 4), side.GetFreeTowerBuildCoordinate(BenchRows.Turret, new(seed))!.coordinate);
        battle.MakeTowerObject(1, BenchRows.Turret, new(3, 4), false);
        Assert.Null(side.GetRandomEmptyTile(null));
    }

    [Fact]
    public void TowersAreVisitedOnceEachAndThenTheNearestAgain()
    {
        using var bench = InBed();
        var side = bench.Battle.MainPlayer!;
        var seen = new List<MapNodeCoordinate>();
        // The calls share the list, and each adds the tower it finds. When both bed and door are
        // in it, the third call returns the nearest again, with false, and adds nothing.
        var order = Enumerable.Range(0, 3).Select(_ => (side.GetNearestMyTowerNode(bedPlace, seen, out bool isShort)!.Location, isShort)).ToArray();
        Assert.Equal([(bedPlace, true), (new(1, 3), true), (bedPlace, false)], order);
        Assert.Equal(2, seen.Count);
    }

    /// Those who come early bring the rest forward, and nobody is forgotten while he is on his way.
    [Fact]
    public void AnEmptyBoardCallsTheNextWave()
    {
        using var bench = new BattleBench();
        bench.Night.spawnData = [new() { enemyId = BenchRows.Monster, spawnCount = 1, spawnTime = 30 }, new() { enemyId = BenchRows.Thief, spawnCount = 2, spawnTime = 60 }];
        bench.Start();
        var enemy = bench.Battle.Enemy!;
        enemy.SpawnNextUnit(-1);
        Assert.Equal(2, enemy.spawnUnitDatas.Count);
        // The board is empty at 20, so the wave due at 30 comes 10 seconds early, and the one due
        // at 60 moves to 50 as well.
        enemy.SpawnNextUnit(20);
        Assert.Equal(50, Assert.Single(enemy.spawnUnitDatas).spawnTime);
        // At 21 the first monster is still on its way, which counts as a board that is not empty,
        // so the next wave keeps its time.
        enemy.SpawnNextUnit(21);
        Assert.Single(enemy.spawnUnitDatas);
        enemy.SpawnNextUnit(50);
        Assert.Empty(enemy.spawnUnitDatas);
        Assert.False(enemy.CheckAllUnitDie());
    }

    [Fact]
    public void FreeBedsRunOut()
    {
        using var bench = InBed();
        var neutral = bench.Battle.Neutral!;
        Assert.Equal(new(5, 6), neutral.GetNearBedNode(bedPlace)!.coordinate);
        // Drawing a bed also takes it: the second draw finds none, though nobody has lain down.
        Assert.Equal(new(5, 6), neutral.GetRandomBed()!.Location);
        Assert.Null(neutral.GetRandomBed());
    }

    /// <summary>
    /// Stands in for the shared room: it supplies the enemy pools and the kill count, and notes the
    /// last boss number it was told.
    /// </summary>
    sealed class Room : Component, IBattleRoom
    {
        public MultiPlayCampaignData? selectedCampaignData { get; init; } = new() { playType = PlayType.ENEMY_RUN, bossEnemyPool = [BenchRows.Thief], enemyRndPool = [BenchRows.Monster] };
        public long bossKillCount { get; set; } = 250;
        public int Bosses;
        public void SpawnEnemyBossDataRPC(int count) => Bosses = count;
    }

    [Fact]
    public void ARoomMeetsABossForEveryHundredKills()
    {
        using var bench = new BattleBench();
        bench.Start();
        var enemy = bench.Battle.Enemy!;
        var board = bench.Battle.battleMap!;
        var room = new SceneObject("room").Add<Room>();
        bench.Battle.Join(room);
        enemy.SetRootSpawnInformation([new() { enemyId = BenchRows.Monster, spawnCount = 3, spawnTime = 9 }],
            new() { [0] = [board.GetMapNode<GameMapNode>(new MapNodeCoordinate(1, 1))!, board.GetMapNode<GameMapNode>(new MapNodeCoordinate(7, 1))!] });
        Assert.Equal([(BenchRows.Monster, 0), (BenchRows.Thief, 0)], enemy.originSpawnUnitDatas.Select(known => (known.enemyId, known.spawnCount)));
        // 250 kills make 250 / 100 = 2 bosses, and further calls add none until the count reaches
        // 300. They wait in WaitingSpawns and not in spawnUnitDatas.
        for (int i = 0; i < 5; i++) enemy.AddBossSpawnData();
        Assert.Equal((2, 2, 0), (room.Bosses, enemy.WaitingSpawns, enemy.spawnUnitDatas.Count));
        room.bossKillCount = 300;
        enemy.AddBossSpawnData();
        Assert.Equal(3, room.Bosses);
    }
}
