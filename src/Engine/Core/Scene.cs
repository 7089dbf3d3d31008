namespace Engine;

/// Root objects that come and go together.
public sealed class Scene(string name)
{
    public string Name => name;

    internal List<SceneObject> Roots { get; } = [];

    public IReadOnlyList<SceneObject> Objects => Roots;
}

/// The loading of a scene. The scene arrives at the beginning of a later frame, as soon as Allowed is true.
public sealed class SceneLoad(string name, bool adds) : IPending
{
    public string Name => name;
    public bool Adds => adds;

    /// Set it to false to hold a loaded scene back until its moment.
    public bool Allowed { get; set; } = true;

    /// 0 at the beginning, 0.9 when all that is missing is Allowed, 1 when the scene is there.
    public float Progress { get; internal set; }

    public bool IsDone => Progress >= 1;
}
