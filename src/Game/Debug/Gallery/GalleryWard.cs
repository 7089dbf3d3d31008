/*
 * Builds a ward from a text map and peoples it. Created reads and lays the map, calls Furnish for
 * each bed marked on it, dresses the corridor and sends out three monsters. Stand, Hang and Light
 * place things through Put, which counts in tiles. After that nothing here runs by the frame:
 * monsters, towers and sleepers act by themselves, and towers and music find the monsters through
 * Monsters.
 */
using ZP.Game.Battle.Logic;

namespace Morvale.Debugging;

/// A night that plays by itself: monsters come down the corridor and knock, gadgets fire, patients sleep.
public sealed class GalleryWard : Component
{
    static readonly string[] sleepers = ["pip", "mabel", "bomi", "okoro"];
    static readonly string[] blankets = ["mint", "sky", "amber", "coral"];

    /// What stands about in each style: on a wall, in the corners of the corridor, on its floor.
    static readonly Dictionary<int, string[]> scenery = new()
    {
        [100] = ["exit", "plant", "wheelchair", "papers"],
        [200] = ["wall_clock", "trolley", "server_rack", "puddle"],
        [300] = ["icicles", "crate", "ice_block", "snow"],
    };

    /// Of the floors and walls.
    public int style = 100;

    /// <summary>
    /// Filled after the towers are made; they look through Monsters anew for each shot, so that
    /// order does no harm.
    /// </summary>
    readonly List<GalleryMonster> monsters = [];
    MapText map = null!;

    public IReadOnlyList<GalleryMonster> Monsters => monsters;

    /// <summary>
    /// Null until Created has laid the map; GalleryScene takes the camera's limits from it.
    /// </summary>
    public TileMap Tiles { get; private set; } = null!;

    protected override void Created()
    {
        // The style is swapped in the text before it is read. It must be a key of scenery, or the
        // lookups below throw.
        map = MapText.Read(App.Assets.Load<string>("maps/gallery")!.Replace("style 100", $"style {style}"), (line, what) => Log.Error($"maps/gallery:{line}  {what}"));
        Tiles = StageMaker.Lay(map, Object, App.Atlases).tileMap;
        Object.Add<Grounds>().Surround(StageMaker.House(map), map.Style);
        for (int y = map.Height - 1; y >= 0; y--)
            for (int x = 0; x < map.Width; x++)
                if (map[x, y] == 'B') Furnish(x, y);
        Light("hall", 5.5f, 8.5f);
        Hang("lamp_wall", 4, 10, lamp: true);
        Hang("lamp_wall", 9, 10, lamp: true);
        Hang(scenery[style][0], 6, 10);
        Stand(scenery[style][1], 1, 9, 0.3f);
        Stand(scenery[style][2], 9.4f, 9, 0.4f);
        Stand(scenery[style][3], 4.4f, 7.6f, 0, Layer.Floor);
        var dust = new SceneObject("dust", Object) { Position = new(5, 9, 0) }.Add<Particles>(dust => dust.Emitter = new()
        {
            Sprite = App.Atlases.Find("glint"), Rate = 9, Life = new(3, 6), Speed = new(0.05f, 0.2f), Around = 6, Size = new(0.07f, 0.05f),
            From = Colour.FromHex("FFE788").Fade(0.5f), Glows = true
        });
        dust.Play();
        Monster("matron", 2, from: 9, InGameSFX.ENEMY_FOOTSTEP, InGameSFX.ENEMY_NURSE_ATTACK, InGameSFX.ENEMY_NURSE_DIE);
        Monster("wash", 7, from: -1, InGameSFX.ENEMY_FOOTSTEP, InGameSFX.ENEMY_GUIDE_ATTACK, InGameSFX.ENEMY_GUIDE_DIE);
        Monster("rat", 4.6f, from: 10, InGameSFX.ENEMY_RAT_FOOTSTEP, InGameSFX.ENEMY_RAT_ATTACK_1, InGameSFX.ENEMY_RAT_DIE);
    }

