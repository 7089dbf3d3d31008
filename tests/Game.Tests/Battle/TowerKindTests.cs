using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// What towers do once they stand.
public sealed class TowerKindTests
{
    static readonly MapNodeCoordinate place = new(1, 4);

    [Fact]
    public void ATurretFiresOnceForEachDelayAndAtEveryExtraTarget()
    {
        using var bench = new BattleBench();
        TowerDataManager.Instance.FindObject(BenchRows.Turret).effectValue = 2.5f;
        bench.Start<Range>();
        var battle = (Range)bench.Battle;
        battle.MakeTowerObject(1, BenchRows.Turret, place, false);
        bench.Run(0.5);
        Assert.Empty(battle.Shots);
        var monster = battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(2, 4));
        monster.unitAI?.Dispose();
        bench.Run(2);
        Assert.Equal([0, 0.1f, 0.1f], battle.Shots.Take(3).Select(shot => shot.Delay));
        Assert.Equal(0, battle.Shots.Count % 3);
        Assert.All(battle.Shots, shot => Assert.Equal(monster.GetObjectID(), shot.Bullet.damageSet.targetId));
    }

    [Theory]
    [InlineData(BenchRows.Producer, 5, 0)]
    [InlineData(BenchRows.Pharmacy, 0, 1)]
    public void MachinesPayEverySecond(int row, long gold, long energy)
    {
        using var bench = new BattleBench();
        bench.Start();
        var side = bench.Battle.MainPlayer!;
        var (goldBefore, energyBefore) = (side.playerGold, side.playerEnergy);
        bench.Battle.MakeTowerObject(1, row, place, false);
        // The first payment comes at once, the next one a second and two frames later.
        bench.Run(3.5);
        Assert.Equal((4 * gold, 4 * energy), (side.playerGold - goldBefore, side.playerEnergy - energyBefore));
    }

    [Fact]
    public void APausedMachinePaysAfterwards()
    {
        using var bench = new BattleBench();
        bench.Start();
        var side = bench.Battle.MainPlayer!;
        var machine = bench.Battle.MakeTowerObject(1, BenchRows.Producer, place, false);
        bench.Run(0.2);
        long gold = side.playerGold;
        machine.towerAI!.UnFreezeApp(3.5f);
        Assert.Equal(3 * 5, side.playerGold - gold);
    }

    [Theory]
    [InlineData(0.05f, 50)]
    [InlineData(0.0025f, 2)]
    [InlineData(0.0035f, 4)]
    [InlineData(0, 0)]
    public void ASafeRoundsItsInterestToEven(float interest, long pays)
    {
        using var bench = new BattleBench();
        TowerDataManager.Instance.RegisterObject(Row(1600, TOWER_CATEGORY.SAFE_BOX, value: 1000, rate: interest));
        bench.Start();
        long gold = bench.Battle.MainPlayer!.playerGold;
        bench.Battle.MakeTowerObject(1, 1600, place, false);
        bench.Run(9.5);
        Assert.Equal(gold, bench.Battle.MainPlayer!.playerGold);
        bench.Run(1);
        Assert.Equal(pays, bench.Battle.MainPlayer!.playerGold - gold);
    }

    [Fact]
    public void AcceleratorsCopyTheBestMachine()
    {
        using var bench = new BattleBench();
        TowerDataManager.Instance.RegisterObject(Row(1513, TOWER_CATEGORY.IV_ACCELERATOR));
        bench.Start();
        var accelerator = bench.Battle.MakeTowerObject(1, 1513, place, false);
        Assert.Equal(0, accelerator.towerAI!.ProduceGold());
        bench.Battle.MakeTowerObject(1, BenchRows.Producer, new(2, 4), false);
        Assert.Equal(5, accelerator.towerAI!.ProduceGold());
    }

    [Fact]
    public void ASkullStrikesOnceUntilTheMonsterHeals()
    {
        using var bench = new BattleBench();
        var battle = StartWith(bench, SpecialTowerType.Skull, value: 0.15f, rate: 0.3f, out var skull);
        var turret = battle.MakeTowerObject(1, BenchRows.Turret, new(2, 4), false);
        var monster = battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(2, 5));
        bool Strikes(float health)
        {
            monster.SetNowHP((long)(monster.MaxHP * health));
            skull.towerAI!.WhenAttackUnit(monster, turret, out bool struck);
            return struck;
        }
        Assert.Equal([false, true, false, false, true], new[] { 0.5f, 0.3f, 0.2f, 0.5f, 0.3f }.Select(Strikes));
        Assert.Equal([(long)(0.15f * monster.MaxHP), (long)(0.15f * monster.MaxHP)], battle.Hurts.Select(hurt => hurt.basicDamage));
    }

    [Theory]
    [InlineData(SpecialTowerType.ATM, 6, 0)]
    [InlineData(SpecialTowerType.PrescriptionDispenser, 0, 6)]
    public void SomePayForEachShotByTheTurretsLevel(SpecialTowerType kind, long gold, long energy)
    {
        using var bench = new BattleBench();
        var battle = StartWith(bench, kind, value: 3, rate: 0, out var tower);
        var turret = battle.MakeTowerObject(1, BenchRows.BetterTurret, new(2, 4), false);
        var side = battle.MainPlayer!;
        var (goldBefore, energyBefore) = (side.playerGold, side.playerEnergy);
        tower.towerAI!.WhenBulletMake(turret);
        Assert.Equal((gold, energy), (side.playerGold - goldBefore, side.playerEnergy - energyBefore));
    }

    [Fact]
    public void AFormKeepsOffAsManySkillsAsItHasPages()
    {
        using var bench = new BattleBench();
        StartWith(bench, SpecialTowerType.DoctorSkillImmune, value: 2.5f, rate: 0, out var form);
        Assert.Equal([true, true, false], new int[3].Select(_ => form.towerAI!.EnemyUnitUseSkill(null)));
    }

    [Fact]
    public void AGeneratorMendsAHundredthASecond()
    {
        using var bench = new BattleBench();
        bench.Start();
        var generator = bench.Battle.MakeTowerObject(bench.Neutral, BenchRows.Generator, place, false);
        generator.ReduceHP(0, 100);
        bench.Run(2.5);
        Assert.Equal(920, generator.NowHP);
    }

    static Range StartWith(BattleBench bench, SpecialTowerType kind, float value, float rate, out TowerObject tower)
    {
        var row = Row((int)kind, TOWER_CATEGORY.SKILL, value, rate);
        row.towerPrefabName = $"{kind}";
        TowerDataManager.Instance.RegisterObject(row);
        bench.Start<Range>();
        tower = bench.Battle.MakeTowerObject(1, row.id, place, false);
        return (Range)bench.Battle;
    }

    static TowerData Row(int id, TOWER_CATEGORY category, float value = 0, float rate = 0)
    {
        var row = BenchRows.Tower(id, category, -1);
        (row.effectValue, row.effectProb) = (value, rate);
        return row;
    }

    /// Notes shots and blows instead of letting them land.
    sealed class Range : Battle
    {
        internal readonly List<(BulletData Bullet, float Delay)> Shots = [];
        internal readonly List<DamageSet> Hurts = [];

        public override void FireBulletEvent(BulletData bulletData, float delay) => Shots.Add((bulletData, delay));
        public override void DamageEvent(DamageSet damageSet, float delay, DamageOption option, bool immediate) => Hurts.Add(damageSet);
    }
}
