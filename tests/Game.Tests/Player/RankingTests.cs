/*
 * Checks which ranking rewards are still open and how often the ranking list is fetched. The
 * server, the events list and Until come from ServerStage. Answer decides what the server replies,
 * Load asks for the list and notes in events when its callback runs, and Now moves the clock that
 * decides between the list at hand and a new request. Callbacks may run later, so a test waits
 * with Until before it reads events.
 */
using Game.Tests.Server;
using Morvale.Net;
using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Player;

public sealed class RankingTests : ServerStage
{
    /// Ward 1 has classes 1 to 3: the second gives nothing, the third only for the first time.
    public RankingTests()
    {
        // Reward 1 leads to an item of type NONE and so counts as nothing, reward 2 to a real one.
        // That is how a class can exist without being worth a claim.
        ItemDataManager.Instance.Fill<ItemDataManager, ItemJsonData>(new ItemJsonData { id = 1, itemType = (int)ITEM_TYPE.NONE }, new ItemJsonData { id = 2 });
        RewardDataManager.Instance.Fill<RewardDataManager, RewardJsonData>(new RewardJsonData { id = 1, slotNo = 1, itemId = 1 }, new RewardJsonData { id = 2, slotNo = 1, itemId = 2 });
        MultiplayRankDataManager.Instance.Fill<MultiplayRankDataManager, MultiplayRankJsonData>(Class(1, 2, 2), Class(2, 1, 1), Class(3, 1, 2));
        TQRootV2.Instance.serverApiManager.game.Connect(server.Address, 10);
        Now(1000);

        static MultiplayRankJsonData Class(int rank, int reward, int first) => new() { multiPlayId = 1, rank = rank, rewardId = reward, firstRewardId = first };
    }

    static TQPlayerMultiplayRankings rankings => TQRootV2.Instance.player.multiPlayRankings;

    static void Now(double sec) => MVServerTimeManager.Instance.Initialization(sec, 25);

    [Theory]
    [InlineData(0, 0, 0, false, false)]
    [InlineData(1, 0, 0, true, true)]
    [InlineData(2, 1, 1, false, false)]
    [InlineData(3, 1, 1, false, true)]
    [InlineData(3, 3, 3, false, false)]
    public void AReachedClassIsPaidOnce(int reached, int received, int receivedFirst, bool isRewardable, bool isFirstRewardable)
    {
        // A reward is open if the reached class lies beyond the received one and gives something.
        // Class 3 after 1 has just its first-time reward open, and class 3 after 3 has nothing
        // left.
        var ranking = rankings.Upsert(new() { multiPlayId = 1, currentTeamRank = reached, receivedTeamRankReward = received, receivedTeamRankFirstReward = receivedFirst })!;
        Assert.Equal((isRewardable, isFirstRewardable), (ranking.isRewardable, ranking.isFirstRewardable));
    }

    [Fact]
    public void TheListIsAskedForOnceAMinute()
    {
        Answer(ResponseGameHeader.Result.Success);
        rankings.Set(TQRootV2.Instance.player, null);
        var ranking = rankings.GetServerRanking(1);
        Assert.Equal((0, null), (ranking.GetPlayerCount(3), ranking.GetTopTeam()));
        // The second call comes while the first may still be under way. Both callbacks run, yet
        // the server sees a single request.
        Load("first");
        Load("second");
        Until(() => events.Count == 2);
        // Exactly 60 seconds later the list still holds, so the third callback runs inside the
        // call and needs no Until. Half a second more, as below, leads to a second request.
        Now(1060);
        Load("third");
        Assert.Equal(["first 1", "second 1", "third 1"], events);
        Assert.Equal((90, 0), (ranking.GetTopTeam()!.score, ranking.GetPlayerCount(2)));
        Assert.Contains("""{"multiPlayId":1}""", Assert.Single(server.Requests).Plain);

        Now(1060.5);
        Load("fourth");
        Until(() => events.Count == 4);
        Assert.Equal("fourth 2", events[3]);
    }

    [Fact]
    public void WhoGotNoListHearsOfTheNextOne()
    {
        TQRootV2.Instance.serverApiManager.game.onServerFail += (_, _) => events.Add("refused");
        Answer(ResponseGameHeader.Result.Error);
        Load("first");
        Until(() => events.Count == 1);
        Answer(ResponseGameHeader.Result.Success);
        // The refused request uses up the minute as well: this call sends nothing and its callback
        // waits. At 1100 the next request succeeds, and everyone waiting is called in the order
        // they asked.
        Load("second");
        Assert.Equal(["refused"], events);
        Now(1100);
        Load("third");
        Until(() => events.Count == 4);
        Assert.Equal(["refused", "first 2", "second 2", "third 2"], events);
    }

    /// The number of players in the third class tells which list it is.
    void Load(string who) => rankings.GetServerRanking(1).LoadRanking(ranking => events.Add($"{who} {ranking.GetPlayerCount(3)}"));

    /// <summary>
    /// Runs once per request, when the request is already counted, so the first list says 1 and the
    /// second 2. Class 3 is listed twice on purpose: the later entry replaces the 50.
    /// </summary>
    void Answer(ResponseGameHeader.Result result) => server.Answer = asked => server.Send(asked.Path, new ResponseMultiPlayRanking
    {
        header = { result = result, serverTimestamp = 1_000_000 },
        body = { topTeam = new() { score = 90 }, rankingList = [new() { rank = 3, playerCount = 50 }, new() { rank = 3, playerCount = server.Requests.Count }] }
    });
}
