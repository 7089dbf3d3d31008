/// Gives a stage other floors and walls, tile by tile.
public sealed class TileReplacer : Component
{
    /// The tiles of now, and below them those that take their places. Without one, the tile stays.
    public Tile? OriginTile_MainFloor_1, OriginTile_MainFloor_2, OriginTile_RoomFloor_1, OriginTile_RoomFloor_2, OriginTile_Tile1_D, OriginTile_Tile1_L,
        OriginTile_Tile1_R, OriginTile_Tile1_U, OriginTile_Tile2_D, OriginTile_Tile2_L, OriginTile_Tile2_R, OriginTile_Tile2_U, OriginTile_Wall_Top, OriginTile_Wall_Buttom;
    public Tile? ReplaceTile_MainFloor_1, ReplaceTile_MainFloor_2, ReplaceTile_RoomFloor_1, ReplaceTile_RoomFloor_2, ReplaceTile_Tile1_D, ReplaceTile_Tile1_L,
        ReplaceTile_Tile1_R, ReplaceTile_Tile1_U, ReplaceTile_Tile2_D, ReplaceTile_Tile2_L, ReplaceTile_Tile2_R, ReplaceTile_Tile2_U, ReplaceTile_Wall_Top, ReplaceTile_Wall_Bottom;

    public void ReplaceTile(SceneObject stage)
    {
        if (stage.FindMap("Floor") is not { } floor)
        {
            Log.Error("Set the template of a campaign map: this one has no floor.");
            return;
        }
        Replace(floor,
        [
            (OriginTile_RoomFloor_1, ReplaceTile_RoomFloor_1), (OriginTile_RoomFloor_2, ReplaceTile_RoomFloor_2),
            (OriginTile_Tile1_D, ReplaceTile_Tile1_D), (OriginTile_Tile1_L, ReplaceTile_Tile1_L),
            (OriginTile_Tile1_R, ReplaceTile_Tile1_R), (OriginTile_Tile1_U, ReplaceTile_Tile1_U),
            (OriginTile_Tile2_D, ReplaceTile_Tile2_D), (OriginTile_Tile2_L, ReplaceTile_Tile2_L),
            (OriginTile_Tile2_R, ReplaceTile_Tile2_R), (OriginTile_Tile2_U, ReplaceTile_Tile2_U),
            (OriginTile_MainFloor_1, ReplaceTile_MainFloor_1), (OriginTile_MainFloor_2, ReplaceTile_MainFloor_2)
        ]);
        Replace(stage.FindMap("TopWall"), [(OriginTile_Wall_Top, ReplaceTile_Wall_Top)]);
        Replace(stage.FindMap("BottomWall"), [(OriginTile_Wall_Buttom, ReplaceTile_Wall_Bottom)]);
    }

    /// The first pair that fits a cell counts. Pairs without a tile of now fit empty cells.
    static void Replace(TileMap? map, (Tile? Now, Tile? Next)[] pairs)
    {
        if (map == null) return;
        foreach (var (x, y) in map.Bounds.Walk())
            if (Array.Find(pairs, pair => pair.Now == map[x, y]).Next is { } next) map[x, y] = next;
    }
}
