namespace Engine.Tests.World;

public class WorldCameraTests
{
    readonly Card card = new();

    /// Drawings are half a tile wide and known by their U.
    static Sprite Sprite(float u) => new()
    {
        Name = "thing", Page = 0, Size = new(0.5f, 0.5f), Origin = new(0.25f, 0.25f), Whole = new(u, 0, u, 0, -0.25f, -0.25f, 0.5f, 0.5f)
    };

    (App App, WorldCamera Camera) Open()
    {
        var app = new App(new Host { Graphics = card });
        app.Atlases.Pages.Add(card.Create(4096, 4096, PixelKind.Colour));
        return (app, new SceneObject("camera").Add<WorldCamera>(camera => (camera.Vignette, camera.Lit) = (0, false)));
    }

    static SpriteLook Place(float u, float x, float y, SceneObject? parent = null) =>
        new SceneObject($"{u}", parent) { Position = new(x, y, 0) }.Add<SpriteLook>(look => look.Sprite = Sprite(u));

    float[] Drawn() => [.. card.calls[^1].Vertices.Where((_, i) => i % 4 == 0).Select(vertex => vertex.U)];

    [Theory]
    [InlineData(720, 1280, 80)]
    [InlineData(1440, 2560, 160)]
    [InlineData(1280, 720, 45)]
    public void ATileIsAsWideAsEightyUnitsOfTheInterface(int width, int height, float tile)
    {
        (card.Width, card.Height) = (width, height);
        var (app, camera) = Open();
        using var _ = app;
        camera.Object.Position = new(3, 4, 0);
        Assert.Equal(new Vector2(width, height) / 2, camera.ToScreen(new(3, 4)));
        Assert.Equal(tile, camera.ToScreen(new(4, 4)).X - width / 2f, 3);
        var world = camera.ToWorld(camera.ToScreen(new(-7.25f, 9)));
        Assert.True(Vector2.Distance(new(-7.25f, 9), world) < 1e-4f);
        camera.Zoom = 2;
        Assert.Equal(2 * tile, camera.ToScreen(new(4, 4)).X - width / 2f, 3);
    }

    [Fact]
    public void ASheetMovesThePictureUpAndNotTheCamera()
    {
        var (app, camera) = Open();
        using var _ = app;
        camera.Covered = 540;
        Assert.Equal(new Vector2(360, 640 + 270), camera.ToScreen(default));
        app.Frame(0.1);
        Assert.Equal(default, camera.Object.Position);
    }

    [Fact]
    public void ItFollowsWithinItsLimits()
    {
        var (app, camera) = Open();
        using var _ = app;
        var hero = new SceneObject("hero") { Position = new(100, -2, 0) };
        (camera.Limits, camera.Follow) = (new(-10, -3, 10, 5), hero);
        app.Frame(0.1);
        Assert.Equal(new Vector3(5.5f, 1, 0), camera.Object.Position);
        hero.Position = new(2, 0, 0);
        app.Frame(0.1);
        Assert.Equal(new Vector3(2, 1, 0), camera.Object.Position);
        // Two tiles high are the bars that hide what is uppermost.
        camera.CoveredAbove = 160;
        hero.Position = new(2, 10, 0);
        app.Frame(0.1);
        Assert.Equal(new Vector3(2, 3, 0), camera.Object.Position);
    }

    [Fact]
    public void OfTwoPicturesTheFirstShowsHalfTheWayOfWhatWalked()
    {
        var (app, _) = Open();
        using var _ = app;
        SceneObject walker = Place(0.1f, 0, 2).Object, jumper = Place(0.2f, 0, 1).Object, load = Place(0.3f, 0, -1, walker).Object;
        float[] Seen() => [.. card.calls[^1].Vertices.Where((_, i) => i % 4 == 0).Select(static vertex => vertex.X + 0.25f)];
        app.Frame(1 / 30d, halfway: true);
        walker.Position.X = 0.5f;
        jumper.Position.X = 3;
        app.Frame(1 / 30d, halfway: true);
        Assert.Equal([0.25f, 3, 0.25f], Seen());
        Assert.Equal(0.5f, load.WorldPosition.X);
        app.Draw();
        Assert.Equal([0.5f, 3, 0.5f], Seen());
    }

    /// Else the world went in larger steps than what is shown over it.
    [Fact]
    public void TheFirstPictureAlsoHasHalfOfTheZoom()
    {
        var (app, camera) = Open();
        using var _ = app;
        Place(0.1f, 0, 0);
        app.Frame(1 / 30d, halfway: true);
        float wide = card.calls[^1].View.X;
        camera.Zoom = 2;
        app.Frame(1 / 30d, halfway: true);
        Assert.Equal((1.5f, 2), (card.calls[^1].View.X / wide, camera.Zoom));
        app.Draw();
        Assert.Equal(2, card.calls[^1].View.X / wide);
    }

    [Fact]
    public void WhoeverStandsLowerIsNearerAndLayersCountFirst()
    {
        var (app, _) = Open();
        using var __ = app;
        var tower = new SceneObject("tower") { Position = new(0, 1, 0) };
        tower.Add<Feet>();
        Place(0.6f, 0, 0, tower).Order = 1;
        Place(0.5f, 0, 0.9f, tower);
        Place(0.9f, 0, 5).Layer = Layer.Marks;
        Place(0.7f, 0, 0.5f);
        Place(0.4f, 0, 1.5f);
        Place(0.2f, 0, 0).Layer = Layer.Overlay;
        Place(0.1f, 0, 0).Layer = Layer.Floor;
        var effect = Place(0.8f, 1, -3);
        effect.Layer = Layer.Effects;
        Place(0.3f, 0, 30);
        app.Frame(0.1);
        Assert.Equal([0.1f, 0.2f, 0.4f, 0.5f, 0.6f, 0.7f, 0.8f, 0.9f], Drawn());
        Assert.Equal(new Vector2(360 + 80 - 20, 640 - 240 + 20), card.calls[^1].Pixel(6 * 4));
        effect.Enabled = false;
        tower.Active = false;
        app.Frame(0.1);
        Assert.Equal([0.1f, 0.2f, 0.4f, 0.7f, 0.9f], Drawn());
    }

