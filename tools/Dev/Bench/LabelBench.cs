using Engine;
using Morvale.SpriteRenderer;
using Morvale.UI;

namespace Dev;

/// Numbers out of drawn characters.
static class LabelBench
{
    const int Labels = 50;

    public static readonly (string, Action)[] Measures = [($"{Labels} labels of 6 digits: a frame at rest|{Labels} labels of 6 digits: a frame in which all count on", Count)];

    static void Count() => InterfaceBench.With("<box w=\"720\" h=\"1280\"><Canvas/><MVSpriteAtlasManager domain=\"Shared\"/></box>", (app, screen) =>
    {
        screen.Get<MVSpriteAtlasManager>().atlasList.atlases = [new(name => new() { Name = name, Page = 0, Whole = default, Size = new(20, 30), Origin = default })];
        app.Frame(1 / 60.0);
        MVAtlasLabel[] labels = [.. Enumerable.Range(0, Labels).Select(_ => new SceneObject("label", screen).Add<MVAtlasLabel>())];
        string[] numbers = [.. Enumerable.Range(100_000, 1000).Select(number => number.ToString())];
        int at = 0;
        Bench.Row($"{Labels} labels of 6 digits: a frame at rest", Bench.Measure(() => app.Frame(1 / 60.0)), "no allocation");
        Bench.Row($"{Labels} labels of 6 digits: a frame in which all count on", Bench.Measure(() =>
        {
            at = (at + 1) % numbers.Length;
            foreach (var label in labels) label.text = numbers[at];
            app.Frame(1 / 60.0);
        }), "no allocation");
    });
}
