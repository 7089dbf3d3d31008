namespace Engine;

/// The walk through the canvas's tree: to draw it, and to find what lies under the pointer.
public sealed partial class Canvas
{
    /// What holds for everything inside an object.
    struct Around
    {
        public Matrix3x2 Place;
        public Colour Tint;
        public Area Clip;
        public bool Grey, Through;

        /// For the pointer: a button that grows or sinks is pressed where it rests, or it would flicker at its edges.
        public bool AtRest;
    }

    protected internal override void Paint(Pen pen)
    {
        Begin(pen);
        home = -1;
        var around = Outermost(Object);
        Inside(Object, ref around, out var group);
        Draw(pen, Object, around, group);
        DrawLate(pen);
        End(pen);
    }

    protected internal override void Hit(Vector2 pixel, List<SceneObject> found)
    {
        var around = Outermost(Object, atRest: true);
        Inside(Object, ref around, out _);
        if (!around.Through) Hit(Object, around, pixel, found);
    }

    /// Positions are window pixels, on all canvases: so that all of them can be one batch.
    void Begin(Pen pen) => pen.Batch.Use(new Vector4(2 / WindowSize.X, 2 / WindowSize.Y, -1, -1));

    static void End(Pen pen)
    {
        (pen.Batch.Clip, pen.Batch.Grey) = (Area.Endless, false);
        (pen.Place, pen.Tint) = (Matrix3x2.Identity, Colour.White);
    }

    /// What holds around an object, from the outermost canvas down.
    static Around Outermost(SceneObject one, bool atRest = false)
    {
        if (one.Own<Canvas>() is { Outer: null } top)
            return new() { Place = top.ToWindow, Tint = Colour.White, Clip = Area.Endless, AtRest = atRest };
        var around = Outermost(one.Parent!, atRest);
        Inside(one.Parent!, ref around, out _);
        around.Place = one.Local * around.Place;
        return around;
    }

    /// Adds what an object's own components change for itself and everything inside it.
    static void Inside(SceneObject one, ref Around around, out Group? group)
    {
        group = null;
        foreach (var component in one.ComponentList)
        {
            if (component.Gone || !component.Enabled) continue;
            if (component is Group found)
            {
                group = found;
                if (found.Alpha < 1) around.Tint = around.Tint.Fade(MathF.Max(0, found.Alpha));
                around.Grey |= found.Grey;
                around.Through |= !found.Solid;
            }
            else if (component is Mask mask && one.Box is { } box)
            {
                var seen = Area.Of(box).Grown(mask.OverX, mask.OverY);
                around.Clip = around.Clip.Within(seen.In(around.Place));
            }
            else if (component is Button { IsPosed: true } button && !around.AtRest) around.Place = button.Pose * around.Place;
        }
    }

    void Draw(Pen pen, SceneObject one, in Around outside)
    {
        if (one.ComponentList.Count == 0 && one.ChildList.Count == 0) return;
        var around = outside;
        around.Place = one.Local * outside.Place;
        foreach (var component in one.ComponentList)
            if (component is Canvas { Gone: false }) return;
        Inside(one, ref around, out var group);
        Draw(pen, one, around, group);
    }

    void Draw(Pen pen, SceneObject one, in Around around, Group? group)
    {
        if (around.Tint.A == 0 || around.Clip.Width <= 0 || around.Clip.Height <= 0) return;
        if (group is { Layer: { } layer } && group.LayerFrame == App.Clock.Frames) DrawLayer(pen, layer, around);
        else DrawInside(pen, one, around);
    }

    void DrawInside(Pen pen, SceneObject one, in Around around)
    {
        foreach (var component in one.ComponentList)
        {
            if (component is not Looks looks || looks.Gone || !looks.Enabled) continue;
            (pen.Batch.Clip, pen.Batch.Grey) = (around.Clip, around.Grey);
            (pen.Place, pen.Tint) = (around.Place, around.Tint);
            if (looks.DrawnAt == around.Place) Align(ref pen.Place, one);
            looks.DrawnAt = around.Place;
            if (!Waits(pen, looks, around)) Draw(pen, looks);
        }
        var children = one.ChildList;
        for (int i = 0; i < children.Count; i++)
            if (children[i].ActiveInTree) Draw(pen, children[i], around);
    }

    /// Puts the lower left corner on a whole pixel: pictures, lines and letters are sharpest there.
    static void Align(ref Matrix3x2 place, SceneObject one)
    {
        if (place.M12 != 0 || place.M21 != 0) return;
        var corner = Vector2.Transform(one.Box?.Corner ?? Vector2.Zero, place);
        place.M31 += MathF.Round(corner.X) - corner.X;
        place.M32 += MathF.Round(corner.Y) - corner.Y;
    }

    /// One that fails would do so in every frame.
    static void Draw(Pen pen, Looks looks)
    {
        try { looks.Draw(pen); }
        catch (Exception error)
        {
            Log.Error($"{looks} cannot be drawn and is switched off", error);
            looks.Enabled = false;
        }
    }

    static void Hit(SceneObject one, in Around around, Vector2 place, List<SceneObject> found)
    {
        if (!around.Clip.Contains(place)) return;
        var children = one.ChildList;
        for (int i = children.Count - 1; i >= 0; i--)
        {
            var child = children[i];
            if (!child.ActiveInTree || child.Own<Canvas>() != null) continue;
            var inside = around;
            inside.Place = child.Local * around.Place;
            Inside(child, ref inside, out _);
            if (!inside.Through) Hit(child, inside, place, found);
        }
        if (Covers(one, around.Place, place)) found.Add(one);
    }

    /// An object is in the way when it can be seen or hears the pointer.
    static bool Covers(SceneObject one, in Matrix3x2 at, Vector2 place)
    {
        if (one.Box is not { } box) return false;
        bool covers = false, spills = false;
        foreach (var component in one.ComponentList)
        {
            if (component.Gone || !component.Enabled) continue;
            if (component is Picture picture) { covers |= picture.Solid; spills |= picture.Spills; }
            else covers |= component is Looks || (component.Kind.Hooks & Hook.Hears) != 0;
        }
        if (!covers || !Matrix3x2.Invert(at, out var back)) return false;
        return spills || Area.Of(box).Contains(Vector2.Transform(place, back));
    }
}
