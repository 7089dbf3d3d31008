namespace Engine;

public sealed partial class App
{
    readonly List<Scene> scenes = [];
    readonly List<SceneLoad> loads = [];

    /// Scenes that code builds. Any other name is a file of content/scenes.
    public Dictionary<string, Action> SceneMakers { get; } = [];

    /// The scene that new root objects join.
    public Scene Scene { get; private set; }

    /// Raised when a scene's objects have been created, before any of them started.
    public event Action<Scene>? SceneLoaded;

    /// Root objects that survive scene loads.
    internal List<SceneObject> Kept { get; } = [];

    /// Beside the main one.
    internal List<Scene> Added => scenes;

    /// All scenes, the main one first, then those that were added.
    public IEnumerable<Scene> Scenes => scenes.Prepend(Scene);

    /// Another one was asked for, and comes with the next frame.
    public bool IsSceneDue => loads.Count > 0;

    /// Replaces all scenes at the beginning of the next frame.
    public SceneLoad LoadScene(string name) => Load(new(name, adds: false));

    /// Adds a scene beside those that run.
    public SceneLoad AddScene(string name) => Load(new(name, adds: true));

    /// Destroys an added scene.
    public void UnloadScene(Scene scene)
    {
        if (!scenes.Remove(scene)) throw new InvalidOperationException($"The scene '{scene.Name}' was not added.");
        Clear(scene.Roots);
    }

    SceneLoad Load(SceneLoad load)
    {
        loads.Add(load);
        return load;
    }

    /// What a scene asks for while it is made waits for the next frame: two that load each other would never end.
    void ChangeScene()
    {
        int held = 0;
        for (int due = loads.Count; due > 0; due--)
        {
            var load = loads[held];
            load.Progress = 0.9f;
            if (!load.Allowed) { held++; continue; }
            loads.RemoveAt(held);
            Open(load);
            load.Progress = 1;
        }
    }

    void Open(SceneLoad load)
    {
        Preferences.Save(); // nobody waits for it here
        var scene = new Scene(load.Name);
        var main = Scene;
        Scene = scene; // also for what dying objects still make: it goes with the new scene
        if (!load.Adds)
        {
            foreach (var old in scenes.Append(main)) Clear(old.Roots);
            scenes.Clear();
            BuryDoomed();
        }
        try
        {
            if (SceneMakers.TryGetValue(load.Name, out var make)) make();
            else Prefabs.Load($"scenes/{load.Name}").Clone();
        }
        catch (Exception error) { Log.Error($"The scene '{load.Name}' failed to load", error); }
        if (load.Adds)
        {
            Scene = main;
            scenes.Add(scene);
        }
        foreach (var listener in Delegate.EnumerateInvocationList(SceneLoaded))
            try { listener(scene); }
            catch (Exception error) { Log.Error($"A listener of the scene '{load.Name}' failed", error); }
    }
}
