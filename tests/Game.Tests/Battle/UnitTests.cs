using ZP.Game.Battle.Logic;

namespace Game.Tests;

/// What befalls units, and what they learn from it.
public class UnitTests
{
    /// Whatever hits, hits: without defence, misses and rewards.
    public class Ring : Battle
    {
        public readonly List<int> Deaths = [];

        public override void DamageProcess(int targetId, int attackerId, int attackerOwnerId, long damage, DamageOption option)
        {
            if (FindObject(targetId) is not TowerObject tower) FindObject(targetId)?.ReduceHP(attackerId, damage);
            else if ((tower.NowHP -= damage) <= 0)
            {
                battleMap!.GetMapNode<GameMapNode>(tower.Location)!.SetOwner(-1);
                RemoveObjectInList(targetId);
            }
        }

        public override void DieProcess(int objectId)
        {
            Deaths.Add(objectId);
            FindObject(objectId)?.Die();
        }
    }

    static BattleBench Begin(out Ring ring)
    {
        var bench = new BattleBench();
        bench.Start<Ring>();
        ring = (Ring)bench.Battle;
        return bench;
    }

    static UnitObject Monster(BattleBench bench, int row = BenchRows.Monster) => bench.Battle.MakeUnitObject(bench.Enemy, row, new(6, 2));

    [Fact]
    public void NewcomersKnowWhatTheOthersLearnt()
    {
        using var bench = Begin(out var battle);
        battle.Enemy!.LevelRecord(2, 30);
        Assert.Equal((2, 30L, 400L), Monster(bench) is var one ? (one.Level, one.Exp, one.MaxHP) : default);
        CharacterDataManager.Instance.FindObject(BenchRows.Shooter).basicLevel = 3;
        Assert.Equal((3, 0L, 800L), Monster(bench, BenchRows.Shooter) is var other ? (other.Level, other.Exp, other.MaxHP) : default);
        CharacterDataManager.Instance.FindObject(BenchRows.Thief).basicLevel = 9;
        Assert.Equal((800L, null), Monster(bench, BenchRows.Thief) is var third ? (third.MaxHP, third.levelTemplate) : default);
    }

    [Fact]
    public void TwoLessonsInOneFrameAreOneLevel()
    {
        using var bench = Begin(out var battle);
        var unit = Monster(bench);
        unit.SetNowHP(100);
        unit.AddExperience(90);
        unit.AddExperience(20);
        unit.AddExperience(20);
        bench.Run(0.1);
        Assert.Equal((2, 30L, 400L, 200L), (unit.Level, unit.Exp, unit.MaxHP, unit.NowHP));
        Assert.Equal((2, 30L), (battle.Enemy!.LevelRecorder, battle.Enemy.EXPRecorder));
        Assert.Contains(bench.UI.Toasts, toast => toast.Type == ToastMessageType.WARNING_RED);

        unit.AddExperience(100);
        bench.Run(0.1);
        unit.AddExperience(90);
        bench.Run(0.1);
        Assert.Equal((3, 20L), (unit.Level, unit.Exp));
    }

    [Fact]
    public void BuffsKeepThePartOfItsHealth()
    {
        using var bench = Begin(out var battle);
        var unit = Monster(bench);
        unit.SetNowHP(100);
        BuffDataManager.Instance.FindObject(BenchRows.Stronger).buffHP = 0.5f;
        var manager = battle.Enemy!.unitManager;
        manager.AddBuff(1, TowerBuff.MakeTowerBuff(BuffDataManager.Instance.FindObject(BenchRows.Stronger)), true);
        Assert.Equal((300L, 150L), (unit.MaxHP, unit.NowHP));
        unit.IgnoreBuff = true;
        Assert.Equal((200L, 100L, true), (unit.MaxHP, unit.NowHP, battle.Enemy.blockSpawn));
        unit.Dispose();
        Assert.False(battle.Enemy.blockSpawn);
    }

    [Fact]
    public void NeitherBuffsNorLevelsTakeItsLoot()
    {
        using var bench = Begin(out var battle);
        var rows = EnemyLevelDataManager.Instance.FindObjects(BenchRows.Monster)!;
        (rows[1].pocketGold, rows[2].pocketGold) = (50, 80);
        var thief = Monster(bench);
        thief.pocketGold += 500;
        battle.Enemy!.unitManager.AddBuff(1, TowerBuff.MakeTowerBuff(BuffDataManager.Instance.FindObject(BenchRows.Stronger)), true);
        Assert.Equal(550, thief.pocketGold);
        thief.AddExperience(100);
        bench.Run(0.1);
        Assert.Equal((2, 580L), (thief.Level, thief.pocketGold));
    }

