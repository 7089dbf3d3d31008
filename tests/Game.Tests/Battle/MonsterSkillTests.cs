/*
 * Gives the bench's monster one active skill at a time and checks its effect on towers, on the
 * monster itself and on spawning. Begin writes the skill row and ties it to the monster before the
 * battle starts; Monster and Turret then place the two sides, and Use sets off the skill and lets
 * its events run. Hardness and Blink need no call to Use: they work while the bench runs.
 */
namespace Game.Tests;

/// What monsters do to whom they meet in a corridor.
public class MonsterSkillTests
{
    const int Immune = 1500;

    /// <summary>
    /// Rows count from the bottom: y 1 is the long corridor, and y 3 is the lower row of the room,
    /// where towers stand out of the way.
    /// </summary>
    const string Corridor = """
        name  Corridor

        ############
        #B..########
        #...########
        #D##########
        #M,,,,,,,,S#
        ############
        """;

    /// <summary>
    /// The change is applied before the row is stored, and the rows are stored before the start.
    /// The defaults aim at up to three attack towers.
    /// </summary>
    static BattleBench Begin(SkillType type, Action<EnemyActiveSkillData>? change = null)
    {
        var bench = new BattleBench(Corridor);
        var row = new EnemyActiveSkillData { id = 1, skillType = type, buffId = BenchRows.Stronger, effectValue = 50, targetCategory = TOWER_CATEGORY.ATTACK, targetCount = 3 };
        change?.Invoke(row);
        BenchRows.Fill<EnemyActiveSkillDataManager, TQ.DataAsset.RawData.EnemyActiveSkillJsonData, EnemyActiveSkillData, int>(EnemyActiveSkillDataManager.Instance, [row]);
        CharacterDataManager.Instance.FindObject(BenchRows.Monster).activeSkillIds = [1];
        // This tower can keep off one surgery, as its effectValue is 1.
        var guard = BenchRows.Tower(Immune, TOWER_CATEGORY.SKILL, -1);
        (guard.towerPrefabName, guard.effectValue) = (nameof(SpecialTowerType.DoctorSkillImmune), 1);
        TowerDataManager.Instance.RegisterObject(guard);
        bench.Start();
        return bench;
    }

