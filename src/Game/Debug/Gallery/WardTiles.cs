/*
 * Fills a tile map from a written map, one cell at a time. Lay asks IsWall about each cell and
 * hands it to Wall or Floor, which turn the cell's sign, its place and its neighbours into the
 * name of a sprite in the atlases. Nothing is stored or random, so the same map gives the same
 * tiles each time.
 */
namespace Morvale.Debugging;

/// Puts the floor and the walls of a written map together.
static class WardTiles
{
    public static void Lay(MapText map, TileMap tiles, Atlases atlases)
    {
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++)
                tiles[x, y] = IsWall(map, x, y) ? Wall(map, x, y, atlases) : Floor(map[x, y], x, y, atlases);
    }

    /// Doors stand in walls.
    public static bool IsWall(MapText map, int x, int y) => MapText.IsWall(map[x, y]) || map[x, y] == 'D';

    static Tile Floor(char sign, int x, int y, Atlases atlases)
    {
        // Three of the eleven remainders give a special floor and the rest the plain one: x=0, y=1
        // gives 13 % 11 = 2, so k=3.
        int kind = Vary(x, y, 11);
        string variant = kind < 3 ? $"k={kind + 1}" : "k=0";
        bool hall = sign is ',' or 'M' or 'S';
        return new() { sprite = atlases.Find(hall ? $"floor_hall:{variant}" : $"floor_ward:c={(x < 5 ? "teal" : "clay")},{variant}") };
    }

    static Tile Wall(MapText map, int x, int y, Atlases atlases)
    {
        // North is y + 1 here, so a wall's front looks towards y - 1.
        bool n = IsWall(map, x, y + 1), e = IsWall(map, x + 1, y), s = IsWall(map, x, y - 1), w = IsWall(map, x - 1, y);
        // A diagonal is 0 only where both sides next to it are walls and the corner cell is not,
        // which marks an inner corner.
        string top = "wall_top:" + string.Join(',',
            $"n={Bit(n)}", $"e={Bit(e)}", $"s={Bit(s)}", $"w={Bit(w)}",
            $"ne={Bit(!n || !e || IsWall(map, x + 1, y + 1))}", $"se={Bit(!s || !e || IsWall(map, x + 1, y - 1))}",
            $"sw={Bit(!s || !w || IsWall(map, x - 1, y - 1))}", $"nw={Bit(!n || !w || IsWall(map, x - 1, y + 1))}");
        // The front takes its colour from the cell it faces, not from its own.
        string room = map[x, y - 1] is ',' or 'M' or 'S' ? "hall" : x < 5 ? "teal" : "clay";
        return new()
        {
            isWall = true, blocks = true, top = atlases.Find(top),
            sprite = s ? null : atlases.Find($"wall_front:c={room},k={(Vary(x, y, 5) == 0 ? 1 : 0)}")
        };
        static int Bit(bool of) => of ? 1 : 0;
    }

    static int Vary(int x, int y, int kinds) => (x * 7 + y * 13 + x * y * 5) % kinds;
}
