namespace Engine;

/// The clips of one file of content/clips, by name.
public sealed class ClipSet(Dictionary<string, Clip> clips) : IShared
{
    static readonly PerApp<Dictionary<string, ClipSet>> loaded = new(() => []);

    public static readonly ClipSet Empty = new([]);

    readonly Dictionary<(string, int), Clip?> states = [];

    public IReadOnlyDictionary<string, Clip> Clips => clips;

    public Clip? Find(string name) => clips.GetValueOrDefault(name);

    /// Of a state: "Sleep-1", or "Sleep" for all but 0.
    public Clip? Find(string state, int value)
    {
        // The empty set serves all threads.
        if (clips.Count == 0) return null;
        if (!states.TryGetValue((state, value), out var clip))
            states.Add((state, value), clip = Find($"{state}-{value}") ?? (value != 0 ? Find(state) : null));
        return clip;
    }

    /// Reads a file once. What is wrong in it goes to the log, and the rest serves.
    public static ClipSet Load(string name)
    {
        if (loaded.Value.TryGetValue(name, out var set)) return set;
        loaded.Value[name] = Empty;
        string file = Path.Combine(App.Current.Host.Content, "clips", name + ".txt");
        if (File.Exists(file)) set = Read(File.ReadAllText(file), Load, (line, what) => Log.Error($"clips/{name}.txt:{line}  {what}"));
        else Log.Error($"There is no clips/{name}.txt.");
        return loaded.Value[name] = set ?? Empty;
    }

    public static ClipSet Read(string text, Func<string, ClipSet?>? find = null, Action<int, string>? fault = null) =>
        new ClipReader(find ?? (_ => null), fault ?? ((line, what) => throw new FormatException($"{line}: {what}"))).Read(text);
}
