using System.Security.Cryptography;
using System.Text.Json;

namespace Servers;

/// One call of a player. Nobody else changes anything meanwhile, and what it changes is stored together, or not at all when it is refused.
public sealed partial class Turn(GameServer server, PlayerData player, JsonElement body, DateTimeOffset now)
{
    Account? account;

    public GameServer Server => server;
    public Tables Tables => server.Tables;
    public PlayerData Player => player;
    public Random Random => server.Random;

    /// What players share.
    public Store Store => server.Store;

    public Accounts Accounts => server.Accounts;

    /// Of this player. Whoever changes it saves it.
    public Account Account => account ??= Accounts.Find(player.accountId) ?? throw new Refused(Refused.Invalid);

    public DateTimeOffset Now => now;

    /// Milliseconds since 1970, UTC.
    public long Time => now.ToUnixTimeMilliseconds();

    /// Days since 1970, UTC.
    public int Day => (int)(Time / TimeSpan.MillisecondsPerDay);

    /// What the call says. Refuses what cannot be read.
    public T Read<T>() where T : class
    {
        try { return ServerJson.ReadRequest<T>(body); }
        catch (JsonException) { throw new Refused(Refused.Invalid); }
    }

    /// What the client counted in the battle that it tells of: a BattleCount, or what shared wards count.
    public JsonElement? Record { get; set; }

    /// A number for a mail, an emblem or whatever else needs one.
    public long NewId() => ++player.lastId;

    /// Nobody guesses it.
    public static string NewToken() => RandomNumberGenerator.GetHexString(32, lowercase: true);
}
