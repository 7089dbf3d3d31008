namespace Engine;

/// Finds what a player cannot read or press on the screen as it stands: what runs off the window, lies under something else, or is too small.
public static class ScreenCheck
{
    /// Pixels that nobody sees, and the least height of letters: photographs are a little smaller than they were drawn.
    const float Slack = 3, Least = 10.5f;

    /// Part of the window from which on something that lies over others is a page of its own.
    const float Page = 0.5f;

    /// Part of a button that others may cover: badges and tags hang on corners.
    const float Corner = 0.2f;

    public static IReadOnlyList<string> Run(App app)
    {
        using var turn = app.Use();
        var graphics = app.Host.Graphics;
        var window = graphics == null ? new(0, 0, Fitting.Standard.X, Fitting.Standard.Y) : new Area(0, 0, graphics.Width, graphics.Height);
        var faults = new SortedSet<string>(StringComparer.Ordinal);
        var buttons = new List<(SceneObject One, Area Place)>();
        foreach (var canvas in app.All<Canvas>())
            if (canvas is { Outer: null, World: null }) Look(canvas.Object, Area.Endless);
        for (int i = 0; i < buttons.Count; i++)
            for (int other = i + 1; other < buttons.Count; other++)
                if (Overlap(buttons[i], buttons[other])) faults.Add($"{buttons[i].One.Path} and {buttons[other].One.Path} overlap");
        return [.. faults];

        void Look(SceneObject one, Area clip)
        {
            if (one.Own<Group>() is { Enabled: true } group && (group.Alpha <= 0 || !group.Solid)) return;
            if (one.Box is { } box && Canvas.PlaceOf(one) is { } place)
            {
                var area = Area.Of(box).In(place);
                if (area.Width > 1 && area.Height > 1) Study(one, area, place, clip);
                if (one.Own<Mask>() is { Enabled: true }) clip = clip.Within(area);
            }
            foreach (var child in one.ChildList)
                if (child.ActiveInTree) Look(child, clip);
        }

        void Study(SceneObject one, Area area, Matrix3x2 place, Area clip)
        {
            bool presses = one.Own<Button>() is { Enabled: true };
            var text = one.Own<Text>();
            if (text is not { Enabled: true, IsEmpty: false }) text = null;
            if (text == null && !presses || IsCut(area, clip) || Size(area.Within(window)) >= Page * Size(window)) return;
            var covers = Covers(one, area.Within(window).Centre);
            if (covers.Exists(over => Size(Seen(over)) >= Page * Size(window))) return;
            if (IsCut(area, window)) { faults.Add($"{one.Path} runs off the window"); return; }
            if (presses) buttons.Add((one, Core(area, Size(Area.Of(one.Box!)) * MathF.Abs(place.GetDeterminant()))));
            if (text == null) return;
            if (text.Truncated) faults.Add($"{one.Path} is cut: {text.Value}");
            float high = text.FittedSize * new Vector2(place.M21, place.M22).Length();
            if (high < Least) faults.Add($"{one.Path} is {high:0.0} pixels high: {text.Value}");
            if (covers.Count > 0 && place.M12 == 0) faults.Add($"{one.Path} lies under {covers[0].Path}");
        }

        Area Seen(SceneObject one) => one.Own<Picture>() is { Spills: true } ? window : Area.Of(one.Box!).In(Canvas.PlaceOf(one)!.Value).Within(window);

        // What is seen there instead of it.
        List<SceneObject> Covers(SceneObject one, Vector2 at) => [.. app.Pointer.AllAt(at).TakeWhile(over => !IsInside(over, one) && !IsInside(one, over))
            .Where(static over => over.Own<Picture>() is { Colour.A: > 0.7f })];
    }

    static bool Overlap((SceneObject One, Area Place) first, (SceneObject One, Area Place) second)
    {
        if (IsInside(first.One, second.One) || IsInside(second.One, first.One)) return false;
        var common = first.Place.Within(second.Place);
        return common.Width > Slack && common.Height > Slack && Size(common) > Corner * MathF.Min(Size(first.Place), Size(second.Place));
    }

    /// What is turned fills less than the upright rectangle around it, whose corners are empty.
    static Area Core(in Area around, float size)
    {
        float less = (MathF.Sqrt(size / Size(around)) - 1) / 2;
        return around.Grown(around.Width * less, around.Height * less);
    }

    static bool IsCut(in Area area, in Area clip)
    {
        var seen = area.Within(clip);
        return seen.Width < area.Width - Slack || seen.Height < area.Height - Slack;
    }

    static float Size(in Area area) => MathF.Max(0, area.Width) * MathF.Max(0, area.Height);

    internal static bool IsInside(SceneObject one, SceneObject other)
    {
        for (var at = one; at != null; at = at.Parent)
            if (at == other) return true;
        return false;
    }
}
