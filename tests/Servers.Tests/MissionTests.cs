namespace Servers.Tests;

public sealed class MissionTests : IDisposable
{
    const string One = "mission/receive/always/one", Event = "mission/receive/gameevent/one";

    readonly Night night = new();
    readonly string player;

    public MissionTests() => player = night.Player();

    public void Dispose() => night.Dispose();

    [Fact]
    public void StepsPayOneByOneOrUpToTheOneThatIsAskedFor()
    {
        night.Do(player, turn => turn.Count("BOSS_KILL", 450));
        var first = night.Ask<ResponseMissionReceive>(One, player, new { missionId = "BOSSES" });
        Assert.Equal([(11, 10)], Lines(first.body));
        Assert.Equal((3, 1, 450), State(Assert.Single(first.body.rewardReceivedMissions!)));
        Assert.Null(first.updatedMissions);

        Assert.Equal("INVALID_REQUEST", night.Refusal(One, player, new { missionId = "BOSSES", requireStep = 4 }));
        Assert.Equal([(11, 20), (11, 50)], Lines(night.Ask<ResponseMissionReceive>(One, player, new { missionId = "BOSSES", requireStep = 3 }).body));
        Assert.Equal("ALREADY_RECEIVED", night.Refusal(One, player, new { missionId = "BOSSES", requireStep = 3 }));
        Assert.Equal("INVALID_REQUEST", night.Refusal(One, player, new { missionId = "BOSSES" }));
        Assert.Equal("INVALID_REQUEST", night.Refusal(One, player, new { missionId = "EVENT_TEAM_KILL" }));
    }

    /// Three rewards of the day make the first step of the mission that counts them.
    [Fact]
    public void AllOfTheDayPaysWhatCountsThemToo()
    {
        night.Do(player, turn => turn.Count("BOSS_KILL", 20));
        var all = night.Ask<ResponseMissionReceive>("mission/receive/always/daily", player).body;
        Assert.Equal([("DAILY_BOSSES", 3), ("DAILY_ALL", 1)], all.rewardReceivedMissions!.Select(one => (one.missionId, one.rewardReceivedStep)));
        Assert.Equal([(40, 50), (40, 100), (11, 5), (11, 5)], Lines(all));
        Assert.Equal(["BOSSES"], night.Ask<ResponseMissionReceive>("mission/receive/always/permanent", player).body.rewardReceivedMissions!.Select(one => one.missionId));

        night.Now += TimeSpan.FromDays(1);
        night.Ask<ResponseLogin>("auth/login/guest", player);
        Assert.Empty(night.Ask<ResponseMissionReceive>("mission/receive/always/daily", player).body.rewardReceivedMissions!);
        var states = night.Ask<ResponseMissions>("mission/get/always/all", player).body.missionProgress!.ToDictionary(one => one.missionId, State);
        Assert.Equal(((0, 0, 0), (1, 1, 20)), (states["DAILY_BOSSES"], states["BOSSES"]));
    }

    [Fact]
    public void AnEventPaysWhileItLasts()
    {
        var body = new { gameEventId = "TEAM_KILL", gameEventSubId = 41L, missionId = "EVENT_TEAM_KILL", step = 2 };
        Assert.Equal("INVALID_REQUEST", night.Refusal(Event, player, body));
        night.Now = new(2030, 1, 14, 8, 0, 0, TimeSpan.Zero);
        var now = Assert.Single(night.Ask<ResponseLogin>("auth/login/guest", player).body.gameEvents!);
        Assert.Equal(body.gameEventSubId, now.GetMissions()![0].gameEventSubId);

        night.Do(player, turn => turn.Reach("TEAM_BOSS_KILL_MAX", 12));
        Assert.Equal("INVALID_REQUEST", night.Refusal(Event, player, body with { step = 3 }));
        Assert.Equal("INVALID_REQUEST", night.Refusal(Event, player, body with { gameEventSubId = 40 }));
        var paid = night.Ask<ResponseGameEventMissionReceive>(Event, player, body).body;
        Assert.Equal([(40, 100), (70, 1)], Lines(paid));
        Assert.Equal(2, Assert.Single(paid.rewardReceivedMissions!).rewardReceivedStep);
        Assert.Equal("ALREADY_RECEIVED", night.Refusal(Event, player, body));

        night.Now += TimeSpan.FromDays(28);
        Assert.Equal((0, 0), Assert.Single(night.Ask<ResponseLogin>("auth/login/guest", player).body.gameEvents!).GetMissions()![0] is var next ? (next.progress, next.rewardReceivedStep) : default);
    }

    static (int, int, long) State(EntityMission one) => (one.completedStep, one.rewardReceivedStep, one.progress);

    static (int, long)[] Lines(RewardedBodyBase body) => [.. body.itemDetails!.Select(one => (one.itemId, one.amount))];
}
