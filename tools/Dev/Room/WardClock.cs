using Engine;

namespace Dev;

/// The servers' time beside games that hurry: a night that takes half a minute lasted ten for them too.
sealed class WardClock : TimeProvider
{
    readonly DateTimeOffset start = DateTimeOffset.UtcNow;
    volatile App[] games = [];
    double latest;

    public void Follow(App game) => games = [.. games, game];

    public override DateTimeOffset GetUtcNow()
    {
        double now = (DateTimeOffset.UtcNow - start).TotalSeconds;
        foreach (var game in games) now = Math.Max(now, game.Clock.Real);
        lock (this) return start.AddSeconds(latest = Math.Max(latest, now));
    }
}
