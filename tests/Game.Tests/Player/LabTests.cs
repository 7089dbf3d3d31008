/*
 * Checks passive stats: the level each one stands at, the value they add up to and whether the
 * next level can be paid for. The constructor fills level rows that point to cost rows through
 * `nextCostId`. Each test then sets the levels the player is told to have, plus his currency where
 * prices matter, and reads the merged result.
 */
using TQ.DataAsset.RawData;
using StatType = PlayerPassiveStatData.StatType;

namespace Game.Tests.Player;

public sealed class LabTests : IDisposable
{
    readonly App app = new();
    readonly TQPlayer player = new();

    /// The first has three levels, the others two. Each next level costs 10 times its stat.
    public LabTests()
    {
        // Makes cost 2 (20 of type 900, the points) and cost 3 (30 of type 8, the chips).
        CostDataManager.Instance.Fill([.. Enumerable.Range(2, 2).Select(id => new CostJsonData { costId = id, slot = 1, costType = id == 2 ? 900 : 8, amount = id * 10 })]);
        // A next cost of 0 marks the last level of a stat.
        PlayerPassiveStatDataManager.Instance.Fill(
            Row(1, 1, StatType.HP, 2), Row(1, 2, StatType.HP, 2), Row(1, 3, StatType.HP, 0),
            Row(2, 1, StatType.ATK, 2), Row(2, 2, StatType.ATK, 0),
            Row(3, 1, StatType.HP, 3), Row(3, 2, StatType.HP, 0));
    }

    public void Dispose() => app.Dispose();

    static PlayerPassiveStatJsonData Row(int id, int level, StatType type, int nextCost) =>
        new() { statId = id, level = level, statType = (int)type, statValue = level * 0.5f, nextCostId = nextCost, locValueUnit = "N/A" };

    [Fact]
    public void WhatWasNeverImprovedStandsAtItsFirstLevel()
    {
        var stats = player.passiveStats;
        stats.Set(player, [new() { statId = 2, level = 2 }]);
        // Stats that were told come first, then the missing ones at level 1.
        Assert.Equal([(2, 2), (1, 1), (3, 1)], stats.GetAllItems().Select(stat => (stat.key, stat.level)));
        Assert.False(stats.hasNewItem);
        // HP adds stats 1 and 3 at level 1: 0.5 + 0.5. ATK is 2 * 0.5. No row has REWARD_UP, which
        // gives 0 and no error.
        Assert.Equal((1f, 1f, 0f), (stats.GetStatValue(StatType.HP), stats.GetStatValue(StatType.ATK), stats.GetStatValue(StatType.REWARD_UP)));

        stats.Update([new() { statId = 1, level = 3 }, new() { statId = 1, level = 4 }, new() { statId = 3, level = 2 }]); // there is no level 4, which keeps nothing else out
        Assert.Equal([2, 3, 2], stats.GetAllItems().Select(stat => stat.level));
        // Null leaves the levels as they were.
        stats.Set(player, null);
        Assert.Equal(3, stats.Get(1)!.level);
    }

    /// <summary>
    /// The prices are 20 points for stat 2 and 30 chips for stat 3, so 19 and 29 are each one
    /// short.
    /// </summary>
    [Theory]
    [InlineData(20, 0, true, false)]
    [InlineData(19, 30, false, true)]
    [InlineData(19, 29, false, false)]
    public void OnlyWhatThePlayerCanPayForIsUpgradable(long points, long chips, bool forPoints, bool forChips)
    {
        player.currency.Set(player, new() { passiveStatPoint = points, chip = chips });
        player.passiveStats.Set(player, [new() { statId = 1, level = 3 }]); // has no next level, and no price
        Assert.Equal((forPoints, forChips), (player.passiveStats.HasUpgradableStat(TQCostType.PassiveStatPoint), player.passiveStats.HasUpgradableStat(TQCostType.Chip)));
        (bool, TQCostType)[] expected = [(false, 0), (forPoints, forPoints ? TQCostType.PassiveStatPoint : 0), (forChips, forChips ? TQCostType.Chip : 0), (false, 0)];
        // Stat 4 has no rows at all; asking for it must answer false with type 0.
        Assert.Equal(expected, Enumerable.Range(1, 4).Select(id => (player.passiveStats.HasUpgradableStat(id, out var type), type)));
    }
}
