namespace Engine;

/// Moves the objects that clips name, about the places where it found them.
sealed class ClipObjects(SceneObject player)
{
    readonly Dictionary<string, Moved?> known = [];
    Clip? shown;

    internal void Show(Clip? clip, float time)
    {
        if (clip != shown)
            foreach (var moved in known.Values) moved?.Put(new());
        shown = clip;
        if (clip is not { MovesObjects: true }) return;
        foreach (var part in clip.Parts)
        {
            if (!part.IsObject) continue;
            if (!known.TryGetValue(part.Name, out var moved)) known[part.Name] = moved = Find(part.Name[1..]);
            moved?.Put(part.At(time));
        }
    }

    Moved? Find(string name)
    {
        if ((name.Length == 0 ? player : Below(player, name)) is { } found) return new(found);
        Log.Warning($"A clip moves '{name}', which is not below '{player.Path}'.");
        return null;
    }

    static SceneObject? Below(SceneObject at, string name)
    {
        foreach (var child in at.Children)
            if ((child.Name == name ? child : Below(child, name)) is { } found) return found;
        return null;
    }

    sealed class Moved(SceneObject one)
    {
        readonly Vector3 place = one.Position, scale = one.Scale;
        readonly float angle = one.Angle;
        readonly IFades? fades = one.Own<IFades>();
        readonly float alpha = one.Own<IFades>()?.Alpha ?? 1;

        internal void Put(in Pose pose)
        {
            one.Position = place + new Vector3(pose.X, pose.Y, 0);
            one.Scale = scale * new Vector3(pose.ScaleX, pose.ScaleY, 1);
            one.Angle = angle + pose.Angle;
            fades?.Alpha = alpha * pose.Alpha;
        }
    }
}
