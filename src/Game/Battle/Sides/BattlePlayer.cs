/// One who takes part in a battle: what it owns, and what it knows of its towers and units.
public partial class BattlePlayer : IUpdateableObject, IUIPlayerOrbView, ITowerSide
{
    [Flags]
    public enum TowerBuildValidation { UNDEFINED = 1, AVAILABLE = 2, MAX_COUNT = 4, REQ_COST_GOLD = 8, REQ_COST_ENERGY = 16 }

    [Flags]
    public enum TowerUpgradeValidation { UNDEFINED = 1, AVAILABLE = 2, REQ_TOWER = 8, REQ_COST_GOLD = 16, REQ_COST_ENERGY = 32 }

    /// Replaced as a whole when the side takes a room.
    public List<TowerObject> linkedDoorObject { get; private set; } = [];
    public TowerObject? linkedBedObject { get; private set; }

    public int playerID { get; }

    /// Of its character: -1 for monsters and nobody.
    public int unitTemplateId { get; }
    public int unitLevel { get; }

    public long playerGold { get; set; }
    public long playerEnergy { get; set; }
    public Battle? linkedBattle { get; private set; }
    public TowerManager towerManager { get; private set; }
    public UnitManager unitManager { get; private set; }

    /// None for monsters and nobody, and once it is gone; its id stays.
    public UnitObject? mainPlayerObject { get; private set; }
    public int mainUnitObjectId { get; private set; }

    /// None for nobody.
    public SkillCardSystem? cardSystem { get; protected set; }

    /// None for monsters and nobody.
    public InGameSkillHolder? playerSkillHolder { get; protected set; }

    public int ObtainOrbCosts { get; private set; }
    public int MaxOrbCosts { get; set; }

    /// In the order in which they were collected.
    public List<OrbObject> obtainedOrbs { get; } = [];

    /// Its kills.
    public int personalBossKillCount { get; set; }

    protected int nextPersonalObjectId;

    /// In seconds.
    protected float passedTime;

    /// The tiles of its room: none before it has one.
    protected Dictionary<MapNodeCoordinate, GameMapNode>? ownedTiles;

    public BattlePlayer(Battle battle, int playerId, int unitId, int unitLevel, long startGold, long startEnergy)
    {
        linkedBattle = battle;
        playerID = playerId;
        unitTemplateId = unitId;
        this.unitLevel = unitLevel;
        (playerGold, playerEnergy) = (startGold, startEnergy);
        (towerManager, unitManager) = (new(battle, playerId), new(battle, playerId));
        passedTime = battle.GetPassedTime();
    }

    /// A member of a room, whose battle another machine decides.
    public virtual bool IsRoomMember => false;

    public Dictionary<MapNodeCoordinate, GameMapNode>? OwnedTiles => GetOwnedTiles();

    ISideCards? ITowerSide.Cards => cardSystem;

    public virtual void OnUpdate(float time)
    {
        if (mainPlayerObject?.IsAlive() != true) return;
        passedTime += time;
        playerSkillHolder?.OnUpdate(time);
        towerManager.OnUpdate(time);
        unitManager.OnUpdate(time);
    }

    public virtual void Dispose()
    {
        towerManager.Dispose();
        unitManager.Dispose();
        obtainedOrbs.Clear();
        linkedBattle = null;
    }

    public Dictionary<MapNodeCoordinate, GameMapNode>? GetOwnedTiles() =>
        ownedTiles ??= mainPlayerObject != null && linkedBedObject?.towerAI is BedAI bed ? bed.roomAreaNode : null;

    public virtual void UpdateGold(long amount) => playerGold += amount;

    public virtual void UpdateEnergy(long amount) => playerEnergy += amount;

    public void OverrideResources(long gold, long energy) => (playerGold, playerEnergy) = (gold, energy);

    public void SetDoorObject(List<TowerObject> doors) => linkedDoorObject = doors;

    public void SetBedObject(TowerObject? bed) => linkedBedObject = bed;

    public void SetMainPlayerObject(UnitObject? unit)
    {
        mainPlayerObject = unit;
        if (unit != null) mainUnitObjectId = unit.GetObjectID();
    }

    public int GetNextPersonalObjectId() => nextPersonalObjectId++;

    /// Another machine gave it out.
    public void ReserveObjectId(int number) => nextPersonalObjectId = Math.Max(nextPersonalObjectId, number + 1);

    /// None is, before it has a room.
    public bool IsOwnedTile(MapNodeCoordinate coordinate) => OwnedTiles?.ContainsKey(coordinate) == true;

    /// Its character is gone.
    public virtual void DieMainPlayerObject() { }

    float ITowerSide.AdjustBuff(TowerData tower, BuffType type, float basicStat, int objectId) =>
        towerManager.towerBuffHolder.AdjustBuff(tower, type, basicStat, objectId);

    long ITowerSide.AdjustBuff_Long(TowerData tower, BuffType type, long basicStat, int objectId) =>
        towerManager.towerBuffHolder.AdjustBuff_Long(tower, type, basicStat, objectId);
}
