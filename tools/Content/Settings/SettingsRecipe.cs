using System.Text.Json;
using Engine;
using Morvale.Enc;
using Morvale.Language;
using Morvale.Net.Http.Session;
using static Morvale.Net.Http.Session.MVWebServiceSessionKeyGenStatic;

namespace Content;

/// The build's own settings, and the RSA keys that are locked with them. Keys are made once and stay as long as the results do;
/// values that stand in the content replace those that were made up.
public sealed class SettingsRecipe : Recipe
{
    public const string Folder = "TARN";

    public override string Name => Folder;

    public override IEnumerable<string> Inputs(string content) => Files(content);

    /// What somebody gave.
    public static string[] Files(string content)
    {
        string folder = Path.Combine(content, "settings");
        return Directory.Exists(folder) ? Directory.GetFiles(folder, "*.json") : [];
    }

    public override void Build(string content, string results, Report report)
    {
        string root = Path.GetDirectoryName(results)!;
        using var app = new App(new Host { Content = root });
        foreach (string file in Inputs(content).Order(StringComparer.Ordinal))
            if (Read(file, report) is { } given) Settings.Build.Set(given);
        _ = (Settings.EmbeddedPrefix, Settings.EmbeddedSuffix, Settings.TableKey, LanguagePack.Key);
        var missing = Enumerable.Range(0, KeyFiles).Select(number => Path.Combine(root, GetFileName(number) + ".bytes")).Where(file => !IsReadable(file)).ToList();
        var made = missing.AsParallel().Select(file => (file, MVRSASerializedParameters.Create(new MVWebServiceSessionKeyGenDynamic().GenerateKey()).ToJson())).ToList();
        foreach (var (file, json) in made) AtomicFile.Write(file, Encrypt(json), ownerOnly: true);
    }

    static Dictionary<string, string>? Read(string file, Report report)
    {
        try { return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file)); }
        catch (JsonException error)
        {
            report.Add(file, (int)(error.LineNumber ?? 0) + 1, "is no JSON object of texts");
            return null;
        }
    }

    /// Not when the pass phrase has changed since.
    static bool IsReadable(string file)
    {
        try { return File.Exists(file) && Decrypt(File.ReadAllBytes(file)) != ""; }
        catch (Exception error) when (error is InvalidDataException or System.Security.Cryptography.CryptographicException) { return false; }
    }
}
