/// Hangs lamps, windows and signs on the walls of a stage, and lights its wards. Nothing of it stands in anybody's way.
public sealed partial class StageDecoration
{
    /// Along a corridor a lamp and a sign come again and again.
    const int Every = 6, LampAt = 2, SignAt = 5;

    /// On the walls of corridors, by style. The one with a bed points to the nearest ward.
    static readonly string[][] signs = [["exit", "chart", "exit"], ["wall_clock", "exit", "pipes"], ["icicles", "pipes", "lantern"], ["lifebuoy", "towels", "lantern"]];

    /// Tiles around a lamp in which no skylight is needed.
    const float LampReach = 4.6f;

    /// How much of its strength a lamp loses as it trembles, and one that is about to fail.
    const float Trembles = 0.16f, Fails = 0.85f;

    static readonly Colour lamp = Colour.FromHex("FFB45A"), ward = Colour.FromHex("8C7034"), moon = Colour.FromHex("5F86FF");

    /// Floats in the light below a lamp.
    static readonly Emitter dust = new()
    {
        Rate = 1.2f, Life = new(3, 5), Speed = new(0.04f, 0.14f), Around = 0.9f, Size = new(0.028f, 0.012f), From = lamp.Fade(0.7f), To = lamp.Fade(0), Glows = true
    };

    /// How much darker a ward is than its lamps, where they have a colour of their own.
    const float WardDims = 0.45f;

    /// Of this map's lamps.
    readonly Colour glow;
    readonly MapText map;
    readonly SceneObject stage;
    readonly Atlases atlases;
    readonly int[,] wards;

    /// Whatever shines in a corridor.
    readonly List<Vector2> lit = [];

    readonly WardLamps lamps;

    StageDecoration(MapText map, SceneObject stage, Atlases atlases)
    {
        (this.map, this.stage, this.atlases, wards) = (map, stage, atlases, MapAreas.Wards(map));
        glow = map.Lamps == "" ? lamp : Colour.FromHex(map.Lamps);
        lamps = stage.Add<WardLamps>(all => all.wards = wards);
    }

    public static void Add(MapText map, SceneObject stage, TileMap2DExporter exporter, MapStyle style, Atlases atlases)
    {
        var maker = new StageDecoration(map, stage, atlases);
        maker.FurnishWards();
        maker.FurnishCorridors();
        maker.FurnishRoofs();
        if (style == MapStyle.STYLE_400) maker.LetItRain();
        stage.Add<Grounds>().Surround(StageMaker.House(map), map.Style);
        for (int i = 0; i < signs.Length; i++) exporter.decorationMaps[(MapStyle)i] = maker.Signs(signs[i]);
        exporter.SetDecorationMap(style);
    }

    /// Nothing hangs there on the walls of a corridor.
    public static bool IsBare(int x) => x % Every is not (LampAt or SignAt);