    static UnitObject Monster(BattleBench bench, int x = 9) => bench.Battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(x, 1));

    static TowerObject Turret(BattleBench bench, int x, int y = 3) => bench.Battle.MakeTowerObject(1, BenchRows.Turret, new(x, y), false);

    /// <summary>
    /// Returns whether the ordinary blow may still follow the skill. The 0.1 seconds let what the
    /// skill has queued take effect before a test looks.
    /// </summary>
    static bool Use(BattleBench bench, UnitObject monster, BattleObject? target, UnitState state = UnitState.Action)
    {
        bool mayHit = monster.unitAI!.UnitSkillHolder!.ActivateSkill(state, target);
        bench.Run(0.1);
        return mayHit;
    }

    /// <summary>
    /// Two seconds are more than the cool time of 1, so only the silence can keep the skill from
    /// being ready. Once it is lifted, two more do make it ready. Use then raises attack by half,
    /// 100 to 150, and starts the cool time again.
    /// </summary>
    [Fact]
    public void SilenceKeepsASkillFromGettingReady()
    {
        using var bench = Begin(SkillType.Madness, row => row.coolTime = 1);
        var monster = Monster(bench);
        var holder = monster.unitAI!.UnitSkillHolder!;
        monster.AddAbnormalState(new(AbnormalState.Slience, 0, 50, false));
        holder.OnUpdate(2);
        Assert.False(holder.installedSkills[0].CanUseSkill());
        monster.abnormalStateHolder!.RemoveAbnormalState(AbnormalState.Slience);
        holder.OnUpdate(2);
        long before = Attack();
        Assert.True(Use(bench, monster, null));
        Assert.Equal((before * 3 / 2, false), (Attack(), holder.installedSkills[0].CanUseSkill()));

        long Attack() => bench.Battle.Enemy!.unitManager.unitBuffHolder.AdjustBuff_Long(monster.GetObjectID(), BuffType.ATK, 100, true);
    }

    /// No tower is stunned or taken twice, however many the skill may have.
    [Theory]
    [InlineData(SkillType.Screaming, AbnormalState.Stun)]
    [InlineData(SkillType.ColdWave, AbnormalState.Stun)]
    [InlineData(SkillType.Hacking, AbnormalState.Hacked)]
    public void TowersAreStruck(SkillType type, AbnormalState state)
    {
        using var bench = Begin(type, row => row.effectRange = 3);
        // The turret is next to the monster and of the wanted category. The barricade is neither
        // within the range of 3 nor of that category, so it must stay untouched.
        var (turret, barricade) = (Turret(bench, 8, 1), bench.Battle.MakeTowerObject(1, BenchRows.Barricade, new(1, 3), false));
        Assert.True(Use(bench, Monster(bench), turret));
        Assert.Equal((true, false), (turret.abnormalStateHolder!.HasAbnormalState(state), barricade.abnormalStateHolder!.HasAbnormalState(state)));
        Assert.Equal(ToastMessageType.WARNING_RED, bench.UI.Toasts[^1].Type);
    }

    /// <summary>
    /// The first surgery costs the guard and spares the turret. With the guard gone, the second one
    /// takes the turret.
    /// </summary>
    [Fact]
    public void SurgeryIsKeptOffOnce()
    {
        using var bench = Begin(SkillType.Surgery, row => row.targetCount = 1);
        var (turret, guard) = (Turret(bench, 1), bench.Battle.MakeTowerObject(1, Immune, new(2, 3), false));
        var monster = Monster(bench);
        Use(bench, monster, turret);
        Assert.Equal((true, false), (turret.Exists, guard.Exists));
        Use(bench, monster, turret);
        Assert.False(turret.Exists);
    }

    /// <summary>
    /// Against a barricade the answer is false, so no ordinary blow is added to the smite. The
    /// turret is not of the category the skill aims at, so there the ordinary blow is allowed.
    /// </summary>
    [Fact]
    public void ASmiteReplacesTheBlow()
    {
        using var bench = Begin(SkillType.Smite, row => (row.effectValue, row.targetCategory) = (300, TOWER_CATEGORY.BARRICATE));
        var barricade = bench.Battle.MakeTowerObject(1, BenchRows.Barricade, new(8, 1), false);
        var monster = Monster(bench);
        Assert.False(Use(bench, monster, barricade));
        bench.Run(0.6);
        Assert.InRange(barricade.NowHP, 260, 280);
        Assert.True(Use(bench, monster, Turret(bench, 1)));
    }

    /// <summary>
    /// The skill works from the monster's arrival. The block on spawning must go when the monster
    /// is disposed, or nobody else could come.
    /// </summary>
    [Fact]
    public void NobodyComesBesideAHardenedOne()
    {
        using var bench = Begin(SkillType.Hardness);
        var monster = Monster(bench);
        bench.Run(0.1);
        var enemy = bench.Battle.Enemy!;
        Assert.True(enemy.blockSpawn);
        Assert.True(enemy.unitManager.unitBuffHolder.HasBuff(BenchRows.Stronger));
        monster.Dispose();
        Assert.False(enemy.blockSpawn);
    }

    /// It jumps until the next tower is as near as it reaches.
    [Theory]
    [InlineData(1, 6)]
    [InlineData(3, 8)]
    public void ItJumpsAlongItsWay(float range, int x)
    {
        using var bench = Begin(SkillType.Blink);
        // The range is changed at each level, and before the monster is made, so its level does
        // not matter.
        foreach (var level in EnemyLevelDataManager.Instance.FindObjects(BenchRows.Monster)!.Values) level.stats = level.stats with { atkrange = range };
        bench.Battle.MakeTowerObject(1, BenchRows.Barricade, new(5, 1), false);
        var monster = Monster(bench, 8);
        // The jump needs a way to follow, so the test waits for the path, at most 60 frames.
        for (int frame = 0; frame < 60 && monster.enemyUnitAI!.pathFindResult == null; frame++) bench.Run(BattleBench.Frame);
        bench.Run(0.1);
        // The barricade stands at 5. With range 1 the monster jumps from 8 to 5 + 1 = 6; with
        // range 3 it is already near enough at 5 + 3 = 8 and stays.
        Assert.Equal((x, 1), (monster.Location.x, monster.Location.y));
        Assert.Equal(UnitState.Action, monster.unitAI!.unitState);
    }
}
