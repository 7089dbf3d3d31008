using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Status = TQ.ServerApis.Responses.Central.ResponseCentralHeader.Status;

namespace Servers;

/// Where a call comes from, and under which address it reached the servers. Place: where they heard it, as only they can know. Question: of a
/// visitor who wants to know which house it is.
public readonly record struct Caller(string Address, string BaseUrl, string Place = "", string? Question = null);

/// Tells clients which versions play, who they are and where the rest is.
public sealed class CentralServer(GameServer game, ServerSettings settings, Publications publications, DownloadAccess access)
{
    const string Platform = "AOS";

    /// What may not be done again for whoever asks again, and how many answers are kept for each address: all players of a house may share one.
    static readonly string[] onlyOnce = [.. new[] { typeof(RequestCreateGuest), typeof(RequestCreateGuestSuper), typeof(RequestRecoveryCode) }.Select(static one => CallAttribute.Of(one).Path)];
    const int Kept = 60;

    readonly Limiter newAccounts = new(30, TimeSpan.FromMinutes(1), game.Clock), guesses = new(10, TimeSpan.FromMinutes(10), game.Clock);
    readonly RecoveryCodes codes = new(game.Store);
    readonly HouseKeys keys = new(game.Store, settings.Folder);

    Accounts Accounts => game.Accounts;

    /// The JSON of a reply. Never throws. Plain is what was decrypted, or none; the request's id is none for clients that send none.
    public string Ask(string path, string? plain, Caller caller, string? requestId)
    {
        try
        {
            using var asked = string.IsNullOrEmpty(plain) ? null : JsonDocument.Parse(plain);
            return Repeats.Answer(game.Store, caller.Address, Kept, requestId == null || !onlyOnce.Contains(path) ? null : $"{ServerHost.Central}{path}\n{requestId}\n{plain}", game.Clock,
                () => ServerJson.Write<object>(plain == null ? Failure() : Answer(path, asked?.RootElement ?? default, caller)));
        }
        catch (JsonException) { return ServerJson.Write(Failure()); }
        catch (Exception error)
        {
            settings.Log($"{path} failed: {error}");
            return ServerJson.Write(Failure());
        }
    }

    /// Never throws for what is asked.
    public ResponseCentral Answer(string path, JsonElement asked, Caller caller)
    {
        var now = game.Clock.GetUtcNow();
        ResponseCentral reply;
        try
        {
            reply = game.Store.Together(() => Do(path, asked, caller, now));
            reply.header.result = Status.Success;
        }
        catch (NoEntry refused) { reply = new() { header = new() { result = refused.Status, errorBody = refused.Details } }; }
        catch (Exception error) when (error is Refused or JsonException) { return Failure(); }
        reply.header.serverTimestamp = now.ToUnixTimeMilliseconds();
        return reply;
    }

    /// When it could not be kept.
    public string Failed() => ServerJson.Write(Failure());

    ResponseCentral Failure() => new() { header = new() { result = Status.Failed, serverTimestamp = game.Clock.GetUtcNow().ToUnixTimeMilliseconds() } };

    ResponseCentral Do(string path, JsonElement body, Caller caller, DateTimeOffset now)
    {
        if (Is<RequestAppVersion>(out _)) return Tell(caller);
        if (Is<RequestCreateGuest>(out _)) return CreateGuest(caller, now);
        if (Is<RequestCreateGuestSuper>(out var asSuper)) return CreatePrivileged(asSuper, caller, now);
        if (Is<RequestVerifyGuest>(out var guest)) return Verify(Known(guest.accountId), guest, caller, now);
        if (Is<RequestVerifyFirebase>(out var signedIn)) return Verify(SignedIn(signedIn.idToken, caller, now), signedIn, caller, now);
        if (Is<RequestRecoveryCode>(out var lost)) return Verify(Recovered(lost.recoveryCode, caller, now), lost, caller, now);
        if (Is<RequestRenewAccessInfo>(out var renewal)) return Renew(Known(renewal.accountId), caller, now);
        throw new NoEntry(Status.Failed);

        bool Is<T>([NotNullWhen(true)] out T? asked) where T : class => (asked = path == CallAttribute.Of(typeof(T)).Path ? ServerJson.ReadRequest<T>(body) : null) != null;
    }

