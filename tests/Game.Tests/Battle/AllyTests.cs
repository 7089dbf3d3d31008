/*
 * Lets one computer-played ally run beside the main player and checks what it spends its gold on.
 * Begin changes the ally's row before the battle starts, since the tests steer its behaviour
 * through that row. Each test then runs frames until the ally has built something or found a bed,
 * and goes on from there.
 */
using ZP.Game.Battle.Logic;

namespace Game.Tests;

/// How the machine plays a ward.
public class AllyTests
{
    /// <summary>
    /// The bench numbers allies from 2, so Players[2] is the first one. The caller disposes the
    /// bench.
    /// </summary>
    static (BattleBench, CoOpPlayer) Begin(Action<AIPlayerData>? change = null)
    {
        var bench = new BattleBench();
        change?.Invoke(AIPlayerDataManager.Instance.FindObject(0));
        // Picks row 0 of the ally table, the same row that was changed above.
        bench.Night.allyAITypes = [0];
        bench.Start(1, BenchRows.Patient);
        return (bench, (CoOpPlayer)bench.Battle.Players[2]);
    }

    static int Count(BattlePlayer side, TOWER_CATEGORY category) => side.towerManager.GetSameCategoryTowers(category, true).Count;

    /// It has 50 gold, and a turret costs 20.
    [Fact]
    public void ItBuildsInItsSleepAndPays()
    {
        var (bench, ally) = Begin(row => row.upgrade = 0);
        using var _ = bench;
        // Waits at most 300 frames, which are 10 seconds, and stops at the first turret.
        for (int i = 0; i < 300 && Count(ally, TOWER_CATEGORY.ATTACK) == 0; i++) bench.Run(BattleBench.Frame);
        Assert.Equal(UnitState.Sleep, ally.mainPlayerObject!.unitAI!.unitState);
        // 50 - 20 = 30, and up to 3 more that the bed may have earned meanwhile.
        Assert.InRange(ally.playerGold, 30, 33);
        bench.Run(20);
        // Twenty more seconds would earn enough for a third turret, but buildCount in the row ends
        // it at two.
        Assert.Equal(2, Count(ally, TOWER_CATEGORY.ATTACK));
    }

    /// A door that is nearly through keeps it from everything else, until it can pay for a new one.
    [Fact]
    public void AFailingDoorComesFirst()
    {
        // With behaviorDelay at 1000, the upgrade below cannot be one that waited for the ordinary
        // delay.
        var (bench, ally) = Begin(row => row.behaviorDelay = 1000);
        using var _ = bench;
        for (int i = 0; i < 300 && ally.linkedBedObject == null; i++) bench.Run(BattleBench.Frame);
        bench.Run(0.5);
        var door = Assert.Single(ally.linkedDoorObject);
        int before = door.templateID;
        ally.OverrideResources(0, 0);
        door.SetNowHP((long)(door.MaxHP * 0.29f));
        bench.Run(0.2);
        Assert.Equal(before, door.templateID);
        ally.OverrideResources(100, 0);
        bench.Run(0.2);
        // The door already has its new row here, so costGold is the price of the door it became.
        Assert.Equal(door.towerTemplate.costGold, 100 - ally.playerGold);
        Assert.Equal((TowerDataManager.Instance.FindObject(before).nextTowerId, door.MaxHP), (door.templateID, door.NowHP));
    }

    /// Two wards may share a door. Whoever lost it to the other side still remembers it.
    [Fact]
    public void NobodyPaysForADoorThatIsGone()
    {
        var (bench, ally) = Begin(row => (row.behaviorDelay, row.emergencyDoorUpgrade, row.sleep, row.build) = (0, true, 0, 0));
        using var _ = bench;
        for (int i = 0; i < 300 && ally.linkedBedObject == null; i++) bench.Run(BattleBench.Frame);
        var door = ally.linkedDoorObject[0];
        // Player 1 takes the door over, and it is then broken under its new owner while the ally
        // still has it in its list.
        bench.Battle.SwapDoorEvent(door.GetObjectID(), 1);
        door.SetNowHP(1);
        door.ReduceHP(-1, 10);
        // With building off and no other tower able to grow, a payment for the lost door is what
        // could pull the gold under 1000. The next bench makes new rows, so this change does not
        // outlive the test.
        foreach (var row in TowerDataManager.Instance.GetAllObjects())
            if (row.towerType != TOWER_CATEGORY.DOOR) row.nextTowerId = -1;
        ally.OverrideResources(1000, 1000);
        bench.Run(3);
        Assert.Null(bench.Battle.FindObject(door.GetObjectID()));
        Assert.InRange(ally.playerGold, 1000, 1010);
    }
}
