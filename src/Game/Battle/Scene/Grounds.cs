/// What lies around the house, as far as any window shows: a garden, a hedge, a lane, and the town at night. It is drawn where it is
/// seen and consists of no objects, so it has no end and costs nothing where nobody looks.
public sealed class Grounds : Thing
{
    /// Tiles from the house to the hedge, the lane, and the first houses of the town.
    const int Hedge = 2, Lane = 3, Town = 4;

    /// Tiles that the highest drawing rises above its own, and that the widest sticks out.
    const int Tallest = 3, Widest = 2;

    /// Every how many tiles a cottage stands, and a lamp in the hedge's stead.
    const int Plot = 3, LampEvery = 7;

    /// The part of the garden's tiles on which nothing stands.
    const float Bare = 0.93f;

    /// The part of the town's plots on which a tree stands in a house's stead.
    const float Green = 0.16f;

    /// Degrees that the wind bends a tree.
    const float Bends = 1.3f;

    /// Seconds after which somebody in the town goes to bed, or cannot sleep.
    const double Restless = 23;

    /// What the moon leaves of their colours.
    static readonly Colour houseShade = Colour.FromHex("5E68A2"), lawnLight = Colour.FromHex("747FBC"), moonlight = Colour.FromHex("8A95CE"), lampLight = Colour.FromHex("FFB45A"), mist = Colour.FromHex("8FA2D8");

    readonly List<(Vector2 Place, float Radius, Colour Colour)> glows = [];

    Cells house;
    Sprite[] lawn = [], facade = [], trees = [], cottages = [], lit = [];
    Sprite hedge = null!, rose = null!, lamp = null!, spot = null!;
    bool isSnowy, isRainy;

    /// The house with its roof, in tiles, and a style of content/art.
    public void Surround(in Cells house, int style)
    {
        this.house = house;
        (Layer, Order) = (Layer.Overlay, -100);
        Dress(style);
    }

    public void Dress(int style)
    {
        (isSnowy, isRainy) = (style == 300, style == 400);
        lawn = All(4, k => $"lawn:s={style},k={k}");
        facade = All(3, k => $"facade:k={k}");
        trees = All(2, k => $"tree:s={style},k={k}");
        cottages = All(3, k => $"cottage:k={k},snow={(isSnowy ? 1 : 0)}");
        lit = [Find("cottage_lit:k=left"), Find("cottage_lit:k=right"), Find("cottage_lit:k=both")];
        (hedge, rose, lamp, spot) = (Find($"shrub:s={style},k=hedge"), Find($"shrub:s={style},k=rose"), Find("street_lamp"), Find("light"));
        Sprite[] All(int count, Func<int, string> name) => [.. Enumerable.Range(0, count).Select(k => Find(name(k)))];
    }

    Sprite Find(string name) => App.Atlases.Find(name);

    protected override void Draw(Pen pen)
    {
        var seen = pen.Seen;
        if (seen == Area.Endless || house.Contains((int)MathF.Floor(seen.Left), (int)MathF.Floor(seen.Bottom)) && house.Contains((int)MathF.Ceiling(seen.Right) - 1, (int)MathF.Ceiling(seen.Top) - 1)) return;
        glows.Clear();
        int left = (int)MathF.Floor(seen.Left), right = (int)MathF.Ceiling(seen.Right), bottom = (int)MathF.Floor(seen.Bottom), top = (int)MathF.Ceiling(seen.Top);
        for (int y = top - 1; y >= bottom; y--)
            for (int x = left; x < right; x++)
                if (!house.Contains(x, y)) DrawGround(pen, x, y);
        // The front is in the house's own shadow.
        for (int y = top + 1; y >= bottom - Tallest; y--)
            for (int x = left - Widest; x < right + Widest; x++)
                if (!house.Contains(x, y)) DrawThing(pen, x, y);
        DrawGlows(pen, left, right, bottom, top);
    }

    void DrawGround(Pen pen, int x, int y)
    {
        int far = Far(x, y);
        float chance = Chance.At(x, y);
        bool isFront = y == house.Y - 1 && x >= house.X && x < house.Right;
        var sprite = isFront ? facade[(x - house.X) % 3 != 1 ? 0 : chance < 0.5f ? 1 : 2] : far == Lane ? lawn[3] : lawn[chance < 0.7f ? 0 : chance < 0.85f ? 1 : 2];
        Draw(pen, sprite, new(x + 0.5f, y + 0.5f), isFront ? moonlight : far == 0 ? houseShade : lawnLight);
    }

