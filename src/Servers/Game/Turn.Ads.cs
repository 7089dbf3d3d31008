namespace Servers;

public sealed partial class Turn
{
    /// Refuses when none is left for today.
    public void CheckAdsOfDay(string kind)
    {
        if (player.counters.GetValueOrDefault(kind)?.Today(Day) >= (server.Rules.Ad(kind)?.uses ?? 0)) throw new Refused("NOT_AVAILABLE_ADS");
    }

    public void UseAdOfDay(string kind)
    {
        CheckAdsOfDay(kind);
        UseAd(kind);
        Count(kind);
    }
}
