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

    /// Also one who has left its range since.
    [Fact]
    public void ExtraShotsGoToOthersAsLongAsThereAreAny()
    {
        using var bench = new BattleBench();
        TowerDataManager.Instance.FindObject(BenchRows.Turret).effectValue = 2;
        bench.Start<Range>();
        var battle = (Range)bench.Battle;
        var monsters = new MapNodeCoordinate[] { new(2, 4), new(3, 4) }.Select(at => battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, at)).ToArray();
        foreach (var monster in monsters) monster.unitAI?.Dispose();
        battle.MakeTowerObject(1, BenchRows.Turret, place, false);
        bench.Run(3);
        int main = battle.Shots[0].Bullet.damageSet.targetId, before = battle.Shots.Count;
        monsters.Single(monster => monster.GetObjectID() != main).Object.WorldPosition = new(100, 0, 0);
        bench.Run(2);
        Assert.InRange(battle.Shots.Count, before + 3, 30);
        Assert.All(battle.Shots.Chunk(3), volley => Assert.Equal(2, volley.DistinctBy(shot => shot.Bullet.damageSet.targetId).Count()));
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

    [Theory]
    [InlineData(SpecialTowerType.Flask, 1, AbnormalState.Stun)]
    [InlineData(SpecialTowerType.Flask, -1, AbnormalState.None)]
    [InlineData(SpecialTowerType.Bandage, 1, AbnormalState.Stun)]
    [InlineData(SpecialTowerType.Transformer, 1, AbnormalState.Bind)]
    public void SomeHoldMonstersThatUseSkillsFleeOrHitDoors(SpecialTowerType kind, float rate, AbnormalState state)
    {
        using var bench = new BattleBench();
        var battle = StartWith(bench, kind, value: 3, rate, out var tower);
        var monster = battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(2, 5));
        if (kind == SpecialTowerType.Flask) Assert.Equal(rate > 0, tower.towerAI!.EnemyUnitUseSkill(monster));
        else if (kind == SpecialTowerType.Bandage) tower.towerAI!.WhenRunEnemy(monster);
        else tower.towerAI!.WhenDamagedDoor(battle.MakeTowerObject(1, BenchRows.Door, new(2, 4), false), monster, 1);
        bench.Run(0.1);
        Assert.Equal(state != AbnormalState.None, monster.abnormalStateHolder!.HasInActiveState());
    }

    [Fact]
    public void MirrorsAddUpAndABarricadeBitesByItself()
    {
        using var bench = new BattleBench();
        TowerDataManager.Instance.FindObject(BenchRows.Barricade).effectValue = 0.05f;
        var battle = StartWith(bench, SpecialTowerType.Mirror, value: 0.1f, rate: 0, out var mirror);
        mirror.towerTemplate.originTowerId = mirror.templateID;
        battle.MakeTowerObject(1, mirror.templateID, new(2, 4), false);
        var barricade = battle.MakeTowerObject(1, BenchRows.Barricade, new(3, 4), false);
        var monster = battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(2, 5));
        mirror.towerAI!.WhenDamagedDoor(barricade, monster, 1);
        barricade.towerAI!.WhenDamagedDoor(barricade, monster, 1);
        Assert.Equal([2 * (long)(0.1f * monster.MaxHP), (long)(0.05f * monster.MaxHP)], battle.Hurts.Select(hurt => hurt.basicDamage));
    }

    [Fact]
    public void ASterilizerSlowsAMonsterOnceUntilItFlees()
    {
        using var bench = new BattleBench();
        var battle = StartWith(bench, SpecialTowerType.Sterilizer, value: 0.5f, rate: 0, out var sterilizer);
        var monster = battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(2, 5));
        float Speed() => battle.Enemy!.unitManager.unitBuffHolder.AdjustBuff(monster.GetObjectID(), BuffType.ATKSPD, 1, true);
        for (int i = 0; i < 2; i++) sterilizer.towerAI!.WhenDamagedDoor(sterilizer, monster, 1);
        bench.Run(0.1);
        float slowed = Speed();
        Assert.InRange(slowed, 0.4f, 0.9f);
        sterilizer.towerAI!.WhenRunEnemy(monster);
        bench.Run(0.1);
        Assert.Equal(1, Speed());
    }

    /// What it gave to all is taken back at once.
    [Fact]
    public void WhoStaysAtTheDoorIsSlowedAgainAfterAnotherOneFled()
    {
        using var bench = new BattleBench();
        var battle = StartWith(bench, SpecialTowerType.Sterilizer, value: 0.5f, rate: 0, out var sterilizer);
        var monsters = new[] { 2, 3 }.Select(x => battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(x, 5))).ToArray();
        foreach (var monster in monsters) sterilizer.towerAI!.WhenDamagedDoor(sterilizer, monster, 1);
        bench.Run(0.1);
        sterilizer.towerAI!.WhenRunEnemy(monsters[0]);
        sterilizer.towerAI!.WhenDamagedDoor(sterilizer, monsters[1], 1);
        bench.Run(0.1);
        Assert.InRange(battle.Enemy!.unitManager.unitBuffHolder.AdjustBuff(monsters[1].GetObjectID(), BuffType.ATKSPD, 1, true), 0.4f, 0.9f);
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

    [Fact]
    public void InARoomTheMasterAsksForBulletsAndOthersOnlyEarn()
    {
        using var bench = new BattleBench();
        bench.Start();
        var room = new SceneObject("room").Add<Room>();
        bench.Battle.Join(room);
        var battle = bench.Battle;
        var turret = battle.MakeTowerObject(1, BenchRows.Turret, place, false);
        var machine = battle.MakeTowerObject(1, BenchRows.Producer, new(2, 4), false);
        var monster = battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(2, 5));
        turret.BuildDone();
        machine.BuildDone();
        long gold = battle.MainPlayer!.playerGold;
        void Wait()
        {
            for (int i = 0; i < 60; i++)
            {
                turret.OnUpdate(BattleBench.Frame);
                machine.OnUpdate(BattleBench.Frame);
            }
        }
        Wait();
        Assert.Empty(room.Shots);
        Assert.Equal(10, battle.MainPlayer.playerGold - gold);
        room.isMasterClient = true;
        Wait();
        Assert.NotEmpty(room.Shots);
        Assert.All(room.Shots, shot => Assert.Equal((turret.GetObjectID(), monster.GetObjectID()), shot));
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

    /// Somebody else decides, until told otherwise.
    sealed class Room : Component, IBattleRoom
    {
        internal readonly List<(int, int)> Shots = [];

        public bool isMasterClient { get; set; }
        public int BattleID => 1;

        public void SpawnBulletObject(int attackerId, int targetId, int bulletObjectId, bool playAnim) => Shots.Add((attackerId, targetId));
    }
}
