using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// What orders change: owners, rooms, add-ons, buffs and shots.
public class CommandTests
{
    static TowerObject At(Battle battle, int x, int y) => (TowerObject)battle.FindObject(battle.battleMap!.GetMapNode<GameMapNode>(new MapNodeCoordinate(x, y))!.tileOwner)!;

    /// Of the two wards: the bed in a corner, and the door in the wall.
    static readonly MapNodeCoordinate ownBed = new(1, 6), otherBed = new(5, 6);

    [Fact]
    public void WhoLiesDownOwnsTheRoom()
    {
        using var bench = new BattleBench();
        bench.Start();
        bench.Run(0.1);
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        var (bed, door) = (At(battle, 1, 6), At(battle, 1, 3));
        int id = bed.GetObjectID();
        battle.SwapBedEvent(id, 1);
        bench.Run(0.1);
        Assert.Equal((1, 1, BenchRows.Bed, id), (bed.ownedPlayerID, door.ownedPlayerID, bed.templateID, bed.GetObjectID()));
        Assert.Same(bed, side.linkedBedObject);
        Assert.Equal([door], side.linkedDoorObject);
        Assert.Equal((10, ownBed, false), (side.OwnedTiles!.Count, side.mainPlayerObject!.Location, side.mainPlayerObject.Object.Active));
        Assert.Equal([otherBed], battle.Neutral!.bedTowerNodes.Select(node => node.coordinate));
        Assert.Equal((ToastMessageType.INFO, "BATTLE_NOTI_HIDE_ME".GetML()), Assert.Single(bench.UI.Toasts));
        long gold = side.playerGold;
        bench.Run(3);
        Assert.InRange(side.playerGold - gold, 1, 4);
    }

    /// Of two who want the same bed the second stays up.
    [Fact]
    public void ATakenBedStaysWithWhoCameFirst()
    {
        using var bench = new BattleBench();
        bench.Night.allyAITypes = [0];
        bench.Start(1, BenchRows.Patient);
        bench.Run(0.1);
        var battle = bench.Battle;
        var bed = At(battle, 1, 6);
        battle.SwapBedEvent(bed.GetObjectID(), 2);
        battle.SwapBedEvent(bed.GetObjectID(), 1);
        bench.Run(0.1);
        Assert.Equal(2, bed.ownedPlayerID);
        Assert.Null(battle.MainPlayer!.linkedBedObject);
        Assert.True(battle.MainPlayer.mainPlayerObject!.Object.Active);
    }

    /// A row that may not stand beside itself counts once, and goes with whoever gave it.
    [Fact]
    public void TowersGiveBuffsOnce()
    {
        using var bench = new BattleBench();
        bench.Start();
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        var turret = battle.MakeTowerObject(1, BenchRows.Turret, new(1, 4), false);
        long Attack() => side.towerManager.towerBuffHolder.AdjustBuff_Long(turret.towerTemplate, BuffType.ATK, 10, turret.GetObjectID());
        battle.AddBuffEvent(BenchRows.Stronger, 5, 1);
        battle.AddBuffByBuffTower(BenchRows.Stronger, 6, 1, SpecialTowerType.None);
        Assert.Equal(15, Attack());
        battle.AddBuffByBuffTowerToTargetTower(BenchRows.Stronger, 7, turret.GetObjectID(), SpecialTowerType.None);
        Assert.Equal(20, Attack());
        side.towerManager.towerBuffHolder.RemoveBuff(5);
        Assert.Equal(15, Attack());
    }
}
