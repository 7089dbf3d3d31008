using Morvale.IO;

/// Nights at a friend's house.
public static class Visits
{
    /// To be called before anything else is read. Earlier versions kept one account for all houses: one that was not made at home moves
    /// to the house that the player visits first.
    public static void Begin(string centralUrl, Func<string, bool> isFromHome)
    {
        var kept = new TQAccountAuthInfo();
        kept.LoadFromStorage();
        House.Visit(centralUrl);
        if (kept.accountId != "" && House.IsNew && !isFromHome(kept.accountId)) House.TakeOver();
    }
}
