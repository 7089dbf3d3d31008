using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Morvale.Enc;

/// Texts by name that no code holds: keys, seeds, addresses. Only the owner can read the file. Its values never go to a log.
public sealed class SettingsFile
{
    static readonly JsonSerializerOptions layout = new() { WriteIndented = true };

    readonly string? path;
    readonly SettingsFile? given;
    readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    bool unsaved, unreadable;

    /// Without a path it lasts as long as the object. Given: where a key is taken from before one is made up.
    public SettingsFile(string? path, SettingsFile? given = null)
    {
        (this.path, this.given) = (path, given);
        Read();
    }

    public string Get(string name, string otherwise = "") => values.GetValueOrDefault(name) ?? given?.Get(name, otherwise) ?? otherwise;

    /// A key text of printable characters. Asked for the first time, it is made up and kept for good: what it locked must open again.
    public string Key(string name, int length)
    {
        if (values.TryGetValue(name, out string? key) && !unsaved) return key;
        using var turn = TakeTurn();
        Read();
        if (!values.TryGetValue(name, out key)) Add(name, key = given?.Get(name) is { Length: > 0 } known ? known : MakeKey(length));
        if (unsaved) Write();
        return key;
    }

    /// Sets values that somebody chose. Those that are already there change.
    public void Set(IEnumerable<KeyValuePair<string, string>> chosen)
    {
        using var turn = TakeTurn();
        Read();
        foreach (var (name, value) in chosen) Add(name, value);
        if (unsaved) Write();
    }

    void Add(string name, string value)
    {
        if (values.GetValueOrDefault(name) == value) return;
        values[name] = value;
        unsaved = path != null;
    }

    static string MakeKey(int length) =>
        string.Create(length, 0, static (text, _) => { foreach (ref char one in text) one = (char)RandomNumberGenerator.GetInt32('!', '~' + 1); });

    /// Two processes that start for the first time must agree on one key.
    FileStream? TakeTurn()
    {
        if (path == null) return null;
        for (int attempt = 1; ; attempt++)
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                return new(path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (attempt < 200 && File.Exists(path + ".lock")) { Thread.Sleep(10); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error("The settings cannot be locked", error);
                return null;
            }
    }

    /// What another process added meanwhile counts. A damaged file is kept aside.
    void Read()
    {
        unreadable = false;
        if (!File.Exists(path)) return;
        try
        {
            try
            {
                foreach (var (name, value) in JsonSerializer.Deserialize<Dictionary<string, string>>(AtomicFile.Read(path, File.ReadAllText)) ?? [])
                    values[name] = value ?? "";
            }
            catch (JsonException)
            {
                string aside = AtomicFile.KeepAside(path, "damaged");
                File.Delete(path);
                Log.Error($"The settings were damaged. They are kept as {aside}: what their keys locked stays locked until they are mended.");
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            unreadable = true;
            Log.Error("The settings cannot be read", error);
        }
    }

    /// A failed write is tried again when the next key is asked for. What could not be read is not replaced.
    void Write()
    {
        if (unreadable) return;
        try
        {
            AtomicFile.Write(path!, JsonSerializer.SerializeToUtf8Bytes(values, layout), ownerOnly: true);
            unsaved = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error("The settings cannot be saved", error); }
    }
}