    /// Everything that a ward has, seen from its bed.
    void Furnish(int x, int y)
    {
        // Numbers the rooms 0 to 3: x / 5 is 0 on the left and 1 on the right, and the lower row
        // adds 2, so a bed at (6, 3) gives 1 + 2 = 3. blankets and sleepers have four entries
        // each, so x must stay below 10.
        int number = x / 5 + (y > 9 ? 0 : 2);
        var bed = Put("bed", x, y);
        bed.Add<Feet>();
        string linen = $"bed:lv={number + 1},c={blankets[number]}";
        Part(bed, linen, "frame", new(0.46f, 0.38f));
        var head = new SceneObject("head", bed) { Position = new(0, -26 / 128f, 0), Scale = new(0.86f, 0.86f, 1) };
        // The head is added between the bed's frame and its blanket, which is why the bed is made
        // in two parts.
        Part(head, sleepers[number], "head,face", default).Look = "shut";
        Part(bed, linen, "blanket,foot", default).Look = "full";
        bed.Add<GallerySleeper>();

        Light("lamp", x + 1.4f, y + 1.1f, radius: 3.75f, intensity: 0.8f);
        // With Put's half tile the centre is (x + 2, y - 1), so a room of 4 by 4 reaches from x to
        // x + 4 and from y - 3 to y + 1, with the bed in its upper left corner.
        var room = Put("room", x + 1.5f, y - 1.5f).Add<Light>();
        (room.Room, room.Radius, room.Colour, room.Intensity) = (new(4, 4), 0.33f, Colour.FromHex("8C7034"), 0.72f);
        Hang("lamp_wall", x + 2, y + 1, lamp: true);
        Hang("window", x + 0.9f, y + 1);
        // Must be a sprite without parts: only then does Stand make the SpriteLook that the cast
        // below needs.
        var pane = Stand("pane", x + 1.3f, y - 1.2f, 0, Layer.Overlay);
        (pane.Colour, ((SpriteLook)pane).Glow) = (Colour.FromHex("A5DBFF").Fade(0.16f), true);
        if (number != 1) Hang("chart", x + 3, y + 1);

        Stand("pharmacy", x + 3, y, 0.4f);
        // Levels 1, 5, 9 and again 1 for rooms 0 to 3.
        var syringe = Stand($"syringe:lv={number % 3 * 4 + 1}", x, y - 3, 0.36f);
        // Setting ward after Add is in time, since Fire waits before it first looks for a monster.
        syringe.Object.Add<GalleryTower>().ward = this;
        // Even rooms get a coil and odd ones a mortar, at level 4 in rooms 0 and 1 and level 8 in
        // rooms 2 and 3.
        var other = Stand(number % 2 == 0 ? $"coil:lv={number / 2 * 4 + 4}" : $"mortar:lv={number / 2 * 4 + 4}", x + 3, y - 3, 0.36f);
        // Set within Add, because Created already reads glows to decide on the light.
        other.Object.Add<GalleryTower>(tower =>
        {
            (tower.ward, tower.glows) = (this, number % 2 == 0);
            (tower.fire, tower.hit) = tower.glows ? (InGameSFX.Electric_Shooting, InGameSFX.BULLET_ELECTRICITY_HIT) : (InGameSFX.Baseball_shooting, InGameSFX.BULLET_HEAVY_HIT);
        });
        Stand("drip", x + 2, y - 1, 0.36f);
        bool below = y < 9;
        // A room below the corridor has its door in the row above it, y + 1; one above has it in
        // the row beneath, y - 4. The levels are 1, 4, 7 and 10.
        var door = Stand($"door:lv={number * 3 + 1}", x + 1, below ? y + 1 : y - 4, 0);
        door.Dark = 0.3f;
        // Monsters knock at a height of 9.15, on the upper side only, so the lower doors need no
        // GalleryDoor.
        if (!below) door.Object.Add<GalleryDoor>(one => one.hit = number == 0 ? InGameSFX.WOODEN_HIT : InGameSFX.METALIC_HIT);
    }

    void Monster(string name, float door, float from, InGameSFX step, InGameSFX attack, InGameSFX end)
    {
        var one = new SceneObject(name, Object) { Position = new(from + 0.5f, 8.1f, 0) };
        one.Add<ClipPlayer>();
        one.Add<Figure>(figure => (figure.Sprite, figure.Shadow) = (App.Atlases.Find(name), new(name == "rat" ? 0.22f : 0.42f, name == "rat" ? 0.09f : 0.17f)));
        // start keeps the place of creation, to which Live returns the monster each round.
        monsters.Add(one.Add<GalleryMonster>(monster =>
        {
            (monster.door, monster.start) = (new(door + 0.5f, 9.15f), one.Position);
            (monster.footstep, monster.attack, monster.end) = (step, attack, end);
        }));
    }

    Thing Stand(string name, float x, float y, float shadow, Layer layer = Layer.Things)
    {
        var place = Put(name, x, y);
        var sprite = App.Atlases.Find(name);
        // A sprite with parts needs a Figure to put them together; both kinds are a Thing, so the
        // settings below fit either.
        Thing look = sprite.Parts.Length > 0 ? place.Add<Figure>(figure => figure.Sprite = sprite) : place.Add<SpriteLook>(one => one.Sprite = sprite);
        (look.Layer, look.Shadow, look.Dark) = (layer, new(shadow, shadow * 0.4f), 0.62f);
        return look;
    }

    void Hang(string name, float x, float y, bool lamp = false)
    {
        var look = Stand(name, x, y, 0, Layer.Floor);
        // Shares the floor's layer, so the order lifts it over what has a lower one there.
        look.Order = 1;
        if (lamp) Light(name, x, y - 0.1f, radius: 1.98f, intensity: 0.5f, halo: 0.5f);
    }

    void Light(string name, float x, float y, float radius = 3, float intensity = 0.35f, float halo = 0)
    {
        // Only a light with a halo flickers; the hall's and the bedside lamp's burn steadily.
        var light = Put($"light of {name}", x, y).Add<Light>();
        (light.Radius, light.Intensity, light.Halo, light.Flicker, light.Colour) = (radius, intensity, halo, halo > 0 ? 0.12f : 0, Colour.FromHex("FFB45A"));
    }

    Figure Part(SceneObject on, string name, string parts, Vector2 shadow) =>
        on.Add<Figure>(figure => (figure.Sprite, figure.Parts, figure.Shadow, figure.Dark) = (App.Atlases.Find(name), parts, shadow, 0.72f));

    /// <summary>
    /// Adds half a tile to reach the middle of one: (2, 3) becomes (2.5, 3.5). Monster and the dust
    /// set their positions without it.
    /// </summary>
    SceneObject Put(string name, float x, float y) => new(name, Object) { Position = new(x + 0.5f, y + 0.5f, 0) };
}
