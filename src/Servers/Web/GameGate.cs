using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Servers;

/// Lets calls into the game server: it knows who calls, whether he may, and what he was told when he asks the same again.
public sealed class GameGate(GameServer game, long bookVersions, Action<string> log)
{
    /// Of each account in a minute. Whoever hurries through the whole game makes a fifth of it.
    const int MostCalls = 600;

    /// Answers of each account that may be asked for again.
    const int Kept = 8;

    /// The JSON of a reply, and the secret of a session that begins with it. No JSON: the player has no more calls.
    public readonly record struct Answer(string? Json, string? Session = null)
    {
        /// It should be asked for again in a moment. The JSON is for whoever has waited long enough.
        public bool IsEarly { get; init; }
    }

    static readonly string asGuest = CallAttribute.Of(typeof(RequestLoginGuest)).Path, signedIn = CallAttribute.Of(typeof(RequestLoginFirebase)).Path;

    readonly Limiter calls = new(MostCalls, TimeSpan.FromMinutes(1), game.Clock);

    /// Of the sessions that begin here.
    readonly byte[] seed = RandomNumberGenerator.GetBytes(32);

    /// Never throws. Plain is what was decrypted, or none; the request's id is none for clients that send none.
    public Answer Ask(string path, string? plain, string? session, string? requestId)
    {
        try
        {
            using var asked = JsonDocument.Parse(plain ?? "");
            return game.Store.Together(() => Remember(path, plain!, asked.RootElement, session, requestId));
        }
        catch (JsonException) { return Refuse(new(Refused.Invalid)); }
        catch (Refused refused) { return Refuse(refused); }
        catch (Early) { return Refuse(new(Refused.Invalid)) with { IsEarly = true }; }
        catch (TooMuch) { return default; }
        catch (Exception error)
        {
            log($"{path} failed: {error}");
            return Refuse(new(Refused.Failed));
        }
    }

    /// A session that ended is no hindrance to hearing an answer again: the call may have ended it. A login whose answer was lost had a
    /// session that was lost too: whichever of its answers arrives, the session is the same.
    Answer Remember(string path, string plain, JsonElement asked, string? session, string? requestId)
    {
        bool isLogin = path == asGuest || path == signedIn;
        string? key = requestId == null ? null : $"{ServerHost.Game}{path}\n{requestId}\n{(isLogin ? "" : session)}\n{plain}";
        var account = isLogin ? Owner(path, new(new Asked(asked)["body"] ?? default)) : game.Sessions.Find(session) is { } id ? game.Accounts.Find(id) : null;
        if (account != null && !calls.Allows(account.id)) throw new TooMuch();
        if (isLogin) Enter();
        string json = Repeats.Answer(game.Store, account?.id ?? "", Kept, key, game.Clock, () =>
        {
            if (!isLogin) Enter();
            var reply = game.Answer(path, account!.id, new Asked(asked)["body"] ?? default);
            return isLogin && !reply.isSuccess ? throw new Refused(reply.header.errorCode, reply.header.errorBody) : ServerJson.Write<object>(reply);
        }, Renew);
        // Whoever signs in again, as games do at midnight, keeps his session: he plays on with it if he never hears this.
        if (!isLogin || game.Sessions.Find(session) == account!.id) return new(json);
        string secret = SecretFor(key ?? Accounts.NewId());
        game.Sessions.Begin(account!.id, secret);
        return new(json, secret);

        // Another purchase may have been paid since.
        void Renew(JsonNode told)
        {
            if (told["body"]?["effectToPlayer"] != null && account != null) told["body"]!["effectToPlayer"] = JsonNode.Parse(ServerJson.Write(game.Holdings(account.id)));
        }

        void Enter() => Check(account, new(new Asked(asked)["header"] ?? default), isLogin);
    }

    /// Nobody else can tell it.
    string SecretFor(string key) => Convert.ToHexStringLower(HMACSHA256.HashData(seed, Encoding.UTF8.GetBytes(key)));

    Account? Owner(string path, Asked body) => path == asGuest ? game.Accounts.Find(body.Text(nameof(RequestLoginGuest.accountId)))
        : game.Identity?.Verify(body.Text(nameof(RequestLoginFirebase.idToken)), game.Clock.GetUtcNow()) is { } who ? game.Accounts.OfIdentity(who.LoginType, who.Subject) : null;

    void Check(Account? account, Asked header, bool isLogin)
    {
        if (account == null || account.standing == Account.Standing.Disabled) throw new Refused(isLogin ? "NO_SUCH_PLAYER_DATA" : "DISMATCH_SESSION");
        if (account.standing == Account.Standing.Banned) throw new Refused("BANNED_ACCOUNT");
        if (!account.isPrivileged && game.Maintenance.Running(Now) is { } plan) throw new Refused("UNDER_CONSTRUCT", ServerJson.Write(plan));
        if (header.Long("bookDataTotalVersion") != bookVersions) throw new Refused("BOOK_VERSION_UPDATED");
    }

    /// When it could not be kept.
    public Answer Failure() => Refuse(new(Refused.Failed));

    Answer Refuse(Refused refused) => new(ServerJson.Write(game.Refusal(refused)));

    long Now => game.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    sealed class TooMuch : Exception;
}
