namespace Morvale.IO;

/// Whose servers this run plays on. All that belongs to an account there, or came from there, lies in a folder of that house: none ever
/// reads or replaces what another one gave.
public static class House
{
    const string Folders = "houses", Central = "central";

    /// Empty: the player's own.
    static readonly PerApp<string> mark = new(static () => "");

    public static string Mark => mark.Value;

    /// Below the player's files.
    internal static string Folder => Mark == "" ? "" : Path.Combine(Folders, Mark);

    /// Where nothing was kept before.
    public static bool IsNew => !Directory.Exists(Path.Combine(App.Current.Host.Data, Folder));

    /// To be told before anything is read, with the address of its central server.
    public static void Visit(string centralUrl) => mark.Value = MarkOf(centralUrl);

    /// The same for all ways to write its address.
    public static string MarkOf(string centralUrl)
    {
        var uri = new Uri(centralUrl);
        string host = uri.IsLoopback ? "localhost" : uri.IdnHost.ToLowerInvariant().TrimEnd('.');
        return Uri.EscapeDataString((uri.IsDefaultPort ? host : $"{host}:{uri.Port}") + uri.AbsolutePath[..^(Central.Length + 2)]); // also once it speaks https
    }

    /// What the player keeps at home moves here. Earlier versions kept one account for all houses, which may be this one's.
    public static void TakeOver()
    {
        string home = App.Current.Host.Data, here = Path.Combine(home, Folder);
        Directory.CreateDirectory(here);
        foreach (string folder in (string[])[MVLocalDataManager.Root, "cache"])
            if (Directory.Exists(Path.Combine(home, folder))) Directory.Move(Path.Combine(home, folder), Path.Combine(here, folder));
    }

    /// The address of a house's central server, however the player wrote it: "friend:7000" will do. Safe: it has a certificate, and speaks
    /// https alone.
    public static string AddressOf(string address, bool isSafe = false)
    {
        if (!address.Contains("://")) address = "http://" + address;
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https") || uri.Host == "")
            throw new FormatException($"'{address}' is no address of a house. One looks like http://friend:7000/{Central}/");
        string path = uri.AbsolutePath.TrimEnd('/');
        if (path.EndsWith("/" + Central, StringComparison.OrdinalIgnoreCase)) path = path[..^(Central.Length + 1)];
        return $"{(isSafe ? "https" : uri.Scheme)}://{uri.Authority}{path}/{Central}/";
    }

    /// What the addresses of all its servers begin with.
    public static string BaseOf(string address, bool isSafe) => AddressOf(address, isSafe)[..^(Central.Length + 1)];
}
