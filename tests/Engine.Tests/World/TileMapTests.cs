namespace Engine.Tests.World;

public class TileMapTests
{
    static TileMap Make() => new SceneObject("map") { Position = new(10, 20, 0) }.Add<TileMap>();

    [Fact]
    public void BoundsGrowIntoTheNegativeAndShrinkAgain()
    {
        using var app = new App();
        var map = Make();
        Tile a = new(), b = new();
        map[2, 1] = a;
        map[-3, -2] = b;
        Assert.Equal(new Cells(-3, -2, 6, 4), map.Bounds);
        Assert.Equal((a, b, null, null), (map[2, 1], map[-3, -2], map[0, 0], map[99, 0]));
        map[-3, -2] = null;
        map[50, 50] = null;
        Assert.Equal(6, map.Bounds.Width);
        map.Compress();
        Assert.Equal(new Cells(2, 1, 1, 1), map.Bounds);
        Assert.Equal(a, map[2, 1]);
    }

    [Fact]
    public void ARangeIsReadWithXFastest()
    {
        using var app = new App();
        var map = Make();
        var tiles = new Tile[6];
        for (int i = 0; i < 6; i++) map[i % 3 - 1, i / 3] = tiles[i] = new();
        var read = new Tile?[8];
        Assert.Equal(8, map.Read(new(-1, 0, 4, 2), read));
        Assert.Equal([tiles[0], tiles[1], tiles[2], null, tiles[3], tiles[4], tiles[5], null], read);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(-4, 7)]
    public void CellsAndPlacesOfTheWorldMatch(int x, int y)
    {
        using var app = new App();
        var map = Make();
        Assert.Equal(new Vector2(10.5f + x, 20.5f + y), map.ToWorld(x, y));
        Assert.Equal((x, y), map.ToCell(map.ToWorld(x, y) + new Vector2(0.49f, -0.49f)));
    }

    [Fact]
    public void ACloneHasTilesOfItsOwn()
    {
        using var app = new App();
        var map = Make();
        map[0, 0] = new() { tag = "bed" };
        var copy = map.Object.Clone().Get<TileMap>();
        map[0, 0] = null;
        Assert.Equal("bed", copy[0, 0]!.tag);
    }
}
