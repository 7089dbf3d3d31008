using System.Collections.Concurrent;

namespace Engine;

/// The files of one content folder and what they expand to, shared by all applications of the process.
sealed class PrefabLibrary
{
    static readonly ConcurrentDictionary<string, PrefabLibrary> all = new();

    readonly Dictionary<string, string> files = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, string> names = [];
    readonly Dictionary<string, PrefabTemplate?> templates = [];
    readonly Dictionary<(string, bool), Blueprint> expanded = [];
    readonly Lock gate = new();
    readonly string folder;

    /// Faults of the folder as a whole: kits that cannot be read, names used twice.
    internal List<Fault> Faults { get; } = [];

    /// Relative paths without their ending, kits left out.
    internal IEnumerable<string> Files => files.Keys.Where(file => !IsKit(file)).Order(StringComparer.Ordinal);

    internal PrefabLibrary(string folder)
    {
        this.folder = folder;
        if (folder == "" || !Directory.Exists(folder)) return;
        foreach (string file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(folder, file).Replace('\\', '/')[..^4], name = Path.GetFileName(path);
            files[path] = file;
            if (IsKit(path)) ReadKit(path);
            else if (!names.TryAdd(name, path)) Faults.Add(new(path + ".xml", 1, $"'{name}' is also the name of {names[name]}.xml"));
        }
    }

    internal static PrefabLibrary Of(string folder) => all.GetOrAdd(folder == "" ? "" : Path.GetFullPath(folder), path => new(path));

    /// "Popups/PopupConfirm", also with "Prefabs/" before it; or a name alone, wherever the file lies.
    internal string? Locate(string path)
    {
        if (path.StartsWith("Prefabs/", StringComparison.OrdinalIgnoreCase)) path = path[8..];
        if (files.ContainsKey(path) && !IsKit(path)) return path;
        return names.GetValueOrDefault(path);
    }

    /// The whole tree of a file. What is wrong in it is replaced by an empty box and added to the faults.
    internal Blueprint Expand(string path, bool previews, List<Fault> faults)
    {
        lock (gate)
        {
            if (expanded.TryGetValue((path, previews), out var known)) return known;
            int before = faults.Count;
            var blueprint = new PrefabExpander(this, previews, faults).Expand(path);
            if (faults.Count == before) expanded[(path, previews)] = blueprint;
            return blueprint;
        }
    }

    /// The kit element or file of that name, or none.
    internal PrefabTemplate? Find(string name)
    {
        if (templates.TryGetValue(name, out var template)) return template;
        if (Locate(name) is { } path) template = new(name, Read(path));
        return templates[name] = template;
    }

    static bool IsKit(string path) => path == "kit" || path.StartsWith("kit/");

    Markup Read(string path) => MarkupReader.Read(File.ReadAllText(files[path]), path + ".xml");

    void ReadKit(string path)
    {
        try
        {
            foreach (var element in Read(path).Children)
                if (element["name"] is not { } name) Faults.Add(new(element.File, element.Line, "an element of the kit needs a name"));
                else if (PrefabExpander.IsKind(name) || !templates.TryAdd(name, new(name, element)))
                    Faults.Add(new(element.File, element.Line, $"there is already an element '{name}'"));
        }
        catch (PrefabException wrong) { Faults.AddRange(wrong.Faults); }
    }
}
