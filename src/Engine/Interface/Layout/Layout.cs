namespace Engine;

/// Sizes and places of interface objects. A box asks for a size inside the room it is offered (Measure) and is then given a
/// rectangle (Arrange). Each remembers its sizes for the last two rooms, and a change climbs no further than a box whose size
/// it cannot alter, so that an unchanged tree costs nothing.
static partial class Layout
{
    internal const float Endless = 1e6f;

    internal static void Settle(App app)
    {
        if (app.Unsettled.Count == 0 || app.Settling) return;
        app.Settling = true;
        try
        {
            for (int i = 0; i < app.Unsettled.Count; i++)
            {
                var box = app.Unsettled[i];
                box.IsPending = false;
                if (box.IsStale && !box.Object.Gone && box.Object.Parent?.Box is not { IsStale: true }) Renew(box);
            }
        }
        finally
        {
            app.Unsettled.Clear();
            app.Settling = false;
        }
    }

    /// Climbs to the innermost box whose size cannot change, or to one that is off: switching it on goes on from there.
    internal static void Mark(Box box)
    {
        for (var at = box; ; at = at.Object.Parent!.Box!)
        {
            if (at.IsPending && at.IsForgotten) return;
            at.Forget();
            at.IsStale = true;
            if (!at.Object.Active) return;
            bool ends = at.Style.Hold != Hold.Flow || at.Style.IsFirm;
            if (at.Object.Parent?.Box != null && (!ends || Reappears(at))) continue;
            at.Pend();
            return;
        }
    }

    /// Gives a box its size though nothing shows it, as if it were alone in its parent.
    internal static void Ensure(Box box)
    {
        if (box.Object.Parent?.Box is { } above) Ensure(above);
        if (box.IsStale) Renew(box);
    }

    /// Arranges one box again where it is.
    static void Renew(Box box)
    {
        var above = box.Object.Parent?.Box;
        if (box.Object.Active && !IsThere(box)) box.Vanish();
        else if (above == null)
        {
            var style = box.Style;
            bool placed = style.Hold == Hold.Placed;
            Arrange(box, 0, 0, placed ? new(style.Width.Value, style.Height.Value) : FullSize(box, box.Object.App.Room.X, box.Object.App.Room.Y));
        }
        else if (box.Style.Hold != Hold.Flow) Hang(box, 0, 0, above.Now.X, above.Now.Y);
        else if (box.Style.IsFirm && box.Now != default) Arrange(box, box.Left, box.Top, box.Now);
        else
        {
            var pad = above.Style.Pad;
            Hang(box, pad.Left, pad.Top, above.Now.X - pad.Wide, above.Now.Y - pad.High);
        }
    }

    /// An object that is off, or whose text, picture or content is empty, takes no room.
    internal static bool IsThere(Box box)
    {
        var (one, style) = (box.Object, box.Style);
        if (!one.Active || one.Gone) return false;
        if (style.IsContent) return !(box.WasEmpty = box.Content?.IsEmpty ?? false);
        if (style.Flow is not (Flow.Row or Flow.Column)) return true;
        if (style.Width.Kind != LengthKind.Content || style.Height.Kind != LengthKind.Content || style.Hold > Hold.Hang) return true;
        foreach (var child in one.ChildList)
            if (child.Box is { } inner && IsThere(inner)) return true;
        return false;
    }

    /// Content that was empty and is no more, or the other way round, matters to the flow around it.
    static bool Reappears(Box box) => box.Style.IsContent && box.WasEmpty != (box.Content?.IsEmpty ?? false);

    static Vector2 FullSize(Box box, float width, float height)
    {
        var needs = Measure(box, width, height);
        if (box.Style.Hold == Hold.Fill || box.Style.Width.Weight > 0) needs.X = width;
        if (box.Style.Hold == Hold.Fill || box.Style.Height.Weight > 0) needs.Y = height;
        return needs;
    }
}
