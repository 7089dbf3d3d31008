using System.Text;

namespace Engine;

/// What the last frames cost, and the live objects as a tree. F1 shows the counters, then the tree as well, then neither.
/// Page Up and Down move through the tree.
public sealed class Overlay : Component
{
    /// Seconds between two readings, and lines of the tree that fit.
    const float Interval = 0.25f;
    const int Lines = 64;

    public Text counters;
    public Text tree;

    readonly StringBuilder lines = new();
    float left;
    double milliseconds;
    long bytes;
    int frames, first, count;
    bool wrote;

    /// Listens for F1 in an application.
    public static void Offer(App app) => app.Keys.Pressed += key =>
    {
        if (key != Key.F1) return;
        if (app.Only<Overlay>() is { } shown) shown.Next();
        else if (app.Prefabs.Find("tools/Overlay")?.Clone() is { } one) one.KeepAcrossScenes();
    };

    protected override void Created() => tree.Object.Active = false;

    protected override void LateFrame()
    {
        if (wrote) wrote = false; // what its own lines cost does not count
        else (frames, milliseconds, bytes) = (frames + 1, milliseconds + App.Cost.Milliseconds, bytes + App.Cost.Bytes);
        if (tree.Object.Active) Turn();
        if ((left -= App.Clock.RealDelta) > 0) return;
        left = Interval;
        if (frames > 0) Write();
        wrote = true;
        (frames, milliseconds, bytes) = (0, 0, 0);
    }

    void Next()
    {
        if (tree.Object.Active) Object.Destroy();
        tree.Object.Active = true;
        left = 0;
    }

    void Turn()
    {
        int move = (App.Keys.IsPressed(Key.PageDown) ? Lines / 2 : 0) - (App.Keys.IsPressed(Key.PageUp) ? Lines / 2 : 0);
        if (move == 0) return;
        first = Math.Clamp(first + move, 0, Math.Max(0, count - Lines));
        left = 0;
    }

    void Write()
    {
        count = 0;
        lines.Clear();
        foreach (var scene in App.Scenes)
            foreach (var root in scene.Objects) Add(root, 0);
        foreach (var root in App.Kept)
            if (root != Object) Add(root, 0);
        counters.Value = $"""
            {milliseconds / frames:0.00} ms own time, {bytes / frames} bytes a frame, {App.Clock.Rate} frames a second
            {App.Painter.Calls} draw calls, {App.Painter.Quads} quads, {count} live objects, {GC.GetTotalMemory(false) >> 20} MB
            """;
        if (tree.Object.Active) tree.Value = lines.ToString();
    }

    void Add(SceneObject one, int depth)
    {
        if (!one.ActiveInTree) return;
        if (count >= first && count < first + Lines && tree.Object.Active)
        {
            lines.Append(' ', depth * 3).Append(one.Name == "" ? "·" : one.Name);
            foreach (var component in one.Components) lines.Append("  ").Append(component.GetType().Name);
            lines.Append('\n');
        }
        count++;
        foreach (var child in one.Children) Add(child, depth + 1);
    }
}
