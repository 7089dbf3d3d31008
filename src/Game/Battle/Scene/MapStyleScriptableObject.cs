/// The tiles of one style, by what they are for.
[Saved]
public sealed class MapStyleScriptableObject
{
    public Tile? mainFloor_1, mainFloor_2, roomFloor_1, roomFloor_2, tile1_D, tile1_L, tile1_R, tile1_U, tile2_D, tile2_L, tile2_R, tile2_U;
    public Tile? wall_Top, wall_Bottom, rooftop_Top, rooftop_Bottom;
}

[Saved]
public sealed class MapStyleDictionary : ZP.Inspector.VisibleDictionary<MapStyle, MapStyleScriptableObject>;
