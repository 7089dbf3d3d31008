namespace Engine;

/// Floor in daylight, times the light map, then all that stands, each with one light of its own.
public sealed partial class WorldCamera
{
    /// Pixels of the window in one of the light map.
    const int Coarse = 4;

    [Saved] Colour ambient = Colour.FromHex("3C447E");
    [Saved] bool lit = true;
    [Saved] float vignette = 0.72f, grey;

    readonly List<Light> lights = [];
    Lineup? lineup;
    Sprite? shadow, spot;
    Texture? lightMap, picture;

    /// The light where no lamp shines.
    public Colour Ambient { get => ambient; set => ambient = value; }

    /// Otherwise it is day everywhere.
    public bool Lit { get => lit; set => lit = value; }

    /// How dark the corners of the window are.
    public float Vignette { get => vignette; set => vignette = value; }

    /// How much of the world's colour is gone. Costs a render target while it is not 0.
    public float Grey { get => grey; set => grey = value; }

    /// The light at a place of the world, for one thing that stands there.
    public Colour LightAt(Vector2 place)
    {
        var sum = new Vector3(ambient.R, ambient.G, ambient.B);
        foreach (var light in lights) sum += light.At(place);
        return new(sum.X, sum.Y, sum.Z);
    }

    protected internal override void Prepare(Pen pen)
    {
        lights.Clear();
        App.Collect(lights);
        foreach (var light in lights) light.Prepare();
        (lineup ??= new(App)).Collect(Seen);
        if (lit) DrawLights(pen);
        if (grey <= 0) return;
        Renew(ref picture, 1);
        pen.Batch.Begin(picture, Soft.Night.Pack());
        PaintWorld(pen);
    }

    protected internal override void Paint(Pen pen)
    {
        if (grey <= 0) { PaintWorld(pen); return; }
        Begin(pen);
        DrawOver(pen, picture!, Blend.Over, (uint)(Math.Clamp(grey, 0, 1) * 255) << 24);
        End(pen);
    }

    protected override void Hidden()
    {
        base.Hidden();
        lightMap?.Dispose();
        picture?.Dispose();
        lightMap = picture = null;
    }

    void PaintWorld(Pen pen)
    {
        Begin(pen);
        Draw(pen, Layer.Floor);
        if (lit) DrawOver(pen, lightMap!, Blend.Multiply, 0);
        DrawTops(pen);
        Draw(pen, Layer.Overlay);
        Draw(pen, Layer.Things);
        foreach (var light in lights)
            if (light.Halo > 0) light.DrawHalo(pen, spot ??= App.Atlases.Find("light"));
        Draw(pen, Layer.Effects);
        pen.Place = Matrix3x2.Identity;
        if (vignette > 0) Soft.Spot(pen, pen.Seen.Centre, pen.Seen.Size * 0.64f, Soft.Rim, 32, Soft.Night.Fade(vignette), adds: false);
        Draw(pen, Layer.Marks);
        End(pen);
    }

    void Begin(Pen pen)
    {
        var (window, place) = (Window, ToWindow);
        (pen.Pixels, pen.Seen) = (place.M11, Seen);
        pen.Batch.Use(new Vector4(2 * place.M11 / window.X, 2 * place.M22 / window.Y, 2 * place.M31 / window.X - 1, 2 * place.M32 / window.Y - 1));
        pen.Batch.Use(pen.Atlases.AnyPage);
    }

    static void End(Pen pen) => (pen.Place, pen.Tint, pen.Pixels, pen.Seen) = (Matrix3x2.Identity, Colour.White, 1, Area.Endless);

    void DrawLights(Pen pen)
    {
        Renew(ref lightMap, Coarse);
        pen.Batch.Begin(lightMap, ambient.Pack());
        Begin(pen);
        foreach (var light in lights) light.Draw(pen);
        End(pen);
    }

    /// A texture over the whole window.
    static void DrawOver(Pen pen, Texture texture, Blend blend, uint extra)
    {
        var seen = pen.Seen;
        pen.Place = Matrix3x2.Identity;
        pen.Batch.Use(blend);
        pen.Batch.Use(texture);
        pen.Quad(seen.Left, seen.Bottom, seen.Width, seen.Height, 0, 0, 1, 1, uint.MaxValue, extra);
        pen.Batch.Use(Blend.Over);
        pen.Batch.Use(pen.Atlases.AnyPage);
    }

    void Draw(Pen pen, Layer layer)
    {
        var (at, end) = lineup!.Of(layer);
        while (at < end) at = DrawFrom(pen, at, end, layer == Layer.Things);
    }

    /// A try inside the loop would cost its speed: one that fails leaves the loop, is switched off, and the next call goes on behind it.
    int DrawFrom(Pen pen, int at, int end, bool standing)
    {
        try
        {
            for (; at < end; at++)
            {
                ref var entry = ref lineup![at];
                if (standing) DrawShadow(pen, entry);
                pen.Tint = standing && lit ? Lift(LightAt(entry.Feet), entry.Thing.Dark) : Colour.White;
                pen.Place = entry.Place;
                entry.Thing.Draw(pen);
            }
        }
        catch (Exception error)
        {
            var thing = lineup![at++].Thing;
            Log.Error($"{thing} cannot be drawn and is switched off", error);
            thing.Enabled = false;
        }
        return at;
    }

    /// Thrown a little to the lower right, as all light in the drawings comes from the upper left.
    void DrawShadow(Pen pen, in Lineup.Entry entry)
    {
        var size = entry.Thing.Shadow;
        if (size == default) return;
        var corner = Vector2.Transform(new(0, entry.Thing.Foot), entry.Place) + size * new Vector2(0.12f - 1.15f, -0.18f - 1.15f);
        var sprite = shadow ??= App.Atlases.Find("shadow");
        pen.Place = Matrix3x2.Identity;
        pen.Draw(sprite.Page, sprite.Whole, corner.X, corner.Y, size.X * 2.3f, size.Y * 2.3f, Colour.White.Fade(0.8f * entry.Thing.Substance).Pack());
    }

    void DrawTops(Pen pen)
    {
        var (start, end) = lineup!.Of(Layer.Floor);
        for (int i = start; i < end; i++)
        {
            if (lineup[i].Thing is not TileMap map) continue;
            pen.Place = lineup[i].Place;
            map.DrawTops(pen);
        }
    }

    /// Nothing that can be played with drowns in the dark; what is left there is a little blue.
    static Colour Lift(Colour light, float least) =>
        new(Lift(light.R, least, 0), Lift(light.G, least, 0), Lift(light.B, least, 0.06f));

    static float Lift(float light, float least, float more)
    {
        least = MathF.Min(1, least + more);
        return least + (1 - least) * MathF.Min(1, light);
    }

    void Renew(ref Texture? target, int coarse)
    {
        int width = ((int)Window.X + coarse - 1) / coarse, height = ((int)Window.Y + coarse - 1) / coarse;
        if (target != null && target.Width == width && target.Height == height) return;
        target?.Dispose();
        target = App.Host.Graphics!.CreateTarget(width, height);
    }
}
