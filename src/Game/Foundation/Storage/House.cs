using System.Net;

namespace Morvale.IO;

/// Whose servers this run plays on. All that belongs to an account there, or came from there, lies in a folder of that house: none ever
/// reads or replaces what another one gave.
public static class House
{
    const string Folders = "houses", Central = "central";

    /// What the names of houses begin with that can prove them. No address does.
    const string Proven = "=";

    /// Empty: the player's own.
    static readonly PerApp<string> mark = new(static () => ""), address = new(static () => "");

    public static string Mark => mark.Value;

    /// The address by which the player came to a friend's house. Empty at home.
    public static string Address => Uri.UnescapeDataString(address.Value);

    /// Below the player's files.
    internal static string Folder => Mark == "" ? "" : Path.Combine(Folders, Mark);

    /// Where nothing was kept before.
    public static bool IsNew => !Directory.Exists(PathOf(Mark));

    /// To be told before anything is read, with the address of its central server. Until it answers it passes for the house that was there last.
    public static void Visit(string centralUrl)
    {
        address.Value = MarkOf(centralUrl);
        mark.Value = MVLocalDataManager.GetHouseAt(address.Value) ?? address.Value;
    }

    /// Before anything is said that only one house may hear. Names: those that it has proved, its own first, then those of the houses that it was
    /// copied from. None: an older house, or one that does not know the way by which the player came. It is known by its address.
    public static void Meet(IReadOnlyList<string> names)
    {
        if (Mark == "") return;
        string[] marks = [.. names.Select(static name => Proven + name)];
        string own = marks.FirstOrDefault(address.Value);
        mark.Value = own;
        if (IsNew && marks.Skip(1).Append(address.Value).FirstOrDefault(static one => Directory.Exists(PathOf(one))) is { } former) Inherit(former);
        MVLocalDataManager.SetHouseAt(address.Value, own);
    }

    /// What is kept under an address belongs to the house that is found there first. A house that was copied has guests of its own from then on.
    static void Inherit(string former)
    {
        string own = Mark, draft = PathOf(own) + ".new";
        try
        {
            if (former == address.Value) Directory.Move(PathOf(former), PathOf(own));
            else
            {
                if (Directory.Exists(draft)) Directory.Delete(draft, recursive: true);
                foreach (string file in Directory.GetFiles(PathOf(former), "*", SearchOption.AllDirectories))
                {
                    string copy = Path.Combine(draft, Path.GetRelativePath(PathOf(former), file));
                    Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                    File.Copy(file, copy);
                }
                Directory.Move(draft, PathOf(own));
            }
            mark.Value = former;
            int terms = MVLocalDataManager.GetTermVersion();
            mark.Value = own;
            MVLocalDataManager.SetTermVersion(terms);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"What belongs to this house stays at {former}", error);
            mark.Value = former;
        }
    }

    /// The same for all ways to write its address.
    public static string MarkOf(string centralUrl)
    {
        var uri = new Uri(centralUrl);
        string host = uri.IsLoopback ? "localhost" : uri.IdnHost.ToLowerInvariant().TrimEnd('.');
        return Uri.EscapeDataString((uri.IsDefaultPort ? host : $"{host}:{uri.Port}") + uri.AbsolutePath[..^(Central.Length + 2)]); // also once it speaks https
    }

    static string PathOf(string mark) => Path.Combine(App.Current.Host.Data, Folders, mark);

    /// What the player keeps at home moves here. Earlier versions kept one account for all houses, which may be this one's.
    public static void TakeOver()
    {
        string home = App.Current.Host.Data, here = Path.Combine(home, Folder);
        Directory.CreateDirectory(here);
        foreach (string folder in (string[])[MVLocalDataManager.Root, "cache"])
            if (Directory.Exists(Path.Combine(home, folder))) Directory.Move(Path.Combine(home, folder), Path.Combine(here, folder));
    }

    /// Whether a place, as a house writes it, is where its central server was asked.
    public static bool AreSame(string place, string centralUrl)
    {
        try { return MarkOf(AddressOf(place)) == MarkOf(centralUrl); }
        catch (FormatException) { return false; }
    }

    /// The address of a house's central server, however the player wrote it: "friend:7777" will do. Safe: it has a certificate, and speaks
    /// https alone.
    public static string AddressOf(string address, bool isSafe = false)
    {
        if (!address.Contains("://")) address = "http://" + address;
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https") || uri.Host == "" || IsEverywhere(uri))
            throw new FormatException($"'{address}' is not the address of a house. One looks like friend:7777");
        string path = uri.AbsolutePath.TrimEnd('/');
        if (path.EndsWith("/" + Central, StringComparison.OrdinalIgnoreCase)) path = path[..^(Central.Length + 1)];
        return $"{(isSafe ? "https" : uri.Scheme)}://{uri.Authority}{path}/{Central}/";
    }

    /// A house listens there, and nobody can go there.
    static bool IsEverywhere(Uri way) => IPAddress.TryParse(way.IdnHost, out var number) && (number.Equals(IPAddress.Any) || number.Equals(IPAddress.IPv6Any));

    /// What the addresses of all its servers begin with.
    public static string BaseOf(string address, bool isSafe) => AddressOf(address, isSafe)[..^(Central.Length + 1)];
}
