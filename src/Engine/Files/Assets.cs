namespace Engine;

/// What the content builder made, by path without its ending: "Prefabs/Popups/PopupConfirm". Everything is kept after its
/// first load until Unload. A missing one is none, never an exception.
public sealed class Assets
{
    readonly App app;
    readonly Dictionary<(Type, string), object?> loaded = [];
    readonly Dictionary<(Type, string), AssetLoad> underWay = [];
    readonly Dictionary<Type, Func<string, object?>> loaders = [];

    internal Assets(App app)
    {
        this.app = app;
        Teach(Bytes);
        Teach(path => Bytes(path) is { } bytes ? System.Text.Encoding.UTF8.GetString(bytes) : null);
        Teach(path => app.Prefabs.Find(path));
        Teach(path => app.Sounds.Find(Path.GetFileName(path)));
    }

    /// How assets of one type are made from their path.
    public void Teach<T>(Func<string, T?> loader) where T : class => loaders[typeof(T)] = loader;

    /// The file under the built content, whatever its ending. Paths that lead out of it find nothing.
    public byte[]? Bytes(string path) => FileOf(path) is { } file ? File.ReadAllBytes(file) : null;

    public bool Has(string path) => FileOf(path) != null;

    public T? Load<T>(string path) where T : class
    {
        if (loaded.TryGetValue((typeof(T), path), out object? known)) return (T?)known;
        object? made = null;
        try { made = loaders[typeof(T)](path); }
        catch (Exception error) { Log.Error($"'{path}' could not be loaded", error); }
        loaded[(typeof(T), path)] = made;
        return (T?)made;
    }

    /// Loads at the beginning of the next frame; at once when it is already there. All who ask meanwhile share one load and
    /// are answered in the order in which they asked, with none after a failure.
    public AssetLoad LoadLater<T>(string path, Action<T?>? done = null) where T : class
    {
        var key = (typeof(T), path);
        if (!underWay.TryGetValue(key, out var load))
        {
            load = new();
            if (loaded.TryGetValue(key, out object? known)) load.Finish(known);
            else
            {
                underWay[key] = load;
                app.Post(() =>
                {
                    var made = Load<T>(path);
                    underWay.Remove(key);
                    load.Finish(made);
                });
            }
        }
        if (done != null) load.Then(made => done((T?)made));
        return load;
    }

    /// Forgets it, so that the next load reads it anew.
    public void Unload<T>(string path) where T : class => loaded.Remove((typeof(T), path));

    string? FileOf(string path)
    {
        if (app.Host.Content == "") return null;
        string root = Path.GetFullPath(app.Host.Content) + Path.DirectorySeparatorChar, full = Path.GetFullPath(root + path);
        if (!full.StartsWith(root, StringComparison.Ordinal)) return null;
        if (File.Exists(full)) return full;
        string folder = Path.GetDirectoryName(full)!;
        if (!Directory.Exists(folder)) return null;
        return Directory.EnumerateFiles(folder, Path.GetFileName(full) + "*").Where(file => file[full.Length..].StartsWith('.')).Order(StringComparer.Ordinal).FirstOrDefault();
    }
}

/// A load that others can wait for.
public sealed class AssetLoad : IPending
{
    readonly Queue<Action<object?>> callers = new();

    public bool IsDone { get; private set; }

    public object? Result { get; private set; }

    internal void Then(Action<object?> caller)
    {
        callers.Enqueue(caller);
        if (IsDone) Answer();
    }

    internal void Finish(object? result)
    {
        (Result, IsDone) = (result, true);
        Answer();
    }

    void Answer()
    {
        while (callers.TryDequeue(out var caller))
            try { caller(Result); }
            catch (Exception error) { Log.Error("A caller failed on its loaded asset", error); }
    }
}
