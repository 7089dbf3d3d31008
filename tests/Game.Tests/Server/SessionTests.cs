/*
 * Checks how an HTTP session queues, repeats, identifies and gives up its calls, seen from both
 * ends: events holds what callers heard, server.Requests what arrived. Ask sends one call and
 * writes its outcome as api, number and state, with the response code added on failure. Time moves
 * with app.Frame, so limits are passed by stepping the application, not by waiting. Holding the
 * server's replies keeps a call on its way while others are asked for.
 */
namespace Game.Tests.Server;

public sealed class SessionTests : ServerStage
{
    const float Timeout = 10;

    readonly TQHttpSession session = new();
    readonly TQServerApiEncryptor encryptor = new();

    /// <summary>
    /// The address goes in without its closing slash; the first test expects Host to have it again.
    /// </summary>
    public SessionTests() => session.Connect(server.Address.TrimEnd('/'), Timeout);

    /// <summary>
    /// The number tells two calls of the same api apart; 0 sends no parameters at all. The result
    /// says whether the session took the call, and a call that was not taken reports nothing later.
    /// The event is noted before the follow-up runs, so it is kept even when the follow-up throws.
    /// </summary>
    bool Ask(string api, int number = 0, Action? then = null, ITQEncryptor? by = null) =>
        session.Request(api, by ?? encryptor, null, number == 0 ? null : new() { ["number"] = number },
            response => { events.Add($"{api}{number} {response.state}"); then?.Invoke(); },
            error => { events.Add($"{api}{number} {error.state} {error.responseCode}"); then?.Invoke(); }, null);

    /// <summary>
    /// Joins path and decrypted parameters, so a call without parameters shows as its bare path.
    /// </summary>
    IEnumerable<string> Asked => server.Requests.Select(one => one.Path + one.Plain);

    [Fact]
    public void CallsGoOneAfterTheOtherAndTheSameOneOnlyOnce()
    {
        server.Answer = asked => new(asked.Path == "c" ? "" : "x");
        server.Holds = true;
        Assert.Equal(server.Address, session.Host);
        // The follow-up is asked for only when a0 is answered, so a3 lines up behind a1 and c,
        // which were already waiting.
        Assert.True(Ask("a", 0, () => Ask("a", 3)));
        // Same api and same parameters as the call on its way, hence refused; a1 differs by its
        // number and is taken once.
        Assert.False(Ask("a"));
        Assert.True(Ask("a", 1));
        Assert.False(Ask("a", 1));
        Assert.True(Ask("c"));
        Until(() => !server.Requests.IsEmpty);
        // Gives the session twenty chances to send the next call too early; the held server must
        // still have seen one.
        for (int i = 0; i < 20; i++) app.Frame(0.01);
        Assert.Single(server.Requests);
        server.Holds = false;
        Until(() => events.Count == 4);
        Assert.Equal(["a0 SUCCESS", "a1 SUCCESS", "c0 NO_RESULT", "a3 SUCCESS"], events);
        Assert.Equal(["a", """a{"number":1}""", "c", """a{"number":3}"""], Asked);
    }

    [Fact]
    public void TheSessionsCookieComesBackAndRedirectsAreNotFollowed()
    {
        // The redirect leads to a path that never turns up among the requests, while the cookie
        // sent along with it is kept.
        server.Answer = asked => asked.Path == "a"
            ? new("x", "302 Found", $"Location: {server.Address}elsewhere\r\nSet-Cookie: session=one; HttpOnly; Path=/\r\n") : new("x");
        // A second session shows that the cookie is shared between sessions, not held by the one
        // that received it.
        var other = new TQHttpSession();
        other.Connect(server.Address, Timeout);
        Ask("a", 0, () => other.Request("b", encryptor, new() { ["Mine"] = "yes" }, null, _ => Ask("c"), null, null));
        Until(() => events.Count == 2);
        var asked = server.Requests.ToArray();
        Assert.Equal(["a", "b", "c"], Asked);
        Assert.Equal(("POST /a", "application/json", """{"message":""}"""), (asked[0].Line, asked[0].Headers["Content-Type"], asked[0].Body));
        // The first request has no cookie yet. Later ones send back the name and value without the
        // attributes.
        Assert.Equal([null, "session=one", "session=one"], asked.Select(one => one.Headers.GetValueOrDefault("Cookie")));
        Assert.Equal("yes", asked[1].Headers["Mine"]);

        TQHttpRequest.ClearCookieCache();
        Ask("d");
        Until(() => events.Count == 3);
        Assert.False(server.Requests.Last().Headers.ContainsKey("Cookie"));
    }