    [Fact]
    public void WhoIsProtectedStandsUntilItsCharacterIsGone()
    {
        using var bench = Begin(out var battle);
        var (monster, patient) = (Monster(bench), battle.MainPlayer!.mainPlayerObject!);
        foreach (var unit in new[] { monster, patient })
        {
            unit.AddAbnormalState(new(AbnormalState.Protect, 0, 10, false));
            unit.ReduceHP(-1, 1);
            Assert.True(unit.IsAlive());
            Assert.Equal(1, unit.HPRate);
        }
        battle.MainPlayer.SetMainPlayerObject(null);
        patient.ReduceHP(-1, 1);
        Assert.False(patient.IsAlive());
    }

    [Fact]
    public void ItDiesOnceAndLeavesWhenItsClipIsOver()
    {
        using var bench = Begin(out var battle);
        var (unit, other) = (Monster(bench), Monster(bench));
        bench.Run(0.1);
        unit.ReduceHP(-1, 500);
        unit.ReduceHP(-1, 500);
        bench.Run(0.1);
        unit.AddAbnormalState(new(AbnormalState.Stun, 0, 3, false));
        Assert.Equal([unit.GetObjectID()], battle.Deaths);
        Assert.Equal((UnitState.Die, UnitState.Die), (unit.unitAI!.unitState, unit.GetAnimationController()!.AnimationState));
        bench.Run(1.3);
        Assert.True(unit.Exists);
        bench.Run(0.3);
        Assert.False(unit.Exists);

        // At dawn only who lives goes home.
        var third = Monster(bench);
        third.ReduceHP(-1, 500);
        bench.Run(0.1);
        battle.TimeoutVictorySetup();
        Assert.Equal((UnitState.Die, UnitState.Wait), (third.unitAI!.unitState, other.unitAI!.unitState));

        // The victory shows the last one's end.
        other.ReduceHP(-1, 500);
        bench.Run(0.1);
        Assert.Equal((UnitState.Die, UnitState.Wait), (other.unitAI!.unitState, other.GetAnimationController()!.AnimationState));
    }

    [Fact]
    public void DamageCountsWhatBothSidesHave()
    {
        using var bench = Begin(out var battle);
        var (monster, patient) = (Monster(bench), battle.MainPlayer!.mainPlayerObject!);
        monster.objectStats = monster.objectStats with { atk = 100, crirate = 0.3f, cridmg = 0.5f };
        patient.objectStats = patient.objectStats with { def = 50, registCrirate = 0.1f };
        var damage = monster.GetDamageSet(patient.GetObjectID(), battle.Enemy!.unitManager.unitBuffHolder);
        Assert.Equal((66L, 0.5f, true, false), (damage.basicDamage, damage.criticalDamage, damage.adjustDef, damage.avoidDmg));
        Assert.Equal(0.225f, damage.criticalRate, 1e-6f);
    }

    /// This client is the master, and hears itself.
    sealed class Room : Component, IBattleRoom
    {
        public readonly List<(int Unit, UnitState State, int Target)> Moves = [];
        public readonly List<(int Unit, int Target)> Targets = [];

        public int BattleID => 1;
        public MultiPlayCampaignData selectedCampaignData { get; } = new() { enemyRndSpawnBuff = BenchRows.Stronger };
        public int RndSpawnCallCount => 2;

        public void SetAnimationRPC(int unitId, UnitState state, int targetId) => Moves.Add((unitId, state, targetId));
        public void SetEnemyTarget(int unitId, int targetId) => Targets.Add((unitId, targetId));
    }

    [Fact]
    public void InARoomTheMasterTellsTheOthers()
    {
        using var bench = Begin(out var battle);
        var (other, patient) = (Monster(bench), battle.MainPlayer!.mainPlayerObject!);
        var room = new SceneObject("room").Add<Room>();
        battle.Join(room);

        var monster = ResourceUtils.GetUnitPrefab(battle.battleLayerTransform)!.Get<UnitObject>();
        monster.MultiplaySetup(battle, bench.Enemy, BenchRows.Monster, new(5, 2));
        monster.SetMultiplayUnitData(ResourceUtils.GetUnitDataPrefab(BenchRows.Monster, null)!);
        Assert.Equal((200L, true, monster.Object), (monster.NowHP, monster.isEnemy, monster.unitData!.Object.Parent));
        Assert.Equal([10L, 20L], new[] { other, monster }.Select(one => battle.Enemy!.unitManager.unitBuffHolder.AdjustBuff_Long(one.GetObjectID(), BuffType.ATK, 10, true)));

        int id = monster.GetObjectID();
        monster.SetUnitAI(new EnemyUnitAI(battle, monster));
        monster.unitAI!.SetTarget();
        Assert.Equal((id, patient.GetObjectID()), Assert.Single(room.Targets));
        foreach (var state in new[] { UnitState.Move, UnitState.Move, UnitState.Action, UnitState.Action }) monster.SetAnimationState(state);
        Assert.Equal([(id, UnitState.Move, -1), (id, UnitState.Action, -1), (id, UnitState.Action, -1)], room.Moves);
        bool left = false;
        patient.SetAnimationState(UnitState.Die, () => left = true);
        Assert.Equal((true, 3), (left, room.Moves.Count));
    }
}
