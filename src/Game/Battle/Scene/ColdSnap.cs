/// The heating fails in mid-night: the stage is redrawn in a colder style, and its water freezes, so that everybody walks over it.
public sealed class ColdSnap : Component
{
    public MapStyle style;

    /// Of the battle.
    public int second;

    protected override void Frame()
    {
        var handler = Object.Get<BaseBattleHandler>();
        if (!handler.isInit || handler.Battle.GetFloatPassedTime() < second) return;
        Enabled = false;
        var battle = handler.Battle;
        handler.mapStyleReplacer?.ReplaceTiles(handler.tileMap2DExporter, battle.mapStyle, style, null);
        handler.tileMap2DExporter.SetDecorationMap(style);
        Object.Own<Grounds>()?.Dress(StageTiles.NumberOf(style));
        battle.mapStyle = style;
        foreach (var part in Object.Children)
            if (part.Name == StageDecoration.Steam) part.Active = false;
        Freeze(battle.battleMap!, handler.tileMap2DExporter.blockMaps[0]);
        battle.InvokeToastMessage(ToastMessageType.WARNING, "BATTLE_NOTI_FROST".GetML());
    }

    void Freeze(RectMap board, TileMap water)
    {
        var cells = water.Bounds;
        for (int y = cells.Y; y < cells.Top; y++)
            for (int x = cells.X; x < cells.Right; x++)
            {
                if (water[x, y] is not CustomRuleTile { tileType: CustomTileType.WATER } tile) continue;
                board.GetMapNode<GameMapNode>(new MapNodeCoordinate(x, y))!.SetOriginNodeState(E_NODE_STATE.BLOCK_ONLY_WATER);
                // It has the same kerbs.
                water[x, y] = new CustomRuleTile { tileType = CustomTileType.GROUND, sprite = tile.sprite is { } look ? App.Atlases.Find(look.Name.Replace("water", "frozen_water")) : null };
            }
    }
}