    [Fact]
    public void AFailedCallIsTriedThreeTimesUnderOneId()
    {
        server.Answer = asked => new("x", asked.Path == "a" ? "503 Service Unavailable" : "200 OK");
        Ask("a");
        Ask("b");
        Until(() => events.Count == 2);
        Assert.Equal(["a0 FAIL 503", "b0 SUCCESS"], events);
        Assert.Equal(["a", "a", "a", "b"], Asked);
        // Grouped by id, the four requests give 3 for the attempts of a and 1 for b.
        Assert.Equal([3, 1], server.Requests.GroupBy(one => one.Headers["X-Request-Id"]).Select(id => id.Count()));
    }

    [Fact]
    public void ASilentServerIsGivenUpAfterThreeTimesTheLimit()
    {
        // A null answer leaves the request open, so nothing but the time limit can end an attempt.
        server.Answer = asked => asked.Path == "a" ? null : new("x");
        Ask("a");
        Ask("b");
        // With a limit of 10, each attempt first gets 9, which must not end it, and then 2 more,
        // which must. After the third attempt the caller hears of the time-out and b has its turn.
        for (int attempt = 1; attempt <= 3; attempt++)
        {
            Until(() => server.Requests.Count == attempt);
            app.Frame(Timeout * 0.9);
            Assert.Empty(events);
            app.Frame(Timeout * 0.2);
        }
        Until(() => events.Count == 2);
        Assert.Equal(["a0 TIME_OUT 0", "b0 SUCCESS"], events);
        Assert.Equal(["a", "a", "a", "b"], Asked);
    }

    /// The first purchase may have been made. Whoever tries again at once means the same one; after another answer he means a new one.
    [Fact]
    public void WhatFailedAndIsAskedAgainIsTheSameCall()
    {
        bool works = false;
        server.Answer = _ => new("x", works ? "200 OK" : "503 Service Unavailable");
        Ask("buy", 1);
        Ask("look"); // fails as well
        Until(() => events.Count == 2);
        works = true;
        foreach (int number in (int[])[1, 1]) // the second time it is wanted twice
        {
            // The first buy repeats the failed one and takes over its id; the second follows a
            // success and gets a new one. With the three failed attempts that makes five requests
            // under two ids.
            Ask("buy", number);
            int heard = events.Count;
            Until(() => events.Count > heard);
        }
        string[] ids = [.. server.Requests.Where(static one => one.Path == "buy").Select(static one => one.Headers["X-Request-Id"])];
        Assert.Equal((5, ids[0], 2), (ids.Length, ids[3], ids.Distinct().Count()));

        works = false;
        Ask("buy", 2);
        Until(() => events.Count == 5);
        works = true;
        // This success comes between the failed buy and its repeat, so the repeat counts as a new
        // purchase.
        Ask("look");
        Until(() => events.Count == 6);
        Ask("buy", 2);
        Until(() => events.Count == 7);
        // Eight requests came before: three failed buys, three failed looks and two good buys.
        // Index 8 is thus the first attempt of the second purchase.
        Assert.NotEqual(server.Requests.ElementAt(8).Headers["X-Request-Id"], server.Requests.Last().Headers["X-Request-Id"]);
    }

    /// None of them is paid twice.
    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public void TwoThatFailedAndAreBothAskedAgainAreTheSameCalls(int first, int second)
    {
        bool works = false;
        server.Answer = _ => new("x", works ? "200 OK" : "503 Service Unavailable");
        Ask("buy", 1);
        Ask("buy", 2);
        Until(() => events.Count == 2);
        works = true;
        // Whichever is repeated first, its success must leave the other's id in place. Six failed
        // attempts and two repeats make 8 requests under 2 ids.
        foreach (int number in (int[])[first, second])
        {
            Ask("buy", number);
            int heard = events.Count;
            Until(() => events.Count > heard);
        }
        Assert.Equal((8, 2), (server.Requests.Count, server.Requests.Select(static one => one.Headers["X-Request-Id"]).Distinct().Count()));
    }