    ResponseAppVersion Tell(Caller caller)
    {
        var versions = new ResponseAppVersion { appVersions = [new() { platform = Platform, currentVersion = settings.AppVersion }], reviewServers = [] };
        if (caller.Question != null) (versions.houses, versions.place) = (keys.Prove(caller.Question, caller.Place), caller.Place);
        return versions;
    }

    ResponseCreateAccount CreateGuest(Caller caller, DateTimeOffset now)
    {
        game.Maintenance.Check(now);
        return new() { accountId = NewAccount(caller, now).id };
    }

    ResponseCreateAccount CreatePrivileged(RequestCreateGuestSuper asked, Caller caller, DateTimeOffset now)
    {
        if (!guesses.Allows(caller.Address) || !Operator.IsSecret(game.Store, asked.secret)) throw new NoEntry(Status.Forbidden);
        var account = NewAccount(caller, now);
        account.isPrivileged = true;
        Accounts.Save(account);
        return new() { accountId = account.id };
    }

    /// For an account that is known to be good.
    ResponseRenewAccessInfo Renew(Account _, Caller caller, DateTimeOffset now) => new() { cloudFrontAccessInfo = access.Grant(caller.BaseUrl, now) };

    Account NewAccount(Caller caller, DateTimeOffset now)
    {
        if (!newAccounts.Allows(caller.Address)) throw new NoEntry(Status.Forbidden);
        return Accounts.Create(now.ToUnixTimeMilliseconds());
    }

    ResponseVerifyAccount Verify(Account account, IConsents asked, Caller caller, DateTimeOffset now)
    {
        if (!account.isPrivileged) game.Maintenance.Check(now);
        account.Consent(asked, now.ToUnixTimeMilliseconds());
        Accounts.Save(account);
        return new()
        {
            accountId = account.id, accountLink = account.Links, privacy = account.privacy, gameServerUrl = caller.BaseUrl + ServerHost.Game,
            cloudFrontAccessInfo = access.Grant(caller.BaseUrl, now), gameConstants = [.. game.Tables.Constants],
            bookDataVersions = publications.Books, langPackVersions = publications.LangPacks, forbiddenWordsVersion = publications.ForbiddenWords,
            assetBundleContentVersions = publications.AssetBundles
        };
    }

    Account Known(string id) => Good(Accounts.Find(id) ?? throw new NoEntry(Status.NoSuchAccount));

    static Account Good(Account account) => account.standing switch
    {
        Account.Standing.Disabled => throw new NoEntry(Status.AccessToDisabled),
        Account.Standing.Banned => throw new NoEntry(Status.BannedAccount),
        _ => account
    };

    /// Whoever comes for the first time gets an account, and so does whoever deleted his.
    Account SignedIn(string token, Caller caller, DateTimeOffset now)
    {
        if (game.Identity?.Verify(token, now) is not { } who) throw new NoEntry(Status.ReauthenticationRequired);
        if (Accounts.OfIdentity(who.LoginType, who.Subject) is { standing: not Account.Standing.Disabled } known) return Good(known);
        var account = NewAccount(caller, now);
        Accounts.Link(account, who.LoginType, who.Subject);
        return account;
    }

    Account Recovered(string code, Caller caller, DateTimeOffset now)
    {
        if (!guesses.Allows(caller.Address)) throw new NoEntry(Status.Forbidden);
        return Known(codes.Use(code, now) ?? throw new NoEntry(Status.NoSuchKey));
    }
}

/// Why the central server lets nobody in.
public sealed class NoEntry(Status status, string details = "") : Exception
{
    public Status Status => status;

    /// For the client, as JSON.
    public string Details => details;
}
