namespace Servers.Tests;

public sealed class RoomTests : IDisposable
{
    const string Complete = "multiplay/complete", Double = "multiplay/complete/multiply";

    readonly Night night = new();
    readonly string one, two, three;

    public RoomTests()
    {
        (one, two, three) = (night.Player(), night.Player(), night.Player());
        foreach (string player in (string[])[one, two, three]) Login(player);
    }

    public void Dispose() => night.Dispose();

    [Fact]
    public void EachMemberPaysAndIsPaidOnce()
    {
        var room = Create();
        Assert.Equal((9, room.publicId.ToUpperInvariant()), (room.publicId.Length, room.publicId));
        Assert.Equal(4, Start(room, one, 1).freeStamina);
        Assert.Equal(4, Start(room, one, 1).freeStamina);
        // What the room's master has written holds, and not what a member says.
        Assert.Throws<Early>(() => night.Refusal("multiplay/start", two, Begin(room, 2)));
        Sit(two, new(Create().id, 1, 2));
        Assert.Equal("INVALID_REQUEST", night.Refusal("multiplay/start", two, Begin(room, 2)));
        Sit(two, new(room.id, 1, 2));
        Assert.Equal("INVALID_REQUEST", night.Refusal("multiplay/start", two, Begin(room, 1)));
        Assert.Equal("INVALID_REQUEST", night.Refusal("multiplay/start", two, Begin(room, 2, ward: 2)));
        Start(room, two, 2);

        // Nobody wins before dawn.
        night.Now += TimeSpan.FromMinutes(9);
        Assert.Equal("NO_SUCH_PLAYER_DATA", night.Refusal(Complete, one, Report(room, 20)));
        night.Now += TimeSpan.FromMinutes(2);
        Assert.Throws<Early>(() => night.Refusal("multiplay/start", three, Begin(room, 3)));
        Assert.Equal("NO_SUCH_PLAYER_DATA", night.Refusal(Complete, three, Report(room, 20)));
        Assert.Equal("NO_SUCH_PLAYER_DATA", night.Refusal(Complete, one, Report(room, 20, time: 700)));

        var end = night.Ask<ResponseEndMultiPlay>(Complete, one, Report(room, 20));
        Assert.Equal([(40, 150), (70, 2)], Lines(end.body));
        Assert.Equal((1, 12), (end.updatedMissions!.Find(mission => mission.missionId == "WARDS")!.progress, end.updatedMissions!.Find(mission => mission.missionId == "BOSSES")!.progress));
        var again = night.Ask<ResponseEndMultiPlay>(Complete, one, Report(room, 9000));
        Assert.Equal(Lines(end.body), Lines(again.body));
        Assert.Equal(end.body.effectToPlayer!.currency!.chip, again.body.effectToPlayer!.currency!.chip);

        night.Ask<ResponseShowADInMultiPlay>(Double + "/flag", one);
        Assert.Equal([(40, 150), (70, 2)], Lines(night.Ask<ResponseMultiPlayEndMultiply>(Double + "/cost", one, Report(room, 0)).body));
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal(Double + "/flag", one));
        Assert.Equal("ALREADY_RECEIVED", night.Refusal(Double + "/cost", one, Report(room, 0)));
    }

    /// Nobody's word alone makes a record.
    [Fact]
    public void ATeamIsRankedAsFarAsItsMembersAgree()
    {
        night.Do(one, static turn => turn.Player.presets[0].cards = [1, -1, -1]);
        var room = Create();
        Start(room, one, 1);
        Start(room, two, 2);
        Start(room, three, 3);
        night.Now += TimeSpan.FromMinutes(11);

        // What the first one sees if the others agree is not stored yet.
        Assert.Equal((500, 5), Rank(Tell(one, 500)));
        Assert.Equal((0, 0), Stored(one));
        Assert.Null(List().topTeam);
        Assert.Equal((26, 3), Rank(Tell(two, 26)));
        Assert.Equal([26, 0], new int[2].Select(_ => night.Do(one, static _ => { }).updatedMissions?.Sum(static mission => mission.progress) ?? 0)); // told once, though he reported too early
        Assert.Equal(((26, 3), (26, 3)), (Stored(one), Stored(two)));
        Assert.Equal((25, 3), Rank(Tell(three, 25)));

        var list = List();
        Assert.Equal([0, 0, 3, 0, 0], list.rankingList!.Select(rank => rank.playerCount));
        Assert.Equal((26, 3), (list.topTeam!.score, list.topTeam.teamPlayers!.Count));
        Assert.Equal("1", list.topTeam.teamPlayers[0].cardIds);
        night.Do(one, turn => Assert.Equal(26, turn.Player.counters["TEAM_BOSS_KILL_WEEK"].total));

        EntityPlayerMultiplayRanking Tell(string player, int kills) => night.Ask<ResponseEndMultiPlay>(Complete, player, Report(room, kills)).body.multiplayRanking!;
        ResponseMultiPlayRanking.Body List() => night.Ask<ResponseMultiPlayRanking>("multiplayranking/list", two, new { multiPlayId = 1 }).body;
    }

    /// Nobody else can have seen it. Whoever was there to the end must have.
    [Theory]
    [InlineData(5, 40)]
    [InlineData(11, 9)]
    public async Task WhatSomebodyBeatsAfterHisLastRoommateLeftCounts(int minutesTogether, int expected)
    {
        var room = Create();
        Start(room, one, 1);
        Start(room, two, 2);
        night.Now += TimeSpan.FromMinutes(minutesTogether);
        night.Server.Left(room.id, two, hasPlayed: true);
        await night.Server.Store.Later(static () => true); // in its turn
        night.Ask<ResponseEndMultiPlay>(Complete, two, new { roomId = room.id, multiPlayResult = 2, room.token, playtime = 200, multiPlayRecord = new { bossKillCount = 9, totalBossKillCount = 9 } });
        night.Now += TimeSpan.FromMinutes(11 - minutesTogether);
        night.Ask<ResponseEndMultiPlay>(Complete, one, Report(room, 40));
        Assert.Equal((expected, 9), (Stored(one).Item1, Stored(two).Item1));
    }

    [Fact]
    public void ClassesPayInTheirOrderAndEachWeekAgain()
    {
        var room = Create();
        Start(room, one, 1);
        night.Now += TimeSpan.FromMinutes(11);
        night.Ask<ResponseEndMultiPlay>(Complete, one, Report(room, 12));

        Assert.Equal("REQUIABLE_ONLY_NEXT", Refused(2));
        Assert.Equal([(40, 100)], Lines(Receive("reward", 1)));
        Assert.Equal("ALREADY_RECEIVED", Refused(1));
        Assert.Equal([(11, 20)], Lines(Receive("firstreward", 1)));
        Assert.Equal([(70, 2)], Lines(Receive("reward", 2)));
        Assert.Equal("REQUIABLE_ONLY_NEXT", Refused(3));

        night.Now += TimeSpan.FromDays(7);
        Login(one);
        Assert.Equal([(40, 100)], Lines(Receive("reward", 1)));
        Assert.Equal("ALREADY_RECEIVED", night.Refusal("multiplayranking/receive/firstreward", one, new { multiPlayId = 1, rank = 1 }));

        ResponseMultiPlayRankingReceive.Body Receive(string kind, int rank) => night.Ask<ResponseMultiPlayRankingReceive>("multiplayranking/receive/" + kind, one, new { multiPlayId = 1, rank }).body;
        string Refused(int rank) => night.Refusal("multiplayranking/receive/reward", one, new { multiPlayId = 1, rank });
    }

    /// The first and the third class bring nothing.
    [Fact]
    public void ClassesWithoutARewardHoldNobodyUp()
    {
        var ranks = new[] { 100, 401, 100, 402 }.Select((reward, i) => new MultiplayRankJsonData { multiPlayId = 1, rank = i + 1, teamScore = i + 1, rewardId = reward, firstRewardId = 401 });
        string book = ServerJson.Write(ranks.ToArray());
        using var other = new Night(new(id => id == "MULTIPLAY_RANK" ? book : Content.Book(id), Content.Tables.Constants));
        string player = other.Player();
        other.Ask<ResponseLogin>("auth/login/guest", player);
        other.Do(player, turn => turn.Player.rankings.Add(new() { multiPlayId = 1, teamScoreMax = 9, currentTeamRank = 4 }));

        Assert.Equal([3, 4], new[] { 2, 4 }.Select(rank => other.Ask<ResponseMultiPlayRankingReceive>("multiplayranking/receive/reward", player, new { multiPlayId = 1, rank }).body.multiplayRanking!.receivedTeamRankReward));
        other.Now += TimeSpan.FromDays(7);
        Assert.Equal((1, 0), Assert.Single(other.Ask<ResponseLogin>("auth/login/guest", player).body.multiPlayRankings!) is var ranking ? (ranking.receivedTeamRankReward, ranking.receivedTeamRankFirstReward) : default);
    }

    [Fact]
    public void AWardThatWasLeftStillPaysOnce()
    {
        var room = Create();
        Start(room, one, 1);
        night.Now += TimeSpan.FromHours(3);
        var missed = Assert.Single(night.Ask<ResponseMultiPlayEnter>("multiplay/enter", one).body.missRewards!);
        Assert.Equal((room.id, 1413), (missed.roomId, missed.missRewardId));

        var paid = night.Ask<ResponseMultiPlayMissRewardComplete>("multiplay/missreward/complete", one, new { missed.roomId }).body;
        Assert.Equal([(40, 50), (70, 1)], Lines(paid));
        Assert.Equal("ALREADY_RECEIVED", night.Refusal("multiplay/missreward/complete", one, new { missed.roomId }));
        Assert.Empty(night.Ask<ResponseMultiPlayEnter>("multiplay/enter", one).body.missRewards!);
        // The report comes after all.
        Assert.Equal(Lines(paid), Lines(night.Ask<ResponseEndMultiPlay>(Complete, one, Report(room, 300)).body));
        Assert.Equal((0, 0), Stored(one));
    }

    /// His line broke while it loaded, or somebody else's game never came.
    [Fact]
    public async Task ANightThatNeverBeganIsPaidBack()
    {
        var room = Create();
        Assert.Equal(4, Start(room, one, 1).freeStamina);
        night.Server.Left(room.id, one, hasPlayed: false);
        await night.Server.Store.Later(static () => true); // in its turn
        var missed = Assert.Single(night.Ask<ResponseMultiPlayEnter>("multiplay/enter", one).body.missRewards!);
        var paid = night.Ask<ResponseMultiPlayMissRewardComplete>("multiplay/missreward/complete", one, new { missed.roomId }).body;
        Assert.Equal((1400, 5), (missed.missRewardId, paid.effectToPlayer!.multiStamina!.freeStamina));
        Assert.Equal([(60, 1)], Lines(paid));
    }

    /// Nobody doubles it, wins it or has it twice; and whoever has played can't go into the same room again to have never played.
    [Fact]
    public async Task ANightThatNeverBeganBringsNothingElse()
    {
        foreach (bool isTold in (bool[])[false, true])
        {
            var room = Create();
            Start(room, one, 1);
            await Leave(room, hasPlayed: false);
            night.Now += TimeSpan.FromMinutes(11);
            if (isTold) Assert.Equal([(60, 1)], Lines(night.Ask<ResponseEndMultiPlay>(Complete, one, Report(room, 20)).body));
            else night.Ask<ResponseMultiPlayMissRewardComplete>("multiplay/missreward/complete", one, new { roomId = room.id });
            Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal(Double + "/flag", one));
            Assert.Equal((0, 0), Stored(one));
        }
        var played = Create();
        Start(played, one, 1);
        await Leave(played, hasPlayed: true);
        await Leave(played, hasPlayed: false);
        Assert.Equal(1413, Assert.Single(night.Ask<ResponseMultiPlayEnter>("multiplay/enter", one).body.missRewards!).missRewardId);

        Task Leave(ResponseCreateRoom.RoomData room, bool hasPlayed)
        {
            night.Server.Left(room.id, one, hasPlayed);
            return night.Server.Store.Later(static () => true); // in its turn
        }
    }

    [Fact]
    public void PracticeCostsAndBringsNothing()
    {
        Assert.Equal("INVALID_REQUEST", night.Refusal("multiplay/create", one, new { roomType = 1, freeMode = true }));
        var room = Create(isFree: true);
        Assert.Equal(5, Start(room, one, 1).freeStamina);
        night.Now += TimeSpan.FromMinutes(11);
        var end = night.Ask<ResponseEndMultiPlay>(Complete, one, Report(room, 90));
        Assert.Empty(end.body.itemDetails!);
        Assert.Equal((0, 0), Rank(end.body.multiplayRanking!));
        Assert.Null(end.updatedMissions);
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal(Double + "/flag", one));
    }

    /// Within a minute of idling, a few monsters may have come.
    [Fact]
    public void NobodyBeatsMonstersThatCannotHaveCome()
    {
        var room = Create();
        Start(room, one, 1);
        night.Now += TimeSpan.FromMinutes(1);
        var end = night.Ask<ResponseEndMultiPlay>(Complete, one, new
        {
            roomId = room.id, multiPlayResult = 2, room.token, playtime = 20, multiPlayRecord = new { bossKillCount = 30_000, totalBossKillCount = 30_000 }
        });
        Assert.InRange(end.body.multiplayRanking!.teamScoreMax, 1, 24);
    }

    /// Players are compared by the best team of one event.
    [Fact]
    public void AnEventCountsTheBestTeam()
    {
        night.Now = new(2030, 1, 15, 8, 0, 0, TimeSpan.Zero);
        Login(one);
        foreach (int kills in (int[])[22, 6])
        {
            var room = Create();
            Start(room, one, 1);
            night.Now += TimeSpan.FromMinutes(11);
            var mission = night.Ask<ResponseEndMultiPlay>(Complete, one, Report(room, kills)).updatedGameEventMissions!;
            Assert.Equal((22, 3), (Assert.Single(mission).progress, mission[0].completedStep));
        }
        var steps = night.Ask<ResponseGameEventOverAllServerCompletedSteps>("gameevent/overallserver/completedsteps", two, new { gameEventId = "TEAM_KILL" }).body.completedSteps!;
        Assert.Equal([1, 1, 1, 0, 0, 0], steps.Select(step => step.count));
    }

    void Login(string player) => night.Ask<ResponseLogin>("auth/login/guest", player);

    ResponseCreateRoom.RoomData Create(bool isFree = false) => night.Ask<ResponseCreateRoom>("multiplay/create", one, new { roomType = 2, freeMode = isFree }).body.roomData!;

    EntityMultiStamina Start(ResponseCreateRoom.RoomData room, string player, int number)
    {
        Sit(player, new(room.id, 1, number));
        return night.Ask<ResponseStartMultiPlay>("multiplay/start", player, Begin(room, number)).body.multiStamina!;
    }

    void Sit(string player, WardSeat seat) => night.Do(player, turn => night.Seats[turn.Player.publicId] = seat);

    static object Begin(ResponseCreateRoom.RoomData room, int number, int ward = 1) => new { roomId = room.id, multiPlayId = ward, room.token, networkId = number };

    static object Report(ResponseCreateRoom.RoomData room, int kills, int time = 300) => new
    {
        roomId = room.id, multiPlayResult = 1, room.token, playtime = time,
        multiPlayRecord = new { bossKillCount = Math.Min(12, kills), totalBossKillCount = kills, orbIds = new[] { 1, 1, 9999 } }
    };

    (int, int) Stored(string player)
    {
        (int, int) rank = default;
        night.Do(player, turn => rank = turn.Player.rankings.Find(ranking => ranking.multiPlayId == 1) is { } found ? Rank(found) : default);
        return rank;
    }

    static (int, int) Rank(EntityPlayerMultiplayRanking ranking) => (ranking.teamScoreMax, ranking.currentTeamRank);

    static (int, long)[] Lines(RewardedBodyBase body) => [.. body.itemDetails!.Select(line => (line.itemId, line.amount))];
}
