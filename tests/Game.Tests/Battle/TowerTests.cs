using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// The tower object: what it costs, takes, becomes, and whose it is.
public sealed class TowerTests
{
    static readonly MapNodeCoordinate place = new(1, 4);

    [Fact]
    public void AnUpgradeRaisesHealthStackAndRecord()
    {
        using var bench = Started();
        var door = Build(bench, BenchRows.Door);
        Assert.Equal((600, 30), (door.MaxHP, door.stackGold));
        door.ReduceHP(0, 500);
        door.Upgrade();
        Assert.Equal((BenchRows.BetterDoor, 1000, 1000, 90), (door.templateID, door.MaxHP, door.NowHP, door.stackGold));
        Assert.Equal((TowerState.Complete, 2), (door.towerState, bench.Battle.MainPlayer!.campaignRecord.doorLevel));
        Assert.ThrowsAny<Exception>(door.Upgrade);
    }

    [Fact]
    public void ARefusedUpgradeKeepsTheWoundsRatio()
    {
        using var bench = Started();
        var door = Build(bench, BenchRows.Door);
        door.Upgrade();
        door.ReduceHP(0, 250);
        door.RollbackUpgrade(60, 0);
        Assert.Equal((BenchRows.Door, 600, 450, 30), (door.templateID, door.MaxHP, door.NowHP, door.stackGold));
    }

    [Fact]
    public void AFreeTowerIsWorthWhatTheConstantsSay()
    {
        using var bench = new BattleBench();
        (bench.Constants["FREE_TOWER_REFUND_GOLD"], bench.Constants["FREE_TOWER_REFUND_ENERGY"]) = ("20", "2");
        bench.Start();
        var free = bench.Battle.MakeTowerObject(1, BenchRows.Turret, place, true);
        Assert.Equal((20, 0), (free.stackGold, free.stackEnergy));
    }

    [Fact]
    public void HealthFallsHealsAndEnds()
    {
        using var bench = Started();
        var door = Build(bench, BenchRows.Door);
        int id = door.GetObjectID();
        door.ReduceHP(0, 500);
        door.ReduceHP(0, -1000);
        Assert.Equal(600, door.NowHP);
        door.AddAbnormalState(new(AbnormalState.Protect, 0, 1, false));
        door.ReduceHP(0, 500);
        Assert.Equal(600, door.NowHP);
        bench.Run(3);
        door.ReduceHP(0, 600);
        bench.Run(0.5);
        Assert.Equal(TowerState.Destroy, door.towerState);
        Assert.NotNull(bench.Battle.FindObject(id));
        bench.Run(1);
        Assert.Null(bench.Battle.FindObject(id));
        Assert.Equal(-1, bench.Battle.battleMap!.GetMapNode<GameMapNode>(place)!.tileOwner);
    }

    [Fact]
    public void ATowerThatChangesSidesIsWholeAndKeepsItsId()
    {
        using var bench = Started(BenchRows.Patient);
        var turret = Build(bench, BenchRows.Turret);
        int id = turret.GetObjectID();
        turret.SetNowHP(0);
        turret.SwapOwner(2);
        Assert.Equal((id, 2, turret.MaxHP, false), (turret.GetObjectID(), turret.ownedPlayerID, turret.NowHP, turret.isPlayerObject));
        Assert.Null(bench.Battle.GetPlayer(1)!.towerManager.FindObject(id));
        Assert.Same(turret, bench.Battle.GetPlayer(2)!.towerManager.FindObject(id));
    }

    [Fact]
    public void DefenceWeakensAShotAndMayAvoidIt()
    {
        using var bench = Started();
        var turret = Build(bench, BenchRows.Turret);
        var monster = bench.Battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(2, 5));
        monster.objectStats = monster.objectStats with { def = 10, avd = 0 };
        var hit = turret.GetDamageSet(monster.GetObjectID(), null);
        Assert.Equal((5, false, true), (hit.basicDamage, hit.avoidDmg, hit.adjustDef));
        monster.objectStats = monster.objectStats with { avd = 1e9f };
        int avoided = 0;
        for (int i = 0; i < 300; i++)
            if (turret.GetDamageSet(monster.GetObjectID(), null).avoidDmg) avoided++;
        Assert.InRange(avoided, 290, 300);
    }

    static BattleBench Started(params int[] allies)
    {
        var bench = new BattleBench();
        bench.Night.allyAITypes = [.. allies.Select(_ => 0)];
        bench.Start(1, allies);
        return bench;
    }

    static TowerObject Build(BattleBench bench, int row)
    {
        var tower = bench.Battle.MakeTowerObject(1, row, place, false);
        tower.BuildDone();
        return tower;
    }
}
