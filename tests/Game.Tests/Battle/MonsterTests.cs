/*
 * Runs monsters through a small corridor and checks, after set stretches of battle time, where
 * they stand, what they aim at and what they have damaged. A test takes a started bench from
 * Begin, puts in a monster with Monster, lets time pass and reads the state. Successive runs add
 * up, so a changed duration shifts the checks after it. Hit points, gold, towers or another AI are
 * set directly to bring about the turn being tested.
 */
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// How monsters hunt. The corridor is one tile high, so that whatever stands there is in the way.
public class MonsterTests
{
    /// <summary>
    /// Rows are drawn from the top while y counts from the bottom, so the row with M and S is y =
    /// 1, with M at x = 1 and S at x = 8.
    /// </summary>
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
        // Stats and live values agree on 100, so the range checked below means a loss of 9 to 40
        // points.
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
        // With one point left the next blow breaks it, and 5 seconds are then enough to walk from
        // 4 to 2.
        barricade.SetNowHP(1);
        bench.Run(5);
        Assert.Equal((2, 1), (monster.Location.x, monster.Location.y));
    }

    [Fact]
    public void ItNapsAtHomeUntilItIsWell()
    {
        using var bench = Begin();
        var monster = Monster(bench, 4);
        // 50 of 200 points sends it from 4 back to 7, beside S. After 4 seconds it must be mending
        // but not yet well; after 6 more it is at exactly 200 and hunting again.
        monster.SetNowHP(50);
        bench.Run(4);
        Assert.Equal((UnitState.Sleep, 7), (monster.unitAI!.unitState, monster.Location.x));
        Assert.Equal(UnitState.Sleep, monster.GetAnimationController()!.AnimationState);
        Assert.InRange(monster.NowHP, 90, 170);
        bench.Run(6);
        Assert.Equal((200L, bench.Battle.MainPlayer!.mainPlayerObject), (monster.NowHP, monster.unitAI.targetObject));
        Assert.NotEqual(UnitState.Sleep, monster.unitAI.unitState);
    }

    [Fact]
    public void AThiefBringsHomeWhatItTook()
    {
        using var bench = Begin();
        foreach (int level in new[] { 1, 2, 3 }) EnemyLevelDataManager.Instance.FindObject(BenchRows.Monster, level)!.pocketGold = 0;
        var thief = Monster(bench, 4, BenchRows.Thief);
        bench.Run(1.2);
        Assert.Equal(bench.Battle.MainPlayer!.mainPlayerObject, thief.unitAI!.targetObject);
        // The theft is not played out: holding gold is what turns it round. Its hit points are
        // untouched, so a wound cannot be the reason it goes home.
        thief.pocketGold = 1;
        // Its stats are worked out anew: it still has what it took.
        bench.Battle.AddBuffToUnit(-1, -1, thief.GetObjectID(), BuffType.DEF, 1, true);
        bench.Run(4);
        Assert.Equal((UnitState.Sleep, 7), (thief.unitAI.unitState, thief.Location.x));
    }

    [Fact]
    public void ItChangesItsForm()
    {
        using var bench = Begin();
        CharacterChangeDataManager.Instance.RegisterObject(new()
            { originCharId = BenchRows.Monster, nextCharId = BenchRows.Shooter, changeTrigger = CHARACTER_CHANGE_TRIGGER.HP_LESS, changeTriggerValue = 50 });
        var barricade = bench.Battle.MakeTowerObject(1, BenchRows.Barricade, new(3, 1), false);
        var monster = Monster(bench, 4);
        bench.Run(2);
        // The trigger value is a percentage: 90 of 200 is 45, below 50, whereas 90 taken as plain
        // points would not set it off.
        monster.SetNowHP(90);
        bench.Run(3);
        // The change swaps the template but keeps the id it was spawned with and its 90 points,
        // neither refilled nor scaled.
        Assert.Equal((BenchRows.Shooter, BenchRows.Monster, 90L), (monster.templateID, monster.SpawnedUnitId, monster.NowHP));
        long left = barricade.NowHP;
        bench.Run(3);
        Assert.True(barricade.NowHP < left);
    }

    [Fact]
    public void AtDawnItGoesHomeAndItsLightGoesOut()
    {
        using var bench = Begin();
        var monster = Monster(bench, 3);
        monster.light2D = monster.Object.Add<Light>(light => light.Radius = 3);
        monster.unitAI!.GameEndDirectingSetup();
        // Frames are driven by hand, 30 * 4 = 120 of them, through ExtraUpdate instead of the
        // bench's Run.
        for (int frame = 0; frame < 30 * 4; frame++) monster.ExtraUpdate(BattleBench.Frame);
        // It ends on S itself, x = 8, one tile further than a monster that goes home to sleep.
        Assert.Equal((8, 0f), (monster.Location.x, monster.Light2dRad));
        Assert.Equal(UnitState.Wait, monster.GetAnimationController()!.AnimationState);
    }

    [Fact]
    public void InAChallengeWhoGivesUpOnADoorGoesHomeFirst()
    {
        using var bench = Begin();
        var door = bench.Battle.MakeTowerObject(1, BenchRows.Door, new(4, 1), false);
        var monster = Monster(bench, 5);
        monster.SetUnitAI(new ChallengeEnemyUnitAI(bench.Battle, monster, true));
        bench.Run(0.1);
        Assert.NotNull(monster.unitAI!.targetObject);
        bench.Run(10.6);
        // The door still stands and the monster is unhurt, yet it has left for home; after the nap
        // it aims at the patient.
        Assert.InRange(door.NowHP, 540, 560);
        Assert.Equal((UnitState.Sleep, 7), (monster.unitAI.unitState, monster.Location.x));
        bench.Run(3);
        Assert.Equal(bench.Battle.MainPlayer!.mainPlayerObject, monster.unitAI.targetObject);
    }

    [Fact]
    public void OnARouteOnlyWhatPlayersOwnStopsIt()
    {
        using var bench = Begin();
        var battle = bench.Battle;
        var shelter = battle.MakeTowerObject(bench.Neutral, BenchRows.Shelter, new(2, 1), false);
        battle.MakeTowerObject(bench.Neutral, BenchRows.ClosedDoor, new(5, 1), false);
        var barricade = battle.MakeTowerObject(1, BenchRows.Barricade, new(3, 1), false);
        List<GameMapNode> route = [.. new[] { 7, 4, 2 }.Select(x => battle.battleMap!.GetMapNode<GameMapNode>(new MapNodeCoordinate(x, 1))!)];
        battle.Enemy!.SetRootSpawnInformation([], new() { [1] = route });
        var monster = Monster(bench);
        monster.SetUnitAI(new EnemyUnitRunAI(battle, monster));
        battle.SetProcess(BattleProcess.MainProcess);
        bench.Run(5);
        // It has walked past the neutral door at 5 and is held at 4 by the player's barricade. Its
        // target stays the shelter even while the barricade takes the damage.
        Assert.Equal((4, shelter), (monster.Location.x, monster.unitAI!.targetObject));
        Assert.InRange(barricade.NowHP, 260, 299);
        barricade.SetNowHP(1);
        int life = battle.Neutral!.NeutralTotalHP;
        bench.Run(6);
        // Arriving raises goalCount by one and leaves the neutral side's hit points as they were.
        Assert.Equal((UnitState.None, life, 1), (monster.unitAI.unitState, battle.Neutral.NeutralTotalHP, battle.Enemy.goalCount));
    }
}
