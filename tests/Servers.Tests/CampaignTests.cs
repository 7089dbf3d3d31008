namespace Servers.Tests;

public sealed class CampaignTests : IDisposable
{
    readonly Night night = new();
    readonly string player;

    public CampaignTests() => player = night.Player();

    public void Dispose() => night.Dispose();

    [Fact]
    public void ANightPaysOnceHoweverOftenItIsReported()
    {
        var start = Start(1);
        Assert.Equal(25, start.stamina!.currentStamina);
        Assert.Equal(5, start.availableCampaignPaidActions!.Single(one => one.id == 1005).availableCount);

        night.Now += TimeSpan.FromSeconds(200);
        var end = End(1, start.token, 1, 200, new { bossKillCount = 9, doorLevel = 4, bedLevel = 99, isDoorBroken = true });
        Assert.Equal(1, end.body.currentCampaign!.maxCampaignId);
        Assert.Equal((40, 40), Lines(end.body)[0]);
        Assert.Equal((11, 12), Lines(end.body)[^1]);
        var progress = end.updatedMissions!.ToDictionary(one => one.missionId, one => one.progress);
        Assert.Equal((9, 3, 10, 1, 1), (progress["BOSSES"], progress["DOOR"], progress["BED"], progress["NIGHT"], progress["DRAUGHT"]));

        // The reply was lost, and meanwhile the player got more.
        night.Do(player, turn => turn.GrantItem(40, 500));
        var again = End(1, start.token, 1, 200);
        Assert.Equal(Lines(end.body), Lines(again.body));
        Assert.Equal(end.body.effectToPlayer!.currency!.chip + 500, again.body.effectToPlayer!.currency!.chip);
        Assert.Null(again.updatedMissions);
    }

    /// Its date was wrong, and was put right during the night.
    [Fact]
    public void AMachineThatSetsItsDateBackTakesNoNightAway()
    {
        night.Uptime = TimeSpan.FromMinutes(2);
        string token = Start(1).token;
        night.Uptime += TimeSpan.FromSeconds(200);
        night.Now -= TimeSpan.FromHours(9);
        Assert.Equal("NO_SUCH_PLAYER_DATA", night.Refusal("campaign/complete", player, new { campaignId = 1, campaignResult = 1, token, playtime = 300, campaignRecord = new { } }));
        Assert.Equal(1, End(1, token, 1, 200, new { removeTowerCount = 3 }).body.currentCampaign!.maxCampaignId);
    }

