/// Draws the way to the nearest free bed on the floor, again and again, while everybody prepares and the player is still up. The first one
/// is in view, if the window is large enough for both.
public class HelpFindBedEffect : Component
{
    public enum HELP_SEQUENCE { None = 0, Write = 1, Erase = 2 }

    public TileMap tilemap;
    public Tile? tileSample;
    public int showTilesCount = 7;

    /// Seconds.
    public float tileShowIntervalTime = 0.1f;

    GameMapNode? nearBedNode;
    PathFindResult? pathFindResult;

    /// The oldest first.
    readonly List<MapNodeCoordinate> settingTilesCoord = [];
    HELP_SEQUENCE sequnce;
    bool hasShown;
    float passedTime;

    protected override void Frame()
    {
        if (BaseBattleHandler.Instance is not { isInit: true } handler) return;
        var battle = handler.Battle;
        var unit = battle.GetMyPlayer()?.mainPlayerObject;
        bool helps = battle.battleProcess == BattleProcess.ReadyProcess && unit?.unitAI is { unitState: not UnitState.Sleep };
        if (helps && sequnce == HELP_SEQUENCE.None) Begin(battle, unit!.Location);
        else if ((helps || settingTilesCoord.Count > 0) && IsDue())
        {
            if (helps && sequnce == HELP_SEQUENCE.Write) Write();
            else Erase(battle);
        }
    }

    void Begin(Battle battle, MapNodeCoordinate from)
    {
        nearBedNode ??= battle.Neutral!.GetNearBedNode(from);
        if (nearBedNode == null) return;
        if (!hasShown) battle.camera2DInput?.ShowToo(Around(battle.WorldOf(nearBedNode.coordinate)));
        hasShown = true;
        pathFindResult = battle.battleMap!.GetShortPath(from, nearBedNode.coordinate, E_NODE_STATE.MOVEABLE_GROUND);
        sequnce = HELP_SEQUENCE.Write;
    }

    /// The bed, with room for the stick below it, and above for the bar: in tall windows the order to find it hangs there, too.
    Area Around(Vector3 bed) => new(bed.X - 0.6f, bed.Y - 4.7f, bed.X + 0.6f, bed.Y + 2.3f);

    void Write()
    {
        if (pathFindResult?.GetNextNode() is { } next)
        {
            tilemap[next.coordinate.x, next.coordinate.y] = tileSample;
            settingTilesCoord.Add(next.coordinate);
            pathFindResult.MoveSequence();
            if (pathFindResult.GetNextNode() != pathFindResult.GetNowNode() && settingTilesCoord.Count < showTilesCount) return;
        }
        (pathFindResult, sequnce) = (null, HELP_SEQUENCE.Erase);
    }

    /// At the end it forgets a bed that somebody took.
    void Erase(Battle battle)
    {
        if (settingTilesCoord.Count > 0)
        {
            var oldest = settingTilesCoord[0];
            tilemap[oldest.x, oldest.y] = null;
            settingTilesCoord.RemoveAt(0);
        }
        if (settingTilesCoord.Count > 0) return;
        sequnce = HELP_SEQUENCE.None;
        if (nearBedNode != null && battle.FindObject(nearBedNode.tileOwner)?.ownedPlayerID != battle.neutralPlayerID) nearBedNode = null;
    }

    bool IsDue()
    {
        passedTime += App.Clock.Delta;
        if (passedTime < tileShowIntervalTime) return false;
        passedTime = 0;
        return true;
    }
}
