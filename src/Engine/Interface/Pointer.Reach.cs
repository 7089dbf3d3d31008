namespace Engine;

/// What there is to press: for tests and bots that try everything.
public sealed partial class Pointer
{
    /// Parts of an object's width and height at which it is tried: whatever lies over its middle may leave an edge free.
    static readonly Vector2[] spots = [new(0.5f, 0.5f), new(0.5f, 0.15f), new(0.5f, 0.85f), new(0.15f, 0.5f), new(0.85f, 0.5f)];

    /// Every object of the interface that would hear a click now, and where to press for it.
    public List<(SceneObject One, Vector2 At)> Reachable()
    {
        Layout.Settle(app);
        List<(SceneObject, Vector2)> found = [];
        foreach (var canvas in app.All<Canvas>())
            if (canvas.Outer == null) Reach(canvas.Object, found, []);
        return found;
    }

    /// Where, in canvas units, the pointer would be over an object or something in it; none where other things cover it.
    public Vector2? Shows(SceneObject one)
    {
        List<SceneObject> hit = [];
        foreach (var at in Spots(one))
        {
            Find(at, hit);
            for (var top = hit.Count > 0 ? hit[0] : null; top != null; top = top.Parent)
                if (top == one) return Standard.ToUnits(at);
        }
        return null;
    }

    void Reach(SceneObject one, List<(SceneObject, Vector2)> found, List<SceneObject> hit)
    {
        if (Hears(one, Hook.Clicked))
            foreach (var at in Spots(one))
            {
                Find(at, hit);
                if (Hearing(hit.Count > 0 ? hit[0] : null, Hook.Clicked) != one) continue;
                found.Add((one, Standard.ToUnits(at)));
                break;
            }
        foreach (var child in one.ChildList)
            if (child.ActiveInTree) Reach(child, found, hit);
    }

    /// In window pixels, as far as they lie in the window.
    IEnumerable<Vector2> Spots(SceneObject one)
    {
        if (one.Box is not { } box || Canvas.PlaceOf(one) is not { } place) yield break;
        foreach (var spot in spots)
        {
            var at = Vector2.Transform(box.Corner + box.Size * spot, place);
            if (at.X >= 0 && at.Y >= 0 && at.X <= WindowSize.X && at.Y <= WindowSize.Y) yield return at;
        }
    }

    void Find(Vector2 at, List<SceneObject> hit)
    {
        hit.Clear();
        var views = app.Painter.Sorted;
        for (int i = views.Count - 1; i >= 0 && hit.Count == 0; i--) views[i].Hit(at, hit);
    }
}
