using System.Security.Cryptography;
using System.Text;

namespace Servers;

/// Keys of this installation, made at its first run, in a file that only its owner reads.
public sealed class Secrets
{
    /// Signs access to downloads, and names of whoever signs in here. Base64.
    public string downloads = "", identity = "";

    public static Secrets Of(string file)
    {
        if (!File.Exists(file)) Make(file);
        return ServerJson.Read<Secrets>(File.ReadAllText(file));
    }

    /// An empty file of that kind. What is there already stays.
    public static void Create(string file)
    {
        if (File.Exists(file)) return;
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        new FileStream(file, options).Dispose();
    }

    /// Whole or not at all.
    static void Make(string file)
    {
        using var identity = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        byte[] text = Encoding.UTF8.GetBytes(ServerJson.Write(new Secrets
        {
            downloads = Convert.ToBase64String(RandomNumberGenerator.GetBytes(32)), identity = Convert.ToBase64String(identity.ExportPkcs8PrivateKey())
        }));
        string draft = $"{file}.{Environment.ProcessId}";
        File.Delete(draft);
        Create(draft);
        using (var to = new FileStream(draft, FileMode.Open, FileAccess.Write))
        {
            to.Write(text);
            to.Flush(flushToDisk: true);
        }
        try { File.Move(draft, file); }
        catch (IOException) when (File.Exists(file)) { File.Delete(draft); } // another process was faster
    }
}
