/*
 * Knows no prefab by any path: Find yields null, Load throws.
 */
namespace Engine;

public sealed class Prefabs(App app)
{
    public SceneObject? Find(string path) => null;

    public SceneObject Load(string path) => throw new FileNotFoundException($"There is no prefab '{path}' in {app.Host.Content}.");
}
