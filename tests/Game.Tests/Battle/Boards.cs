using ZP.Game.Battle.Logic;

namespace Game.Tests;

/// Draws boards: `#` wall, `~` water, `T` a tower, `0` the tower with id 0; the last row is y 0.
static class Boards
{
    public const int Tower = 41;

    public static RectMap Draw(params string[] rows)
    {
        var stage = new CampaignMapData();
        int width = rows[0].Length;
        for (int i = 0; i < width * rows.Length; i++)
            stage.tileDatas.Add(new(Sign(i) switch { '#' => CustomTileType.BLOCK, '~' => CustomTileType.WATER, _ => CustomTileType.GROUND }, i % width, i / width, 0));
        var board = new RectMap(width, rows.Length);
        board.MakeMap(stage, [], out _);
        for (int i = 0; i < width * rows.Length; i++)
            if (Sign(i) is 'T' or '0') At(board, i).SetOwner(Sign(i) == 'T' ? Tower : 0);
        return board;

        char Sign(int index) => rows[rows.Length - 1 - index / width][index % width];
    }

    public static GameMapNode At(RectMap board, int index) => board.GetMapNode<GameMapNode>(index)!;
}
