using ZP.Game.Common;

namespace Game.Tests;

/// Blows, what they cost, and who gets what the beaten one carried.
public class DamageTests
{
    /// The patient as a target with much health, and a monster that is somewhere else.
    static (BattleBench Bench, UnitObject Patient, UnitObject Monster) Stage()
    {
        var bench = new BattleBench();
        bench.Night.spawnData.Add(new() { enemyId = BenchRows.Monster, spawnCount = 1, spawnTime = 100 });
        bench.Start();
        var patient = bench.Battle.MainPlayer!.mainPlayerObject!;
        (patient.MaxHP, patient.NowHP, patient.pocketGold) = (1000, 1000, 50);
        return (bench, patient, bench.Battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(6, 2)));
    }

    [Theory]
    [InlineData(DamageOption.None, AbnormalState.None, 900)]
    [InlineData(DamageOption.Avoid, AbnormalState.None, 1000)]
    [InlineData(DamageOption.None, AbnormalState.Bind, 850)]
    [InlineData(DamageOption.None, AbnormalState.Protect, 1000)]
    public void ABlowTakesWhatItsTargetsStateAllows(DamageOption option, AbnormalState state, long left)
    {
        var (bench, patient, monster) = Stage();
        using var _ = bench;
        if (state != AbnormalState.None) bench.Battle.AddAbnormalState(state, -1, patient.GetObjectID(), 10, false, 0, true);
        bench.Battle.DamageProcess(patient.GetObjectID(), monster.GetObjectID(), bench.Enemy, 100, option);
        Assert.Equal(left, patient.NowHP);
    }

    [Fact]
    public void TheVictorGetsAPartOfWhatTheBeatenOneCarried()
    {
        var (bench, patient, monster) = Stage();
        using var _ = bench;
        var (battle, enemy) = (bench.Battle, bench.Battle.Enemy!);
        battle.DamageProcess(patient.GetObjectID(), monster.GetObjectID(), bench.Enemy, 1000, DamageOption.None);
        Assert.Equal((25L, 1), (enemy.playerGold, enemy.personalBossKillCount));
        // Who is down is not hit again.
        battle.DamageProcess(patient.GetObjectID(), monster.GetObjectID(), bench.Enemy, 1000, DamageOption.None);
        Assert.Equal((25L, 1), (enemy.playerGold, enemy.personalBossKillCount));
    }

    [Theory]
    [InlineData(10_000_000_000, 0.5f, 5_000_000_000)]
    [InlineData(16_777_217 * 3L, 1f, 16_777_217 * 3L)]
    [InlineData(7, 0.5f, 3)]
    public void ThievesTakeNoMoreThanThereIs(long stock, float rate, long theft)
    {
        var (bench, patient, monster) = Stage();
        using var _ = bench;
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        var steals = new Action<int, int, float>[] { battle.StealGoldEvent, battle.StealTabletEvent, battle.StealResourceEvent };
        foreach (var steal in steals)
        {
            (monster.pocketGold, monster.pocketEnergy) = (0, 0);
            side.OverrideResources(stock, stock);
            steal(monster.GetObjectID(), patient.GetObjectID(), rate);
            Assert.Equal((stock * 2, theft), (side.playerGold + side.playerEnergy + monster.pocketGold + monster.pocketEnergy, Math.Max(monster.pocketGold, monster.pocketEnergy)));
        }
    }

    /// The order of the draws is part of the rules.
    [Fact]
    public void EachOfThoseBesideTheTargetDrawsOnce()
    {
        var (bench, patient, monster) = Stage();
        using var _ = bench;
        var battle = bench.Battle;
        var blow = new DamageSet(monster.GetObjectID(), patient.GetObjectID(), bench.Enemy, 10, 1, 0, 0.5f, false, false);
        var twin = new RandomGenerator(5);
        battle.GetType().GetProperty(nameof(Battle.randomGenerator))!.SetValue(battle, new RandomGenerator(5));
        battle.DamagesEvent(blow, blow, [patient, patient, patient], true, 0, true);
        // A critical blow adds half, on the target and on all that do not avoid it.
        Assert.Equal(1000 - 4 * 15, patient.NowHP);
        for (int i = 0; i < 3; i++) twin.GetRandomPercentage();
        Assert.Equal(twin.GetRandom(0, 1000), battle.randomGenerator.GetRandom(0, 1000));
        battle.DamageEvent(blow with { targetId = -1 }, 0, DamageOption.None, true);
        Assert.Equal(940, patient.NowHP);
    }
}
