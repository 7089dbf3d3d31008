namespace ZP.Game.Battle.Logic;

/// How the tiles look. Doors stand in walls, so they count as walls; the floor below them stays open.
public sealed partial class StageMaker
{
    const float Stains = 0.34f;

    CustomRuleTile Floor(int x, int y)
    {
        int kind = Vary(x, y, 11);
        string name = wards[x, y] > 0 ? $"floor_ward:s={map.Style},c={ColourOf(wards[x, y])},k={(kind < 3 ? kind + 1 : 0)}" : $"floor_hall:s={map.Style},k={(kind < 3 ? kind + 1 : 0)}";
        return new() { tileType = CustomTileType.GROUND, sprite = IsWall(x, y) || map[x, y] == '~' ? null : Find(name) };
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
    CustomRuleTile Wall(int x, int y) => new()
    {
        tileType = TypeOfWall(x, y), isWall = true, blocks = map[x, y] != 'D',
        sprite = IsWall(x, y - 1) ? null : Find($"wall_front:s={map.Style},c={(wards[x, y - 1] > 0 ? ColourOf(wards[x, y - 1]) : "hall")},k={(Vary(x, y, 5) == 0 ? 1 : 0)}"),
    };

    CustomRuleTile Top(int x, int y)
    {
        bool n = IsWall(x, y + 1), e = IsWall(x + 1, y), s = IsWall(x, y - 1), w = IsWall(x - 1, y);
        return new()
        {
            tileType = TypeOfWall(x, y),
            top = Find($"wall_top:n={Bit(n)},e={Bit(e)},s={Bit(s)},w={Bit(w)}"
                + $",ne={Bit(!n || !e || IsWall(x + 1, y + 1))},se={Bit(!s || !e || IsWall(x + 1, y - 1))}"
                + $",sw={Bit(!s || !w || IsWall(x - 1, y - 1))},nw={Bit(!n || !w || IsWall(x - 1, y + 1))}"),
        };
    }

    CustomTileType TypeOfWall(int x, int y) => map[x, y] == 'D' ? CustomTileType.GROUND : CustomTileType.BLOCK;

    bool IsWall(int x, int y) => map[x, y] is '#' or 'h' or 'D';

    /// Neighbours differ.
    static string ColourOf(int ward) => ward % 2 == 0 ? "clay" : "teal";

    Sprite? Find(string name) => atlases?.Find(name);

    static int Bit(bool of) => of ? 1 : 0;

    static int Vary(int x, int y, int kinds) => (x * 7 + y * 13 + x * y * 5) % kinds;
}
