using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Servers;

/// Keys of this installation, made at its first run, in a file that only its owner reads.
public sealed class Secrets
{
    /// Signs access to downloads, and names of whoever signs in here. Base64.
    public string downloads = "", identity = "";

    /// Damaged ones are kept aside. New ones end what was signed with the old: nobody is known by them for longer than an hour.
    public static Secrets Of(string file)
    {
        if (File.Exists(file) && Read(file) is { } known) return known;
        if (File.Exists(file)) File.Move(file, Rescue.FreeName(file));
        Make(file);
        return Read(file) ?? throw new InvalidDataException($"{file} cannot be read again.");
    }

    /// None when they are damaged.
    static Secrets? Read(string file)
    {
        try
        {
            var secrets = ServerJson.Read<Secrets>(File.ReadAllText(file));
            using var identity = ECDsa.Create();
            identity.ImportPkcs8PrivateKey(Convert.FromBase64String(secrets.identity), out _);
            return Convert.FromBase64String(secrets.downloads).Length > 0 ? secrets : null;
        }
        catch (Exception error) when (error is JsonException or FormatException or CryptographicException or ArgumentException) { return null; }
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
