using Engine;
using Engine.Desktop;

namespace Dev;

/// Our own part of drawing: the card takes everything and draws nothing.
static class DrawingBench
{
    public static readonly (string, Action)[] Measures =
    [
        ("20,000 moving sprites of one atlas: a frame", MovingSprites),
        ("150 towers, 60 figures, 300 shots, 210 bars: a drawn frame", CrowdedBattle),
        ("a canvas with nothing changing", StillCanvas),
        ("210 towers and monsters that nobody hit: a frame|the same with 210 bars and 60 levels in view", Bars),
    ];

    static readonly string[] things = ["syringe:lv=1", "coil:lv=5", "mortar:lv=9", "pharmacy", "drip"], cast = ["pip", "mabel", "matron", "wash", "rat"];

    static void MovingSprites()
    {
        using var app = Open();
        var chance = new Random(1);
        var parent = new SceneObject("all");
        var all = new SceneObject[20_000];
        for (int i = 0; i < all.Length; i++)
        {
            all[i] = new SceneObject("sprite", parent) { Position = Place(chance) };
            all[i].Add<SpriteLook>(look => (look.Sprite, look.Layer) = (app.Atlases.Find("hit"), Layer.Effects));
        }
        int frame = 0;
        Bench.Row("20,000 moving sprites of one atlas: a frame", Bench.Measure(() =>
        {
            float way = ++frame / 50 % 2 == 0 ? 0.02f : -0.02f;
            foreach (var one in all) one.Position.Y += way;
            app.Frame(1 / 60.0);
        }, runs: 5), "under 2 ms, no allocation");
    }

    static void CrowdedBattle()
    {
        using var app = Open();
        var chance = new Random(1);
        var map = new SceneObject("map") { Position = new(-8, -12, 0) }.Add<TileMap>(map => map.Stains = 0.34f);
        var floor = new Tile { sprite = app.Atlases.Find("floor_ward") };
        for (int i = 0; i < 16 * 24; i++) map[i % 16, i / 16] = floor;
        for (int i = 0; i < 30; i++) Put(chance).Add<Light>();
        for (int i = 0; i < 150; i++) Put(chance).Add<Figure>(look => (look.Sprite, look.Shadow) = (app.Atlases.Find(things[i % things.Length]), new(0.3f, 0.12f)));
        for (int i = 0; i < 60; i++)
        {
            var one = Put(chance);
            one.Add<ClipPlayer>().Play("walk");
            one.Add<Figure>(figure => (figure.Sprite, figure.Shadow) = (app.Atlases.Find(cast[i % cast.Length]), new(0.3f, 0.12f)));
        }
        for (int i = 0; i < 300; i++) Put(chance).Add<SpriteLook>(look => (look.Sprite, look.Layer) = (app.Atlases.Find("shot_dart"), Layer.Effects));
        for (int i = 0; i < 420; i++) Put(chance).Add<SpriteLook>(look => (look.Sprite, look.Layer) = (app.Atlases.Find("glint"), Layer.Marks));
        var measured = Bench.Measure(() =>
        {
            app.Frame(1 / 30.0, halfway: true);
            app.Draw();
        }, runs: 20);
        Bench.Row("150 towers, 60 figures, 300 shots, 210 bars: a drawn frame", measured, $"under 3 ms, under 12 calls: {app.Painter.Calls}");
    }

    static void StillCanvas()
    {
        using var app = Open();
        var canvas = new SceneObject("canvas").Add<Canvas>();
        var button = app.Prefabs.Load("samples/kit-sheet");
        for (int i = 0; i < 8; i++) button.Clone(canvas.Object);
        int objects = app.All<Looks>().Count;
        Bench.Row("a canvas with nothing changing", Bench.Measure(() => app.Frame(1 / 60.0), runs: 20), $"under 0.3 ms, no allocation: {objects} pictures and texts");
    }

    /// All of them were hit just now, and monsters show their level; then none of it.
    static void Bars()
    {
        using var app = Open();
        var effects = new SceneObject("effects").Add<BattleEffectManager>();
        var layer = new SceneObject("layer") { Scale = new(0.0125f) }.Add<Canvas>(canvas => canvas.World = app.Only<WorldCamera>());
        effects.effectLayer2D = layer;
        var chance = new Random(1);
        var sample = app.Prefabs.Load("overhead");
        var bars = new BattleObjectHPBar[210];
        for (int i = 0; i < bars.Length; i++)
        {
            var one = Put(chance);
            one.Add<BattleObjectHUDProxy>(proxy => (proxy.sample, proxy.hpBarSize) = (sample, new(70, 13)));
            bars[i] = one.Add<BattleObjectHPBar>();
            bars[i].SetUp();
        }
        Bench.Row("210 towers and monsters that nobody hit: a frame", Bench.Measure(Frame, runs: 20), "no more than without bars");
        for (int i = 0; i < 60; i++) bars[i].SetLevel(7);
        foreach (var bar in bars) bar.SetHPBar(0.7f);
        var measured = Bench.Measure(() =>
        {
            foreach (var bar in bars) bar.SetHPBar(0.7f);
            Frame();
        }, runs: 20);
        Bench.Row("the same with 210 bars and 60 levels in view", measured, $"0.3 ms more, no allocation: {app.Painter.Quads} quads");

        void Frame()
        {
            foreach (var bar in bars) bar.OnUpdate(1 / 30f);
            app.Frame(1 / 30.0);
        }
    }

    static App Open()
    {
        Prefabs.Know(typeof(Morvale.Debugging.GalleryWard).Assembly);
        var app = new App(new Host { Graphics = new NoCard(), Content = Folders.Content });
        new SceneObject("camera").Add<WorldCamera>();
        return app;
    }

    static SceneObject Put(Random chance) => new("thing") { Position = Place(chance) };

    static System.Numerics.Vector3 Place(Random chance) => new(chance.NextSingle() * 8 - 4, chance.NextSingle() * 14 - 7, 0);
}
