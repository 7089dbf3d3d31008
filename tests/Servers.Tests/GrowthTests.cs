namespace Servers.Tests;

public sealed class GrowthTests : IDisposable
{
    readonly Night night = new();
    readonly string player;

    public GrowthTests()
    {
        player = night.Player();
        night.Do(player, turn => turn.Player.currency = new() { freeCash = 1000, chip = 10_000, passiveStatPoint = 100 });
    }

    public void Dispose() => night.Dispose();

    /// All that was paid comes back, except the price of starting over.
    [Fact]
    public void APatientLearnsUntilTheLastLevelAndForgetsForARefund()
    {
        object pip = new { characterId = 1000 };
        Assert.Equal("INVALID_REQUEST", night.Refusal("character/level/reset", player, pip));
        for (int level = 2; level <= 5; level++)
        {
            var raised = night.Ask<ResponseGameCharacter>("character/level/upgrade", player, pip);
            Assert.Equal(level, raised.body.character!.level);
            Assert.Equal(level - 1, raised.updatedMissions!.Single(one => one.missionId == "DAILY_GROWTH").progress);
        }
        Assert.Equal("INVALID_REQUEST", night.Refusal("character/level/upgrade", player, pip));
        Assert.Equal((2400, 1000), Money());

        Assert.Equal(1, night.Ask<ResponseGameCharacter>("character/level/reset", player, pip).body.effectToPlayer!.characters!.Single().level);
        Assert.Equal((10_000, 950), Money());
        Assert.Equal("INVALID_REQUEST", night.Refusal("character/level/upgrade", player, new { characterId = 1001 }));
    }

    [Fact]
    public void TheLabTeachesAllThatWasAskedForOrNothing()
    {
        Assert.Equal("NOT_ENOUGH_PASSIVE_STAT_POINT", night.Refusal("passivestat/upgrade/targets", player, Targets([1, 2, 3], [5, 20, 20])));
        night.Do(player, turn => Assert.Equal(100, turn.Player.currency.passiveStatPoint));

        var raised = night.Ask<ResponsePassiveStatsUpgrade>("passivestat/upgrade/targets", player, Targets([1, 3], [4, 2]));
        Assert.Equal([4, 1, 2, 1], raised.body.passiveStats!.OrderBy(stat => stat.statId).Select(stat => stat.level));
        Assert.Equal(95, raised.body.effectToPlayer!.currency!.passiveStatPoint);
        Assert.Equal(4, raised.updatedMissions!.Single(one => one.missionId == "LAB").progress);
        Assert.Equal([4, 1, 2, 1], night.Ask<ResponsePassiveStatsUpgrade>("passivestat/upgrade/targets", player, Targets([1, 3], [3, 2])).body.passiveStats!.OrderBy(stat => stat.statId).Select(stat => stat.level));
        night.Do(player, turn => Assert.Equal(95, turn.Player.currency.passiveStatPoint)); // the answer was lost, and he asked again

        var reset = night.Ask<ResponsePassiveStatReset>("passivestat/reset", player);
        Assert.Equal([1, 1, 1, 1], reset.body.passiveStats!.Select(stat => stat.level));
        Assert.Equal((100, 950), (reset.body.effectToPlayer!.currency!.passiveStatPoint, reset.body.effectToPlayer.currency.freeCash));
        Assert.Equal("INVALID_REQUEST", night.Refusal("passivestat/reset", player));
    }

    [Theory]
    [InlineData(new int[0], new int[0])]
    [InlineData(new[] { 1, 2 }, new[] { 2 })]
    [InlineData(new[] { 9 }, new[] { 2 })]
    [InlineData(new[] { 1 }, new[] { int.MaxValue })]
    public void TheLabRefusesWhatMakesNoSense(int[] stats, int[] levels)
    {
        night.Do(player, turn => turn.Player.currency.passiveStatPoint = 1_000_000);
        Assert.Equal("INVALID_REQUEST", night.Refusal("passivestat/upgrade/targets", player, Targets(stats, levels)));
    }

