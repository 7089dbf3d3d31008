namespace Game.Tests;

/// Shots on a monster that cannot move.
public class BulletTests
{
    static UnitObject Monster(BattleBench bench, int x)
    {
        var monster = bench.Battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(x, 2));
        monster.AddAbnormalState(new(AbnormalState.Stun, 0, 100, false));
        return monster;
    }

    static BulletData Shot(BattleObject target, BulletMove move, SkillCardLevelData? card = null) => new()
    {
        bulletResourceName = "bullet", bulletMoveType = move, cardData = card, fireLocation = target.Object.WorldPosition - new Vector3(30, 0, 0),
        damageSet = new(-1, target.GetObjectID(), 1, 10, 1, 0, 0, false, false)
    };

    /// The time is fixed when it is fired, wherever the target goes then.
    [Theory]
    [InlineData(BulletMove.Direction, ModuleEffectType.NONE, 1.5f)]
    [InlineData(BulletMove.Curve, ModuleEffectType.NONE, 2)]
    [InlineData(BulletMove.Curve, ModuleEffectType.SNIPER, 0.75f)]
    public void ItArrivesOnTimeWhereItsTargetIs(BulletMove move, ModuleEffectType module, float seconds)
    {
        using var bench = new BattleBench();
        bench.Start();
        var monster = Monster(bench, 2);
        var bullet = bench.Battle.MakeBulletObject(Shot(monster, move, module == ModuleEffectType.NONE ? null : new() { moduleEffectType = module }));
        monster.Object.WorldPosition += new Vector3(3, 0, 0);
        int frames = 0;
        for (; monster.NowHP == monster.MaxHP && frames < 100; frames++) bench.Run(BattleBench.Frame);
        Assert.InRange(frames * BattleBench.Frame, seconds, seconds + 0.12f);
        Assert.InRange(Vector3.Distance(bullet.Object.WorldPosition, monster.Object.WorldPosition), 0, 2);
        Assert.Empty(bench.Battle.bulletManager.battleObjects);
    }

    [Fact]
    public void ATrapHurtsOnceASecondWhoIsNear()
    {
        using var bench = new BattleBench();
        bench.Start();
        var (near, beside, far) = (Monster(bench, 2), Monster(bench, 2), Monster(bench, 6));
        var card = new SkillCardLevelData { moduleEffectTick = 2, moduleEffectValue = 1.5f, moduleEffectTargetNum = 5 };
        bench.Battle.MakeBulletObject(Shot(near, BulletMove.Direction, card)).bulletAction = BulletAction.DamageTrap;
        bench.Run(8);
        Assert.Equal((30, 30, 0), (near.MaxHP - near.NowHP, beside.MaxHP - beside.NowHP, far.MaxHP - far.NowHP));
    }

    [Fact]
    public void OneWhoseTargetIsGoneEnds()
    {
        using var bench = new BattleBench();
        bench.Start();
        var shot = Shot(Monster(bench, 2), BulletMove.Direction);
        shot.damageSet.targetId = 987654;
        bench.Battle.MakeBulletObject(shot);
        bench.Run(0.2);
        Assert.Empty(bench.Battle.bulletManager.battleObjects);
    }
}
