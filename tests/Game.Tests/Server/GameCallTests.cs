/*
 * Checks how a game call runs from request to answer: the order in which the caller and the
 * listeners hear of it, what is sent, and what becomes of refusals, unreadable answers and
 * exceptions. The constructor's listeners and the callbacks in Call all write to the one events
 * list, so a test can compare the order across them. Requests are noted within the call itself,
 * while answers come only as Until runs.
 */
using System.Text.Json.Nodes;
using Morvale.Net;
using Morvale.Utils;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Server;

public sealed class GameCallTests : ServerStage
{
    const long Noon = 1_798_000_000_000;

    readonly TQServerApiGame game;

    public GameCallTests()
    {
        game = TQRootV2.Instance.serverApiManager.game;
        game.Connect(server.Address, 10);
        game.onRequest += () => events.Add("request");
        game.onRequestDone += () => events.Add("done");
        game.onServerFail += (api, header) => events.Add($"{api} fails: {header.errorCode}");
        game.onServerError += (api, error) => events.Add($"{api} has an error: {error.state}");
    }

    /// <summary>
    /// The tolerance of ten seconds leaves room for time that passes between the answer and this
    /// check.
    /// </summary>
    static bool IsNoon => Math.Abs(MVServerTimeManager.Instance.ServerTimeMilliseconds - Noon) < 10_000;

    /// <summary>
    /// The outcome is noted before then runs, so a caller that throws still leaves its success in
    /// the list.
    /// </summary>
    void Call(string api, JsonObject? body = null, Action<ResponseChangeNickname>? then = null) =>
        game.Request<ResponseChangeNickname>(api, null, body, reply => { events.Add($"success {reply.body.nickname}"); then?.Invoke(reply); },
            header => events.Add("fail " + header.errorCode), error => events.Add("error " + error.state));

    LoopbackServer.Reply Success(string api, string nickname = "") => server.Send(api, new ResponseChangeNickname
    {
        header = new() { result = ResponseGameHeader.Result.Success, serverTimestamp = Noon },
        reservedMaintenance = new() { id = 7 }, body = new() { nickname = nickname }
    });

    [Fact]
    public void ACallTellsWhoAsksAndHearsTheAnswer()
    {
        server.Answer = asked => Success(asked.Path, "Ann");
        game.bookDataTotalVersion = () => 54;
        Call("player/a", [], _ => events.Add("clock " + IsNoon));
        Call("player/b");
        Call("player/b");
        // The second player/b repeats one that still waits: it is not sent, but its done comes at
        // once, so each request is matched by a done.
        Assert.Equal(["request", "request", "request", "done"], events);
        Until(() => events.Count == 9);
        // The clock is read inside the success callback, so it must be set from the answer before
        // the caller is told.
        Assert.Equal(["success Ann", "clock True", "done", "success Ann", "done"], events[4..]);
        string header = "\"header\":{\"bookDataTotalVersion\":54,\"appVersion\":\"" + TQRootV2.Instance.settings.version + "\",\"platform\":\"AOS\"}";
        // An empty body goes out as {} and a null one is left out altogether.
        Assert.Equal(["{" + header + ",\"body\":{}}", "{" + header + "}"], server.Requests.Select(one => one.Plain));
    }

    [Fact]
    public void ARefusalReachesItsCallerFirst()
    {
        // The refusal carries the time as well, and the clock must follow it just as after a
        // success.
        server.Answer = asked => server.Send(asked.Path, new ResponseGame { header = new() { result = ResponseGameHeader.Result.Error, errorCode = "NO", serverTimestamp = Noon } });
        Call("a");
        Until(() => events.Count == 4);
        Assert.Equal(["request", "fail NO", "a fails: NO", "done"], events);
        Assert.True(IsNoon);
    }

    [Theory]
    [InlineData("")]
    [InlineData("<html>")]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("another's key")]
    [InlineData("{}")]
    [InlineData("""{"header":{"result":"fine"}}""")]
    public void AnAnswerThatCannotBeReadIsAnErrorAndTheNextCallGoesOn(string answer)
    {
        // Texts that begin with a brace go out in a proper envelope, so they fail only once
        // opened. The others go out bare, except for another's key: that is a good answer sealed
        // for path b, which a cannot open.
        server.Answer = asked => asked.Path == "b" ? Success("b") : answer switch
        {
            "another's key" => Success("b"),
            ['{', ..] => server.Send("a", JsonNode.Parse(answer)),
            _ => new(answer)
        };
        Call("a");
        Call("b");
        Until(() => events.Count == 7);
        Assert.Equal(["error UNPREDICTION", "a has an error: UNPREDICTION", "done", "success ", "done"], events[2..]);
    }

    [Fact]
    public void AFailingCallerOrListenerHoldsUpNobody()
    {
        server.Answer = asked => Success(asked.Path);
        game.onRequest += () => throw new InvalidOperationException("listener");
        game.onRequestDone += () => events.Add("done, too");
        Call("a", then: _ => throw new InvalidOperationException("caller"));
        Call("b");
        Until(() => events.Count == 8);
        Assert.Equal(["success ", "done", "done, too", "success ", "done", "done, too"], events[2..]);
        // Three exceptions are logged: the listener throws once for each of the two calls, and the
        // caller throws once.
        Assert.Equal(3, log.Count(line => line.Contains("InvalidOperationException")));
    }

    [Fact]
    public void NoParameterAndNoAnswerIsLogged()
    {
        var api = new TQServerApiGame(new TQServerApiEncryptor(), (MVLogger.LogType)7, MVLogger.OutputType.Console | MVLogger.OutputType.Memory);
        api.Connect(server.Address, 10);
        server.Answer = asked => asked.Path == "a" ? Success("a", "secret") : new("secret");
        api.Request<ResponseChangeNickname>("a", null, new() { ["token"] = "secret" }, _ => events.Add("a"), null, null);
        api.Request<ResponseChangeNickname>("b", null, new() { ["token"] = "secret" }, null, null, _ => events.Add("b"));
        Until(() => events.Count == 2);
        // This line proves that logging is on; without it, the search for the secret would pass on
        // an empty log.
        Assert.Contains(log, line => line.Contains("[b] onError()"));
        Assert.DoesNotContain(log, line => line.Contains("secret"));
    }

    [Fact]
    public void ANewConnectionFreesTheRoomCalls()
    {
        game.connectingServer = true;
        game.Connect(server.Address, 10);
        Assert.False(game.connectingServer);
    }
}
