/*
 * Puts the game API's create, start, end and enter calls to a loopback server and checks which of
 * them reach it and what their callers hear. Create passes its outcome to Hear, which notes it in
 * the shared events list and only then runs the follow-up, so a follow-up call is made from inside
 * the callback of the one before it. Until runs the application till the expected number of events
 * is there.
 */
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Server;

/// Of the calls that make, start and end a shared night only one is on its way. However it ends, the next one may go.
public sealed class RoomCallTests : ServerStage
{
    static TQServerApiGame game => TQRootV2.Instance.serverApiManager.game;

    public RoomCallTests() => game.Connect(server.Address, 10);

    void Create(int roomType, Action? then = null) => game.CreateMultiPlayRoom(roomType, false,
        _ => Hear($"{roomType} made", then), _ => Hear($"{roomType} refused", then), error => Hear($"{roomType} {error.state}", then));

    void Hear(string what, Action? then)
    {
        events.Add(what);
        then?.Invoke();
    }

    LoopbackServer.Reply Reply(string path, ResponseGameHeader.Result result) => server.Send(path, new ResponseGame { header = { result = result } });

    [Fact]
    public void AnotherOneMeanwhileIsDropped()
    {
        server.Answer = asked => Reply(asked.Path, ResponseGameHeader.Result.Success);
        // Held replies keep the first create on its way while the rest are asked. The second
        // create, the start and the end are dropped without a callback; the enter call is not
        // barred and goes out next.
        server.Holds = true;
        Create(1);
        Create(2);
        game.StartMultiPlay("room", "token", 1, 1, _ => events.Add("started"));
        game.EndMultiPlay("room", "token", 1, 1, [], [], _ => events.Add("ended"));
        game.MultiPlayEnter(_ => events.Add("entered"));
        server.Holds = false;
        Until(() => events.Count == 2);
        Assert.Equal(["1 made", "entered"], events);

        Create(2);
        Until(() => events.Count == 3);
        Assert.Equal(["multiplay/create", "multiplay/enter", "multiplay/create"], server.Requests.Select(one => one.Path));
    }

    [Fact]
    public void AfterARefusalOrAnUnreadableReplyTheCallerMayTryAgainAtOnce()
    {
        // The count already includes the request being answered, so the first one sees 1.
        server.Answer = asked => server.Requests.Count switch
        {
            1 => Reply(asked.Path, ResponseGameHeader.Result.Error),
            2 => Reply("another/path", ResponseGameHeader.Result.Success),
            _ => Reply(asked.Path, ResponseGameHeader.Result.Success)
        };
        // Each retry starts inside the callback of the failure before it, so the block must be
        // lifted before that callback runs.
        Create(1, () => Create(1, () => Create(1)));
        Until(() => events.Count == 3);
        Assert.Equal(["1 refused", "1 UNPREDICTION", "1 made"], events);
    }

    /// The failed call still counts as on its way while its caller hears of it, so the same one is refused.
    [Fact]
    public void WithoutANetworkNothingStaysBlocked()
    {
        server.Answer = asked => Reply(asked.Path, ResponseGameHeader.Result.Success);
        var reachable = game._session.IsReachable;
        game._session.IsReachable = static _ => false;
        Create(1, () => Create(1));
        // There is no wait here: the failure is told within Create itself, and the nested Create
        // leaves no event.
        Assert.Equal(["1 NETWORK_NOT_REACHABLE"], events);

        game._session.IsReachable = reachable;
        Create(1);
        Until(() => events.Count == 2);
        Assert.Equal("1 made", events[1]);
    }
}
