namespace Engine.Tests;

/// An application whose prefabs are these texts.
sealed class PrefabFolder : IDisposable
{
    static PrefabFolder() => Prefabs.Know(typeof(PrefabFolder).Assembly);

    readonly string folder = Directory.CreateTempSubdirectory("prefabs").FullName;

    public App App { get; }

    /// Each text begins with its path and a blank line's end: "Popups/Ask <box/>".
    public PrefabFolder(params string[] files) : this(null, files) { }

    /// In a window.
    public PrefabFolder(Stage? window, params string[] files)
    {
        foreach (string file in files)
        {
            int blank = file.IndexOf(' ');
            string path = Path.Combine(folder, "prefabs", file[..blank]);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(Path.ChangeExtension(path, file[..blank].EndsWith(".txt") ? ".txt" : ".xml"), file[(blank + 1)..]);
        }
        App = new(new Host { Content = folder, Graphics = window });
        if (window != null) App.Atlases.Pages.Add(window.Page);
        App.Prefabs.FindSprite = static name => new() { Name = name, Page = 0, Whole = default, Size = new(100, 50), Origin = default };
    }

    public SceneObject Show(string path) => App.Prefabs.Load(path).Clone();

    public string[] FaultsOf(string path) =>
        [.. Assert.Throws<PrefabException>(() => App.Prefabs.Load(path)).Faults.Select(fault => fault.ToString())];

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
