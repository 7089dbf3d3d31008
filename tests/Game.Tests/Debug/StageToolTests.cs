/*
 * Runs the two stage tools on small tile maps and compares the result cell by cell. For the
 * minimap, a stage is laid from map text, drawn with a palette of tagged tiles and read back as
 * rows of signs. The replacer gets a stage with named tile maps and pairs of old and new tiles,
 * and the tests fix which pair wins, what an unset tile means and what happens without a floor.
 */
using ZP.Game.Battle.Logic;

namespace Game.Tests;

/// What level designers do to stages: a small picture, and other tiles.
public class StageToolTests
{
    const string Ward = """
        name  Test

        #######
        #B.#.B#
        #..#..#
        #D###D#
        #M0,1A#
        #,,2,S#
        #######

        """;

    /// <summary>
    /// One tile per sign, with the sign as its tag, so that a finished minimap can be turned back
    /// into text.
    /// </summary>
    static readonly Dictionary<char, Tile> palette = ".#rdbm".ToDictionary(sign => sign, sign => new Tile { tag = $"{sign}" });

    /// <summary>
    /// A complaint of the reader about the map text fails the test at once, with its line.
    /// </summary>
    static SceneObject Lay(string text)
    {
        var stage = new SceneObject("stage");
        StageMaker.Lay(MapText.Read(text, (line, what) => Assert.Fail($"{line}: {what}")), stage);
        return stage;
    }

    /// <summary>
    /// Without a route the fifth row has plain floor at x 4; with the route line the mikeTile
    /// stands there.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("route 4 0 2 1", "m")]
    public void AMinimapShowsWhatMatters(string route, string end)
    {
        using var app = new App();
        var stage = Lay($"{Ward}\n{route}");
        var small = new SceneObject("minimap").Add<TileMap>();
        // Lies far outside the 7 by 7 stage, so drawing over the old picture would leave it;
        // MakeMiniMap has to clear first.
        small[40, 2] = palette['.']; // of an earlier, larger stage
        var maker = new SceneObject("maker").Add<MinimapMaker>(maker =>
        {
            (maker.mapObject, maker.miniMapObject) = (stage, small.Object);
            maker.normalTile = palette['.'];
            maker.blockTile = palette['#'];
            maker.roomTile = palette['r'];
            maker.doorTile = palette['d'];
            maker.shelterTile = palette['b'];
            maker.mikeTile = palette['m'];
        });
        maker.MakeMiniMap();
        // Text rows run downwards but y runs upwards, so row 0 is read from y 6. An empty cell
        // reads as a blank and would not match.
        Assert.Equal(["#######", "#br#rb#", "#rr#rr#", "#d###d#", $"#...{(end == "" ? "." : end)}.#", "#.....#", "#######"], Enumerable.Range(0, 7).Select(row =>
            string.Concat(Enumerable.Range(0, 7).Select(x => small[x, 6 - row]?.tag ?? " "))));
        Assert.Null(small[40, 2]);
        maker.ClearMap();
        Assert.Null(small[3, 3]);
    }

    [Fact]
    public void TilesAreReplacedInTheirOrder()
    {
        using var app = new App();
        var stage = new SceneObject("stage");
        // The replacer is handed just the stage, so these maps are told apart by their object
        // names.
        TileMap Map(string name) => new SceneObject(name, stage).Add<TileMap>();
        var (floor, top, bottom) = (Map("Floor"), Map("TopWall"), Map("BottomWall"));
        Tile hall = new(), ward = new(), wall = new(), other = new(), newHall = new(), newWard = new(), newWall = new(), filler = new();
        (floor[0, 0], floor[1, 0], floor[3, 0]) = (hall, ward, other);
        (top[0, 0], bottom[0, 0]) = (wall, wall);
        var replacer = new SceneObject("replacer").Add<TileReplacer>();
        // One tile in two parts: the ward's comes first. The hall's second floor has no tile of now, so it fills gaps.
        (replacer.OriginTile_RoomFloor_1, replacer.ReplaceTile_RoomFloor_1) = (ward, newWard);
        (replacer.OriginTile_MainFloor_1, replacer.ReplaceTile_MainFloor_1) = (hall, newHall);
        (replacer.OriginTile_MainFloor_2, replacer.ReplaceTile_MainFloor_2) = (ward, filler);
        (replacer.OriginTile_Wall_Top, replacer.ReplaceTile_Wall_Top) = (wall, newWall);
        // An old tile without a new one: the bottom wall must keep its tile instead of being
        // emptied.
        replacer.OriginTile_Wall_Buttom = wall;
        replacer.ReplaceTile(stage);
        // Cell 1 holds the ward tile, which two pairs name; newWard shows that the room pair was
        // applied and filler was not. Cell 2 stays empty because no pair offers a tile for empty
        // cells yet.
        Assert.Equal([newHall, newWard, null, other], Enumerable.Range(0, 4).Select(x => floor[x, 0]));
        Assert.Equal((newWall, wall), (top[0, 0], bottom[0, 0]));
        // This pair has no old tile, and an unset old tile matches empty cells, so the gap at x 2
        // gets filled.
        replacer.ReplaceTile_RoomFloor_2 = filler;
        replacer.ReplaceTile(stage);
        Assert.Same(filler, floor[2, 0]);
    }

    [Fact]
    public void AStageWithoutFloorStaysAsItIs()
    {
        using var scratch = new Scratch();
        var log = new List<string>();
        using var app = scratch.Start(log);
        var stage = new SceneObject("stage");
        var top = new SceneObject("TopWall", stage).Add<TileMap>();
        Tile wall = new();
        top[0, 0] = wall;
        // The wall pair would match, yet without a Floor map nothing is replaced, not even in the
        // maps that exist.
        new SceneObject("replacer").Add<TileReplacer>(one => (one.OriginTile_Wall_Top, one.ReplaceTile_Wall_Top) = (wall, new())).ReplaceTile(stage);
        Assert.Same(wall, top[0, 0]);
        // Single also makes sure that the problem is reported just once.
        Assert.StartsWith("Error", Assert.Single(log));
    }
}
