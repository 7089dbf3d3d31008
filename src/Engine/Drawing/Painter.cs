namespace Engine;

/// Draws a frame: every view's targets first, then the views over each other into the window.
public sealed class Painter(App app)
{
    /// Part of the window over which the picture jumps while it vibrates.
    const float Unrest = 0.016f;

    readonly List<View> views = [];
    readonly Pen? pen = app.Host.Graphics is { IsSeen: true } graphics ? new(new Batch(graphics), app.Atlases) : null;

    /// Draw calls and quads of the last frame.
    public int Calls { get; private set; }
    public int Quads { get; private set; }

    internal void Add(View view) => views.Add(view);
    internal void Remove(View view) => views.Remove(view);

    /// The lowest one first.
    internal List<View> Sorted
    {
        get
        {
            Sort();
            return views;
        }
    }

    internal void Frame()
    {
        if (pen == null) return;
        app.Atlases.Pages.Frame();
        var batch = pen.Batch;
        batch.StartFrame();
        batch.Glyphs = app.Fonts.Prepare();
        Sort();
        foreach (var view in views) view.Prepare(pen);
        batch.Begin(null, Colour.Black.Pack());
        batch.Nudge = app.Vibrates ? Tremble() : Vector2.Zero;
        foreach (var view in views) view.Paint(pen);
        batch.Flush();
        batch.Nudge = Vector2.Zero;
        (Calls, Quads) = (batch.Calls, batch.Quads);
    }

    Vector2 Tremble()
    {
        int frame = (int)app.Clock.Frames;
        return new Vector2(Chance.At(frame, 0) - 0.5f, Chance.At(frame, 1) - 0.5f) * Unrest;
    }

    /// Few, and nearly always in order already.
    void Sort()
    {
        for (int i = 1; i < views.Count; i++)
            for (int k = i; k > 0 && views[k].order < views[k - 1].order; k--)
                (views[k], views[k - 1]) = (views[k - 1], views[k]);
    }
}
