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

    public int Int(string name) => Asked(name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out int number) ? number : throw new Refused(Refused.Invalid);

    public long Long(string name) => Asked(name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt64(out long number) ? number : throw new Refused(Refused.Invalid);

    public string Text(string name) => Asked(name) is { ValueKind: JsonValueKind.String } value ? value.GetString()! : throw new Refused(Refused.Invalid);

    public bool Flag(string name) => Asked(name) is { ValueKind: JsonValueKind.True or JsonValueKind.False } value ? value.GetBoolean() : throw new Refused(Refused.Invalid);

    public int[] Ints(string name) => Asked(name) is { ValueKind: JsonValueKind.Array } value
        ? [.. value.EnumerateArray().Select(one => one.ValueKind == JsonValueKind.Number && one.TryGetInt32(out int number) ? number : throw new Refused(Refused.Invalid))]
        : throw new Refused(Refused.Invalid);

    /// None when the call has no such field.
    public JsonElement? Asked(string name) => body.ValueKind == JsonValueKind.Object && body.TryGetProperty(name, out var value) ? value : null;

    /// A number for a mail, an emblem or whatever else needs one.
    public long NewId() => ++player.lastId;

    /// Nobody guesses it.
    public static string NewToken() => RandomNumberGenerator.GetHexString(32, lowercase: true);
}