    void DrawThing(Pen pen, int x, int y)
    {
        int far = Far(x, y);
        float chance = Chance.At(y, x);
        bool beside = x < house.X || x >= house.Right;
        int along = beside ? y : x;
        var foot = new Vector2(x + 0.5f, y + 0.25f);
        if (y == house.Y - 1 && !beside || far == Lane) return;
        if (far == Hedge)
        {
            // Upwards it is closed only where one stands close before the other.
            if (beside) Draw(pen, hedge, foot + new Vector2(0, 0.5f), moonlight);
            Draw(pen, hedge, foot, moonlight);
            if (Modulo(along, LampEvery) == 3) DrawLamp(pen, foot - new Vector2(0, 0.1f));
        }
        else if (far < Hedge)
        {
            bool isTree = far == 1 && Modulo(along, 3) == 0 && chance < 0.75f;
            if (isTree) DrawTree(pen, foot + new Vector2(chance - 0.4f, 0), x, y);
            else if (chance > Bare)
            {
                Draw(pen, rose, foot, moonlight);
                if (isRainy) glows.Add((foot + new Vector2(0, 0.3f), 0.8f, lampLight.Fade(0.5f)));
            }
        }
        else if (Modulo(far - Town, Plot) == 1 && Modulo(along, Plot) == 1)
        {
            var aside = new Vector2(Chance.At(x * 3, y) - 0.5f, Chance.At(x, y * 3) - 0.5f) * 0.7f;
            if (chance < Green) DrawTree(pen, foot + aside, x, y);
            else DrawCottage(pen, foot + aside, x, y);
        }
        else if (Modulo(far - Town, Plot) == 2 && Modulo(along, Plot) == 2 && chance < 0.6f) DrawTree(pen, foot, x, y);
    }

    void DrawTree(Pen pen, Vector2 foot, int x, int y)
    {
        float angle = Bends * (MathF.PI / 180) * (float)Math.Sin(App.Clock.Now * 0.9 + x * 0.7 + y * 0.3);
        Draw(pen, trees[Chance.At(x, y * 5) < 0.5f ? 0 : 1], foot, moonlight, angle);
    }

    void DrawLamp(Pen pen, Vector2 foot)
    {
        Draw(pen, lamp, foot, Colour.White);
        glows.Add((foot + new Vector2(0, 1.2f), 1.3f, lampLight.Fade(0.6f)));
        glows.Add((foot, 1.7f, lampLight.Fade(0.3f)));
    }

    void DrawCottage(Pen pen, Vector2 foot, int x, int y)
    {
        Draw(pen, cottages[(int)(Chance.At(x * 7, y) * cottages.Length)], foot, moonlight);
        int night = (int)(App.Clock.Now / Restless + Chance.At(x, y));
        int awake = (int)(Chance.At(x * 31 + y, night) * 5);
        if (awake >= lit.Length) return;
        Draw(pen, lit[awake], foot, Colour.White);
        glows.Add((foot + new Vector2(awake == 0 ? -0.45f : awake == 1 ? 0.45f : 0, 0.3f), awake == 2 ? 1.3f : 0.9f, lampLight.Fade(0.4f)));
    }

    /// After all else, since they lie on another page: lamps, banks of mist, and what falls from the sky.
    void DrawGlows(Pen pen, int left, int right, int bottom, int top)
    {
        foreach (var (place, radius, colour) in glows) Glow(pen, place, new(radius), colour, adds: true);
        double now = App.Clock.Now;
        for (int y = bottom - 2; y < top + 2; y++)
            for (int x = left - 2; x < right + 2; x++)
            {
                int far = house.Contains(x, y) ? -1 : Far(x, y);
                if (far >= 2 && Modulo(x, 5) == 0 && Modulo(y, 4) == 0)
                    Glow(pen, new(x + 1.5f * (float)Math.Sin(now * 0.11 + y), y), new(3.4f, 1.1f), mist.Fade(0.17f), adds: false);
                if (far < 0) continue;
                if (isRainy) Splash(pen, x, y, now);
                if (!isSnowy) continue;
                double fall = now * 0.35 + Chance.At(x, y);
                Glow(pen, new(x + Chance.At(y, x) + 0.2f * (float)Math.Sin(fall * 5), y + 1 - (float)(fall - Math.Floor(fall))), new(0.06f), Colour.White.Fade(0.7f), adds: false);
            }
    }

    /// Where a drop of rain just fell; each tile has a few of them a second.
    void Splash(Pen pen, int x, int y, double now)
    {
        double drops = now * 3 + Chance.At(x, y);
        int drop = (int)drops;
        float age = (float)(drops - drop);
        Glow(pen, new(x + Chance.At(x * 7 + y, drop), y + Chance.At(y * 7 + x, drop)), new Vector2(0.13f, 0.07f) * (0.3f + age), mist.Fade(0.5f * (1 - age)), adds: false);
    }

    void Glow(Pen pen, Vector2 place, Vector2 radius, Colour colour, bool adds)
    {
        pen.Place = Matrix3x2.Identity;
        pen.Draw(spot.Page, spot.Whole, place.X - radius.X, place.Y - radius.Y, 2 * radius.X, 2 * radius.Y, adds ? colour.PackGlow() : colour.Pack());
    }

    static void Draw(Pen pen, Sprite sprite, Vector2 place, Colour light, float angle = 0)
    {
        pen.Place = angle == 0 ? Matrix3x2.CreateTranslation(place) : Matrix3x2.CreateRotation(angle) * Matrix3x2.CreateTranslation(place);
        pen.Draw(sprite.Page, sprite.Whole, light.Pack());
    }

    /// Whole tiles between this one and the house.
    int Far(int x, int y) => Math.Max(Math.Max(house.X - 1 - x, x - house.Right), Math.Max(house.Y - 1 - y, y - house.Top));

    static int Modulo(int of, int by) => (of % by + by) % by;
}
