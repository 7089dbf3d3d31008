/*
 * Runs the signing manager against a platform whose steps finish on other threads, and checks what
 * its listener hears and on which thread. A login goes through authentication, access code,
 * dependency check, sign-in and token, and ends in one token or one error. The manager's object is
 * active while a login runs, which is what UntilOver waits on. The last test leaves the manager
 * aside and signs in through the identity service over the loopback server.
 */
using System.Text.Json.Nodes;
using static ITQGameServices;

namespace Game.Tests.Server;

public sealed class SigningTests : ServerStage
{
    readonly Platform platform = new();
    readonly TQSigningManager manager;

    public SigningTests()
    {
        manager = new SceneObject("signing").Add<TQSigningManager>();
        // Starts out inactive, so that UntilOver can take a return to this state as the end of a
        // login.
        manager.Object.Active = false;
        // Noted in events to show that the signer is made at the first login and kept for later
        // ones, even after a failure.
        manager.MakeSigner = () => { events.Add("signer"); return new TQSigningGooglePlayGames(platform, platform); };
    }

    /// Does each of its steps on another thread, as far as it may.
    sealed class Platform : ITQGameServices, ITQAuthentication, ITQAuthentication.IUser
    {
        public Queue<Status> Answers = new();
        public string Code = "code", Token = "token", Fails = "";

        /// <summary>
        /// An empty queue means success, so tests that do not care about authentication set no
        /// answers.
        /// </summary>
        public void Authenticate(bool manually, Action<Status> onStatus) => Task.Run(() => onStatus(Answers.Count == 0 ? Status.Success : Answers.Dequeue()));

        public void RequestServerSideAccess(bool forceRefreshToken, Action<string> onCode) => Task.Run(() => onCode(Code));

        public async Task<ITQAuthentication.DependencyStatus> CheckDependencies()
        {
            // Yielding first lets the rest of the step go on asynchronously, so a failure arrives
            // through the task and not from the call.
            await Task.Yield();
            return Fails == "dependencies" ? ITQAuthentication.DependencyStatus.UnavailableOther : ITQAuthentication.DependencyStatus.Available;
        }

        public async Task<ITQAuthentication.IUser> SignIn(string code)
        {
            await Task.Yield();
            if (Fails == "canceled") throw new OperationCanceledException();
            return Fails == "sign-in" ? throw new InvalidOperationException("Not today.") : this;
        }

        public async Task<string> GetToken(bool forceRefresh)
        {
            await Task.Yield();
            return Fails == "token" ? throw new OperationCanceledException() : Token;
        }
    }

    /// <summary>
    /// Answers are used up one per question; being asked more often than the test foresees throws
    /// on the empty queue.
    /// </summary>
    sealed class Listener(List<string> events, params bool[] answers) : ITQSigningManagerLoginListener
    {
        readonly Queue<bool> answers = new(answers);
        /// <summary>
        /// Taken when the listener is made, on the test's thread. Note compares it with every
        /// callback, so a result handed over straight from a worker thread fails the test.
        /// </summary>
        readonly int thread = Environment.CurrentManagedThreadId;

        public Action? Then;

        public void OnSigningLoginRequest(string requestMessageLangCode, Action<bool> excutor)
        {
            Note(requestMessageLangCode);
            excutor(answers.Dequeue());
        }

        public void OnSigningLoginComplete(string firebaseToken) => Note(firebaseToken);

        public void OnSigningLoginError(TQSigning.ErrorType errorType, string errorMessage)
        {
            Note($"{errorType}: {errorMessage}");
            Then?.Invoke();
        }

        void Note(string what)
        {
            Assert.Equal(thread, Environment.CurrentManagedThreadId);
            events.Add(what);
        }
    }

    void UntilOver() => app.UntilThreadsDid(() => !manager.Object.Active);

