namespace Servers.Tests;

public sealed class DayTests : IDisposable
{
    readonly Night night = new();
    readonly string player;

    public DayTests() => player = night.Player();

    public void Dispose() => night.Dispose();

    ResponseLogin.Body Login() => night.Ask<ResponseLogin>("auth/login/guest", player, new { accountId = player, language = 2, byReconnect = false }).body;

    /// The first week has a table of its own, a missed day only ends the series, and a second login brings nothing.
    [Fact]
    public void EachDayOfLoginsHasItsReward()
    {
        var seen = new List<(int, int, int)>();
        foreach (int days in (int[])[0, 1, 1, 3, 1, 1, 1, 1, 1])
        {
            night.Now += TimeSpan.FromDays(days);
            var body = Login();
            Assert.NotEmpty(body.itemDetails!);
            Assert.All(body.itemDetails!, one => Assert.Equal(ItemTag.Login, one.itemTag));
            seen.Add((body.loginInfo!.tableType, body.loginInfo.currentRewardStep, body.loginInfo.currentLoginCombo));
            body = Login();
            Assert.Empty(body.itemDetails!);
            Assert.False(body.isDayChanged);
        }
        Assert.Equal([(1, 1, 1), (1, 2, 2), (1, 3, 3), (1, 4, 1), (1, 5, 2), (1, 6, 3), (1, 7, 4), (2, 1, 5), (2, 2, 6)], seen);
    }

    [Fact]
    public void MidnightFillsUpWhatIsFreeAndForgetsTheDaysTasks()
    {
        Login();
        night.Do(player, turn =>
        {
            turn.Pay(TQCostType.MultiStamina, -1, 4);
            turn.Player.challengeStamina.freeStamina = 9;
            turn.Player.receivedSteps["DAILY_BOSSES"] = turn.Player.receivedSteps["BOSSES"] = turn.Player.receivedSteps["WEEKLY_MULTIPLAY_TEAM_TOTAL_KILL_COUNT"] = 1;
            turn.Player.rankings.Add(new() { multiPlayId = 1, receivedTeamRankReward = 2, receivedTeamRankFirstReward = 3 });
        });
        night.Now += TimeSpan.FromDays(1);
        var wednesday = Login();
        Assert.Equal((5, 9), (wednesday.multiStamina!.freeStamina, wednesday.challengeStamina!.freeStamina));
        Assert.Equal([0, 1, 1], Steps(wednesday));
        Assert.Equal(2, wednesday.multiPlayRankings![0].receivedTeamRankReward);

        night.Now += TimeSpan.FromDays(5);
        var monday = Login();
        Assert.Equal([0, 1, 0], Steps(monday));
        Assert.Equal((0, 3), (monday.multiPlayRankings![0].receivedTeamRankReward, monday.multiPlayRankings[0].receivedTeamRankFirstReward));

        static int[] Steps(ResponseLogin.Body body) =>
            [.. ((string[])["DAILY_BOSSES", "BOSSES", "WEEKLY_MULTIPLAY_TEAM_TOTAL_KILL_COUNT"]).Select(id => body.alwaysMissions!.Single(one => one.missionId == id).rewardReceivedStep)];
    }

    /// Whoever plays on is paid for the new day's deeds once, before his next login or after it.
    [Fact]
    public void NothingIsPaidTwiceOverMidnight()
    {
        night.Now = night.Now.Date.AddHours(23.9);
        Login();
        Assert.Equal(1, Beat());
        night.Now += TimeSpan.FromHours(1);
        Assert.Equal("INVALID_REQUEST", Refused());
        Assert.Equal(1, Beat());
        Assert.True(Login().isDayChanged);
        Assert.Equal("ALREADY_RECEIVED", Refused());

        int Beat()
        {
            night.Do(player, turn => turn.Count("BOSS_KILL", 10));
            return night.Ask<ResponseMissionReceive>("mission/receive/always/one", player, Step).body.rewardReceivedMissions!.Single(one => one.missionId == "DAILY_BOSSES").rewardReceivedStep;
        }

        string Refused() => night.Refusal("mission/receive/always/one", player, Step);
    }

    /// Who bought it for a day, and comes at the same hour tomorrow, has had its Slippers.
    [Fact]
    public void AVisitorPassOfOneDayBringsSlippers()
    {
        night.Now = night.Now.Date.AddHours(20);
        Login();
        night.Do(player, static turn => turn.Give(ITEM_TYPE.CASH_FREE, 0, 35));
        night.Ask<ResponsePurchaseCost>("shop/purchase/cost", player, new { productId = 18, costSlot = 1 });
        int today = Login().multiStamina!.freeStamina;
        night.Do(player, static turn => turn.Pay(TQCostType.MultiStamina, -1, 5));
        night.Now += TimeSpan.FromDays(1.01);
        Assert.Equal((10, 5), (today, Login().multiStamina!.freeStamina));
    }

    static object Step => new { missionId = "DAILY_BOSSES", requireStep = 1 };

    /// Two weeks in four: when it comes again, it counts from nothing.
    [Fact]
    public void AnEventBeginsAnew()
    {
        night.Now = new(2026, 12, 22, 12, 0, 0, TimeSpan.Zero);
        Login();
        var reply = night.Do(player, turn => turn.Reach("TEAM_BOSS_KILL_MAX", 50));
        Assert.Equal(("TEAM_KILL", 50L), reply.updatedGameEventMissions!.Select(one => (one.gameEventId, one.progress)).Single());
        Assert.Equal(50, Login().gameEvents!.Single().GetMissions()!.Single().progress);

        night.Now += TimeSpan.FromDays(14);
        Assert.Empty(Login().gameEvents!);
        night.Now += TimeSpan.FromDays(14);
        Assert.Equal(0, Login().gameEvents!.Single().GetMissions()!.Single().progress);
    }

    [Fact]
    public void AClockThatRanAheadDoesNotStopTheDays()
    {
        var today = night.Now;
        night.Now += TimeSpan.FromDays(3000);
        Login();
        night.Do(player, turn => turn.Pay(TQCostType.Stamina, -1, 30));
        night.Now = today;
        Assert.True(Login().isDayChanged);
        Assert.Equal(today.ToUnixTimeMilliseconds(), Login().stamina!.lastRecordedStaminaTime);
    }
}
