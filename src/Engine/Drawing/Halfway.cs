namespace Engine;

/// The picture between two frames: whatever moved since the last one is shown half-way. Nothing but that picture knows of it.
sealed class Halfway(App app)
{
    /// What goes further in one frame has jumped: in tiles, and in units of the interface.
    const float Tiles = 0.8f, Units = 80;

    readonly List<(SceneObject One, Vector3 Place)> moved = [];
    readonly List<(WorldCamera Eye, Vector3 Lens)> zoomed = [];

    /// Looks where all is, and puts what moved half-way back.
    internal void Begin()
    {
        foreach (var root in app.Scene.Roots) Look(root);
        foreach (var scene in app.Added)
            foreach (var root in scene.Roots) Look(root);
        foreach (var root in app.Kept) Look(root);
        foreach (var view in app.Painter.Sorted)
            if (view is WorldCamera eye) Look(eye);
    }

    internal void End()
    {
        foreach (var (one, place) in moved) one.Position = place;
        foreach (var (eye, lens) in zoomed) eye.Lens = lens;
        moved.Clear();
        zoomed.Clear();
    }

    /// Else the world would go in larger steps than the sheet that pushes it up.
    void Look(WorldCamera eye)
    {
        var (lens, before) = (eye.Lens, eye.Before);
        eye.Before = (lens, app.Clock.Frames);
        if (before.At != app.Clock.Frames - 1 || before.Lens == lens) return;
        zoomed.Add((eye, lens));
        eye.Lens = (lens + before.Lens) / 2;
    }

    void Look(SceneObject one)
    {
        if (!one.ActiveInTree) return;
        var (place, way) = (one.Position, one.Position - one.Before);
        bool isNew = one.SeenAt != app.Clock.Frames - 1;
        (one.Before, one.SeenAt) = (place, app.Clock.Frames);
        float most = one.Box == null ? Tiles : Units;
        if (!isNew && way != default && way.LengthSquared() < most * most)
        {
            moved.Add((one, place));
            one.Position = place - way / 2;
        }
        foreach (var child in one.ChildList) Look(child);
    }
}
