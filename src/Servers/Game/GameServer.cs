using System.Text.Json;

namespace Servers;

/// What a path of the game server does.
public delegate ResponseGame Operation(Turn turn);

/// Decides all that players get, pay and reach.
public sealed partial class GameServer
{
    internal const string PlayerKind = "player";

    readonly Dictionary<string, Operation> operations = [];

    public GameServer(Tables tables, Store store, TimeProvider? clock = null, Random? random = null)
    {
        Tables = tables;
        Store = store;
        Clock = clock ?? TimeProvider.System;
        Random = random ?? new();
        (Accounts, Sessions, Maintenance) = (new(store), new(store), new(store));
        AddAll();
    }

    public Tables Tables { get; }
    public Rules Rules => field ??= new(Tables);
    public Store Store { get; }
    public Accounts Accounts { get; }
    public Sessions Sessions { get; }
    public Maintenance Maintenance { get; }
    public TimeProvider Clock { get; }

    /// What drops are drawn from.
    public Random Random { get; }

    /// The answer to one call of a player who is known to be himself. Never throws for what he asks.
    public ResponseGame Answer(string path, string accountId, JsonElement body) =>
        Do(accountId, operations.GetValueOrDefault(path) ?? (_ => throw new Refused(Refused.Invalid)), body);

    /// The same with a body of any kind, for tests and for the servers themselves.
    public ResponseGame Answer(string path, string accountId, object? body = null) =>
        Answer(path, accountId, JsonSerializer.SerializeToElement(body ?? new()));

    /// Anything that the servers themselves do to a player, as if he had asked for it.
    public ResponseGame Do(string accountId, Operation operation, JsonElement body = default)
    {
        var now = Clock.GetUtcNow();
        try
        {
            return Store.Together(() =>
            {
                var turn = new Turn(this, Store.Read<PlayerData>(PlayerKind, accountId) ?? NewPlayer(accountId, now), body, now);
                var reply = turn.Finish(operation(turn));
                Store.Write(PlayerKind, accountId, turn.Player);
                return reply;
            });
        }
        catch (Refused refused) { return Refusal(refused); }
    }

    /// None when there is no such player.
    public RewardedBodyBase.EntityEffectToPlayer? Holdings(string accountId) =>
        Store.Read<PlayerData>(PlayerKind, accountId) is { } player ? new Turn(this, player, default, Clock.GetUtcNow()).Holdings() : null;

    public ResponseGame Refusal(Refused refused) => new()
    {
        header = new()
        {
            result = ResponseGameHeader.Result.Error, errorCode = refused.Code, errorBody = refused.Details, serverTimestamp = Clock.GetUtcNow().ToUnixTimeMilliseconds()
        }
    };

    /// Whether anything comes of a path.
    internal bool Knows(string path) => operations.ContainsKey(path);

    void Add(string path, Operation operation) => operations.Add(path, operation);

    /// What cannot be read is refused.
    void Add<TRequest, TReply>(Func<Turn, TRequest, TReply> operation) where TRequest : Request<TReply> where TReply : ResponseGame =>
        Add(CallAttribute.Of(typeof(TRequest)).Path, turn => operation(turn, turn.Read<TRequest>()));

    void Add<TRequest, TReply>(Func<Turn, TReply> operation) where TRequest : Request<TReply> where TReply : ResponseGame =>
        Add(CallAttribute.Of(typeof(TRequest)).Path, turn => operation(turn));
}