    [Fact]
    public void ALateAnswerGivesOneSuccess()
    {
        // The first attempt gets no reply and runs out of time at 11 of 10; the second is answered
        // under the same id.
        server.Answer = _ => server.Requests.Count == 1 ? null : new("x");
        Ask("a");
        Until(() => server.Requests.Count == 1);
        app.Frame(Timeout + 1);
        Until(() => events.Count == 1);
        Assert.Equal("a0 SUCCESS", events.Single());
        Assert.Single(server.Requests.Select(one => one.Headers["X-Request-Id"]).Distinct());
    }

    [Fact]
    public void WithoutANetworkACallFailsAtOnceAndTheNextHasItsTurn()
    {
        bool network = false;
        server.Answer = _ => new("x");
        session.IsReachable = _ => network;
        // While its caller hears of the failure, a still counts as on its way, so asking for it
        // again is refused, but b is taken.
        Ask("a", 0, () => { Assert.False(Ask("a")); network = true; Ask("b"); });
        Assert.Equal(["a0 NETWORK_NOT_REACHABLE -1"], events);
        Until(() => events.Count == 2);

        // Lost between two attempts. What is asked for meanwhile is on its way, and only that.
        server.Answer = asked =>
        {
            // The first c both fails and cuts the network, so its next attempt finds no way out
            // and the call ends there.
            if (asked.Path != "c" || asked.Plain != "") return new("x");
            network = false;
            return new("x", "500 Error");
        };
        Ask("c", 0, () => { (network, server.Holds) = (true, true); Assert.True(Ask("c", 1)); Ask("d"); });
        Until(() => server.Requests.Count == 3);
        // c1 is held by the server, so d must stay in the queue through these frames.
        for (int i = 0; i < 20; i++) app.Frame(0.001);
        Assert.Equal(["b", "c", """c{"number":1}"""], Asked);
        server.Holds = false;
        Until(() => events.Count == 5);
        Assert.Equal(["b0 SUCCESS", "c0 NETWORK_NOT_REACHABLE -1", "c1 SUCCESS", "d0 SUCCESS"], events[1..]);
    }

    [Fact]
    public void WhatCannotBeSentOrFailsItsCallerHoldsUpNobody()
    {
        server.Answer = _ => new("x");
        // The encryptor throws before anything is sent. The caller gets an error and the queue
        // moves on.
        Ask("a", 1, by: new Broken());
        Ask("b", 0, () => throw new InvalidOperationException("The caller failed."));
        Ask("c");
        Until(() => events.Count == 3);
        Assert.Equal(["a1 UNPREDICTION -1", "b0 SUCCESS", "c0 SUCCESS"], events);
        Assert.Contains(log, line => line.Contains("[Request Preparing Exception]"));
        Assert.Contains(log, line => line.Contains("The caller failed."));
    }

    [Fact]
    public void ANewConnectionForgetsWhoWaitsButNotWhoIsOnTheWay()
    {
        server.Answer = _ => new("x");
        server.Holds = true;
        // Never answers, which keeps c on its way to the end of the test.
        using var next = new LoopbackServer { Answer = _ => null };
        Ask("a");
        Ask("b");
        session.Connect(next.Address, Timeout);
        Ask("c");
        Until(() => next.Requests.Count == 1);
        server.Holds = false;
        Until(() => events.Count == 1);
        Ask("d"); // c is still on its way
        for (int i = 0; i < 20; i++) app.Frame(0.001);
        // b was still waiting when the connection changed, so neither server sees it and its
        // caller hears nothing. a had been sent and still gets its answer.
        Assert.Equal(["a0 SUCCESS"], events);
        Assert.Equal(["a"], Asked);
        Assert.Equal("c", Assert.Single(next.Requests).Path);
    }

    sealed class Broken : ITQEncryptor
    {
        public string Encrypt(string api, string plainValue) => throw new InvalidOperationException("It is broken.");
        public string Decrypt(string api, string encValue) => "";
    }
}
