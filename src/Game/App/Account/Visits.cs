using System.Net;
using Morvale.IO;
using TQ.ServerApis.Responses.Central;

/// Nights at a friend's house.
public static class Visits
{
    /// Seconds for a house to say who it is before the player sees more than the game's name.
    internal static readonly PerApp<double> Patience = new(static () => 3);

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
        for (double start = App.Current.Clock.Real; !isOver && App.Current.Clock.Real - start < Patience.Value;) yield return Wait.Frame;
    }

    /// Who came by a name, to a house that was told none: it only knows the number where it heard him. If the name leads there, he asks again by
    /// that, and whoever stands between has brought him to the house itself. Tells none where there is no such way.
    public static Steps FindNumber(ResponseAppVersion answer, string asked, Action<string?> tell)
    {
        string? found = null;
        var way = new Uri(asked);
        if (way is { Scheme: "http", HostNameType: UriHostNameType.Dns, IsLoopback: false } && Uri.TryCreate(answer.place, UriKind.Absolute, out var place)
            && place.Scheme == way.Scheme && place.Port == way.Port && IPAddress.TryParse(place.Host, out var number))
        {
            var search = Dns.GetHostAddressesAsync(way.IdnHost); // a name server may take its time
            yield return search;
            if (search.IsCompletedSuccessfully && search.Result.Contains(number)) found = House.AddressOf(answer.place!);
        }
        tell(found);
    }

    /// What its first answer proves, to whoever asked there.
    public static void Meet(ResponseAppVersion answer, string question, string asked)
    {
        bool isHere = answer.place != null && House.AreSame(answer.place, asked);
        House.Meet(isHere ? [.. (answer.houses ?? []).Select(one => HouseProof.NameOf(one, question, answer.place!)).OfType<string>()] : []);
    }
}
