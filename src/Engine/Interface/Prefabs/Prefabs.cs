using System.Reflection;

namespace Engine;

/// Trees of objects from files. Each is built once for an application, as a tree that never runs: clone it.
public sealed class Prefabs(App app)
{
    // A sound that was not built stays silent: the game must start without it. The check names it.
    static readonly Dictionary<Type, Func<App, string, object?>> readers = new()
    {
        [typeof(SoundClip)] = (app, name) => app.Prefabs.Check is { } check ? check.FindSound(name) : app.Sounds.Find(name) ?? new SoundClip(name, BusKind.Effects, 1)
    };

    readonly Dictionary<string, SceneObject?> built = [];
    readonly HashSet<string> building = [];

    internal PrefabLibrary Library { get; set; } = PrefabLibrary.Of(app.Host.Content == "" ? "" : Path.Combine(app.Host.Content, "prefabs"));

    /// Knows the names of other content, while prefabs are being checked.
    internal PrefabCheck? Check { get; set; }

    /// Fills screens with their samples: for pictures of screens, never for the game.
    public bool Previews { get; set; }

    public Palette Palette { get => field ??= Palette.Load(app.Host.Content); internal set; }

    /// Where a file's sprites come from.
    internal Func<string, Sprite?> FindSprite { get; set; } = app.Atlases.Find;

    /// Files may name the components of this assembly.
    public static void Know(Assembly assembly) => Classes.Know(assembly);

    /// Lets files fill fields of a type of shared data, such as a clip or a font, by its name.
    public static void Reads<T>(Func<App, string, T?> find) where T : class
    {
        lock (readers) readers[typeof(T)] = find;
    }

    /// Or none where there is no such file.
    public SceneObject? Find(string path)
    {
        if (built.TryGetValue(path, out var known)) return known;
        if (Library.Locate(path) is not { } located) return built[path] = null;
        if (located != path) return built[path] = Find(located);
        if (!building.Add(path)) throw new PrefabException([new(path + ".xml", 1, "a field of it refers to the file itself")]);
        try
        {
            var builder = new PrefabBuilder(app, path);
            if (builder.Faults.Count > 0) throw new PrefabException([.. Library.Faults, .. builder.Faults.Distinct()]);
            return built[path] = builder.Root;
        }
        finally { building.Remove(path); }
    }

    /// "Popups/PopupConfirm", or a file's name alone. Throws with file and line of all that is wrong in it.
    public SceneObject Load(string path) =>
        Find(path) ?? throw new FileNotFoundException($"There is no prefab '{path}' in {app.Host.Content}.");

    internal static Func<App, string, object?>? Reader(Type type)
    {
        lock (readers) return readers.GetValueOrDefault(type);
    }
}
