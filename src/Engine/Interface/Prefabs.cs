namespace Engine;

public sealed class Prefabs(App app)
{
    public SceneObject Load(string path) => throw new FileNotFoundException($"There is no prefab '{path}' in {app.Host.Content}.");
}
