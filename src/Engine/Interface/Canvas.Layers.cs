namespace Engine;

/// Groups that fade as one picture: each is drawn into a target of the window's size, before the window is begun.
public sealed partial class Canvas
{
    readonly List<Group> groups = [];

    protected internal override void Prepare(Pen pen)
    {
        groups.Clear();
        App.Collect(groups);
        for (int i = groups.Count - 1; i >= 0; i--) // inner ones first: the outer ones show them
        {
            var group = groups[i];
            if (group.Whole && group.Alpha is > 0 and < 1)
            {
                if (Of(group.Object) == this) DrawLayer(pen, group);
            }
            else if (group.Layer != null) group.DropLayer();
        }
    }

    void DrawLayer(Pen pen, Group group)
    {
        var graphics = App.Host.Graphics!;
        if (group.Layer is { } old && (old.Width != graphics.Width || old.Height != graphics.Height)) group.DropLayer();
        group.Layer ??= graphics.CreateTarget(graphics.Width, graphics.Height);
        pen.Batch.Begin(group.Layer, 0);
        Begin(pen);
        var around = Outermost(group.Object);
        Inside(group.Object, ref around, out _);
        (around.Tint, around.Clip, around.Grey) = (Colour.White, Area.Endless, false);
        DrawInside(pen, group.Object, around);
        DrawLate(pen);
        End(pen);
        group.LayerFrame = App.Clock.Frames;
    }

    void DrawLayer(Pen pen, Texture layer, in Around around)
    {
        DrawLate(pen);
        (pen.Batch.Clip, pen.Batch.Grey) = (around.Clip, around.Grey);
        pen.Place = Matrix3x2.Identity;
        pen.Batch.Use(layer);
        pen.Quad(0, 0, WindowSize.X, WindowSize.Y, 0, 0, 1, 1, around.Tint.Pack(), 0);
        pen.Batch.Use(pen.Atlases.AnyPage); // plain fills need a page with a white block
    }
}
