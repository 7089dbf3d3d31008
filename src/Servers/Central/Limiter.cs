namespace Servers;

/// How often the same caller may try something.
public sealed class Limiter(int most, TimeSpan period, TimeProvider clock)
{
    readonly Dictionary<string, int> tries = [];
    long end;

    public bool Allows(string caller)
    {
        lock (tries)
        {
            long now = clock.GetUtcNow().ToUnixTimeMilliseconds();
            if (now >= end || now < end - (long)period.TotalMilliseconds) // or the machine's date was set back
            {
                tries.Clear();
                end = now + (long)period.TotalMilliseconds;
            }
            tries[caller] = tries.GetValueOrDefault(caller) + 1;
            return tries[caller] <= most;
        }
    }
}
