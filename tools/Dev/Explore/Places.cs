using System.Numerics;
using Engine;

namespace Dev;

/// Where a player sees pictures, letters and buttons, in units of the interface. What moves or changes by itself does not count.
sealed class Places
{
    /// Units that nobody misses.
    const float Slack = 3;

    /// What moves further from one look to the next is not at rest.
    const float Still = 0.05f;

    /// What has these in its name comes by chance or from the web, or was told earlier: the others in a room, keepsakes, the hours that a letter
    /// has; the teaching hand and its words, which stay while there is room; and the samples of a list without data.
    static readonly string[] chances =
        ["/playerIconSample/", "/keepsake-row/", "/PopupWalletNftDetail/", "/txtRemainDate", "/cursor/hand/", "/tipLayer/", "/tab-lab/list/"];

    readonly Dictionary<string, List<Sight>> seen = [];
    readonly HashSet<string> restless = [];

    /// What an object shows, and where.
    readonly record struct Sight(string What, Area At)
    {
        public bool IsLike(Sight other, float slack) => What == other.What && IsNear(At.Corner, other.At.Corner, slack) && IsNear(At.Size, other.At.Size, slack);

        static bool IsNear(Vector2 one, Vector2 other, float slack) => Vector2.Abs(one - other) is var far && far.X < slack && far.Y < slack;
    }

    public Places(App app)
    {
        using var turn = app.Use();
        var window = new Area(0, 0, app.Host.Graphics!.Width, app.Host.Graphics.Height);
        float unit = Fitting.Of(window.Size, Match.Grow).Unit;
        foreach (var canvas in app.All<Canvas>())
            if (canvas is { Outer: null, World: null, Enabled: true }) Look(canvas.Object, window, unit, "");
    }

    /// Looks again, some frames later.
    public void Watch(App app) => restless.UnionWith(Differing(new(app), Still));

    /// What is at rest and looks different in another window of this form.
    public IEnumerable<string> Against(Places other) => Differing(other, Slack).Where(name => !restless.Contains(name) && !other.restless.Contains(name) && !chances.Any(name.Contains))
        .Select(name => $"{name} is {Tell(name)}, not {other.Tell(name)}");

    IEnumerable<string> Differing(Places other, float slack) => seen.Keys.Union(other.seen.Keys).Where(name =>
    {
        var (here, there) = (seen.GetValueOrDefault(name, []), other.seen.GetValueOrDefault(name, []));
        return here.Count != there.Count || here.Exists(one => !there.Exists(like => one.IsLike(like, slack)));
    });

    string Tell(string name) => seen.TryGetValue(name, out var all)
        ? string.Join(" and ", all.Select(static one => $"{one.What} {one.At.Width:0}x{one.At.Height:0} at {one.At.Left:0}:{one.At.Bottom:0}")) : "nowhere";

    void Look(SceneObject one, Area clip, float unit, string above)
    {
        if (one.Own<Group>() is { Enabled: true, Alpha: <= 0 }) return;
        string name = $"{above}/{one.Name.Split(" #")[0]}"; // copies have numbers
        var area = Canvas.AreaOf(one);
        if (What(one) is { } what && area.Within(clip) is var part && part.Width > Slack * unit && part.Height > Slack * unit)
        {
            if (!seen.TryGetValue(name, out var all)) seen[name] = all = [];
            all.Add(new(what, part.In(Matrix3x2.CreateScale(1 / unit))));
        }
        if (one.Own<Mask>() is { Enabled: true }) clip = clip.Within(area);
        foreach (var child in one.Children)
            if (child.Active) Look(child, clip, unit, name);
    }

    static string? What(SceneObject one) =>
        one.Own<Text>() is { Enabled: true, IsEmpty: false } text ? $"\"{text.Value}\" {text.FittedSize:0}"
        : one.Own<Picture>() is { Enabled: true, Colour.A: > 0 } picture ? $"<{picture.Sprite?.Name}>"
        : one.Own<Button>() != null ? "a button" : null;
}
