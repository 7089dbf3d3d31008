/// Draws the way to a free bed on the floor.
public class HelpFindBedEffect : Component
{
    public enum HELP_SEQUENCE { None = 0, Write = 1, Erase = 2 }

    public TileMap tilemap;
    public Tile tileSample;
    public int showTilesCount = 7;

    /// Seconds.
    public float tileShowIntervalTime = 0.1f;

    GameMapNode? nearBedNode;
    PathFindResult? pathFindResult;
    readonly List<MapNodeCoordinate> settingTilesCoord = [];
    HELP_SEQUENCE sequnce;
    float passedTime;

    protected override void Frame()
    {
        if (BaseBattleHandler.Instance?.isInit == true)
            throw Todo.Battle(nameof(HelpFindBedEffect));
    }
}
