namespace ZP.Game.Battle.Logic;

/// Makes the tiles from which stages are laid, each once for all cells that look the same: so a stage can be redrawn in another
/// style. Floors have blemishes, corridor walls are worn here and there.
public static class StageTiles
{
    /// The number that drawings and maps give a style.
    public static int NumberOf(MapStyle style) => ((int)style + 1) * 100;

    /// The drawings are missing where nobody looks.
    public static MapStyleScriptableObject Make(int style, Atlases? atlases)
    {
        return new()
        {
            mainFloor_1 = Floor("hall", 0), mainFloor_2 = Floor("hall", 1), tile1_R = Floor("hall", 2),
            roomFloor_1 = Floor("ward", 0, "teal"), tile1_D = Floor("ward", 1, "teal"), tile1_L = Floor("ward", 2, "teal"),
            roomFloor_2 = Floor("ward", 0, "clay"), tile2_D = Floor("ward", 1, "clay"), tile2_L = Floor("ward", 2, "clay"),
            wall_Top = Front("hall"), wall_Bottom = Front("hall", worn: 1), tile1_U = Front("teal"), tile2_U = Front("clay"),
            rooftop_Top = Doorway("hall"), rooftop_Bottom = Doorway("teal"), tile2_R = Doorway("clay"),
        };

        CustomRuleTile Floor(string where, int blemish, string? colour = null) => new()
        {
            tileType = CustomTileType.GROUND,
            sprite = atlases?.Find(colour == null ? $"floor_{where}:s={style},k={blemish}" : $"floor_{where}:s={style},c={colour},k={blemish}")
        };

        CustomRuleTile Front(string colour, int worn = 0) => new()
        {
            tileType = CustomTileType.BLOCK, isWall = true, blocks = true, sprite = atlases?.Find($"wall_front:s={style},c={colour},k={worn}")
        };

        // A door stands in it, and keeps others out.
        CustomRuleTile Doorway(string colour) => new()
        {
            tileType = CustomTileType.GROUND, isWall = true, sprite = atlases?.Find($"wall_front:s={style},c={colour}")
        };
    }
}
