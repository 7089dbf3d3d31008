/*
 * Checks who may pick up an orb and when. Begin fills the orb and group tables before the battle
 * starts, then gives the player room for orb costs; the test lays one orb under the player and one
 * elsewhere, and moves the second under him once the main process has begun.
 */
namespace Game.Tests;

public class OrbTests
{
    /// Two of the first kind are allowed, any number of the second.
    static BattleBench Begin()
    {
        var bench = new BattleBench();
        BenchRows.Fill<OrbDataManager, TQ.DataAsset.RawData.OrbJsonData, OrbData, int>(OrbDataManager.Instance,
            [new() { id = 1, skillCardId = -1, buffIds = [BenchRows.Stronger], orbCost = 1 }, new() { id = 2, skillCardId = -1, orbCost = 1 }]);
        // Group 2 holds a single orb, so even a random draw from it gives orb 2.
        BenchRows.Fill<OrbGroupDataManager, TQ.DataAsset.RawData.OrbGroupJsonData, OrbGroupData, int>(OrbGroupDataManager.Instance,
            [new() { id = 1, orbSkillIds = [1, 2], prefabName = "Orb" }, new() { id = 2, orbSkillIds = [2], prefabName = "Orb" }]);
        bench.Start();
        bench.Battle.MainPlayer!.MaxOrbCosts = 5;
        return bench;
    }

    [Fact]
    public void WhoStepsOnItHasItUntilTheMonstersCome()
    {
        using var bench = Begin();
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        var here = side.mainPlayerObject!.Location;
        battle.MakeOrbObject(1, 0, OrbType.Fixed, here);
        battle.MakeOrbObject(2, 1, OrbType.Random, new(6, 1));
        bench.Run(0.1);
        var orb = Assert.Single(side.obtainedOrbs);
        Assert.Equal((1, false), (orb.orbData!.id, orb.IsActivatedOrb));
        Assert.False(orb.CanObtain(side));
        var other = battle.orbManager.battleObjects.Values.Single(one => one.IsActivatedOrb);
        Assert.Equal((2, true), (other.orbData!.id, other.CanObtain(side)));
        battle.SetProcess(BattleProcess.MainProcess);
        // CanObtain was true for this orb just before, so the change of process is what keeps it
        // from being taken.
        other.Location = here;
        bench.Run(0.1);
        Assert.Single(side.obtainedOrbs);
    }
}
