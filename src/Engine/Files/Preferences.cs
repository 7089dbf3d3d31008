using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Engine;

/// Names and texts that survive the run, in one file of the player's folder. Names may hold any character. Changes are
/// written by Save, before another scene, when the window is minimised and at the end; what was saved once is never lost to a failed write.
public sealed class Preferences
{
    string? path;
    readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    bool changed;

    internal Preferences(App app)
    {
        if (app.Host.Data == "") return;
        path = Path.Combine(app.Host.Data, "preferences.json");
        Load();
    }

    public bool Has(string name) => values.ContainsKey(name);

    public string Get(string name, string otherwise = "") => values.GetValueOrDefault(name, otherwise);

    public int Get(string name, int otherwise) =>
        int.TryParse(Get(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public float Get(string name, float otherwise) =>
        float.TryParse(Get(name), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    public void Set(string name, string value)
    {
        if (values.TryGetValue(name, out string? old) && old == value) return;
        values[name] = value;
        changed = true;
    }

    public void Set(string name, int value) => Set(name, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string name, float value) => Set(name, value.ToString("R", CultureInfo.InvariantCulture));

    public void Delete(string name) => changed |= values.Remove(name);

    public void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// A failed write is logged and tried again with the next save.
    public void Save()
    {
        if (!changed || path == null) return;
        try
        {
            AtomicFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(values), ownerOnly: true);
            changed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The preferences could not be saved", error);
        }
    }

    /// A damaged file is kept aside, and the game starts without it. One that can be neither read nor kept aside now stays as it is:
    /// nothing of this run replaces it.
    void Load()
    {
        if (!File.Exists(path)) return;
        try
        {
            try { Read(); }
            catch (Exception error) when (error is JsonException or NullReferenceException)
            {
                string aside = AtomicFile.KeepAside(path!, "damaged");
                File.Delete(path!);
                Log.Error($"The preferences were damaged. They are kept as {aside}", error);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            path = null;
            Log.Error("The preferences cannot be read. Changes last until the end of this run", error);
        }
    }

    void Read()
    {
        var read = JsonSerializer.Deserialize<Dictionary<string, string?>>(AtomicFile.Read(path!, File.ReadAllText));
        foreach (var (name, value) in read!)
            if (value != null) values[name] = value;
    }
}
