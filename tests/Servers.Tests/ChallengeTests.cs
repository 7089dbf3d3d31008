namespace Servers.Tests;

public sealed class ChallengeTests : IDisposable
{
    readonly Night night = new();

    public void Dispose() => night.Dispose();

    [Fact]
    public void RoundsPayAsFarAsTheyWereDone()
    {
        string player = Player();
        night.Do(player, turn => turn.Player.challengeStamina.freeStamina = 2);
        var lost = Play(player, 1, 3, 0);
        Assert.Equal([10 + 15 + 20], lost.itemDetails!.Select(one => one.amount)); // one sum, whatever the rounds
        Assert.Equal(0, lost.playerChallenge!.maxLevel);

        var won = Play(player, 1, 5, 1);
        Assert.Equal(10 + 15 + 20 + 25 + 30 + 35, won.itemDetails![0].amount);
        Assert.Equal((900, 2), (won.itemDetails![^1].itemId, won.itemDetails[^1].amount));
        Assert.Equal(1, won.playerChallenge!.maxLevel);
        Assert.Equal("NOT_ENOUGH_CHALLENGE_STAMINA", night.Refusal("challenge/start", player, new { challengeId = 1, level = 2 }));
    }

    [Fact]
    public void LevelsOpenOneAfterTheOtherAndTellWhoCameThrough()
    {
        string first = Player(), second = Player();
        Assert.Equal("INVALID_REQUEST", night.Refusal("challenge/start", first, new { challengeId = 1, level = 2 }));
        Play(first, 1, 5, 1);
        Play(first, 2, 5, 1);
        var again = Play(first, 1, 5, 1);
        Assert.Equal(2, again.playerChallenge!.maxLevel);
        Assert.DoesNotContain(again.itemDetails!, one => one.itemTag == ItemTag.FirstComplete);
        Play(second, 1, 5, 1);

        var seen = night.Ask<ResponseChallengeSurvivor>("challenge/detail", second, new { challengeId = 1 }).body.playerChallenge!;
        Assert.Equal([(1, 2), (2, 1), (3, 0)], seen.survivors!.Select(one => (one.level, one.survivor)));

        night.Do(second, turn => turn.Player.campaign.maxCampaignId = 3);
        Assert.Equal("INVALID_REQUEST", night.Refusal("challenge/start", second, new { challengeId = 1, level = 1 }));
    }

    /// The first one sends monsters, and the second asks to hold out again and again.
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TimeIsNotSkipped(int challengeId)
    {
        string player = Player(), token = night.Ask<ResponseChallengeStart>("challenge/start", player, new { challengeId, level = 1 }).body.token;
        night.Now += TimeSpan.FromSeconds(60);
        object report = new { challengeId, level = 1, clearedWaveId = 5, campaignResult = 1, token };
        Assert.Equal("NO_SUCH_PLAYER_DATA", night.Refusal("challenge/complete", player, report));
        night.Now += TimeSpan.FromMinutes(20);
        night.Ask<ResponseChallengeEnd>("challenge/complete", player, report);
    }

    string Player()
    {
        string player = night.Player();
        night.Do(player, turn => turn.Player.campaign.maxCampaignId = 4);
        return player;
    }

    ResponseChallengeEnd.Body Play(string player, int level, int reached, int result)
    {
        string token = night.Ask<ResponseChallengeStart>("challenge/start", player, new { challengeId = 1, level }).body.token;
        night.Now += TimeSpan.FromMinutes(8);
        object report = new { challengeId = 1, level, clearedWaveId = reached, campaignResult = result, token, campaignRecord = new { bossKillCount = 3 } };
        var body = night.Ask<ResponseChallengeEnd>("challenge/complete", player, report).body;
        Assert.Equal(Lines(body), Lines(night.Ask<ResponseChallengeEnd>("challenge/complete", player, report).body));
        return body;
    }

    static (int, long)[] Lines(RewardedBodyBase body) => [.. body.itemDetails!.Select(one => (one.itemId, one.amount))];
}
