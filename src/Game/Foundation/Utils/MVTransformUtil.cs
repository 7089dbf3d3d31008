namespace Morvale.Utils;

public static class MVTransformUtil
{
    /// Fills its parent.
    public static void SetStretch(SceneObject one)
    {
        var box = one.MakeBox();
        box.Pivot = new(0.5f);
        box.Anchor(Vector2.Zero, Vector2.One, Vector2.Zero);
        one.Position = Vector3.Zero;
    }
}
