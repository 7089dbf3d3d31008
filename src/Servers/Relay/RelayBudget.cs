namespace Servers;

/// How much a member may say. In whole nights of four, masters said up to 312 messages and 12 KB a second, and others 17 and 1 KB; a line
/// that was stuck for ten seconds brings all that at once. Whoever needs three times as much as the busiest master is no player.
sealed class RelayBudget(TimeProvider clock)
{
    const double MessagesEach = 1000, MostMessages = 10_000, BytesEach = 100_000, MostBytes = 1_000_000;

    /// What it takes to let somebody in, in messages.
    public const int Entering = 200;

    double messages = MostMessages, bytes = MostBytes;
    DateTimeOffset last = clock.GetUtcNow();

    /// False when it is used up.
    public bool Take(int length, int weight = 1)
    {
        var now = clock.GetUtcNow();
        double seconds = Math.Max(0, (now - last).TotalSeconds);
        last = now;
        messages = Math.Min(MostMessages, messages + seconds * MessagesEach) - weight;
        bytes = Math.Min(MostBytes, bytes + seconds * BytesEach) - length;
        return messages >= 0 && bytes >= 0;
    }
}
