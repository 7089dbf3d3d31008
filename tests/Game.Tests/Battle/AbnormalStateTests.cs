/*
 * Exercises timed states on a battle without wards or monsters. The first test gives a registered
 * object a holder and steps both the object and the battle, so that healing shows in its health.
 * The second drives a holder alone through its own OnUpdate, and checks which states exclude each
 * other and how they change damage and movement.
 */
namespace Game.Tests;

public class AbnormalStateTests
{
    [Fact]
    public void HealingTicksOnceASecond()
    {
        using var bench = new BattleBench(BattleBench.Empty);
        bench.Start();
        var one = new SceneObject("one").Add<BattleObject>();
        one.MaxHP = 1000;
        one.NowHP = 100;
        one.abnormalStateHolder = new(bench.Battle, 5);
        one.OverrideObjectID(5);
        // The holder is given only the battle and the number 5, so the object has to be registered
        // under that number.
        bench.Battle.totalObjectList.Add(5, one);
        // Four seconds at 25 a tick, the fraction dropped, lift 100 to 200. The first tick comes
        // at once, hence 125 on the second frame.
        one.AddAbnormalState(new(AbnormalState.Healing, 25.9, 4, false));
        for (int frame = 0; frame < 200; frame++)
        {
            one.OnUpdate(BattleBench.Frame);
            bench.Run(BattleBench.Frame);
            if (frame == 1) Assert.Equal(125, one.NowHP);
        }
        Assert.Equal(200, one.NowHP);
        Assert.False(one.abnormalStateHolder.HasAbnormalState(AbnormalState.Healing));
    }

    [Fact]
    public void OnlyOneStateStopsSomebodyAtATime()
    {
        using var bench = new BattleBench(BattleBench.Empty);
        bench.Start();
        var holder = new AbnormalStateHolder(bench.Battle, 5);
        holder.AddAbnormalState(new(AbnormalState.Stun, 0, 3, true));
        holder.AddAbnormalState(new(AbnormalState.Freeze, 0, 9, true));
        Assert.Equal((true, false, true), (holder.HasAbnormalState(AbnormalState.Stun), holder.HasAbnormalState(AbnormalState.Freeze), holder.HasInActiveState()));
        int frames = 0;
        for (; holder.HasInActiveState(); frames++) holder.OnUpdate(BattleBench.Frame);
        // Three seconds are the Stun's; had Freeze been kept as well, this would take nine.
        Assert.InRange(frames * BattleBench.Frame, 3, 3.15f);

        holder.AddAbnormalState(new(AbnormalState.Bind, 0, 9, false));
        // Bind makes it 150 %, and 33 * 1.5 = 49.5 is cut to 49. Sticky multiplies by 1.2 on top,
        // so 100 becomes 180 below.
        Assert.Equal(49, holder.DamageIncrease(33));
        holder.AddAbnormalState(new(AbnormalState.Sticky, 0, 9, false));
        Assert.Equal((180, 1), (holder.DamageIncrease(100), holder.MovementDecrease(2.8f)));
        holder.AddAbnormalState(new(AbnormalState.Protect, 0, 2, false));
        holder.AddAbnormalState(new(AbnormalState.Protect, 0, 5, false));
        // One removal must leave no Protect, although it was added twice.
        holder.RemoveAbnormalState(AbnormalState.Protect);
        Assert.False(holder.HasAbnormalState(AbnormalState.Protect));
    }
}