    [Fact]
    public void AnAdvertisementDoublesWhatANightBrought()
    {
        night.Do(player, turn =>
        {
            turn.Player.campaign.maxCampaignId = 3;
            turn.Player.passiveStats.Find(stat => stat.statId == 4)!.level = 6;
        });
        string token = Start(3).token;
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal(Double + "/flag", player));
        Assert.Equal("INVALID_REQUEST", night.Refusal(Double + "/cost", player, Report(1)));
        night.Now += TimeSpan.FromMinutes(5);
        Assert.Equal([(40, 88), (900, 1)], Lines(End(3, token, 1, 300).body));

        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal(Double + "/cost", player, Report(1)));
        night.Ask<ResponseCampaignPaidFlag>(Double + "/flag", player);
        // What the second report says doesn't count.
        Assert.Equal([(40, 88), (900, 1)], Lines(night.Ask<ResponseCampaignEndMultiply>(Double + "/cost", player, Report(2)).body));
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal(Double + "/flag", player));
        Assert.Equal("ALREADY_RECEIVED", night.Refusal(Double + "/cost", player, Report(1)));

        object Report(int result) => new { campaignId = 3, campaignResult = result, token };
    }

    [Fact]
    public void OnlyOnesOwnNightCountsAndOnlyWhenItCanBeTrue()
    {
        string other = night.Player(), token = Start(1).token;
        Assert.Equal("INVALID_REQUEST", night.Refusal("campaign/start", player, new { campaignId = 2 }));
        night.Now += TimeSpan.FromSeconds(60);

        Assert.Equal("NO_SUCH_PLAYER_DATA", night.Refusal("campaign/complete", other, Report(1, token, 1, 60)));
        Assert.Equal("NO_SUCH_PLAYER_DATA", night.Refusal("campaign/complete", player, Report(1, "", 1, 60)));
        Assert.Equal("NO_SUCH_PLAYER_DATA", night.Refusal("campaign/complete", player, Report(2, token, 1, 60)));
        Assert.Equal("NO_SUCH_PLAYER_DATA", night.Refusal("campaign/complete", player, Report(-1, token, 1, 60)));
        Assert.Equal("NO_SUCH_PLAYER_DATA", night.Refusal("campaign/complete", player, Report(1, token, 1, 300)));

        // Its monsters cannot have come yet.
        Assert.Equal("NO_SUCH_PLAYER_DATA", night.Refusal("campaign/complete", player, Report(1, token, 1, 20)));

        // Another night began before the first was reported, as a loss.
        Start(1);
        Assert.Equal([(20, 5)], Lines(End(1, token, 2, -20).body));
        night.Do(player, turn => Assert.Equal(0, turn.Player.campaign.maxCampaignId));
    }

    /// Whoever still learns pays nothing for it.
    [Fact]
    public void ANightLostDuringTheLessonsCostsNoHearts()
    {
        string token = Start(1).token;
        End(1, token, 2, -20);
        night.Do(player, turn => Assert.Equal(25, turn.Player.stamina.currentStamina)); // nobody can have lost it yet
        token = Start(1).token;
        night.Now += TimeSpan.FromMinutes(1);
        Assert.Equal(25, End(1, token, 2, 20).body.effectToPlayer!.stamina!.currentStamina);
        night.Do(player, turn => turn.Player.campaign.maxCampaignId = 1);
        foreach (int id in new[] { 1, 2 })
        {
            token = Start(id).token;
            End(id, token, 2, -20);
        }
        night.Do(player, turn => Assert.Equal(15, turn.Player.stamina.currentStamina));
    }

    /// Whoever never wins his first one could lose it all day.
    [Fact]
    public void ANightWhoseHeartsCameBackBringsNothingElse()
    {
        string[] tokens = [.. Enumerable.Range(0, 6).Select(_ => Start(1).token)];
        night.Now += TimeSpan.FromSeconds(40);
        foreach (string token in tokens)
        {
            var end = End(1, token, 2, 5, new { bossKillCount = 9 });
            Assert.Equal([(20, 5)], Lines(end.body));
            Assert.Null(end.updatedMissions);
        }
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal(Double + "/flag", player));
        night.Do(player, static turn => Assert.Equal((30, 0), (turn.Player.stamina.currentStamina, turn.Player.currency.chip)));
    }

    /// The last night of the table only tells that more will come.
    [Fact]
    public void HeartsAndNightsRunOut()
    {
        for (int i = 0; i < 6; i++) Start(1);
        Assert.Equal("NOT_ENOUGH_STAMINA", night.Refusal("campaign/start", player, new { campaignId = 1 }));
        int last = Content.Tables.All<CampaignJsonData>().Max(row => row.id);
        night.Do(player, turn => (turn.Player.campaign.maxCampaignId, turn.Player.stamina.currentStamina) = (last - 1, 30));
        Assert.Equal("INVALID_REQUEST", night.Refusal("campaign/start", player, new { campaignId = last }));
        Start(last - 1);
    }

    [Fact]
    public void HelpComesOnlyDuringANightAndRunsOut()
    {
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal("campaign/revival/flag", player));
        string token = Start(1).token;
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal("campaign/revival/cost", player));
        night.Ask<ResponseCampaignPaidFlag>("campaign/revival/flag", player);
        var help = night.Ask<ResponseInGameADResponse>("campaign/revival/cost", player).body;
        Assert.Equal((1, 0), (help.count, help.leftCount));
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal("campaign/revival/flag", player));

        // One parcel is free in the first minute, and its question may stay open.
        night.Now += TimeSpan.FromSeconds(90);
        var parcel = night.Ask<ResponseSupplyAD>("campaign/freesupply/cost", player, new { playTime = 90 }).body;
        Assert.True(parcel is { count: 1, supplyType: >= 1 and <= 3, supplyValue: > 0, leftCount: 4 });
        night.Now += TimeSpan.FromSeconds(90);
        Assert.Equal("INVALID_REQUEST", night.Refusal("campaign/freesupply/cost", player, new { playTime = 180 }));
        for (int i = 0; i < 5; i++)
        {
            night.Ask<ResponseCampaignPaidFlag>("campaign/supply/flag", player);
            Assert.Equal(i + 2, night.Ask<ResponseSupplyAD>("campaign/supply/cost", player, new { playTime = 180 }).body.count);
        }
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal("campaign/supply/flag", player));

        Start(1);
        night.Ask<ResponseCampaignPaidFlag>("campaign/supply/flag", player);
        End(1, token, 2, 100);
    }

    [Fact]
    public void APatientOnTrialStaysForOneNight()
    {
        Assert.Equal("INVALID_REQUEST", night.Refusal("campaign/selectedcharacter", player, new { characterId = 1003 }));
        night.Ask<ResponseCampaignPaidFlag>("campaign/trial/flag", player);
        Assert.Equal("INVALID_REQUEST", night.Refusal("campaign/trial/cost", player, new { characterId = 2001 }));
        night.Ask<ResponseInGameADResponse>("campaign/trial/cost", player, new { characterId = 1003 });
        Start(1);
        Start(1);
        night.Do(player, turn => Assert.Equal([1003, 1000], turn.Player.battles.Select(battle => battle.characterId)));
    }

    const string Double = "campaign/complete/multiply";

    static object Report(int campaignId, string token, int campaignResult, int playtime, object? campaignRecord = null) => new { campaignId, campaignResult, token, playtime, campaignRecord };

    static (int, long)[] Lines(RewardedBodyBase body) => [.. body.itemDetails!.Select(one => (one.itemId, one.amount))];

    ResponseCampaignStart.Body Start(int campaignId) => night.Ask<ResponseCampaignStart>("campaign/start", player, new { campaignId }).body;

    ResponseCampaignEnd End(int campaignId, string token, int result, int playTime, object? record = null) =>
        night.Ask<ResponseCampaignEnd>("campaign/complete", player, Report(campaignId, token, result, playTime, record));
}
