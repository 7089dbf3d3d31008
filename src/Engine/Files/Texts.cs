namespace Engine;

/// The words of the game by their keys, in the language that was chosen.
public sealed class Texts(App app)
{
    /// The one that is complete whatever happens.
    public const string FirstLanguage = "en";

    Dictionary<string, string>? texts;

    /// After the language has changed: everything that shows a text asks again.
    public event Action? Changed;

    /// As its file is called: "en", "ko". One that was not built becomes the first.
    public string Language
    {
        get;
        set
        {
            string next = Languages.Contains(value) ? value : FirstLanguage;
            if (next == field) return;
            field = next;
            texts = null;
            Changed?.Invoke();
        }
    } = FirstLanguage;

    public string[] Languages => field ??= !Directory.Exists(Folder) ? []
        : Directory.EnumerateFiles(Folder, "*.txt").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal).ToArray();

    string Folder => Path.Combine(app.Host.Content, "texts");

    public bool Has(string key) => (texts ??= Read()).ContainsKey(key);

    /// A missing text shows its key and makes one log line.
    public string Find(string key)
    {
        texts ??= Read();
        if (texts.TryGetValue(key, out string? text)) return text;
        if (Languages.Length > 0) Log.Warning($"There is no text '{key}' in '{Language}'");
        return texts[key] = key;
    }

    Dictionary<string, string> Read()
    {
        var all = new Dictionary<string, string>();
        string file = Path.Combine(Folder, Language + ".txt");
        if (app.Host.Content == "" || !File.Exists(file)) return all;
        foreach (string line in File.ReadLines(file))
        {
            int tab = line.IndexOf('\t');
            all[line[..tab]] = line[(tab + 1)..];
        }
        return all;
    }
}
