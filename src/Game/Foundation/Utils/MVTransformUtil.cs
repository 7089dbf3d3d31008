namespace Morvale.Utils;

/// Places of objects.
public static class MVTransformUtil
{
    const int MostNames = 20;

    /// Its own name, then its parents', without the topmost.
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

    /// Fills its parent.
    public static void SetStretch(SceneObject one)
    {
        var box = one.MakeBox();
        box.Pivot = new(0.5f);
        box.Anchor(Vector2.Zero, Vector2.One, Vector2.Zero);
        one.Position = Vector3.Zero;
    }

    /// A press began in this frame, beside the object. One of the world is seen through the main camera unless one is given.
    public static bool IsTouchedOutside(SceneObject one, IWorldView? camera = null)
    {
        var pointer = one.App.Pointer;
        if (!pointer.PressedNow || !one.ActiveInTree) return false;
        var place = Canvas.PlaceOf(one) ?? one.World * ((camera ?? one.App.Only<IWorldView>())?.ToWindow ?? Matrix3x2.Identity);
        if (one.Box is not { } box || !Matrix3x2.Invert(place, out var back)) return true;
        var at = Vector2.Transform(pointer.Pixel, back) - box.Corner;
        return at.X < 0 || at.Y < 0 || at.X >= box.Size.X || at.Y >= box.Size.Y;
    }

    /// From one object's own units to another's.
    public static Vector2 TransformToLocalPoint(SceneObject from, SceneObject to, Vector2 point)
    {
        Matrix3x2.Invert(to.World, out var back);
        return Vector2.Transform(point, from.World * back);
    }

    /// Turns something about a centre of its own units.
    public static void RotateFromCenter(ref Vector3 position, ref Quaternion rotation, Vector3 center, Quaternion newRotation)
    {
        position += Vector3.Transform(center, rotation) - Vector3.Transform(center, newRotation);
        rotation = newRotation;
    }

    /// Where the line from a towards b meets a plane.
    public static Vector3 getContactPoint(Vector3 planeNormal, Vector3 planePoint, Vector3 a, Vector3 b)
    {
        const float least = 0.00001f;
        var way = b - a;
        way = way.Length() > least ? Vector3.Normalize(way) : Vector3.Zero;
        return a + way * (Vector3.Dot(planeNormal, planePoint - a) / Vector3.Dot(planeNormal, way));
    }
}
