namespace Engine;

/// Pictures from another atlas page than the rest of the canvas wait until something covers them, or until its end: a list with
/// a foreign picture in each row is then drawn in two calls.
public sealed partial class Canvas
{
    /// Pixels by which drawings and outlines may stick out of their rectangles.
    const float Margin = 12;

    readonly record struct Late(Looks Looks, Matrix3x2 Place, Colour Tint, Area Clip, bool Grey);

    readonly List<Late> late = [];

    /// Around all that waits.
    Area waiting;

    /// The page of the first picture: most of the others lie on it too.
    int home = -1;

    /// What is about to be drawn has its place in the pen. True when it waits.
    bool Waits(Pen pen, Looks looks, in Around around)
    {
        if (looks is Picture { Sprite: { } sprite, Spills: false } && looks.Object.Box is { } box)
        {
            if (home < 0) home = sprite.Page;
            if (sprite.Page != home)
            {
                var area = Area.Of(box).In(pen.Place).Grown(Margin, Margin);
                waiting = late.Count == 0 ? area : waiting.With(area);
                late.Add(new(looks, pen.Place, pen.Tint, around.Clip, around.Grey));
                return true;
            }
        }
        if (late.Count > 0 && Covers(looks, pen.Place)) DrawLate(pen);
        return false;
    }

    /// Only of pictures and texts is it known where they end.
    bool Covers(Looks looks, in Matrix3x2 place)
    {
        if (looks is not (Picture { Spills: false } or Lettering) || looks.Object.Box is not { } box) return true;
        var common = Area.Of(box).In(place).Within(waiting);
        return common.Width > 0 && common.Height > 0;
    }

    void DrawLate(Pen pen)
    {
        if (late.Count == 0) return;
        var (place, tint, clip, grey) = (pen.Place, pen.Tint, pen.Batch.Clip, pen.Batch.Grey);
        foreach (var one in late)
        {
            (pen.Batch.Clip, pen.Batch.Grey) = (one.Clip, one.Grey);
            (pen.Place, pen.Tint) = (one.Place, one.Tint);
            Draw(pen, one.Looks);
        }
        late.Clear();
        pen.Place = place;
        pen.Tint = tint;
        pen.Batch.Clip = clip;
        pen.Batch.Grey = grey;
    }
}
