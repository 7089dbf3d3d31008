using Morvale.IO;
using TQ.ServerApis.Responses.Central;

/// Nights at a friend's house.
public static class Visits
{
    /// Seconds for a house to say who it is before the player sees more than the game's name.
    const double Patience = 3;

    /// To be called before anything else is read. Earlier versions kept one account for all houses: one that was not made at home moves
    /// to the house that the player visits first.
    public static void Begin(string centralUrl, Func<string, bool> isFromHome)
    {
        var kept = new TQAccountAuthInfo();
        kept.LoadFromStorage();
        House.Visit(centralUrl);
        if (kept.accountId != "" && House.IsNew && !isFromHome(kept.accountId)) House.TakeOver();
    }

    /// A house whose address has changed is known again, and asks for nothing that its guest has agreed to. One that does not answer is asked
    /// again later.
    public static Steps Greet()
    {
        if (House.Mark == "") yield break;
        var root = TQRootV2.Instance;
        bool isOver = false;
        root.serverApiManager.central.GetAppVersion(root.settings, _ => isOver = true, _ => isOver = true, _ => isOver = true);
        for (double start = App.Current.Clock.Real; !isOver && App.Current.Clock.Real - start < Patience;) yield return Wait.Frame;
    }

    /// What its first answer proves.
    public static void Meet(ResponseAppVersion answer, string question)
    {
        bool isHere = answer.place != null && House.IsAt(answer.place);
        House.Meet(isHere ? [.. (answer.houses ?? []).Select(one => HouseProof.NameOf(one, question, answer.place!)).OfType<string>()] : []);
    }
}
