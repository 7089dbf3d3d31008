using System.Numerics;
using Engine;

namespace Dev;

/// Prefabs and layout.
static class InterfaceBench
{
    public static readonly (string, Action)[] Measures =
    [
        ("cloning a prefab of 12 objects, and destroying the clone", Clone),
        ("layout of 1,000 objects, all of them|layout of 1,000 objects, one label changed|layout of 1,000 objects, nothing changed", Settle),
    ];

    /// A row of a list, with the parts that such rows have.
    internal const string Row = """
        <row h="118" pad="10 14" gap="14"><Part/>
          <box id="picture" w="76" h="72"><Part/><box w="70" h="60"/></box>
          <col id="texts" w="*" gap="3"><box id="label"><Label/></box><row gap="8"><box w="60" h="19"/><box w="24" h="24"/></row></col>
          <row id="rewards" gap="6"><box w="84" h="84"/><box w="84" h="84"/></row>
          <box id="cover" at="fill"><Part/></box>
        </row>
        """;

    public sealed class Part : Component
    {
        public SceneObject? picture, texts, rewards;
        public string title = "";
        public int number;
        public Event onClick = new();
    }

    /// Asks for as much room as its length says.
    public sealed class Label : Component, IMeasured
    {
        public float length = 100;
        public Vector2 Measure(float roomWidth, float roomHeight) => new(MathF.Min(length, roomWidth), 27);
    }

    static void Clone() => With("<box/>", (app, _) =>
    {
        var row = app.Prefabs.Load("mail");
        Bench.Row("cloning a prefab of 12 objects, and destroying the clone", Bench.Measure(() => row.Clone().DestroyNow()), "under 20 µs");
    });

    static void Settle() => With("<col w=\"700\"/>", (app, screen) =>
    {
        var row = app.Prefabs.Load("mail");
        for (int i = 0; i < 84; i++) row.Clone(screen);
        var label = screen.Children[40].Find<Label>()!;
        app.Frame(1 / 60.0);
        Bench.Row("layout of 1,000 objects, all of them", Bench.Measure(() => { foreach (var one in screen.Children) Shake(one); app.Frame(1 / 60.0); }));
        Bench.Row("layout of 1,000 objects, one label changed", Bench.Measure(() => { label.length = 150 - label.length; label.Object.Box!.Mark(); _ = screen.Box!.Size; }), "a few µs, no allocation");
        Bench.Row("layout of 1,000 objects, nothing changed", Bench.Measure(() => _ = screen.Box!.Size, 10000), "nothing");
    });

    static void Shake(SceneObject one)
    {
        one.Box!.Mark();
        foreach (var child in one.Children) Shake(child);
    }

    internal static void With(string screen, Action<App, SceneObject> run, string row = Row)
    {
        Prefabs.Know(typeof(InterfaceBench).Assembly);
        Prefabs.Know(typeof(Morvale.UI.MVList).Assembly);
        string folder = Directory.CreateTempSubdirectory("morvale-").FullName;
        try
        {
            string prefabs = Directory.CreateDirectory(Path.Combine(folder, "prefabs")).FullName;
            File.WriteAllText(Path.Combine(prefabs, "mail.xml"), row);
            File.WriteAllText(Path.Combine(prefabs, "screen.xml"), screen);
            using var app = new App(new Host { Content = folder });
            run(app, app.Prefabs.Load("screen").Clone());
        }
        finally { Directory.Delete(folder, recursive: true); }
    }
}
