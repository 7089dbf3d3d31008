using System.Diagnostics;

namespace Engine.Tests.World;

/// Measures, and checks nothing: `dotnet run -c Release --project tests/Engine.Tests -- -explicit only`.
public class WorldBench
{
    readonly Card card = new() { keeps = false };

    [Fact(Explicit = true)]
    public void TwentyThousandMovingSprites()
    {
        using var app = Open();
        var chance = new Chance(1);
        var all = new SceneObject[20_000];
        var parent = new SceneObject("all");
        for (int i = 0; i < all.Length; i++)
        {
            all[i] = new SceneObject("s", parent) { Position = new(chance.Between(-4, 4), chance.Between(-7, 7), 0) };
            all[i].Add<SpriteLook>(look => (look.Sprite, look.Layer) = (Thing(i % 10), i % 2 == 0 ? Layer.Things : Layer.Effects));
        }
        int frame = 0;
        Measure(app, "20,000 sprites", () =>
        {
            float way = ++frame / 50 % 2 == 0 ? 0.02f : -0.02f;
            for (int i = 0; i < all.Length; i++) all[i].Position.Y += i % 2 == 0 ? way : -way;
        });
    }

    [Fact(Explicit = true)]
    public void ACrowdedBattle()
    {
        using var app = Open();
        var chance = new Chance(1);
        var clips = ClipSet.Read(File.ReadAllText(Path.Combine(Root(), "content/clips/body.txt")));
        SceneObject Place() => new("s") { Position = new(chance.Between(-4, 4), chance.Between(-7, 7), 0) };
        var floor = new Tile { sprite = Thing(0) };
        var map = new SceneObject("map") { Position = new(-8, -12, 0) }.Add<TileMap>(map => map.Stains = 0.34f);
        for (int i = 0; i < 16 * 24; i++) map[i % 16, i / 16] = floor;
        for (int i = 0; i < 30; i++) Place().Add<Light>();
        for (int i = 0; i < 150; i++) Place().Add<SpriteLook>(look => (look.Sprite, look.Shadow) = (Thing(i % 10), new(0.3f, 0.12f)));
        for (int i = 0; i < 60; i++)
        {
            var one = Place();
            one.Add<ClipPlayer>(player => player.Clips = clips)["IsWalk"] = 1;
            one.Add<Figure>(figure => (figure.Sprite, figure.Shadow) = (Body(), new(0.3f, 0.12f)));
        }
        for (int i = 0; i < 300; i++) Place().Add<SpriteLook>(look => (look.Sprite, look.Layer, look.Glow) = (Thing(i % 10), Layer.Effects, true));
        for (int i = 0; i < 420; i++) Place().Add<SpriteLook>(look => (look.Sprite, look.Layer) = (Thing(i % 10), Layer.Marks));
        Measure(app, "battle: 150 towers, 60 figures, 300 shots, 210 bars", () => { });
    }

    App Open()
    {
        var app = new App(new Host { Graphics = card });
        app.Atlases.Pages.Add(card.Create(4096, 4096, PixelKind.Colour));
        new SceneObject("camera").Add<WorldCamera>();
        return app;
    }

    static void Measure(App app, string what, Action move)
    {
        for (int i = 0; i < 300; i++) { move(); app.Frame(1 / 30.0); }
        var times = new double[300];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times.Length; i++)
        {
            move();
            long start = Stopwatch.GetTimestamp();
            app.Frame(1 / 30.0);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.Sort(times);
        Console.WriteLine($"{what}: {times[150]:0.000} ms a frame, best {times[0]:0.000}; {app.Painter.Quads} quads, {app.Painter.Calls} calls, {allocated / 300} bytes");
    }

    static readonly Sprite[] things = [.. Enumerable.Range(0, 10).Select(i => new Sprite
    {
        Name = "thing", Page = 0, Size = new(0.8f, 0.8f), Origin = new(0.4f, 0.4f), Whole = new(0.1f, 0.1f, 0.2f, 0.2f, -0.4f, -0.4f, 0.8f, 0.8f)
    })];

    static Sprite Thing(int i) => things[i];

    static readonly Sprite body = new()
    {
        Name = "body", Page = 0, Size = new(0.8f, 1.1f), Origin = new(0.4f, 0), Whole = default,
        Parts = [.. "legL legR body armL armR head face".Split(' ').Select((name, i) => new SpritePart(name, name == "face" ? "open" : "",
            new(0, i * 0.1f), new(0, 0, 0.1f, 0.1f, -0.15f, i * 0.1f, 0.3f, 0.2f), new(0, 0, 0.1f, 0.1f, -0.15f, i * 0.1f, 0.3f, 0.2f)))]
    };

    static Sprite Body() => body;

    static string Root()
    {
        string at = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(at, "Morvale.slnx"))) at = Path.GetDirectoryName(at)!;
        return at;
    }
}
