/*
 * Checks battle objects and their registry without any battle; an App is enough for the tests that
 * make scene objects. Busy counts its updates and can run an action inside one, which lets a test
 * change the registry in the middle of its own loop. The last test needs no objects and checks the
 * plain formulas for damage, accuracy and critical hits.
 */
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

public class BattleObjectTests
{
    sealed class Registry : BattleObjectManager<BattleObject>;

    /// Does something in each update.
    sealed class Busy : BattleObject
    {
        public Action? Does;
        public int Updates;

        public override void OnUpdate(float time)
        {
            Updates++;
            Does?.Invoke();
        }
    }

    /// <summary>
    /// Starts at 90 of 100 health, so there is room to test both the upper end and a loss.
    /// </summary>
    static Busy Make(int side, int number)
    {
        var made = new SceneObject("one").Add<Busy>();
        (made.ownedPlayerID, made.MaxHP, made.NowHP) = (side, 100, 90);
        made.OverrideObjectID(number);
        return made;
    }

    /// <summary>
    /// The side moves left by as many places as the number has characters, a minus included: 2 and
    /// 15 give 200 + 15, while 2 and -3 give 200 - 3 = 197.
    /// </summary>
    [Theory]
    [InlineData(0, 15, 15)]
    [InlineData(2, 15, 215)]
    [InlineData(12, 9, 129)]
    [InlineData(12, 10, 1210)]
    [InlineData(1, 0, 10)]
    [InlineData(2, -3, 197)]
    public void AnIdBeginsWithItsSide(int side, int number, int id)
    {
        using var app = new App();
        Assert.Equal(id, Make(side, number).GetObjectID());
    }

    [Fact]
    public void HealthEndsAtItsMost()
    {
        using var app = new App();
        var one = Make(1, 1);
        one.ReduceHP(0, -30);
        Assert.Equal(100, one.NowHP);
        // Health may fall below zero, 100 - 130 = -30, and from there RecoverHP adds nothing.
        one.ReduceHP(0, 130);
        one.RecoverHP(0, 50);
        Assert.Equal(-30, one.NowHP);
    }

    [Fact]
    public void ObjectsMayComeAndGoWhileAllAreUpdated()
    {
        using var app = new App();
        var registry = new Registry();
        Busy first = Make(0, 1), second = Make(0, 2), third = Make(0, 3), late = Make(0, 4);
        foreach (var one in new[] { first, second, third }) registry.AddObject(one);
        // Runs during the first object's update, before the second and third have had their turn.
        first.Does = () =>
        {
            registry.RemoveObject(2, true);
            registry.RemoveReserve(3);
            registry.AddObject(late);
        };
        registry.OnUpdate(0);
        // The second is gone before its turn, the reserved third still gets its update, and the
        // late one has to wait.
        Assert.Equal([1, 0, 1, 0], new[] { first, second, third, late }.Select(one => one.Updates));
        Assert.Same(third, registry.FindObject(3));
        first.Does = null;
        // Its scene object is destroyed before its first update, so it must drop out of the
        // registry without ever being updated.
        late.Object.Destroy();
        registry.OnUpdate(0);
        registry.OnUpdate(0);
        Assert.Equal([1], registry.battleObjects.Keys);
        Assert.Equal(0, late.Updates);
    }

    [Fact]
    public void FormulasRoundAsTheyShould()
    {
        // The results fit a * a / (a + b), cut to whole numbers: 100 against 50 is 10000 / 150 =
        // 66.7, so 66. Zero against zero must give 0.
        Assert.Equal([100, 66, 50, 0, 1, 0, 0], new (long Attack, float Defence)[] { (100, 0), (100, 50), (100, 100), (10, 990), (1, 0), (1, 1), (0, 0) }
            .Select(hit => BuffHolder.GetFinalDamage(hit.Attack, hit.Defence)));
        Assert.Equal(0.81f, BuffHolder.GetAccrancy(0.9f, 0.1f), 1e-6f);
        // By the same formula 0.09 / 0.4 = 0.225, as 0.81 / 1 gave 0.81 above.
        Assert.Equal(0.225f, BuffHolder.GetFinalCriRate(0.3f, 0.1f), 1e-6f);
        // A comparison with NaN is false too, so this holds even if two zeros end in 0 / 0.
        Assert.False(0.99f > BuffHolder.GetAccrancy(0, 0));
        var aimed = DamageSet.Clone(new(1, 2, 3, 4, 5, 6, 7, true, true), 9);
        Assert.Equal((1, 9, 3, 4L, true, true), (aimed.attackerId, aimed.targetId, aimed.attackerOwnerId, aimed.basicDamage, aimed.avoidDmg, aimed.adjustDef));
    }
}