    [Fact]
    public void TheLogComesBeforeTheTokenAndNeverHoldsIt()
    {
        var lines = new List<string>();
        // Runs for each log line: at that moment the signer must exist and the token must not have
        // been told yet.
        manager.onLog += line => { Assert.Equal(["signer"], events); lines.Add(line); };
        manager.Login(new Listener(events));
        UntilOver();
        Assert.Equal(["signer", "token"], events);
        Assert.StartsWith("[1] TQSigning > [TQSigningGooglePlayGames] Login()", lines[0]);
        Assert.DoesNotContain(lines, line => line.EndsWith("token", StringComparison.Ordinal) || line.EndsWith("code", StringComparison.Ordinal));

        int before = lines.Count;
        manager.Login(new Listener(events));
        UntilOver();
        Assert.Equal(["signer", "token", "token"], events);
        // The second login reuses the signer and adds no log line.
        Assert.Equal(before, lines.Count);
    }

    [Fact]
    public void ThePlayerIsAskedUntilHeSignsInOrDeclines()
    {
        // An internal error and a cancellation each lead to the question, and a yes tries again:
        // two questions, then the token. In the second login the no to the second question ends it
        // with the last status, Canceled.
        platform.Answers = new([Status.InternalError, Status.Canceled, Status.Success]);
        manager.Login(new Listener(events, true, true));
        UntilOver();
        platform.Answers = new([Status.InternalError, Status.Canceled]);
        manager.Login(new Listener(events, true, false));
        UntilOver();
        Assert.Equal(["signer", "COM158", "COM158", "token", "COM158", "COM158", "DisabledPlatform: Canceled"], events);
    }

    [Theory]
    [InlineData("canceled", "IsCanceled")]
    [InlineData("sign-in", "IsFaulted")]
    [InlineData("dependencies", "IsFaulted")]
    [InlineData("token", "IsFaulted")]
    [InlineData("no token", "IsFaulted")]
    [InlineData("no code", "IsFaulted")]
    public void EveryFailureIsToldOnceAndTheNextSignInWorks(string fault, string error)
    {
        platform.Fails = fault;
        if (fault == "no token") platform.Token = "";
        if (fault == "no code") platform.Code = "";
        // The next login starts inside the error callback, so the manager must be ready for it by
        // then. Its listener has no follow-up, which ends the chain.
        manager.Login(new Listener(events)
        {
            Then = () =>
            {
                (platform.Fails, platform.Token, platform.Code) = ("", "later", "code");
                manager.Login(new Listener(events));
            }
        });
        UntilOver();
        // Signer, error and the later token: a failure told twice would make four. A cancellation
        // counts as IsCanceled during sign-in, but as IsFaulted while the token is fetched.
        Assert.Equal(3, events.Count);
        Assert.StartsWith(error + ": ", events[1]);
        Assert.Equal("later", events[2]);
    }

    [Fact]
    public async Task TheIdentityServiceBesideTheCentralServerVouchesForAName()
    {
        // The key is made from the plain name, yet the sign-in below writes it with a space and in
        // lower case and must reach the same key.
        string key = PasswordKey.Of("Ann", "open sesame");
        server.Answer = asked =>
        {
            // What travels is the derived key, not the password.
            Assert.DoesNotContain("sesame", asked.Body);
            return new(asked.Path == "identity/signin" && (string?)JsonNode.Parse(asked.Body)!["key"] == key ? """{"idToken":"mine"}""" : """{"idToken":null}""", Headers: "Content-Type: application/json\r\n");
        };
        // The service is given the central path but must ask at its sibling, identity/signin.
        var service = new LocalAuthentication(server.Address + "central/");
        Assert.Equal("mine", await (await service.SignIn("""{"name":" ann","password":"open sesame"}""")).GetToken(false));
        // One letter's case in the password changes the key, the server returns a null token, and
        // that becomes an exception.
        await Assert.ThrowsAsync<UnauthorizedAccessException>(() => service.SignIn("""{"name":"Ann","password":"open Sesame"}"""));
    }
}
