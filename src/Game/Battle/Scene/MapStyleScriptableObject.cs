/// The tiles of one style, by what they are for.
[Saved]
public sealed class MapStyleScriptableObject
{
    public Tile? mainFloor_1, mainFloor_2, roomFloor_1, roomFloor_2, tile1_D, tile1_L, tile1_R, tile1_U, tile2_D, tile2_L, tile2_R, tile2_U;
    public Tile? wall_Top, wall_Bottom, rooftop_Top, rooftop_Bottom;

    /// By its number, in the order in which a tile is looked up. None for -1.
    internal Tile? this[int role] => role switch
    {
        0 => mainFloor_1, 1 => mainFloor_2, 2 => roomFloor_1, 3 => roomFloor_2,
        4 => tile1_D, 5 => tile1_L, 6 => tile1_R, 7 => tile1_U, 8 => tile2_D, 9 => tile2_L, 10 => tile2_R, 11 => tile2_U,
        12 => wall_Bottom, 13 => rooftop_Bottom, 14 => wall_Top, 15 => rooftop_Top,
        _ => null
    };

    /// -1 for a tile of no style.
    internal int RoleOf(Tile tile)
    {
        for (int role = 0; role < 16; role++)
            if (this[role] == tile) return role;
        return -1;
    }
}

[Saved]
public sealed class MapStyleDictionary : ZP.Inspector.VisibleDictionary<MapStyle, MapStyleScriptableObject>;
