namespace ZP.Game.Battle.Logic;

/// How the tiles look. Doors stand in walls, so they count as walls; the floor below them stays open.
public sealed partial class StageMaker
{
    const float Stains = 0.34f;

    /// What lies below walls and water, and walls that nobody sees from the front.
    readonly CustomRuleTile covered = new() { tileType = CustomTileType.GROUND };
    readonly CustomRuleTile inside = new() { tileType = CustomTileType.BLOCK, isWall = true, blocks = true };
    readonly CustomRuleTile passage = new() { tileType = CustomTileType.GROUND, isWall = true };

    Tile Floor(int x, int y)
    {
        if (IsWall(x, y) || map[x, y] == '~') return covered;
        int kind = Vary(x, y, 11);
        return wards[x, y] == 0 ? Pick(kind, tiles.mainFloor_1, tiles.mainFloor_2, tiles.tile1_R)
            : IsClay(wards[x, y]) ? Pick(kind, tiles.roomFloor_2, tiles.tile2_D, tiles.tile2_L)
            : Pick(kind, tiles.roomFloor_1, tiles.tile1_D, tiles.tile1_L);
    }

    CustomRuleTile Water(int x, int y)
    {
        return new()
        {
            tileType = CustomTileType.WATER, blocks = true,
            sprite = Find($"water:n={GoesOn(x, y + 1)},e={GoesOn(x + 1, y)},s={GoesOn(x, y - 1)},w={GoesOn(x - 1, y)}"),
        };
        int GoesOn(int nextX, int nextY) => Bit(MapText.IsWall(map[nextX, nextY]));
    }

    /// The front, which faces the room below.
    Tile Wall(int x, int y)
    {
        bool isDoor = map[x, y] == 'D';
        if (IsWall(x, y - 1)) return isDoor ? passage : inside;
        int ward = wards[x, y - 1];
        if (ward == 0) return isDoor ? tiles.rooftop_Top! : StageDecoration.IsBare(x) && Vary(x, y, 3) == 0 ? tiles.wall_Bottom! : tiles.wall_Top!;
        return IsClay(ward) ? isDoor ? tiles.tile2_R! : tiles.tile2_U! : isDoor ? tiles.rooftop_Bottom! : tiles.tile1_U!;
    }

    CustomRuleTile Top(int x, int y)
    {
        if (IsRoof(map, x, y)) return Roof(x, y);
        bool n = IsWall(x, y + 1), e = IsWall(x + 1, y), s = IsWall(x, y - 1), w = IsWall(x - 1, y);
        return new()
        {
            tileType = map[x, y] == 'D' ? CustomTileType.GROUND : CustomTileType.BLOCK,
            top = Find($"wall_top:n={Bit(n)},e={Bit(e)},s={Bit(s)},w={Bit(w)}"
                + $",ne={Bit(!n || !e || IsWall(x + 1, y + 1))},se={Bit(!s || !e || IsWall(x + 1, y - 1))}"
                + $",sw={Bit(!s || !w || IsWall(x - 1, y - 1))},nw={Bit(!n || !w || IsWall(x - 1, y + 1))}"),
        };
    }

    /// The house as it is seen from outside: the map, and a strip of roof around it.
    public static Cells House(MapText map) => new(-1, -1, map.Width + 2, map.Height + 2);

    void AddEaves(TileMap tops)
    {
        var house = House(map);
        for (int y = house.Y; y < house.Top; y++)
            for (int x = house.X; x < house.Right; x++)
                if (x < 0 || y < 0 || x == map.Width || y == map.Height) tops[x, y] = Roof(x, y);
    }

    CustomRuleTile Roof(int x, int y)
    {
        int n = GoesOn(x, y + 1), e = GoesOn(x + 1, y), b = GoesOn(x, y - 1), w = GoesOn(x - 1, y);
        return new()
        {
            tileType = CustomTileType.BLOCK,
            top = Find($"roof:s={map.Style},n={n},e={e},b={b},w={w},k={(n + e + b + w == 4 ? Math.Abs(Vary(x, y, 3)) : 0)}"),
        };
        int GoesOn(int nextX, int nextY) => Bit(IsRoof(map, nextX, nextY) && House(map).Contains(nextX, nextY));
    }

    /// Deep inside thick walls one sees the roof.
    public static bool IsRoof(MapText map, int x, int y)
    {
        for (int i = -1; i < 2; i++)
            for (int j = -1; j < 2; j++)
                if (Is(x + i, y + j)) return false;
        return true;
        bool Is(int atX, int atY) => atX >= 0 && atY >= 0 && atX < map.Width && atY < map.Height && map[atX, atY] != '#';
    }

    bool IsWall(int x, int y) => map[x, y] is '#' or 'h' or 'D';

    /// Neighbours differ.
    public static bool IsClay(int ward) => ward % 2 == 0;

    static Tile Pick(int kind, Tile? plain, Tile? first, Tile? second) => (kind switch { 0 => first, 1 => second, _ => plain })!;

    Sprite? Find(string name) => atlases?.Find(name);

    static int Bit(bool of) => of ? 1 : 0;

    static int Vary(int x, int y, int kinds) => (x * 7 + y * 13 + x * y * 5) % kinds;
}
