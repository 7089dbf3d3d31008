namespace Servers.Tests;

/// A game server without a network, with its own clock and players. What it draws is the same in each run.
public sealed class Night : TimeProvider, IIdentity, IDisposable
{
    readonly Store store = new();

    public Night(Tables? tables = null) => Server = new(tables ?? Content.Tables, store, this, new Random(7))
    {
        Identity = this, ForbiddenWords = "nurse\n", SeatOf = player => Seats.GetValueOrDefault(player)
    };

    /// Where players sit in rooms, by their public ids.
    public Dictionary<string, WardSeat> Seats { get; } = [];

    public void Dispose() => store.Dispose();

    public GameServer Server { get; }

    /// A Tuesday noon.
    public DateTimeOffset Now { get; set; } = new(2030, 1, 1, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;

    /// Since the machine was switched on, whatever its date is. Nothing: it has no such clock.
    public TimeSpan Uptime { get; set; }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Uptime.Ticks;

    /// Here whoever gives his name is believed.
    public Identity? Verify(string token, DateTimeOffset now) => new(Account.GooglePlayGames, token);

    /// Someone new, with an account.
    public string Player() => Server.Accounts.Create(Now.ToUnixTimeMilliseconds()).id;

    /// A call that must succeed. The body is an anonymous object with the fields that the client sends.
    public T Ask<T>(string path, string player, object? body = null) where T : ResponseGame
    {
        var reply = Server.Answer(path, player, body);
        Assert.True(reply.isSuccess, $"{path}: {reply.header.errorCode}");
        return Assert.IsType<T>(reply);
    }

    /// The same by its record.
    public T Ask<T>(string player, Request<T> request) where T : ResponseGame => Ask<T>(request.Path, player, ServerJson.Body(request));

    /// The code with which a call is refused.
    public string Refusal(string path, string player, object? body = null)
    {
        var reply = Server.Answer(path, player, body);
        Assert.False(reply.isSuccess, $"{path} was not refused.");
        return reply.header.errorCode;
    }

    /// Arranges what a player has, or looks at it.
    public ResponseGame Do(string player, Action<Turn> work) => Server.Do(player, turn =>
    {
        work(turn);
        return new();
    });
}
