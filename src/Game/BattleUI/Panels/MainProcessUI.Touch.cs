using ZP.Game.Battle.Logic.BoardMap;

/// Tells taps on tiles from drags of the board.
public sealed partial class MainProcessUI
{
    /// Squared units by which the pointer may stray, summed up over the frames of a tap.
    const float LongestTap = 100;

    bool isTouched;
    Vector3 toucedDownSnapshot;
    float deltaMouseInput;

    Vector3 PointerPlace => new(App.Pointer.Position, 0);

    public void TouchedDown()
    {
        if (blockInput) return;
        (isTouched, toucedDownSnapshot, deltaMouseInput) = (true, PointerPlace, 0);
    }

    public void TouchedUp()
    {
        if (blockInput) return;
        if (!isTouched)
        {
            Battle.SetHoldInput(false);
            return;
        }
        isTouched = false;
        if (Battle.GetMyPlayer()?.mainPlayerObject?.unitAI is { unitState: UnitState.Sleep }) Select();
    }

    void WatchTouch()
    {
        if (!isTouched) return;
        var now = PointerPlace;
        deltaMouseInput += Vector3.DistanceSquared(now, toucedDownSnapshot);
        toucedDownSnapshot = now;
        if (deltaMouseInput > LongestTap) isTouched = false;
    }

    /// One of the player's own tiles, or the tile of what was touched. Where there is neither, open menus close.
    void Select()
    {
        if (TQCameraManager.Instance.BattleCamera is not { } camera) return;
        var world = camera.ToWorld(App.Pointer.Pixel);
        var coordinate = NodeUtils.GetCoordinateFromWorldPos(Battle.tilemap, new(world, 0));
        var node = Battle.battleMap!.GetMapNode<GameMapNode>(coordinate);
        if (node != null && Battle.GetMyPlayer()!.OwnedTiles?.ContainsKey(coordinate) != true)
        {
            Explain(node);
            node = FindTouched(world);
        }
        Select(node);
    }

    /// Opens the menu that answers to the tile. Where there is none, that of another tile would act on this one: it closes.
    public void Select(GameMapNode? node)
    {
        owner.Deselect(selectedNode);
        selectedNode = node;
        var menu = owner.OpenUIType(node);
        if (menu == MainProcessUIType.None) HideAll();
        else OpenUI(menu);
    }

    /// What all must guard has no menu. Who wonders about it is told.
    void Explain(GameMapNode node)
    {
        if (Battle.FindObject(node.tileOwner) is TowerObject { towerTemplate: { towerType: TOWER_CATEGORY.GENERATOR or TOWER_CATEGORY.SHELTER } row })
            BattleUIManager.ShowToastMessage(ToastMessageType.INFO, row.GetExplain(Battle.GetMyPlayer(), -1));
    }

    GameMapNode? FindTouched(Vector2 world)
    {
        foreach (var trigger in Battle.Object.All<BattleObjectTouchTrigger>())
            if (trigger.Contains(world)) return Battle.battleMap!.GetMapNode<GameMapNode>(trigger.owner!.Location);
        return null;
    }
}