    /// Card 9 is of the second tier: 1, 4 and 10 copies for its first three levels.
    [Fact]
    public void ACardTakesSpareCopiesOfWhatWasCollected()
    {
        object card = new { cardId = 9 };
        Assert.Equal("INVALID_REQUEST", night.Refusal("skillcard/upgrade", player, card));
        night.Do(player, turn => turn.Player.skillCards.Add(new() { cardId = 9, totalCount = 14 }));

        var unlocked = night.Ask<ResponseGameSkillCardUpgrade>("skillcard/upgrade", player, card).body;
        Assert.Equal((1, 14), (unlocked.card!.level, unlocked.card.totalCount));
        Assert.NotEmpty(unlocked.itemDetails!);
        Assert.Equal(2, night.Ask<ResponseGameSkillCardUpgrade>("skillcard/upgrade", player, card).body.card!.level);
        Assert.Equal("INVALID_REQUEST", night.Refusal("skillcard/upgrade", player, card));
    }

    [Fact]
    public void DecksGrowWithTheNights()
    {
        Assert.Equal("INVALID_REQUEST", night.Refusal("skillcard/expand/deck/slot", player));
        night.Do(player, turn => turn.Player.campaign.maxCampaignId = 10);
        Assert.Equal(4, night.Ask<ResponseGameSkillCardExpandSlot>("skillcard/expand/deck/slot", player).body.expandedSlot);
        Assert.Equal(5, night.Ask<ResponseGameSkillCardExpandSlot>("skillcard/expand/deck/slot", player).body.expandedSlot);
        Assert.Equal("INVALID_REQUEST", night.Refusal("skillcard/expand/deck/slot", player));
        Assert.Equal((9_400, 880), Money());

        Assert.Equal(2, night.Ask<ResponseGameSkillCardExpandPreset>("skillcard/expand/deck/preset", player).body.expandedPreset);
        night.Do(player, turn => Assert.Equal((2, 2), (turn.Player.deck.currentPresetId, turn.Player.presets.Count)));
        night.Ask<ResponseGameSkillChangeDeck>("skillcard/change/deck/preset", player, new { presetId = 1 });
        Assert.Equal("INVALID_REQUEST", night.Refusal("skillcard/change/deck/preset", player, new { presetId = 3 }));
    }

    [Theory]
    [InlineData(1, new[] { 2, -1, 1 }, true)]
    [InlineData(1, new[] { 2, -1 }, false)]
    [InlineData(1, new[] { 2, 2, -1 }, false)]
    [InlineData(1, new[] { 9, -1, -1 }, false)]
    [InlineData(1, new[] { 10, -1, -1 }, false)]
    [InlineData(2, new[] { 2, -1, 1 }, false)]
    public void ADeckHoldsUnlockedCardsOnce(int presetId, int[] cards, bool isFine)
    {
        night.Do(player, turn => turn.Player.skillCards.AddRange([new() { cardId = 2, level = 1 }, new() { cardId = 9, totalCount = 5 }]));
        Assert.Equal(isFine, night.Server.Answer("skillcard/change/preset", player, new { presetId, cards }).isSuccess);
        night.Do(player, turn => Assert.Equal(isFine ? cards : [-1, -1, -1], Assert.Single(turn.Player.presets).cards));
    }

    [Fact]
    public void ABadgeIsWornByWhoeverOwnsIt()
    {
        night.Do(player, turn => turn.GrantItem(4001, 2));
        long id = 0;
        night.Do(player, turn => id = turn.Player.emblems[1].id);
        Assert.Equal("INVALID_REQUEST", night.Refusal("gear/emblem/equip", player, new { slot = 0, id = id + 1 }));
        Assert.Equal("INVALID_REQUEST", night.Refusal("gear/emblem/equip", player, new { slot = 1, id }));

        var worn = night.Ask<ResponsePlayerGearEmblemEquip>("gear/emblem/equip", player, new { slot = 0, id }).body;
        Assert.Equal((1, id, 5000), (worn.emblemInfo!.emblemId, worn.gearInfo!.gearId, (int)worn.gearInfo.gearType));
        night.Do(player, turn => Assert.Single(turn.Player.gears));
        Assert.Equal(0, night.Ask<ResponsePlayerGearEmblemEquip>("gear/emblem/equip", player, new { slot = 0, id = 0 }).body.gearInfo!.gearId);
        night.Do(player, turn => Assert.Empty(turn.Player.gears));
    }

    static object Targets(int[] statIds, int[] targetLevels) => new { statIds, targetLevels };

    (long Chips, long Gems) Money()
    {
        var money = (0L, 0L);
        night.Do(player, turn => money = (turn.Player.currency.chip, turn.Player.currency.freeCash));
        return money;
    }
}