    [Fact]
    public void LightFallsOnTheFloorThroughAMapAndOnThingsAtTheirFeet()
    {
        var (app, camera) = Open();
        using var _ = app;
        (camera.Lit, camera.Ambient) = (true, new(0.2f, 0.2f, 0.4f));
        new SceneObject("lamp").Add<Light>(light => (light.Radius, light.Colour) = (2, new(0.5f, 0.5f, 0)));
        Place(0.1f, 0, 0).Layer = Layer.Floor;
        Place(0.2f, 0, 0).Dark = 0;
        Place(0.3f, 0, -1).Dark = 0;
        Place(0.4f, 0, -4).Dark = 0.5f;
        app.Frame(0.1);
        Assert.Equal([(180, 320), (0, 0), (0, 0), (0, 0)], card.calls.Select(call => (call.Target?.Width ?? 0, call.Target?.Height ?? 0)));
        Assert.Equal([Blend.Over, Blend.Over, Blend.Multiply, Blend.Over], card.calls.Select(call => call.Blend));
        var things = card.calls[3].Vertices;
        Assert.Equal(uint.MaxValue, card.calls[1].Vertices[0].Tint);
        Assert.Equal(new Colour(0.7f, 0.7f, 0.46f - 0.06f + 0.06f * 0.6f).Pack(), things[0].Tint);
        float middle = Soft.At(Soft.Light, 0.5f) * 0.5f + 0.2f;
        Assert.Equal(middle, (things[4].Tint & 255) / 255f, 0.01f);
        Assert.Equal(0.6f, (things[8].Tint & 255) / 255f, 0.01f);
    }

    [Fact]
    public void AFrameOfTheWorldAllocatesNothing()
    {
        var (app, camera) = Open();
        using var _ = app;
        (card.keeps, camera.Lit) = (false, true);
        var sprite = new Sprite
        {
            Name = "someone", Page = 0, Size = new(1, 1), Origin = default, Whole = default,
            Parts = [new("legL", "", default, new(0, 0, 1, 1, 0, 0, 1, 1), new(0, 0, 1, 1, 0, 0, 1, 1))]
        };
        var clips = ClipSet.Read("walk 1 loop\n legL r 0:0 .5:90 1:0\n at .5 call OnStep\n /title y 0:0 .5:1 1:0");
        for (int i = 0; i < 20; i++)
        {
            var one = new SceneObject("one");
            one.Add<Walker>();
            one.Add<Light>();
            new SceneObject("title", one);
            one.Add<Figure>(figure => figure.Sprite = sprite);
            one.Add<ClipPlayer>(player => player.Clips = clips).Play("walk");
            one.Add<Particles>(particles => particles.Emitter = new() { Rate = 30, Sprite = Sprite(0.1f) });
        }
        for (int i = 0; i < 120; i++) app.Frame(1 / 30.0);
        Assert.Equal(0, Allocations.OfTenFrames(app));
    }

    sealed class Walker : Component
    {
        int steps;
        public void OnStep() => steps++;
    }

    [Fact]
    public void MapsShowOnlyWhatIsSeenAndLightStopsAtTheTopsOfWalls()
    {
        var (app, camera) = Open();
        using var _ = app;
        camera.Lit = true;
        Tile floor = new() { sprite = Sprite(0.1f) }, wall = new() { sprite = Sprite(0.2f), top = Sprite(0.3f) };
        var map = new SceneObject("map") { Position = new(-500, -500, 0) }.Add<TileMap>();
        map[999, 999] = map[0, 0] = floor;
        for (int i = 0; i < 1000 * 1000; i++) map[i % 1000, i / 1000] = floor;
        map[500, 500] = wall;
        map.Paint(501, 500, Colour.White.Fade(0));
        app.Frame(0.1);
        var (ground, above) = (card.calls[0].Vertices, card.calls[^1].Vertices);
        Assert.InRange(ground.Length / 4, 9 * 16, 14 * 21);
        Assert.Equal([0.2f], ground.Where(vertex => vertex.U > 0.15f).Select(vertex => vertex.U).Distinct());
        Assert.Equal(4, ground.Count(vertex => vertex.Tint == 0));
        Assert.Equal(Blend.Multiply, card.calls[^2].Blend);
        Assert.Equal([(0.3f, Colour.FromHex("BEC4EB").Pack())], above.Select(vertex => (vertex.U, vertex.Tint)).Distinct());
    }

    [Theory]
    [InlineData(360, 0, 1, 0.5f)]
    [InlineData(90, 1, 0, 0.5f)]
    [InlineData(90, 0, 1, 0)]
    public void AConeShinesOneWay(float width, float x, float y, float expected)
    {
        var (app, camera) = Open();
        using var _ = app;
        camera.Ambient = Colour.Black;
        new SceneObject("torch").Add<Light>(light => (light.Radius, light.Width, light.Colour) = (2, width, Colour.White));
        app.Frame(0.1);
        Assert.Equal(expected, camera.LightAt(new(x, y)).R, 0.06f);
    }
}
