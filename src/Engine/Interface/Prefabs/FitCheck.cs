namespace Engine;

/// Finds what does not fit: texts that are cut although they wrapped and shrank, rows and columns that are too full.
/// It sees what an application shows, so run it with samples, and once for each language and form of the window.
public static class FitCheck
{
    /// Units that nobody sees.
    const float Slack = 1.5f;

    /// Also: a further rule for everything that is seen.
    public static IReadOnlyList<Fault> Run(App app, Func<Box, string?>? also = null)
    {
        using var turn = app.Use();
        app.FollowWindow();
        var faults = new List<Fault>();
        foreach (string file in app.Prefabs.Library.Files)
        {
            var built = new PrefabBuilder(app, file);
            if (built.Root.Box is not { } root) continue;
            Layout.Ensure(root);
            if (root.Now.X < 1) continue; // a row that is as wide as its list: it is looked at there
            foreach (var (one, at) in built.Objects)
                if (one.Box is { } box && box.Now != default && IsSeen(one) && (Study(box) ?? also?.Invoke(box)) is { } what) faults.Add(new(at.File, at.Line, what));
        }
        return [.. faults.Distinct()];
    }

    static string? Study(Box box)
    {
        if (box.Object.Own<Text>() is { Truncated: true } text) return $"'{text.Value}' is cut, though it shrank to {text.FittedSize:0}";
        if (box.Flow is not (Flow.Row or Flow.Column)) return null;
        bool row = box.Flow == Flow.Row;
        float needs = -box.Gap, has = row ? box.Now.X - box.Pad.Wide : box.Now.Y - box.Pad.High;
        foreach (var child in box.Object.ChildList)
            if (child.Box is { Counts: true } kid) needs += box.Gap + (row ? kid.Now.X : kid.Now.Y);
        return needs > has + Slack ? $"this {(row ? "row" : "column")} needs {needs:0} of {has:0}" : null;
    }

    static bool IsSeen(SceneObject one)
    {
        for (var at = one; at != null; at = at.Parent)
            if (!at.Active) return false;
        return true;
    }
}