    void FurnishWards()
    {
        var areas = new Dictionary<int, Cells>();
        var beds = new Dictionary<int, int>();
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++)
            {
                int number = wards[x, y];
                if (number == 0) continue;
                areas[number] = areas.GetValueOrDefault(number).Around(new(x, y, 1, 1));
                if (map[x, y] != 'B') continue;
                beds.TryAdd(number, x);
                Hang($"bedside:c={(StageMaker.IsClay(number) ? "clay" : "teal")},k={x % 2}", stage, x, y).Mirrored = MapText.IsWall(map[x - 1, y]);
            }
        foreach (var (number, area) in areas)
        {
            var room = Put("ward", stage, area.X + area.Width / 2f, area.Y + area.Height / 2f).Add<Light>();
            room.Room = new(area.Width, area.Height);
            room.Radius = 0.33f;
            room.Colour = map.Lamps == "" ? ward : Colour.Mix(glow, Colour.Black, WardDims);
            room.Intensity = 0.72f;
            lamps.Add(number, room);
        }
        foreach (var (x, y) in Fronts())
            if (wards[x, y - 1] is > 0 and var number) HangInWard(x, y, Math.Abs(x - beds.GetValueOrDefault(number)) % 4);
            else if (x % Every == LampAt) Lamp(x, y);
    }

    /// Beside the bed a window, then a lamp, then a chart.
    void HangInWard(int x, int y, int place)
    {
        if (place == 1)
        {
            Hang("window", stage, x, y);
            var pane = Hang("pane", stage, x, y - 1.7f);
            Shine(pane, 0.16f);
        }
        else if (place == 2) Lamp(x, y);
        else if (place == 3) Hang($"chart:k={x % 2}", stage, x, y);
    }

    /// Where no lamp reaches, the moon falls through a skylight. Here and there lies what somebody dropped.
    void FurnishCorridors()
    {
        for (int y = map.Height - 1; y >= 0; y--)
            for (int x = 0; x < map.Width; x++)
            {
                if (wards[x, y] != 0 || map[x, y] is not ('.' or ',')) continue;
                var place = new Vector2(x + 0.5f, y + 0.5f);
                if (IsDark(place))
                {
                    lit.Add(place);
                    Shine(Hang("pane", stage, x, y), 0.22f);
                    var light = Put("skylight", stage, place.X, place.Y).Add<Light>();
                    (light.Radius, light.Intensity, light.Colour) = (2.6f, 0.42f, moon);
                }
                else if (Chance.At(x, y) < 0.06f) Hang($"papers:k={(x + y) % 2}", stage, x, y);
            }
    }

    static readonly string[][] tops =
    [
        ["dormer", "chimney", "", "birds", "skylight", "hatch", "", "chimney", "dormer", "garden"], ["tank", "skylight", "", "fan", "garden", "hatch", "", "skylight", "birds", "fan"],
        ["chimney", "dormer", "", "birds", "skylight", "tank", ""], ["", "hatch", "birds", "", "chimney", "", "garden"]
    ];

    static readonly Emitter smoke = new()
    {
        Rate = 0.9f, Life = new(3, 5), Speed = new(0.16f, 0.3f), Angle = 70, Spread = 24, Size = new(0.16f, 0.6f),
        From = Colour.FromHex("8FA2D8").Fade(0.3f), To = Colour.FromHex("8FA2D8").Fade(0)
    };

    /// Skylights, chimneys and who else is up at this hour.
    void FurnishRoofs()
    {
        foreach (var (x, y) in Roofs())
            if (Chance.At(x, y) < 0.06f)
            {
                var shine = Hang("light", stage, x, y);
                (shine.Layer, shine.Order, shine.Glow, shine.Colour, shine.Object.Scale) = (Layer.Overlay, 0, true, moon.Fade(0.14f), new(1.8f, 1.4f, 1));
            }
        var kinds = tops[Math.Clamp(map.Style / 100 - 1, 0, tops.Length - 1)];
        int count = 0;
        foreach (var (x, y) in Roofs())
        {
            if ((x + y / 2 * 2) % 4 != 2 || y % 2 != 0) continue;
            string kind = count == 4 ? "cat" : kinds[count % kinds.Length];
            count++;
            if (kind == "") continue;
            var look = Hang("roof_top:k=" + kind, stage, x, y);
            (look.Layer, look.Colour) = (Layer.Overlay, Colour.FromHex(kind is "skylight" or "dormer" ? "E0D8E8" : "8C98D0"));
            if (kind is "skylight" or "dormer")
            {
                var light = Put("skylight", stage, x + 0.5f, y + 0.5f).Add<Light>();
                light.Radius = 0.1f;
                light.Intensity = 0.7f;
                light.Halo = 0.95f;
                light.Flicker = Trembles;
                light.Colour = lamp;
            }
            if (kind == "cat") look.Object.Add<RoofCat>();
            if (kind == "fan")
            {
                var blades = Hang("roof_top:k=blades", stage, x, y + 0.03f);
                (blades.Layer, blades.Order, blades.Colour) = (look.Layer, 2, look.Colour);
                blades.Object.Add<Morvale.Effects.MVRotateEffect>().degreePerSec = 225;
            }
            if (kind == "chimney") Put("smoke", stage, x + 0.5f, y + 1.2f).Add<Particles>().Emitter = smoke;
        }
    }

    IEnumerable<(int X, int Y)> Roofs()
    {
        for (int y = map.Height - 2; y > 0; y--)
            for (int x = 1; x < map.Width - 1; x++)
                if (StageMaker.IsRoof(map, x, y)) yield return (x, y);
    }

    bool IsDark(Vector2 place)
    {
        foreach (var one in lit)
            if (Vector2.DistanceSquared(one, place) < LampReach * LampReach) return false;
        return true;
    }

    static void Shine(SpriteLook pane, float strength) =>
        (pane.Layer, pane.Glow, pane.Colour) = (Layer.Overlay, true, Colour.FromHex("A5DBFF").Fade(strength));

    SceneObject Signs(string[] of)
    {
        var all = new SceneObject("decoration", stage);
        int count = 0;
        foreach (var (x, y) in Fronts())
            if (wards[x, y - 1] == 0 && x % Every == SignAt)
            {
                string kind = of[count++ % of.Length];
                Hang(kind == "exit" && IsNextWardLeft(x, y) ? "exit:dir=left" : kind, all, x, y);
            }
        return all;
    }

    bool IsNextWardLeft(int x, int y)
    {
        var (least, left) = (int.MaxValue, false);
        for (int doorY = 0; doorY < map.Height; doorY++)
            for (int doorX = 0; doorX < map.Width; doorX++)
                if (map[doorX, doorY] == 'D' && Math.Abs(doorX - x) + Math.Abs(doorY - y) is var far && far < least) (least, left) = (far, doorX < x);
        return left;
    }

    /// Walls that can be seen, without doors and hidden places.
    IEnumerable<(int X, int Y)> Fronts()
    {
        for (int y = map.Height - 1; y > 0; y--)
            for (int x = 0; x < map.Width; x++)
                if (map[x, y] == '#' && map[x, y - 1] is not ('#' or 'h' or 'D' or '~')) yield return (x, y);
    }

    void Lamp(int x, int y)
    {
        bool inWard = wards[x, y - 1] != 0;
        if (!inWard) lit.Add(new(x + 0.5f, y));
        var look = Hang("lamp_wall", stage, x, y);
        var light = Put("light", stage, x + 0.5f, y + 0.4f).Add<Light>();
        (light.Radius, light.Intensity, light.Halo, light.Flicker, light.Colour) = (3, 0.85f, 0.95f, !inWard && Chance.At(y, x) < 0.25f ? Fails : Trembles, glow);
        if (inWard) lamps.Add(wards[x, y - 1], light, look);
        Put("dust", stage, x + 0.5f, y - 0.3f).Add<Particles>().Emitter = dust;
    }

    SpriteLook Hang(string name, SceneObject on, float x, float y)
    {
        var look = Put(name, on, x + 0.5f, y + 0.5f).Add<SpriteLook>();
        (look.Sprite, look.Layer, look.Order) = (atlases.Find(name), Layer.Floor, 1);
        return look;
    }

    static SceneObject Put(string name, SceneObject on, float x, float y) => new(name, on) { Position = new(x, y, 0) };
}
