namespace Game.Tests;

/// How monsters hunt. The corridor is one tile high, so that whatever stands there is in the way.
public class MonsterTests
{
    const string Corridor = """
        name  Corridor

        ##########
        #B..######
        #...######
        #D########
        #M,,,,,,S#
        ##########
        """;

    static BattleBench Begin()
    {
        var bench = new BattleBench(Corridor);
        bench.Start<UnitTests.Ring>();
        return bench;
    }

    static UnitObject Monster(BattleBench bench, int x = 7, int row = BenchRows.Monster) => bench.Battle.MakeUnitObject(bench.Enemy, row, new(x, 1));

    [Fact]
    public void ItWalksToWhoIsAwakeAndHits()
    {
        using var bench = Begin();
        var patient = bench.Battle.MainPlayer!.mainPlayerObject!;
        patient.objectStats = patient.objectStats with { hp = 100 };
        (patient.MaxHP, patient.NowHP) = (100, 100);
        var monster = Monster(bench, 4);
        bench.Run(1.2);
        Assert.Equal((UnitState.Move, patient), (monster.unitAI!.unitState, monster.unitAI.targetObject));
        bench.Run(1.5);
        Assert.Equal((2, 1), (monster.Location.x, monster.Location.y));
        bench.Run(2);
        Assert.InRange(patient.NowHP, 60, 91);
        Assert.Equal(monster.GetObjectID(), patient.lastAttackedId);
    }

    [Fact]
    public void ItBreaksWhatAPlayerBuiltInItsWay()
    {
        using var bench = Begin();
        var battle = bench.Battle;
        var barricade = battle.MakeTowerObject(1, BenchRows.Barricade, new(3, 1), false);
        var monster = Monster(bench, 5);
        bench.Run(3);
        Assert.Equal((4, 1), (monster.Location.x, monster.Location.y));
        Assert.Equal(barricade.GetObjectID(), monster.enemyUnitAI!.ActionTargetId);
        Assert.InRange(barricade.NowHP, 270, 299);
        barricade.SetNowHP(1);
        bench.Run(5);
        Assert.Equal((2, 1), (monster.Location.x, monster.Location.y));
    }
}
