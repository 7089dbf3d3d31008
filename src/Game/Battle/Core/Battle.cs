using Morvale.ObjectPooling;

/// A battle: it owns its sides, its board, its clock and its chance, and moves all of them once a frame. Whoever wants to change
/// something asks one of its operations, which a room's battle overrides.
public partial class Battle : UpdateableMonoScript
{
    /// What the stage brings along.
    public MapStyle mapStyle;

    /// Everything that stands on the board lies below it.
    public SceneObject battleLayerTransform;

    public TileMap tilemap;

    /// Marks the player's tiles. The marks may be missing where nobody looks.
    public TileMap uiTilemap;
    public Tile? mainPlayerTile, globalBuffTile, mainPlayerSelectTile;

    public Light? directingLight;
    public AlertType alertType;
    public BattleAlertEffect? alertEffect;

    /// Seconds.
    public float battleReadyTime = 30, directingDefeatTime = 2, directingTimeOutTime = 4, directingAllKillTime = 4;

    /// Half the height of the widest view, in tiles.
    public float zoomOutSize = 12;

    /// The sides of the stage's own objects, from the set-up on.
    public int neutralPlayerID { get; protected set; } = -1;
    public int enemyPlayerID { get; protected set; } = -2;

    public Camera2DInput? camera2DInput { get; protected set; }
    public RectMap? battleMap { get; protected set; }

    /// Every rule draws from it, in an order that is part of the rules.
    public RandomGenerator randomGenerator { get; protected set; } = null!;

    /// For what only looks different, so that looks never change a battle. It has a seed all the same: where a monster stands in its
    /// tile decides how long a bullet flies.
    public RandomGenerator looksGenerator { get; protected set; } = null!;

    public BattleProcess battleProcess { get; protected set; }
    public IBattleEventManager BattleEventManager { get; protected set; } = null!;

    /// Who decides here.
    public Seat Seat
    {
        get => field ??= new Alone(this);
        private set;
    }

    /// By player id, in the order in which they move: the player, the allies, the monsters, nobody.
    public Dictionary<int, BattlePlayer> Players { get; } = [];

    /// Every tower and unit.
    public Dictionary<int, BattleObject> totalObjectList { get; } = [];

    public EnemyPlayer? Enemy { get; protected set; }
    public NeutralPlayer? Neutral { get; protected set; }
    public ActivePlayer? MainPlayer { get; protected set; }
    public int MainPlayerID { get; protected set; }
    public int MainPlayerCharacterID { get; protected set; }

    public BulletManager bulletManager { get; protected set; } = null!;
    public OrbManager orbManager { get; protected set; } = null!;
    public MVGameObjectPool? bulletObjectPool { get; protected set; }

    public List<TowerObject> commonTowerObjects { get; } = [];

    /// Nobody builds there.
    public List<GameMapNode> blockedTiles { get; protected set; } = [];

    List<GameMapNode> doorways = [];

    /// Made for a door. When that has fallen, nothing else fits there.
    public bool IsDoorway(GameMapNode node) => doorways.Contains(node);

    /// Where the towers of cards hide.
    public List<GameMapNode> invisibleTowerNodes { get; protected set; } = [];

    /// Once for each tower that covers the tile.
    public Dictionary<MapNodeCoordinate, List<GameMapNode>> globalBuffTiles { get; } = [];

    /// The stage's row.
    public CampaignBasicData CampaignData { get; protected set; } = null!;

    /// Part of what a beaten monster carries that its victor gets.
    protected float getPocketMoneyRate;

    /// Seconds: below 0 while everybody prepares.
    protected float passedTime;

    protected int nextObjectId, dummyBuffId;

    /// What its end looks at, and for how many seconds already.
    protected GameMapNode? directingFocusNode;
    protected float directingPassedTime;
    protected bool callDieAnim;
    protected UnitObject? lastBossObject;
    protected int lastDieEnemyUnitTemplateId;

    protected BattleProcess beforePauseProcess;
    float autoSaveRemainTime = -1, _currentWarningRatio = -1;
    int _maxTimeInt;

    /// All that happened, for comparing two battles.
    public BattleRecord Record { get; } = new();
}
