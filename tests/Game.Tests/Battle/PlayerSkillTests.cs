/*
 * Checks three player skills by their effect on doors, monsters, energy and toasts. Begin fills
 * the skill table, puts the player to bed and only then hands him the skills, because the door
 * they work on is reached through his side. Use gives the order and runs a moment so that it takes
 * effect.
 */
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// Skills of a patient who lies in the first ward's bed.
public class PlayerSkillTests
{
    /// <summary>
    /// The numbers are shared by the tests: a cooldown of 5 seconds, 3 ticks, a tenth as the effect
    /// and a half as the second effect.
    /// </summary>
    static ActiveSkillData Row(InGameSkillType type, int uses) => new()
    {
        id = $"{type}", skillType = type, useCount = uses, coolTime = 5, effectTick = 3, effectValue = 0.1f, subEffectValue = 0.5f,
        noTargetComment = "nobody", succesComment = "N/A"
    };

    static BattleBench Begin(params ActiveSkillData[] rows)
    {
        var bench = new BattleBench();
        BenchRows.Fill<ActiveSkillDataManager, TQ.DataAsset.RawData.ActiveSkillJsonData, ActiveSkillData, string>(ActiveSkillDataManager.Instance, rows);
        bench.Start();
        bench.Run(0.1);
        var battle = bench.Battle;
        battle.SwapBedEvent(battle.battleMap!.GetMapNode<GameMapNode>(new MapNodeCoordinate(1, 6))!.tileOwner, 1);
        bench.Run(0.1);
        battle.MainPlayer!.playerSkillHolder!.SetPlayerSkill([.. rows]);
        // Toasts from the start are dropped, so those a test finds come from its own skill.
        bench.UI.Toasts.Clear();
        return bench;
    }

    static void Use(BattleBench bench, ActiveSkillData row)
    {
        bench.Battle.UsePlayerSkill(1, row);
        bench.Run(0.1);
    }

    [Fact]
    public void SalvationMakesTheDoorBetterAsOftenAsItMay()
    {
        var row = Row(InGameSkillType.Salvation, uses: 1);
        using var bench = Begin(row);
        var side = bench.Battle.MainPlayer!;
        var skill = side.playerSkillHolder!.GetSkill(row)!;
        var door = side.linkedDoorObject[0];
        Assert.Equal((0, 0, 1), (skill.RemainTimeRate(), skill.RemainTimeSec(), skill.RemainUsableCount));
        Use(bench, row);
        Assert.Equal((BenchRows.Door, true), (door.templateID, door.abnormalStateHolder!.HasAbnormalState(AbnormalState.Protect)));
        Assert.Empty(bench.UI.Toasts);
        Use(bench, row);
        Assert.Equal((ToastMessageType.INFO, "COM174".GetML()), Assert.Single(bench.UI.Toasts));
        // A used-up skill reports a full rate and -1 seconds, unlike a ready one, which reports 0
        // for both.
        Assert.Equal((1, -1), (skill.RemainTimeRate(), skill.RemainTimeSec()));
        // The same card again.
        side.playerSkillHolder.InsertPlayerSkill(row);
        // Another copy brings a new use but not a fresh clock: the cooldown of the first use must
        // still run out.
        Assert.Equal(SkillUseResult.COOL_TIME, side.playerSkillHolder.ActivateSkill(row, true));
        bench.Run(5);
        Assert.Equal(SkillUseResult.SUCCESS, side.playerSkillHolder.ActivateSkill(row, true));
    }

    [Fact]
    public void RepairMendsDoorsWithoutALimit()
    {
        var row = Row(InGameSkillType.Repair, uses: 0);
        using var bench = Begin(row);
        var door = bench.Battle.MainPlayer!.linkedDoorObject[0];
        // At half, three ticks of a tenth reach about 80 percent, so the maximum cannot cut the
        // mending short.
        door.SetNowHP(door.MaxHP / 2);
        long before = door.NowHP;
        Use(bench, row);
        bench.Run(4);
        // The tenth is cut to a whole number before it is multiplied, as happens at each tick.
        Assert.Equal(3 * (door.MaxHP / 10), door.NowHP - before);
    }

    /// Half an energy for each level, to the even neighbour.
    [Theory]
    [InlineData(2, 3, 2)]
    [InlineData(3, 4, 4)]
    public void ImpactHurtsAllMonstersAndEarns(int level, int otherLevel, int energy)
    {
        // The levels are summed before rounding: (2 + 3) * 0.5 = 2.5 gives 2, and 3.5 gives 4.
        // Rounding for each monster would give 1 + 2 = 3 in the first case.
        var row = Row(InGameSkillType.Impact, uses: 1);
        using var bench = Begin(row);
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        // With no monster about, the skill reports that and keeps its one use, which the second
        // call needs.
        Use(bench, row);
        Assert.Contains((ToastMessageType.INFO, "nobody"), bench.UI.Toasts);
        long had = side.playerEnergy;
        var monsters = new[] { level, otherLevel }.Select(one =>
        {
            var monster = battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(6, 2));
            monster.Level = one;
            return monster;
        }).ToArray();
        Use(bench, row);
        Assert.Equal(energy, side.playerEnergy - had);
        Assert.All(monsters, monster => Assert.Equal(monster.MaxHP - monster.MaxHP / 10, monster.NowHP));
    }
}
