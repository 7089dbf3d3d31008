namespace Morvale.Utils;

public static class MVTransformUtil
{
    const int MostNames = 20;

    /// Fills its parent.
    public static void SetStretch(SceneObject one)
    {
        var box = one.MakeBox();
        box.Pivot = new(0.5f);
        box.Anchor(Vector2.Zero, Vector2.One, Vector2.Zero);
        one.Position = Vector3.Zero;
    }

    /// Names of the object and of those above it, but for the topmost.
    public static List<string> GetHierarchyObjectTree(SceneObject one)
    {
        var names = new List<string>();
        for (var at = one; at.Parent != null; at = at.Parent)
        {
            if (names.Count == MostNames)
            {
                names.Add("...more");
                break;
            }
            names.Add(at.Name);
        }
        return names;
    }
}
