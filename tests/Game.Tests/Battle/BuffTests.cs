namespace Game.Tests;

public class BuffTests
{
    static readonly TowerData turret = BenchRows.Tower(BenchRows.Turret, TOWER_CATEGORY.ATTACK, -1);

    static TowerBuff Buff(BuffType type, float amount, int id = 1, float time = 0, bool duplicate = false)
    {
        var buff = new TowerBuff { buffId = id, buffTarget = TOWER_CATEGORY.ALL, buffTime = time, canDuplicate = duplicate };
        buff.AddBuffValue(type, amount);
        return buff;
    }

    static BuffHolder Holder(params (string, string)[] constants)
    {
        TQRootV2.Instance.constManager.Setup([.. constants.Select(one => new EntityGameConstant { Key = one.Item1, Value = one.Item2 })]);
        return new();
    }

    [Fact]
    public void AttackSpeedAboveTheLimitBecomesAttack()
    {
        using var app = new App();
        var holder = Holder(("BATTLE_MAX_ATK_SPEED", "2"), ("OVER_ATKSPD_FACTOR", "0.4"));
        holder.AddBuff(5, Buff(BuffType.ATKSPD, 1.5f, time: 1), true);
        Assert.Equal(10, holder.AdjustBuff_Long(turret, BuffType.ATK, 10, -1));
        Assert.Equal(2, holder.AdjustBuff(turret, BuffType.ATKSPD, 1, -1));
        holder.OnUpdate(1);
        Assert.Equal(1, holder.AdjustBuff(turret, BuffType.ATKSPD, 1, -1));
        Assert.Equal(12, holder.AdjustBuff_Long(turret, BuffType.ATK, 10, -1));
        Assert.Equal(3, holder.AdjustBuff(77, BuffType.ATKSPD, 3, isEnemy: true));
    }

    [Fact]
    public void PartsAddForRangesAndMultiplyForTheRest()
    {
        using var app = new App();
        var holder = Holder();
        foreach (var type in new[] { BuffType.ATKRANGE, BuffType.DEF })
        {
            holder.AddCardBuff(Buff(type, 0.2f), true);
            holder.AddBuff(5, Buff(type, 0.1f, (int)type), true);
        }
        holder.AddBuff(6, Buff(BuffType.GOLD, 0.5f), true);
        holder.AddBuff(7, Buff(BuffType.CRIRATE, 0.4f), true);
        holder.AddDebuff(8, Buff(BuffType.CRIRATE, 0.5f));
        Assert.Equal([3.9f, 3.96f, 7, 0.667f], new[] { (BuffType.ATKRANGE, 3f), (BuffType.DEF, 3), (BuffType.GOLD, 5), (BuffType.CRIRATE, 1) }
            .Select(one => MathF.Round(holder.AdjustBuff(turret, one.Item1, one.Item2, -1), 3)));
        Assert.Equal((1, 1), (holder.AdjustDefBuff(1), holder.AdjustDefBuff(0)));
    }

    [Fact]
    public void EqualBuffsBeginAnewAndEqualDebuffsAddUp()
    {
        using var app = new App();
        var holder = Holder();
        holder.AddBuff(5, Buff(BuffType.DEF, 1, time: 2), true);
        holder.OnUpdate(1.5f);
        var second = Buff(BuffType.DEF, 1, time: 2);
        holder.AddBuff(5, second, true);
        Assert.False(second.isActivate);
        holder.OnUpdate(1);
        Assert.Equal(2, holder.AdjustBuff(turret, BuffType.DEF, 1, -1));
        holder.OnUpdate(1);
        Assert.Equal(1, holder.AdjustBuff(turret, BuffType.DEF, 1, -1));

        holder.AddDebuff(5, Buff(BuffType.DEF, 1, time: 3, duplicate: true));
        holder.OnUpdate(2);
        holder.AddDebuff(5, Buff(BuffType.DEF, 2, time: 1, duplicate: true));
        holder.OnUpdate(2);
        Assert.Equal(2, holder.AdjustBuff(turret, BuffType.DEF, 8, -1));
        holder.OnUpdate(1);
        Assert.Equal(8, holder.AdjustBuff(turret, BuffType.DEF, 8, -1));
    }

    /// Sums are kept from one question to the next.
    [Fact]
    public void StatsFollowWhateverComesAndGoes()
    {
        using var app = new App();
        var holder = Holder();
        (float, long) Stats() => (holder.AdjustBuff(77, BuffType.DEF, 1, isEnemy: true), holder.AdjustDefBuff(77, 100));
        var own = Buff(BuffType.DEF, 1);
        (own.buffTargetId, own.buffReduceDmg) = (77, 0.5f);
        Assert.Equal((1, 100), Stats());
        holder.AddBuff(5, own, true);
        Assert.Equal((2, 50), Stats());
        holder.AddCardBuff(Buff(BuffType.DEF, 1), true);
        Assert.Equal((4, 50), Stats());
        holder.AddAfterProcessingBuffs(Buff(BuffType.DEF, 1));
        Assert.Equal((8, 50), Stats());
        holder.AddDebuff(6, Buff(BuffType.DEF, 1));
        Assert.Equal((4, 50), Stats());
        holder.RemoveBuff(5);
        Assert.Equal((2, 100), Stats());
    }
}
