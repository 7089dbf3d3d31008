using System.Text;
using System.Text.Json;
using Engine;
using Morvale.IO;
using Shared;

namespace Morvale;

/// Hangs at servers that stand open for others, so that games of the same folder find them.
sealed class HouseSign
{
    const string Name = "open";

    /// By which their own player may come, as House marks them.
    public string[] ways = [];

    /// From this machine.
    public string url = "";

    /// By which they prove themselves, in Base64. None: they speak http.
    public string? certificate;

    /// None where they never stood open.
    public static HouseSign? Of(string servers)
    {
        try { return ServerJson.Read<HouseSign>(File.ReadAllText(Path.Combine(servers, Name))); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException) { return null; }
    }

    /// Whether they stand open now.
    public static bool IsLit(string servers)
    {
        if (!File.Exists(LockOf(servers))) return false;
        try
        {
            using var fallen = new FileStream(LockOf(servers), FileMode.Open, FileAccess.Read, FileShare.Read); // two may look at once
            return false;
        }
        catch (IOException) { return true; }
    }

    /// Held for as long as others may come. Only one house can stand open on a folder.
    public static FileStream Light(string servers)
    {
        Directory.CreateDirectory(servers);
        try { return new(LockOf(servers), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException) when (IsLit(servers)) { throw new FormatException($"A house already stands open on {Path.GetDirectoryName(servers)}. Another one needs another folder: --data FOLDER"); }
    }

    public void Hang(string servers) => AtomicFile.Write(Path.Combine(servers, Name), Encoding.UTF8.GetBytes(ServerJson.Write(this)), ownerOnly: true);

    /// The same way from this machine. By its name, Windows would look for it at the wrong address for two seconds each time.
    public static string Local(string url) => new UriBuilder(url) { Host = "127.0.0.1" }.ToString();

    static string LockOf(string servers) => Path.Combine(servers, Name + ".lock");
}
