namespace Servers.Tests;

public sealed class GoodsTests : IDisposable
{
    readonly Night night = new();

    public void Dispose() => night.Dispose();

    [Fact]
    public void FreeGemsGoFirstAndARefusedCallKeepsNothing()
    {
        string player = night.Player();
        night.Do(player, turn => (turn.Player.currency.freeCash, turn.Player.currency.pricedCash) = (30, 50));

        var reply = night.Do(player, turn => turn.Pay(TQCostType.Cash, -1, 40));
        Assert.True(reply.isSuccess);
        reply = night.Do(player, turn =>
        {
            turn.Grant(5);
            turn.Pay(TQCostType.PricedCash, -1, 41);
        });

        Assert.Equal("NOT_ENOUGH_CASH", reply.header.errorCode);
        night.Do(player, turn => Assert.Equal((0, 40, 30), (turn.Player.currency.freeCash, turn.Player.currency.pricedCash, turn.Player.stamina.currentStamina)));
    }

    /// Half of a period is not lost when hearts are paid, and a full set does not grow.
    [Fact]
    public void HeartsGrowAsTheClientCounts()
    {
        string player = night.Player();
        night.Do(player, _ => { });
        night.Now += TimeSpan.FromMinutes(100);
        night.Do(player, turn => turn.Pay(TQCostType.Stamina, -1, 10));
        night.Now += TimeSpan.FromMinutes(15);
        night.Do(player, turn => turn.Pay(TQCostType.Stamina, -1, 1));
        night.Now += TimeSpan.FromMinutes(3);
        night.Do(player, turn =>
        {
            turn.SettleStamina();
            Assert.Equal((22, turn.Time), (turn.Player.stamina.currentStamina, turn.Player.stamina.lastRecordedStaminaTime));
            turn.Grant(5);
            Assert.Equal(52, turn.Player.stamina.currentStamina);
        });
    }

    [Fact]
    public void ACardBoxHoldsAsManyCardsAsItPromises()
    {
        string player = night.Player();
        for (int i = 0; i < 200; i++)
            night.Do(player, turn =>
            {
                var before = turn.Player.skillCards.Sum(card => card.totalCount);
                turn.Grant(2);
                var body = turn.Rewarded(new RewardedBodyBase());

                Assert.Equal(22, turn.Player.skillCards.Sum(card => card.totalCount) - before);
                Assert.Equal(22, body.itemDetails!.Where(one => one.itemId != 40).Sum(one => one.amount));
                Assert.Equal(body.itemDetails!.Count - 1, body.effectToPlayer!.skillCards!.Count);
                Assert.InRange(body.itemDetails!.Single(one => one.itemId == 40).amount, 60, 120);
            });
    }

    [Fact]
    public void ASecondCharacterIsWorthGemsAndAPassLastsLonger()
    {
        string player = night.Player();
        int character = Content.Tables.Find<ItemJsonData>(item => item.itemType == (int)ITEM_TYPE.CHARACTER && item.itemTypeValue != 1000)!.id;
        night.Do(player, turn =>
        {
            turn.GrantItem(character, 1);
            turn.GrantItem(character, 1);
            turn.GrantItem(5001, 2);
            turn.GrantItem(5001, 1);
            Assert.Equal([character, 11, 5001, 5001], turn.Rewarded(new RewardedBodyBase()).itemDetails!.Select(one => one.itemId));
            Assert.Equal(2, turn.Player.characters.Count);
            Assert.Equal(3 * TimeSpan.MillisecondsPerDay, Assert.Single(turn.Player.passes).endTime - turn.Time);
            turn.UseAd("any");
        });
        night.Now += TimeSpan.FromDays(3);
        Assert.Equal("NOT_AVAILABLE_ADS", night.Do(player, turn => turn.UseAd("any")).header.errorCode);
    }

    /// A mission of the day forgets at midnight, one for good does not.
    [Fact]
    public void MissionsFollowWhatWasDone()
    {
        string player = night.Player();
        var daily = Step(night.Do(player, turn => turn.Count("BOSS_KILL", 20)));
        night.Now += TimeSpan.FromDays(1);
        var next = Step(night.Do(player, turn => turn.Count("BOSS_KILL", 3)));

        Assert.Equal([("DAILY_BOSSES", 20, 3), ("BOSSES", 20, 1)], daily);
        Assert.Equal([("DAILY_BOSSES", 3, 1), ("BOSSES", 23, 1)], next);

        static (string, long, int)[] Step(ResponseGame reply) => [.. reply.updatedMissions!.Select(one => (one.missionId, one.progress, one.completedStep))];
    }
}
